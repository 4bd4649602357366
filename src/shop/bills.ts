/*
 * Keeps unsettled payments in local storage under one key. Reading goes through billsLeft, and
 * both writers start from what it returns.
 */
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { type Check, isNumber, isText, listOf, parseJson, recordOf } from "../core/utils/json";

const { wxPay2_bill_info: KEY } = StorageKeys.Global;

/** A payment that the web service may not know of yet. */
export interface Bill {
  bill_no: string;
  /** In fen. */
  amount: number;
}

const isBill = recordOf<Bill>({ bill_no: isText, amount: isNumber });
const isList = listOf(isBill);
/** Earlier versions kept a single one. */
const isStored: Check<Bill | Bill[]> = (value): value is Bill | Bill[] => isList(value) || isBill(value);

export function billsLeft(): Bill[] {
  // flat() makes a list of either form: a single bill becomes [bill], and a stored list loses its
  // outer brackets.
  return [parseJson(LocalStorageMgr.getItem(KEY), isStored, "bills") ?? []].flat();
}

/**
 * A bill with the same number is replaced and moves to the end, so keeping it twice leaves one.
 */
export const keepBill = (bill: Bill) => LocalStorageMgr.setItem(KEY, [...without(bill), bill]);

export function dropBill(bill: Bill) {
  const left = without(bill);
  if (left.length) LocalStorageMgr.setItem(KEY, left);
  else LocalStorageMgr.removeItem(KEY);
}

const without = ({ bill_no }: Bill) => billsLeft().filter((bill) => bill.bill_no !== bill_no);
