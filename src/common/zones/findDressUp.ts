/*
 * Finds a dress for gold in two steps: it asks for the mall's departments, then for the items of
 * the one that matches. Each request goes out through MAGIC_PROXY, and `ask` waits for the event
 * that brings its answer. A missing department, answer or item makes the result undefined.
 */
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { EMagicFid, EMagicReqType } from "../../wire/items";
import type { MagicStoreDept, StoreMagicItem } from "../../wire/messages";
import { EStoreType } from "../../wire/shop";

const { store_dept_list, store_magic_list } = EventDefs.Magic;

const isForGold = ({ exchMagicInfo }: StoreMagicItem) =>
  exchMagicInfo?.magicInfo?.fid === EMagicFid.eFid_Gold;

/** What one department of the points mall has to wear for gold. Nothing when it has none. */
export async function findDressUp(deptID: number) {
  const storeDept = await findDept(deptID);
  // Without a department the second request is never sent.
  const storeMagic = storeDept && (await itemsIn(storeDept)).find(isDressUp);
  return storeMagic && { storeMagic, storeDept };
}

const isDressUp = (item: StoreMagicItem) => item.magicInfo?.fid === EMagicFid.eFid_SJT && isForGold(item);

async function findDept(deptID: number): Promise<MagicStoreDept | undefined> {
  const { answer } = await ask({
    answer: store_dept_list,
    send: () => kl.NET.MAGIC_PROXY.magicInfoReq(EMagicReqType.eStoreDeptList, EStoreType.eST_Point),
  });
  return answer?.[0].dept.find((dept) => dept.deptID === deptID);
}

async function itemsIn({ deptID }: MagicStoreDept): Promise<readonly StoreMagicItem[]> {
  const { answer } = await ask({
    answer: store_magic_list,
    // Lists of other departments come by the same event and must not be taken for this one.
    fits: ({ deptId }) => deptId === deptID,
    send: () => kl.NET.MAGIC_PROXY.deptMagicListReq(deptID),
  });
  return answer?.[0].magicItem ?? [];
}
