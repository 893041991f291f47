/** Which line of a range of activities is on offer. Each line is bought with its package, and claimed afterwards. */
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { type ActLine, isClaimedLine, LineState, linesOf, stateOfLine } from '../frame/page/lines';
import { currentOffer, type LineOffer } from '../frame/page/offers';
import { actRange } from '../frame/registry';

const asOffer = (line: ActLine | undefined): LineOffer | undefined => line && { ...line, packageId: line.AItem.u32Param2 };
const isIn = (state: LineState) => (line: ActLine) => stateOfLine(line) === state;

export const knownActsIn = (begin: number, end: number): ActInfo[] =>
  actRange(begin, end).flatMap((actId) => ActInfoMgr.Ins.QueryActInfo(actId) ?? []);

/** The first activity with lines decides, and stays at its last line when all are claimed. */
export const offerOfFirstAct = (acts: readonly ActInfo[]): LineOffer | undefined =>
  acts.flatMap(({ ActID }) => currentOffer(ActID) ?? []).at(0);

/** Undefined when all are claimed. */
export const firstOpenOffer = (acts: readonly ActInfo[]): LineOffer | undefined =>
  asOffer(linesOf(...acts.map(({ ActID }) => ActID)).find((line) => !isClaimedLine(line)));

/** What waits to be claimed, else the line after those that are claimed, else the last. */
export function offerOfDay(actId: number): LineOffer | undefined {
  const lines = linesOf(actId);
  return asOffer(lines.find(isIn(LineState.claimable)) ?? lines.at(lines.filter(isIn(LineState.claimed)).length) ?? lines.at(-1));
}

export const unboughtLines = (actId: number): number => linesOf(actId).filter(isIn(LineState.running)).length;

export const purchasesLeft = ({ ArrActItem, curPrg }: ActInfo): number => Math.max(0, ArrActItem.length - curPrg);
