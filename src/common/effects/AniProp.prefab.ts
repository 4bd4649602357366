/*
 * An empty node without size, which AniProp itself places, scales and fills.
 */
import { node, owned } from "../../engine";
import { AniProp } from "./AniProp";

export default () => owned(AniProp, node("prop", { box: [0, 0, 0, 0] }));
