import { onReset } from '#platform/reset';

/** Counts the messages that were sent on the current link. Each header contains the number. */
export class MsgCountSend {
  static count = 0;

  static Reset(): void {
    MsgCountSend.count = 0;
  }
}

onReset(() => MsgCountSend.Reset());
