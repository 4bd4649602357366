import { MultiCategoryResourceManager } from "../../src/core/MultiCategoryResourceManager";
import { wear } from "../../src/core/wear";
import { Node, Sprite, stage } from "../../src/engine";
import { startGame } from "./startGame";

declare global {
  interface Window {
    dress: typeof dress;
  }
}

/** What a card wears once it is put on, and already before the browser has drawn or done anything else. */
async function dress(id: number) {
  const { port1, port2 } = new MessageChannel();
  const next = new Promise((come) => {
    port1.onmessage = come;
  });
  port2.postMessage("next");
  let worn: string | undefined;
  const dressing = wear(stage.addChild(new Node()).add(Sprite), id).then((how) => {
    worn = how;
  });
  await next;
  const atOnce = worn;
  await dressing;
  return { worn, atOnce };
}

await startGame("cards");
await MultiCategoryResourceManager.instance.loadCategoryConfig("card");
Object.assign(window, { dress });
