/** What the server tells of the server battle. */
import { CardAttr, CardInfo } from '#game/model/CardInfo';
import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgCommon';

export const UNLOCKING_TASK = 4;
/** So many heroes a participant brings. */
export const MOST_CARDS = 15;
export const RELIVE_ITEM = 220;
export const GUESS_ITEM = 221;

export type ServerBattleGroupRecord = ValueOf<typeof wire.parseGroupInfoList.body>[number];
export type ServerBattleUserRecord = ValueOf<typeof wire.ServerBattleUserRecord.body>[number];
/** `idTarget` is a participant, or the map of the position's guard. */
export type ServerBattlePosRecord = ValueOf<typeof wire.ServerBattlePosRecord.body>[number];
export type ServerBattleGuessCount = ValueOf<typeof wire.ServerBattleGuessCount.body>[number];
export type ServerBattleCardBrief = ValueOf<typeof wire.ServerBattleCardBrief.body>['cards'][number];
export type ServerBattleSvrToptenz = ValueOf<typeof wire.OnServerBattleSvrToptenzRet.body>[number];

type PositionLog = ValueOf<typeof wire.ServerBattleLogRecord.body>;
/** One fight for a position. `nLeftHpPer` is in hundredths of a per cent. */
export type ServerBattleLogRecord = PositionLog['fights'][number] & Pick<PositionLog, 'idGroup' | 'pos'>;

/** The first server, then the second one. */
export const serversOf = ({ idSvr1, idSvr2 }: ServerBattleGroupRecord): number[] => [idSvr1, idSvr2];

/** A hero whom the player has brought. His HP last from fight to fight. */
export class ServerBattleCardRecord extends CardInfo {
  nMaxHp = 0;
  nCurHp = 0;
  /** The position that he guards; 0 while he is free. */
  nPos = 0;
}

export class ServerBattleSelfRecord {
  /** 0 for a player who takes no part. */
  nSvrID = 0;
  bLeader = false;
  /** The latest attack, in seconds. */
  nBattleTime = 0;
  nWinCount = 0;
  nRelivePoint = 0;
  readonly allCard = new Map<number, ServerBattleCardRecord>();

  /** A record without cards leaves those that are known. */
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

/** The leader skills of the player's server. Empty places are 0. */
export class ServerBattleSkillRecord {
  nCollectSkillNum: readonly number[] = [];
  /** Offered for the coming choice. */
  nRandomSkill: readonly number[] = [];
  /** The number of the coming choice, from 1. */
  nSkillSelected = 0;
  nSkillPoint = 0;

  Clear(): void {
    Object.assign(this, new ServerBattleSkillRecord());
  }
}
