import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { FormType } from '#wire/FormType';

/** The details of players, for one window. Line-ups change between rounds, so each player is requested once in each opening. */
export class SidePlayers {
  private readonly mSendMsg = new Set<number>();

  /** Undefined if there is no player on this side, or if his details have not arrived yet. */
  get(idUser: number | undefined): PlayerInfo | undefined {
    if (!idUser) return undefined;
    const known = ZXPlayerMgr.Ins.QueryPlayer(idUser, FormType.serverPk, false);
    if (!known || !this.mSendMsg.has(idUser)) this.ask(idUser);
    return known;
  }

  ask(idUser: number): void {
    this.mSendMsg.add(idUser);
    MsgT7VQ2.CreateUserDetailInfoReq(idUser, FormType.serverPk, E_QUERY_INFO_TYPE.eQIT_SERVER_PK).send();
  }

  forgetAsked(): void {
    this.mSendMsg.clear();
  }
}
