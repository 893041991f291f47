import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Func } from '#wire/Func';
import { type ActLine, LineState, linesOf } from '../frame/page/lines';

export const WEEKLY_TASKS = 2700;
export const DAILY_TASKS = 10615;
export const CHALLENGES = 10619;

export const SPRING_GROUPS: Readonly<Record<number, readonly number[] | undefined>> = {
  [WEEKLY_TASKS]: [2700, 2701, 2702],
  [DAILY_TASKS]: [10615, 10616, 10617, 10618],
  [CHALLENGES]: [10619, 10620, 10621],
};

interface SpringTask {
  /** The text id of the title of its lines. */
  readonly title: number;
  readonly way: number;
  /** The field of the guild's record that counts its progress. Without one the activity itself does. */
  readonly counter?: 'u32NienTrial' | 'u32BuildValActivity' | 'u32RedPackage';
}

export const SPRING_TASKS: Readonly<Record<number, SpringTask>> = {
  2700: { title: 22000061, way: Func.guildGoal2700, counter: 'u32NienTrial' },
  2701: { title: 22000062, way: Func.guildGoal2701, counter: 'u32BuildValActivity' },
  2702: { title: 22000063, way: Func.guildRedPackages, counter: 'u32RedPackage' },
  10615: { title: 22000064, way: Func.guildGoal2700 },
  10616: { title: 22000065, way: Func.guildGoal2701 },
  10617: { title: 22000066, way: Func.guildHall },
  10618: { title: 22000067, way: Func.guildRedPackages },
  10619: { title: 22000068, way: Func.guildGoal2700 },
  10620: { title: 22000069, way: Func.mine },
  10621: { title: 22000070, way: Func.guildBoss },
};

export const SPRING_ACT_ALL_ACHIEVE = Object.keys(SPRING_TASKS).map(Number);

/** The progress of the player's guild in an activity; 0 without a guild. */
export function GetCurPrg(actId: number): number {
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  const { counter } = SPRING_TASKS[actId];
  if (!guild) return 0;
  return counter ? guild[counter] : (ActInfoMgr.Ins.QueryActInfo(actId)?.curPrg ?? 0);
}

export function springStateOf({ ActID, AItem }: ActLine): LineState {
  if (GetCurPrg(ActID) < AItem.maxPrg) return LineState.running;
  return ActInfoMgr.Ins.QueryActItemPrg(ActID, AItem.id)?.hasGet ? LineState.claimed : LineState.claimable;
}

const ORDER = [LineState.claimable, LineState.running, LineState.claimed];

export const springLinesOf = (acts: readonly number[]): ActLine[] =>
  linesOf(...acts).sort((a, b) => ORDER.indexOf(springStateOf(a)) - ORDER.indexOf(springStateOf(b)) || a.AItem.maxPrg - b.AItem.maxPrg);

/** The search ends at an activity whose record has not come. */
export function hasSpringClaim(acts: readonly number[] = []): boolean {
  const unknown = acts.findIndex((actId) => !ActInfoMgr.Ins.QueryActInfo(actId));
  return linesOf(...(unknown < 0 ? acts : acts.slice(0, unknown))).some((line) => springStateOf(line) === LineState.claimable);
}
