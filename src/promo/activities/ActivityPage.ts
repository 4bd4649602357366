import { Component } from "../../engine";
import type { RspActivityDetail } from "../../wire/messages";

/** What the activity centre shows of one activity. */
export abstract class ActivityPage extends Component {
  /** Whether it needs no answer any more to make sense. */
  isFilled = false;

  /** Again whenever something about the activity has changed. */
  abstract show(detail: RspActivityDetail): void;
}
