/** The records of the guild battle. */

import type { RecordOf, ValueOf } from '#wire/layout';
import { MapType } from '#wire/MapType';
import type { evilDragon } from '#wire/MsgCommon';
import type * as wire from '#wire/MsgGuild';
import type { parseGuildBattleGroupLogList } from '#wire/MsgT7VQ2';
import { Ranking } from '#wire/Ranking';
import { ZXGuildMgr } from '../home/ZXGuildMgr';

/** `idUser` is 0 for nobody. */
export type UserBaseInfo = Readonly<RecordOf<typeof wire.fortFighter>>;
type Pairing = ValueOf<typeof wire.parseGuildBattleInfo.body>;

/** A pairing of this week. `guilds` are its two sides. */
export type GuildBattleGroupLogInfo = ValueOf<typeof parseGuildBattleGroupLogList.body>[number];

/** `nReviveTime` matters while `nCurHp` is 0. `topType` is the ranking of the damage to it. */
export type EvilDragonInfo = Readonly<RecordOf<typeof evilDragon> & { topType: number }>;

export const dragonTopType = (mapType: number): number => mapType - MapType.evilDragonFirst + Ranking.dragon;

export interface GuildBattleSide {
  readonly id: number;
  readonly power: number;
  readonly score: number;
  readonly sName: string;
}

/** The two guilds that fight each other today. */
export class GuildBattleGroup {
  /** The id of the guild that has won; 0 while the battle is undecided. */
  readonly idWiner: number;
  readonly sides: readonly [GuildBattleSide, GuildBattleSide];

  constructor(record: Pairing) {
    this.idWiner = record.idWiner;
    this.sides = [
      { id: record.idGuild1, power: record.nBattlePower1, score: record.nScore1, sName: record.szGuildName1 },
      { id: record.idGuild2, power: record.nBattlePower2, score: record.nScore2, sName: record.szGuildName2 },
    ];
  }

  /** Whether the guild has no opponent this time. */
  get IsBye(): boolean {
    return this.sides.some(({ id }) => !id);
  }

  /** The player's side or the other one; none for a player without a guild. */
  GetGBInfo(mine: boolean): GuildBattleSide | undefined {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    return guild && this.sides[(guild.idGuild === this.sides[0].id) === mine ? 0 : 1];
  }
}

/** A fort and its holder. A change brings a new record, so one that is kept stays as it was. */
export class GuildBattleFortRole {
  readonly nFortId: number;
  /** When the holder took it; 0 when that is not known. */
  readonly nBeginTime: number;
  readonly i64CurHp: number;
  readonly i64TotalHp: number;
  readonly user: UserBaseInfo;

  constructor({ nFortId, nBeginTime, i64CurHp, i64TotalHp, ...user }: RecordOf<typeof wire.fort>) {
    this.nFortId = nFortId;
    this.nBeginTime = nBeginTime;
    this.i64CurHp = i64CurHp;
    this.i64TotalHp = i64TotalHp;
    this.user = user;
  }

  get IsNone(): boolean {
    return !this.user.idUser;
  }

  /** The health left, in whole per cent. */
  get HP(): number {
    return Math.floor(this.HP2);
  }

  /** The share of health left, in per cent with two decimals. */
  get HP2(): number {
    return this.i64TotalHp ? Math.floor((this.i64CurHp * 10_000) / this.i64TotalHp) / 100 : 100;
  }
}

/** A fight for a fort. */
export interface GuildBattleLog {
  readonly nFort: number;
  /** Whether the attacker has won. */
  readonly u8Win: boolean;
  readonly nBattleRepot: number;
  readonly nTime: number;
  /** The change of the fort's health, in hundredths of a per cent. */
  readonly hpChange: number;
  readonly atker: UserBaseInfo;
  readonly defender: UserBaseInfo;
}

export const IsAtk = ({ atker }: GuildBattleLog, idGuild: number): boolean => atker.idGuild === idGuild;

/** The player's own share in the battle. */
export class GuildBattleUser {
  nScore = 0;
  u32CaptureTime = 0;
  u32CaptureTime2 = 0;
  u32CaptureTime3 = 0;
  u32CaptureTime4 = 0;
  /** The free attacks that are left, for forts and dragons alike, and when the last one came back. */
  dragonLeftAtkNum = 0;
  dragonLastTime = 0;
  dragonAtkedNum = 0;
  dragonInspireNum = 0;

  Rest(): void {
    Object.assign(this, new GuildBattleUser());
  }
}
