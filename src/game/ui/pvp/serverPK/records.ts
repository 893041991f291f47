/** The records of the server PK. Rounds are numbered backwards: 4 is the first one, with eight matches, and 1 is the final. */
import { IsMe } from '#game/ui/common/main/players';
import type { RecordOf, ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgCommon';

/** The final comes first. */
export const ROUNDS = [1, 2, 3, 4];
export const FINAL = 1;
export const FIRST_ROUND = 4;

type MatchRecord = ValueOf<typeof wire.parseServerPkMatchInfoList.body>[number];

/** One of the eight players who fight for the player's server. */
export type ServerPKUserInfo = ValueOf<typeof wire.parseServerPkQueryQualificationInfoRet.body>['players'][number];
/** One side of a match. `idUser` is 0 if there is no player. */
export type ServerPKUserDetail = MatchRecord['players'][number];
export type ServerGuessLogUserInfo = RecordOf<typeof wire.guessedPlayer>;
/** The player's guess in one round. */
export type UserServerPkGuessLogInfo = RecordOf<typeof wire.guessLog>;
/** The points that the player can stake, and his stake in the current round. */
export type UserServerPkGuessInfo = ValueOf<typeof wire.parsePKGuessInfo.body>;
/** How many players have bet on each side of the current match. */
export type ServerPkGuessNumInfo = ValueOf<typeof wire.parsePKGuessNumInfo.body>;

export const NO_GUESS_STATE: UserServerPkGuessInfo = {
  idUser: 0,
  u8Round: 0,
  u32BetsNum: 0,
  u32PossessNum: 0,
  u32GuessFlag: 0,
  idBetsUser: 0,
};
export const NO_GUESS: UserServerPkGuessLogInfo = { nRound: 0, idBetUser: 0, nBetsNum: 0, idWinner: 0, players: [] };
export const NO_BACKERS: ServerPkGuessNumInfo = { nBetUserNum1: 0, nBetUserNum2: 0 };

export class ServerPKMatchInfo {
  readonly nRound: number;
  /** The number of the match in its round, from 1. */
  readonly nOrder: number;
  readonly info1: ServerPKUserDetail;
  readonly info2: ServerPKUserDetail;
  /** The id of the winner; 0 until the match is decided. */
  readonly nWinUser: number;
  readonly idReport: number;
  readonly bGuessMatch: boolean;

  constructor(record: MatchRecord) {
    this.nRound = record.nRound;
    this.nOrder = record.nOrder;
    [this.info1, this.info2] = record.players;
    this.nWinUser = record.nWinUser;
    this.idReport = record.idReport;
    this.bGuessMatch = record.bGuessMatch !== 0;
  }

  /** The side on which the player fights, 1 or 2; 0 if he is not in the match. */
  get mMyInfo(): number {
    return [this.info1, this.info2].findIndex(({ idUser }) => idUser !== 0 && IsMe(idUser)) + 1;
  }

  HasMe(): boolean {
    return this.mMyInfo !== 0;
  }

  /** The player's own side, or his opponent. If he is not in the match, the second side counts as his own. */
  GetInfo(isOwn: boolean): ServerPKUserDetail {
    return (this.mMyInfo === 1) === isOwn ? this.info1 : this.info2;
  }

  GetInfoIdx(index: number): ServerPKUserDetail {
    return index === 0 ? this.info1 : this.info2;
  }

  GetWinner(): ServerPKUserDetail | undefined {
    return [this.info1, this.info2].find(({ idUser }) => idUser !== 0 && idUser === this.nWinUser);
  }
}
