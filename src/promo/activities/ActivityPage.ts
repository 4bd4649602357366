import { Component } from "../../engine";
import type { RspActivityDetail } from "../../wire/messages";

/** What the activity centre shows of one activity. */
export abstract class ActivityPage extends Component {
  /** Again whenever something about the activity has changed. */
  abstract show(detail: RspActivityDetail): void;
}
