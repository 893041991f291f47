/** Activities whose lines are tiers that are bought in order. Their progress is the index of the next one. */
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';

export const MOST_TIERS = 6;

/** The first of these activities that is known; 0 for none. */
export const firstKnownAct = (acts: readonly number[]): number => acts.find((actId) => ActInfoMgr.Ins.QueryShownInfo(actId)) ?? 0;

/** The tier to buy next; when all are bought, the last. */
export const nextTier = (info?: ActInfo): number => (info ? Math.max(0, Math.min(info.curPrg, info.ArrActItem.length - 1)) : 0);

/** A tier without a goal stays open. */
export const isTierOpen = ({ curPrg }: ActInfo, { maxPrg }: ActItem): boolean => !maxPrg || maxPrg > curPrg;

export const isFinished = ({ curPrg, ArrActItem }: ActInfo): boolean => curPrg >= (ArrActItem.at(-1)?.maxPrg ?? Number.POSITIVE_INFINITY);

/** The price in diamonds without its discount. Empty if the discount is 100 per cent. */
export const fullPrice = (price: number, percentOff: number): string =>
  percentOff < 100 ? String(Math.floor(price / ((100 - percentOff) / 100))) : '';
