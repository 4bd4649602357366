/** The records of every message family, as the schema in `proto/klnet` describes them. */
export * from "../../generated/klnet/ca_pb";
export * from "../../generated/klnet/comm_center_pb";
export * from "../../generated/klnet/deposite_pb";
export * from "../../generated/klnet/game_gd_buddy_pb";
export * from "../../generated/klnet/game_gd_match_pb";
export * from "../../generated/klnet/game_guandan_pb";
export * from "../../generated/klnet/game_lobby_pb";
export * from "../../generated/klnet/good_play_pb";
export * from "../../generated/klnet/magic_pb";
export * from "../../generated/klnet/msgbox_pb";
export * from "../../generated/klnet/net_msg_pb";
export * from "../../generated/klnet/other_pb";
export * from "../../generated/klnet/system_pb";
export * from "../../generated/klnet/user_pb";
