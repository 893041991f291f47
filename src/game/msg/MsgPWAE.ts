import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { ZXMSBlessMgr } from '#game/ui/activity/blessing/ZXMSBlessMgr';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgPWAE';
import { compose, Message } from './Message';
import { request } from './request';
import { pass, routes } from './routes';

/** Stored battle reports and the blessing raffle: message type 7019. */
export class MsgPWAE extends Message {
  static readonly CreateQueryBattleReport = request(wire.CreateQueryBattleReport, 'idReport');
  static readonly JoinNationalTreasureReq = request(wire.JoinNationalTreasureReq);
  static readonly QueryNationalTreasureJoinerInfoReq = request(wire.QueryNationalTreasureJoinerInfoReq, 'round', 'first');
  static readonly QueryNationalTreasureRoundReq = request(wire.QueryNationalTreasureRoundReq);

  /** Requests the details of a player on any server. The answer is stored under the formation kind. */
  static CreateQueryMsUserInfo(idSelf: number, idUser: number, formation: number): Message {
    ZXPlayerMgr.Ins.Asked(idUser, formation);
    return compose(wire.CreateQueryMsUserInfo, { idSelf, idUser, formation });
  }

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(
  pass(wire.MSBlessJoinerInfo, (buf) => ZXMSBlessMgr.Ins.parseJoinerInfo(buf)),
  pass(wire.MSBlessRound, (buf) => ZXMSBlessMgr.Ins.parseRound(buf)),
);
