import { otherPlayer } from "./OtherPlayer.prefab";

/** The partner's seat at the upper edge: his name stands beside his head. */
export default () =>
  otherPlayer(
    "face_player",
    {
      plate: { picture: "table/seat-plate-own", box: [6, -40, 226, 78] },
      head: 100,
      name: [64, -14],
      amount: [64, 2, 90, 26],
      align: "left",
      tag: [158, -1],
    },
    6,
  );
