/*
 * Turns the departments in content.ts into lookups by id and into the shapes that messages carry.
 * The tree is flattened once on loading, so a department with shelves isn't itself found as a
 * shelf, while one without is. Optional fields of goods get their defaults on the way to the
 * client.
 */
import { EStoreType } from "../../src/wire/shop";
import { itemInfo } from "../goods/catalogue";
import { type Department, departments, type Goods, type Shelf } from "./content";

const shelvesOf = (department: Department) => ("shelves" in department ? department.shelves : [department]);

const shelves: readonly Shelf[] = departments.flatMap(shelvesOf);

export const findShelf = (id: number) => shelves.find((shelf) => shelf.id === id);

/**
 * The shelf comes along because its daily limit counts for the goods: 1102 gives shelf 102 with
 * its 10 a day. An unknown id gives undefined.
 */
export function findGoods(id: number) {
  const shelf = shelves.find(({ goods }) => goods.some((each) => each.id === id));
  const goods = shelf?.goods.find((each) => each.id === id);
  return shelf && goods && { shelf, goods };
}

/** By these names a client asks for the drawings. */
export const pictureOf = (id: number, index: number) => `mall-${id}-${index}.png`;

/** The departments as the messages tell of them. */
export const departmentList = departments.map((department) => {
  const { id, name, earned } = department;
  // A department that is itself a shelf, such as 200, has no parts, and its goods are asked for by
  // its own id.
  const parts = "shelves" in department ? department.shelves : [];
  return {
    deptID: id,
    deptName: name,
    actionURL: JSON.stringify(earned),
    subDept: parts.map((part) => ({ deptID: part.id, deptName: part.name, parentDeptID: id })),
  };
});

/** What the messages tell of goods, and why the player can't have them now. */
export function goodsInfo(
  { id, item, count = 1, price, before = 0, stock = 0, pictures = [] }: Goods,
  whyNot?: string,
) {
  // Taken out of the rest so that the reason can follow it on a line of its own.
  const { magicDesc, ...about } = itemInfo(item);
  const magicInfo = { ...about, magicDesc: whyNot ? `${magicDesc}\n${whyNot}。` : magicDesc };
  return {
    storeMagicID: id,
    storeID: EStoreType.eST_Point,
    storeType: EStoreType.eST_Point,
    storeMagicName: magicInfo.magicName + (count > 1 ? `x${count}` : ""),
    storeMagicIcon: pictureOf(id, 0),
    images: pictures.length ? pictures.map((_, index) => pictureOf(id, index + 1)) : [pictureOf(id, 0)],
    magicInfo,
    magicCount: count,
    exchMagicInfo: price,
    marketMoney: before,
    totalCount: stock,
  };
}
