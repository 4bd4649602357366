import type { Browser } from "playwright-core";
import type { Point } from "../src/engine";

/** A tab that can be out of sight. The usual pages never are: the browser is told that all of them are looked at. */
export async function openTab(browser: Browser, url: string) {
  const devtools = await browser.newBrowserCDPSession();
  const place = await devtools.send("Target.createBrowserContext");
  const tab = await devtools.send("Target.createTarget", { ...place, url });
  const { sessionId } = await devtools.send("Target.attachToTarget", tab);

  const tell = async (method: string, params: object) => {
    const answer = new Promise<{ message: string }>((resolve) =>
      devtools.once("Target.receivedMessageFromTarget", resolve),
    );
    const message = JSON.stringify({ id: 1, method, params });
    await devtools.send("Target.sendMessageToTarget", { sessionId, message });
    return JSON.parse((await answer).message).result;
  };

  return {
    /** What an expression comes to in the page, even while that is frozen. */
    async ask(expression: string) {
      const question = { expression, returnByValue: true, awaitPromise: true };
      const { result } = await tell("Runtime.evaluate", question);
      return result.value;
    },
    async click(point: Point) {
      const click = { ...point, button: "left", clickCount: 1 };
      await tell("Input.dispatchMouseEvent", { ...click, type: "mousePressed" });
      await tell("Input.dispatchMouseEvent", { ...click, type: "mouseReleased" });
    },
    /** The player looks at another tab, and the browser lets this one neither draw nor count. */
    async freeze() {
      const other = await devtools.send("Target.createTarget", { ...place, url: "about:blank" });
      await devtools.send("Target.activateTarget", other);
      await tell("Page.setWebLifecycleState", { state: "frozen" });
    },
    comeBack: () => devtools.send("Target.activateTarget", tab),
    async close() {
      await devtools.send("Target.disposeBrowserContext", place);
    },
  };
}
