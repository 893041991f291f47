import { Func } from '#wire/Func';
import { byStep, lookup } from './lookup';

const at = (hour: number, minute = 0) => (hour * 60 + minute) * 60;

/** A round of the master tournament. `begin` and `end` are seconds since midnight; `extra` is how long it stays on show afterwards. */
export interface MasterRound {
  round: number;
  /** The weekday, from 1 (Monday) to 7. */
  day: number;
  begin: number;
  end: number;
  extra: number;
}

/** Two rounds an evening; the last three are the bracket. */
const PKMASTER_OPEN: Readonly<Record<number, MasterRound>> = Object.fromEntries(
  [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((round) => {
    const begin = at(round % 2 ? 19 : 20);
    return [round, { round, day: Math.ceil(round / 2), begin, end: begin + 1800, extra: 600 }];
  }),
);

/** Ten minutes to prepare, then twenty to place guesses. All values are seconds since midnight. */
const knockoutRound = (begin: number) => ({ begin, preEnd: begin + at(0, 10), guessEnd: begin + at(0, 30) });

/** Times of the week as DHHMM: 41200 is Thursday, 12:00. */
const serverRound = (round: number, day: number) => ({
  round,
  setcard: day * 10000,
  guess: day * 10000 + 1200,
  battle: day * 10000 + 2000,
  end: day * 10000 + 2030,
});

/** The arena, tournaments, and battles between servers. */
export const pvpConstants = {
  PK_USER_DEFAULT_POINT: 1000,
  PK_SEASON_DAY: 7,
  // Free fights in the arena, and the seconds until one returns.
  PVP_FREE_RESET_T: 5,
  PVP_CD_RECOVER_T: 7200,
  /** The price of the next reset in diamonds, by the resets already bought. */
  GetPKResetMoney: byStep(
    [
      [0, 20],
      [2, 50],
      [5, 100],
    ],
    20,
  ),
  /** Likes that a player can give a day; the server's list of them has this length. */
  TOPTENZ_LIKE_TIME: 5,
  /** Rankings that start afresh every day. */
  TOPTENZ_DAY_PASS_CLEAR: [30, 87, 92] as readonly number[],
  /** The rankings shown first. */
  TOPTENZ_INIT_SHOW: [
    { rank: 32, getway: Func.rankings, str: 'Power' },
    { rank: 33, getway: Func.rankings, str: 'Level' },
    { rank: 30, getway: Func.arena, str: 'Arena' },
    { rank: 2000000, getway: Func.rankings, str: 'Guilds' },
    { rank: 87, getway: Func.seekHelp, str: 'Helps' },
  ] as readonly { rank: number; getway: number; str: string }[],

  PKMASTER_OPEN,
  PKMasterGetRoundName: (round: number): string => lookup({ 8: 'Quarterfinal', 9: 'Semifinal', 10: 'Final' }, `Round ${round}`)(round),
  /** The comments that float over a tournament match: lines, milliseconds on screen, and their place in pixels. */
  PKMSTAR_BARRAGE: { amount: 5, keepTime: 8000, beginY: 100, lineHeight: 80 },

  /**
   * The server tournament: when opponents are drawn (DHHMM), and its rounds on Saturday, from 4, the first, to 1, the final. There is no
   * pause between them, because there the windows would count down to the next draw.
   */
  SERVER_PK_SVR_MATCH_TIME: 60000,
  ServerPKRoundTime: {
    4: knockoutRound(at(19)),
    3: knockoutRound(at(19, 30)),
    2: knockoutRound(at(20)),
    1: knockoutRound(at(20, 30)),
  } as Readonly<Record<number, ReturnType<typeof knockoutRound>>>,

  SERVER_BATTLE_REGISTER_END: 32200,
  SERVER_BATTLE_TIMEDATA: [serverRound(1, 4), serverRound(2, 5), serverRound(3, 6)] as readonly ReturnType<typeof serverRound>[],
  /** What a correct guess returns of its stake, in ten-thousandths: 18000 is 1.8 times the stake. */
  SERVER_BATTLE_GUESS_RATE: 18000,
  /** The points at which each of the leader's six skills unlocks. */
  SERVER_BATTLE_SKILL_NEED_POINT: [100, 300, 600, 1000, 1500, 2100] as readonly number[],
  IS_HIDE_SERVERBATTLE_PUSH: false,
};
