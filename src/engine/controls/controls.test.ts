/*
 * Builds small screens out of the engine's controls and checks them from outside, by what they
 * show, measure and tell. `show` puts the nodes on a `Screen` and returns its component, through
 * which the tests reach the parts by path.
 */
import { expect, test, vi } from "vitest";
import {
  type Button,
  button,
  Component,
  clock,
  EditBox,
  editBox,
  Label,
  type Node,
  node,
  ProgressBar,
  press,
  progressBar,
  ScrollView,
  scenes,
  screen,
  scrollView,
  template,
} from "..";

class Screen extends Component {
  readonly told: string[] = [];

  buy(data: string, { node }: Button): void {
    this.told.push(`${node.name} ${data}`);
  }
}

function show(...children: Node[]): Screen {
  const root = screen(Screen, node("screen", children));
  scenes.show(root);
  return root.get(Screen)!;
}

test("buttons of a layout call its component, which must know how", () => {
  const layout = (click: string) =>
    button("gold", "buttons/primary", { box: [100, 100, 200, 84], click, data: "6" });
  const shop = show(layout("buy"));
  press(shop.at("gold"));
  expect(shop.told).toEqual(["gold 6"]);
  // The name is looked up while the screen is built, so a wrong one throws before anything is
  // shown.
  expect(() => screen(Screen, node("screen", [layout("sell")]))).toThrow('Screen has no method "sell"');
});

test("an edit box keeps what is written and tells of it, in Node as in a page", () => {
  const page = show(editBox("name", "昵称", { box: [100, 100, 300, 72], maxLength: 4 }));
  const box = page.part("name", EditBox);
  const told: string[] = [];
  for (const event of ["change", "return", "end"] as const)
    box.on(event, (text) => told.push(`${event} ${text}`));
  press(box.node);
  // Five signs are cut to the four allowed before "change" is told. The text that code sets next
  // raises no "change", but "return" and "end" carry it.
  box.type("淮安老李头");
  box.text = "老李";
  box.pressReturn();
  box.blur();
  expect(told).toEqual(["change 淮安老李", "return 老李", "end 老李"]);
});

test("an edit box cuts no letter in half", () => {
  const page = show(editBox("name", "昵称", { box: [100, 100, 300, 72], maxLength: 4 }));
  const box = page.part("name", EditBox);
  const written = ["淮安李🀄", "淮安🀄李"].map((text) => {
    box.type(text);
    return box.text;
  });
  // The tile takes two of the four units of length. After three signs it would need a fifth, so it
  // is dropped whole; after two it just fits, and the last sign goes.
  expect(written).toEqual(["淮安李", "淮安🀄"]);
});

test("an edit box measures only what counts of the text", () => {
  const digits = (text: string) => text.replace(/\D/g, "");
  const page = show(editBox("code", "验证码", { box: [100, 100, 300, 72], maxLength: 6, tidy: digits }));
  const box = page.part("code", EditBox);
  const told = vi.fn();
  box.on("change", told);
  for (const text of ["12 34-567", "123456 "]) box.type(text);
  // Tidying comes before cutting: "12 34-567" becomes 1234567 and then 123456. The second text
  // tidies to the same digits, so no second "change" is told.
  expect([box.text, told.mock.calls]).toEqual(["123456", [["123456"]]]);
});

test("a password shows as dots, and nothing written as the hint", () => {
  const page = show(editBox("code", "密码", { box: [100, 100, 300, 72], password: true }));
  expect([page.part("code/text", Label).text, page.at("code/placeholder").active]).toEqual(["", true]);
  page.part("code", EditBox).text = "123";
  expect([page.part("code/text", Label).text, page.at("code/placeholder").active]).toEqual(["•••", false]);
});

test("a bar is as long as its progress says, never shorter than its ends are round, and gone at none", () => {
  const page = show(progressBar("bar", { box: [0, 0, 100, 26] }));
  const lengths = [0, 0.01, 0.5, 7, Number.NaN].map((progress) => {
    page.part("bar", ProgressBar).progress = progress;
    const bar = page.at("bar/bar");
    // Gives false for a hidden bar, otherwise its length.
    return bar.active && bar.width;
  });
  // A full bar is 94 long here, so 0.5 gives 47 and 7 is held to 94. 0.01 is raised to the least
  // length, 20, while 0 and NaN hide the bar.
  expect(lengths).toEqual([false, 20, 47, 94, false]);
});

test("a list puts its rows one below the other, from its own templates too", () => {
  const row = () => node("row", { box: [0, 0, 300, 50] });
  const page = show(scrollView("list", { box: [100, 100, 300, 200] }, [template("row", row), row()]));
  const list = page.part("list", ScrollView);
  for (let i = 0; i < 9; i++) list.content.addChild(page.template("row"));
  list.scrollToBottom();
  // Nine rows from the template and the one placed directly make 10 × 50 = 500. Less the view's
  // 200, the content goes up by 300.
  expect([list.content.height, list.content.x, list.content.y]).toEqual([500, 0, 300]);
  list.content.y = 0;
  clock.advance(0.1);
  const { x, y } = list.content.children[1]!.worldBox;
  // `worldBox` counts y from the bottom: the list begins 100 below the top of 750, and the second
  // row ends 100 further down.
  expect([x, y]).toEqual([100, 750 - 100 - 100]);
});
