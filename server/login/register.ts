import { type ReqRegister, RespRegisterSchema } from "../../src/wire/messages";
import type { Channel } from "../channels/Channel";
import type { Services } from "../Services";
import { newcomer } from "./newcomer";

/** Makes an account for a new player, and tells him how to log in to it. */
export function register(channel: Channel, { nickname, gender }: ReqRegister, services: Services) {
  const { accounts, clock, random } = services;
  const { account, password } = accounts.register(newcomer(nickname, gender, clock.now(), random));
  channel.send(RespRegisterSchema, { userID: account.id, userPwd: password });
  return { account, password };
}
