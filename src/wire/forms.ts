/** What players fill in when they use an item. It travels, and is kept with the item, as JSON text. */

interface Person {
  userName: string;
  mobile: string;
}

/** To whom real goods go, and where. */
export interface Delivery extends Person {
  addr: string;
}

/** Who comes to a match that is played in person. A team's ticket is for two. */
export interface Registration extends Person {
  userName2?: string;
  mobile2?: string;
}

/** In characters. */
export const LONGEST = { userName: 30, mobile: 11, addr: 100 } as const;
const SHORTEST_ADDRESS = 5;

/** A mainland mobile number. */
export const isMobile = (text: string) => /^1[3-9]\d{9}$/.test(text);

/** A number as it was pasted, without its blanks and the country's code. */
export const mobileIn = (text: string) => text.replace(/\D/g, "").replace(/^(00)?86/, "");

/** What the player has to mend first, in words. */
export function faultOfPerson({ userName, mobile }: Person): string | undefined {
  if (!userName || userName.length > LONGEST.userName) return "请输入正确的姓名";
  return isMobile(mobile) ? undefined : "请输入正确的手机号";
}

export function faultOfDelivery(delivery: Delivery): string | undefined {
  const { length } = delivery.addr;
  const isAddress = length >= SHORTEST_ADDRESS && length <= LONGEST.addr;
  return faultOfPerson(delivery) ?? (isAddress ? undefined : "请输入正确的收货地址");
}
