/** The tournament's records, as the server sends them. */
import type { RecordOf, ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgVD';

/** The data of a fighter that everybody can see. */
export type PKMPlayerData = RecordOf<typeof wire.fighter>;

interface Paired {
  readonly fighters: readonly PKMPlayerData[];
}

type WithFighters<R extends Paired> = Omit<R, 'fighters'> & { readonly FighterInfo1: PKMPlayerData; readonly FighterInfo2: PKMPlayerData };

export type PKMSystemInfo = ValueOf<typeof wire.parseSYS_CHAMPION_INFO.body>;
/** A match on which players can bet. */
export type PKMGuessInfo = WithFighters<RecordOf<typeof wire.guess>>;
/** One of the player's guesses. */
export type PKMGuessLogInfo = WithFighters<RecordOf<typeof wire.guessLog>>;
export type PKMBattleInfo = WithFighters<ValueOf<typeof wire.parseCHAMPION_BATTLE_LIST.body>[number]>;
/** A match between the last eight players. */
export type PKMChampionInfo = WithFighters<ValueOf<typeof wire.parseCHAMPION_LIST.body>[number]>;

/** A place in the final ranking, from 1. */
export interface PKMPosInfo {
  readonly idUser: number;
  readonly nToptenzType: number;
  readonly nPos: number;
  readonly PData: PKMPlayerData;
}

/** The player's points and places in one edition. */
export interface PKMUserGuessInfo {
  readonly nGuessPoint: number;
  readonly nFlag: number;
  /** The best final place that the player has ever had; 0 if there is none. */
  readonly nMaxPos: number;
}

export enum GuessStatus {
  open,
  closed,
  settled,
}

/** The status of a guess that the server has accepted. */
export const GUESS_MADE = 3;

export const withFighters = <R extends Paired>({ fighters, ...others }: R): WithFighters<R> => ({
  ...others,
  FighterInfo1: fighters[0],
  FighterInfo2: fighters[1],
});

/** Undefined until the match is decided. */
export function WinnerInfo({ idWinner, idFighter1, idFighter2, FighterInfo1, FighterInfo2 }: PKMChampionInfo): PKMPlayerData | undefined {
  if (!idWinner) return undefined;
  if (idWinner === idFighter1) return FighterInfo1;
  return idWinner === idFighter2 ? FighterInfo2 : undefined;
}
