/** What the server tells of a family. */

import type { RecordOf, ValueOf } from '#wire/layout';
import type { LeagueUserActPoint } from '#wire/MsgT7VQ2';
import type * as wire from '#wire/MsgVD';

export type LeagueInfo = RecordOf<typeof wire.LeagueInfo.body>;
export type LeagueUserInfo = RecordOf<typeof wire.parseLeagueUserInfo.body>;
export type LeagueMemberInfo = ValueOf<typeof wire.parseLeagueMemberInfo.body>[number];
export type LeagueLeaderNotify = RecordOf<typeof wire.LeagueLeaderNotify.body>;
export type LeagueMapInfo = RecordOf<typeof wire.LeagueMapInfo.body>;
export type LeagueMapPass = ValueOf<typeof wire.LeagueMapPassInfo.body>[number];
export type LeagueBossInfo = RecordOf<typeof wire.LeagueBossInfo.body>;
/** A member's part in a stage; `leagueLev` is that stage. */
export type StageShare = ValueOf<typeof LeagueUserActPoint.body>[number];

export interface LeagueKing {
  readonly name: string;
  readonly growthVip: number;
  readonly u32NameFrame: number;
}

export enum E_LEAGUE_JOB_TYPE {
  /** The king. */
  LEAGUE_JOB_1 = 1,
  LEAGUE_JOB_2 = 2,
}

/** The rungs of the ladder that members hold. */
export const RUNGS = 27;
/** From this medal on a member may fight for the rungs. */
export const MADEL_CAN_PK = 6;
/** The medal of the lowest rungs. */
export const FIRST_RANKED_MEDAL = MADEL_CAN_PK + 1;

/** The first page of members, which the home asks for. */
export const PRE_LOADING_MEMBER_NUM = 10;
/** Maps on a page of pass records. */
export const PASSES_A_PAGE = 5;
