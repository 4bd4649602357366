import type { DescMessage, MessageShape } from "@bufbuild/protobuf";
import type { DataCenter } from "../core/kl";

/** An answer that screens get as it came, once the records have kept what they want of it. */
export interface Answer<Desc extends DescMessage = DescMessage> {
  schema: Desc;
  keep?(records: DataCenter, answer: MessageShape<Desc>): void;
}

export function answer<Desc extends DescMessage>(schema: Desc, keep?: Answer<Desc>["keep"]): Answer<Desc> {
  return { schema, keep };
}

/** What the keys of a proxy's table carry: `interface EventArgs extends NewsOf<typeof answers> {}`. */
export type NewsOf<Table> = {
  [Key in keyof Table]: Table[Key] extends Answer<infer Desc> ? [answer: MessageShape<Desc>] : never;
};
