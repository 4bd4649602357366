import type { Clock } from "../Clock";
import { askWechat } from "../http/askWechat";
import type { WechatService } from "../Services";

interface Token {
  access_token: string;
  /** In seconds. */
  expires_in: number;
}

/** So long before its end a token is used no more. */
const TOKEN_MARGIN_MS = 60_000;

/** Messages in the mini game's chats that change after they were sent. The platform does that for the game's owner. */
export class ChatMessages {
  private token: Promise<string | undefined> | undefined;

  constructor(
    private readonly service: WechatService,
    private readonly clock: Clock,
  ) {}

  /** The id under which players share one, unless the platform has none to give. */
  async create(): Promise<string | undefined> {
    const answer = await this.ask<{ activity_id: string }>("activityid/create");
    return answer?.activity_id;
  }

  /** Once what it invites to has begun, the platform changes it no more. */
  async update(activity_id: string, hasBegun: boolean, parameters: Readonly<Record<string, string>>) {
    const parameter_list = Object.entries(parameters).map(([name, value]) => ({ name, value }));
    const template_info = { parameter_list };
    await this.ask("updatablemsg/send", { activity_id, target_state: Number(hasBegun), template_info });
  }

  private async ask<Answer extends object>(what: string, body?: object) {
    this.token ??= this.askForToken();
    const access_token = await this.token;
    if (!access_token) return undefined;
    const question = { path: `/cgi-bin/message/wxopen/${what}`, query: { access_token }, body };
    const answer = await askWechat<Answer>(this.service.address, question);
    // It may have been the token's fault.
    if (!answer) this.token = undefined;
    return answer;
  }

  private async askForToken(): Promise<string | undefined> {
    const { address, appid, secret } = this.service;
    const body = { grant_type: "client_credential", appid, secret };
    const answer = await askWechat<Token>(address, { path: "/cgi-bin/stable_token", body });
    const { access_token, expires_in = 0 } = answer ?? {};
    this.clock.after(Math.max(0, expires_in * 1000 - TOKEN_MARGIN_MS), () => {
      this.token = undefined;
    });
    return access_token;
  }
}
