import { create } from "@bufbuild/protobuf";
import { type MagicCountInfo, MagicCountInfoSchema, type RspOtherBonusList } from "../../wire/messages";

/** What a bonus list offers, as screens show goods. */
export const goodsIn = ({ item }: RspOtherBonusList): MagicCountInfo[] =>
  item.map(({ fId, magicId, magicType, name, magicData }) =>
    create(MagicCountInfoSchema, {
      count: magicData,
      magicInfo: { fid: fId, magicID: magicId, magicType, magicName: name },
    }),
  );
