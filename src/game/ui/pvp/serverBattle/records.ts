/** The server battle's records, as the server sends them. */
import { CardAttr, CardInfo } from '#game/model/CardInfo';
import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgCommon';

export const UNLOCKING_TASK = 4;
/** The number of heroes that a participant may bring. */
export const MOST_CARDS = 15;

export type ServerBattleGroupRecord = ValueOf<typeof wire.parseGroupInfoList.body>[number];
export type ServerBattleUserRecord = ValueOf<typeof wire.ServerBattleUserRecord.body>[number];
/** `idTarget`: the id of the participant who holds the position or, if only its guard is there, of his map. */
export type ServerBattlePosRecord = ValueOf<typeof wire.ServerBattlePosRecord.body>[number];
export type ServerBattleGuessCount = ValueOf<typeof wire.ServerBattleGuessCount.body>[number];
export type ServerBattleCardBrief = ValueOf<typeof wire.ServerBattleCardBrief.body>['cards'][number];
export type ServerBattleSvrToptenz = ValueOf<typeof wire.OnServerBattleSvrToptenzRet.body>[number];

type PositionLog = ValueOf<typeof wire.ServerBattleLogRecord.body>;
/** One fight for a position. `nLeftHpPer` is in hundredths of a percent. */
export type ServerBattleLogRecord = PositionLog['fights'][number] & Pick<PositionLog, 'idGroup' | 'pos'>;

/** The first server, then the second one. */
export const serversOf = ({ idSvr1, idSvr2 }: ServerBattleGroupRecord): number[] => [idSvr1, idSvr2];

/** A hero whom the player has brought. He keeps his HP from one fight to the next. */
export class ServerBattleCardRecord extends CardInfo {
  nMaxHp = 0;
  nCurHp = 0;
  /** The position that he defends; 0 if there is none. */
  nPos = 0;
}

export class ServerBattleSelfRecord {
  /** The id of the player's server; 0 if he does not take part. */
  nSvrID = 0;
  bLeader = false;
  /** When the player has last attacked, in seconds. */
  nBattleTime = 0;
  nWinCount = 0;
  nRelivePoint = 0;
  readonly allCard = new Map<number, ServerBattleCardRecord>();

  /** If the record has no cards, the present ones are kept. */
  Take({ cards, bLeader, ...values }: ValueOf<typeof wire.parseUserSelfInfo.body>): void {
    Object.assign(this, values, { bLeader: bLeader !== 0 });
    if (cards.length) this.allCard.clear();
    for (const { idCard, lev, star, battlePower, ...state } of cards) {
      const card = Object.assign(new ServerBattleCardRecord(idCard), state);
      card.SetAttrNum(CardAttr.u8Lev, lev);
      card.SetAttrNum(CardAttr.u32Star, star);
      card.SetAttrNum(CardAttr.nBattlePower, battlePower);
      this.allCard.set(idCard, card);
    }
  }

  Clear(): void {
    Object.assign(this, new ServerBattleSelfRecord());
  }
}

/** The skills of the player's server, which its leader chooses. Empty places are 0. */
export class ServerBattleSkillRecord {
  nCollectSkillNum: readonly number[] = [];
  /** The skills from which the leader can choose next. */
  nRandomSkill: readonly number[] = [];
  /** The number of the next choice, from 1. */
  nSkillSelected = 0;
  nSkillPoint = 0;

  Clear(): void {
    Object.assign(this, new ServerBattleSkillRecord());
  }
}
