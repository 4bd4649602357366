/*
 * Runs both ticket dialogs in a real pop-up layer, with the request for using an item mocked. It
 * checks that faulty entries hold a ticket back, that good ones are sent as JSON, and that a
 * stored registration is shown again.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { clock, EditBox, Label, type Node, press } from "../../engine";
import { EMagicFid, EUseMagicReq } from "../../wire/items";
import { UserMagicInfoSchema } from "../../wire/messages";

const { ticket_check1, ticket_check2, ticket_use1, ticket_use2 } = PrefabConf.Hall;

const useMagicReq = vi.fn();
let session: Awaited<ReturnType<typeof newPopLayer>>;

beforeEach(async () => {
  session = await newPopLayer();
  Object.assign(kl.NET, { MAGIC_PROXY: { useMagicReq, magicInfoReq: vi.fn() } });
});

const ticketFor = (players: 1 | 2, exParam1 = "") => {
  const { eFid_Gd_SL_Ticket, eFid_Gd_Offline_Ticket2 } = EMagicFid;
  // The fid has to fit the number of players, since TicketUse looks at it to decide whether to ask
  // for a partner.
  const fid = players === 1 ? eFid_Gd_SL_Ticket : eFid_Gd_Offline_Ticket2;
  return create(UserMagicInfoSchema, { userMagicID: 3, fid, exParam1 });
};

async function open(entry: typeof ticket_use1 | typeof ticket_use2, players: 1 | 2) {
  const dialog = (await session.layer.open(entry, ticketFor(players)))!;
  clock.advance(0.5);
  return dialog;
}

/** The names and numbers of the players, in the order in which they are asked for. */
function fill(dialog: Node, texts: readonly string[]) {
  // The boxes come block by block, name before phone, so four texts fill player and partner in
  // turn.
  const boxes = dialog.inChildren(EditBox);
  // With fewer texts than boxes, the remaining ones stay empty.
  for (const [index, text] of texts.entries()) boxes[index]!.type(text);
  press(dialog.find("body/btn_right")!);
}

// The second row leaves the partner empty and still gets the complaint about the phone, which
// shows that the player is checked before the partner.
test.each<[texts: string[], complaint: string]>([
  [["", "13812342051"], "请输入正确的姓名"],
  [["王小江", "12812342051"], "请输入正确的手机号"],
  [["王小江", "13812342051", "", "13956788867"], "请输入正确的姓名"],
  [["王小江", "13812342051", "李淮安", "139567"], "请输入正确的手机号"],
])("a ticket for two isn't used for %j", async (texts, complaint) => {
  const toast = vi.spyOn(session.layer, "showToast");
  const dialog = await open(ticket_use2, 2);
  fill(dialog, texts);
  // Besides the toast, no request may go out, and the dialog must stay open so that the entries
  // can be corrected.
  expect([toast.mock.calls, useMagicReq.mock.calls, dialog.isValid]).toEqual([[[complaint]], [], true]);
});

test("a ticket is used for those who will come", async () => {
  fill(await open(ticket_use1, 1), ["王小江", "13812342051"]);
  fill(await open(ticket_use2, 2), ["王小江", "13812342051", "李淮安", "13956788867"]);
  // The registration travels as JSON text, so the order of its keys counts in this comparison.
  expect(useMagicReq.mock.calls).toEqual([
    [EUseMagicReq.eUse, 3, 1, '{"userName":"王小江","mobile":"13812342051"}'],
    [
      EUseMagicReq.eUse,
      3,
      1,
      '{"userName":"王小江","mobile":"13812342051","userName2":"李淮安","mobile2":"13956788867"}',
    ],
  ]);
});

test("a used ticket shows who is registered, as far as that can be read", async () => {
  const texts = async (
    entry: typeof ticket_check1 | typeof ticket_check2,
    players: 1 | 2,
    stored: string,
  ) => {
    const dialog = (await session.layer.open(entry, ticketFor(players, stored)))!;
    // Picks out the labels that TicketCheck fills; titles, note and buttons are labels too and
    // would get in the way.
    const names = ["lb_name", "lb_mobile", "lb_code"];
    return dialog
      .inChildren(Label)
      .filter(({ node }) => names.includes(node.name))
      .map(({ text }) => text);
  };
  const one = { userName: "王小江", mobile: "13812342051", inviteCode: "260718" };
  const two = { ...one, userName2: "李淮安", mobile2: "13956788867" };
  expect(await texts(ticket_check1, 1, JSON.stringify(one))).toEqual(["王小江", "13812342051", "260718"]);
  expect(await texts(ticket_check2, 2, JSON.stringify(two))).toEqual([
    ...["王小江", "13812342051", "260718"],
    ...["李淮安", "13956788867", "260718"],
  ]);
  // Both blocks exist in the dialog for two, so unreadable JSON gives six empty labels and no
  // error.
  expect(await texts(ticket_check2, 2, "{broken")).toEqual(["", "", "", "", "", ""]);
});
