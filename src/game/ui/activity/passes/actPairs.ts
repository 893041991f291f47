/** Orders that are two activities: a free one, and a paid one with lines of the same steps. */
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { Act } from '#wire/Act';
import { type ActLine, isClaimableLine, isClaimedLine, linesOf } from '../frame/page/lines';

export interface ActPair {
  readonly act1: number;
  readonly act2: number;
  /** The id of its rules' text. */
  readonly rule: number;
}

export const ACT_PAIRS: readonly ActPair[] = [
  { act1: 166, act2: Act.rapidPassPaid, rule: 420000070 },
  { act1: 2680, act2: 2681, rule: 320000645 },
];

export const pairOf = (actId: number): ActPair | undefined => ACT_PAIRS.find(({ act1, act2 }) => actId === act1 || actId === act2);

export const isPairBought = ({ act2 }: ActPair): boolean => (ActInfoMgr.Ins.QueryActInfo(act2)?.i64FlagExtra1 ?? 0) > 0;

export interface PairStep {
  readonly pair: ActPair;
  readonly free: ActLine;
  readonly paid?: ActLine;
}

/** The line of a step that can be claimed next: first the free one, then the paid one. */
export const dueLineOf = ({ pair, free, paid }: PairStep): ActLine | undefined =>
  [free, isPairBought(pair) ? paid : undefined].find((line) => isClaimableLine(line));

export const isStepFinished = ({ free, paid }: PairStep): boolean => isClaimedLine(free) && isClaimedLine(paid);

/** Claimable steps come first, finished ones last. Empty until both activities are known. */
export function stepsOfPair(pair: ActPair): PairStep[] {
  if (!ActInfoMgr.Ins.QueryActInfo(pair.act2)) return [];
  const paid = linesOf(pair.act2);
  const band = (step: PairStep) => (dueLineOf(step) ? 0 : 1 + Number(isStepFinished(step)));
  return linesOf(pair.act1)
    .map((free, i) => ({ pair, free, paid: paid.at(i) }))
    .sort((a, b) => band(a) - band(b));
}
