import { onReset } from '#platform/reset';

/** Numbers the messages sent on the current link; the number stands in each header. */
export class MsgCountSend {
  static count = 0;

  static Reset(): void {
    MsgCountSend.count = 0;
  }
}

onReset(() => MsgCountSend.Reset());
