import { errorTip_strGet } from '#core/base/tips';
import { getWnd } from '#game/ui/getWnd';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/Msgdbthread';
import { ReconnetMgr } from '../net/ReconnetMgr';
import { Message } from './Message';
import { request } from './request';
import { on, routes } from './routes';

const FIRST_CODE_ERROR = 310000003;

/** The ping, the answer to a role name, and gift codes: message type 4016. */
export class Msgdbthread extends Message {
  static readonly CreatePing = request(wire.CreatePing, 'seq');
  static readonly CreateACTIVEGIFTCODE_REQ = request(wire.CreateACTIVEGIFTCODE_REQ, 'idRole', 'code');

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

/** Results that refuse a role name. The next name is tried at once. */
const NAME_REFUSED = [1, 3, 4, 5];

const answers = routes(
  on(wire.OnNameRet, ({ code }) => NAME_REFUSED.includes(code) && getWnd('WndName').CheckOpen(true)),
  on(wire.RecPing, ({ seq }) => ReconnetMgr.Ins.RecPing(seq)),
  // Each refusal of a gift code has its own text.
  on(wire.OnACTIVEGIFTCODERet, ({ code }) => code >= 40 && code <= 47 && errorTip_strGet(FIRST_CODE_ERROR + code - 40)),
);
