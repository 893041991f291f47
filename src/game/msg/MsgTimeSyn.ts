/*
 * Asks for the server's time and applies the seconds in the answer to the clock that the game
 * shares.
 */
import { Observer } from '#core/host/Observer';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgTimeSyn';
import { TimeSeviceGet } from '../net/TimeSeviceGet';
import { Message } from './Message';
import { request } from './request';
import { on, routes } from './routes';

/** The server's clock: message type 6017. */
export class MsgTimeSyn extends Message {
  static readonly CreateGetTime = request(wire.CreateGetTime);

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(
  on(wire.SetTimeDifValve, ({ seconds }) => {
    TimeSeviceGet.Ins.SetTimeDifValve(seconds);
    // Comes after the clock is set, so that listeners who read the time get the new one.
    Observer.dispatchEvent(Evt.serverTimeApplied);
  }),
);
