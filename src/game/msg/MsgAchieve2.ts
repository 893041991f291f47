import { Observer } from '#core/host/Observer';
import { s_achieve } from '#game/data/tables/s_achieve';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgAchieve2';
import { Message } from './Message';
import { request } from './request';
import { on, pass, routes, tell } from './routes';

/** Achievements: message type 6012. */
export class MsgAchieve2 extends Message {
  static readonly CreateGet = request(wire.CreateGet, 'achieveId', 'flag?');
  static readonly CreateGetAll = request(wire.CreateGetAll, 'achieveType', 'flag?');
  /** Reports progress that only the client can see. The server decides whether it counts. */
  static readonly CreateClientAchReq = request(wire.CreateClientAchReq, 'achieveType', 'value');

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const isRefused = ({ achieveId }: { achieveId: number }) => achieveId < 0;

const answers = routes(
  pass(wire.parseAcieveUserValList, (buf) => s_achieve.Ins.parseAcieveUserVal(true, buf.popUint16(), buf)),
  pass(wire.parseAcieveUserVal, (buf) => s_achieve.Ins.parseAcieveUserVal(false, 1, buf)),
  on(wire.OnGetRet, OnClaimed, isRefused),
  tell(wire.OnGetAllRet, Evt.achievementsClaimedAll),
);

function OnClaimed({ achieveId }: { achieveId: number }): void {
  if (achieveId < 0) return;
  if (s_achieve.Ins.QueryAllAchieveData(achieveId)?.sk_achieveType === AchieveType.newbieGift)
    Observer.dispatchEvent(Evt.newbieGiftClaimed);
  Observer.dispatchEvent(Evt.achievementClaimed, achieveId);
}
