import * as wire from '#wire/MsgActivity2';
import { Message } from './Message';
import { request } from './request';

/** A request for activities: message type 6019. */
export class MsgActivity2 extends Message {
  static readonly CreateDoActivity = request(wire.CreateDoActivity, 'ActID', 'b', 'c');
}
