import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { FormType } from '#wire/FormType';

/** The details of the players that a window shows. Line-ups change between rounds, so each is asked for anew once an opening. */
export class SidePlayers {
  private readonly mSendMsg = new Set<number>();

  /** Undefined for a vacant side, and while nothing is known of him. */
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
