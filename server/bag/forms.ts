import { type Delivery, faultOfDelivery, faultOfPerson, type Registration } from "../../src/wire/forms";

/** Nobody knows what a client writes: only these fields are read, and only texts. */
function fieldsIn<Name extends string>(text: string, names: readonly Name[]): Record<Name, string> {
  const read = parsed(text);
  const entries = names.map((name) => [name, typeof read[name] === "string" ? read[name] : ""]);
  return Object.fromEntries(entries);
}

function parsed(text: string): Record<string, unknown> {
  try {
    return { ...JSON.parse(text) };
  } catch {
    return {};
  }
}

/** Nothing when goods can't be sent there. */
export function readDelivery(text: string): Delivery | undefined {
  const delivery = fieldsIn(text, ["userName", "mobile", "addr"]);
  return faultOfDelivery(delivery) ? undefined : delivery;
}

/** Nothing when somebody is missing. */
export function readRegistration(text: string, isTeam: boolean): Registration | undefined {
  const { userName2, mobile2, ...player } = fieldsIn(text, ["userName", "mobile", "userName2", "mobile2"]);
  if (faultOfPerson(player)) return undefined;
  if (!isTeam) return player;
  return faultOfPerson({ userName: userName2, mobile: mobile2 })
    ? undefined
    : { ...player, userName2, mobile2 };
}
