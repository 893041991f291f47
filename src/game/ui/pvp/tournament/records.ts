/** What the server tells of a tournament. */
import type { RecordOf, ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgVD';

/** The public card of a fighter. */
export type PKMPlayerData = RecordOf<typeof wire.fighter>;

interface Paired {
  readonly fighters: readonly PKMPlayerData[];
}

type WithFighters<R extends Paired> = Omit<R, 'fighters'> & { readonly FighterInfo1: PKMPlayerData; readonly FighterInfo2: PKMPlayerData };

export type PKMSystemInfo = ValueOf<typeof wire.parseSYS_CHAMPION_INFO.body>;
/** A match that can be bet on. */
export type PKMGuessInfo = WithFighters<RecordOf<typeof wire.guess>>;
/** A guess of the player. */
export type PKMGuessLogInfo = WithFighters<RecordOf<typeof wire.guessLog>>;
export type PKMBattleInfo = WithFighters<ValueOf<typeof wire.parseCHAMPION_BATTLE_LIST.body>[number]>;
/** A match of the last eight. */
export type PKMChampionInfo = WithFighters<ValueOf<typeof wire.parseCHAMPION_LIST.body>[number]>;

/** A final standing; places count from 1. */
export interface PKMPosInfo {
  readonly idUser: number;
  readonly nToptenzType: number;
  readonly nPos: number;
  readonly PData: PKMPlayerData;
}

/** The player's own figures in one edition. */
export interface PKMUserGuessInfo {
  readonly nGuessPoint: number;
  readonly nFlag: number;
  /** The player's best final place; 0 for none. */
  readonly nMaxPos: number;
}

export enum GuessStatus {
  open,
  closed,
  settled,
}

/** The status of an entry of the guess log whose bet is placed. */
export const GUESS_MADE = 3;

export const withFighters = <R extends Paired>({ fighters, ...others }: R): WithFighters<R> => ({
  ...others,
  FighterInfo1: fighters[0],
  FighterInfo2: fighters[1],
});

/** Undefined while the match is undecided. */
export function WinnerInfo({ idWinner, idFighter1, idFighter2, FighterInfo1, FighterInfo2 }: PKMChampionInfo): PKMPlayerData | undefined {
  if (!idWinner) return undefined;
  if (idWinner === idFighter1) return FighterInfo1;
  return idWinner === idFighter2 ? FighterInfo2 : undefined;
}
