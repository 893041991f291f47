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

/** The offer of the first activity that has lines. When all are claimed, it stays at the last. */
export const offerOfFirstAct = (acts: readonly ActInfo[]): LineOffer | undefined =>
  acts.flatMap(({ ActID }) => currentOffer(ActID) ?? []).at(0);

/** The first line of these activities that is not claimed. Undefined if all are. */
export const firstOpenOffer = (acts: readonly ActInfo[]): LineOffer | undefined =>
  asOffer(linesOf(...acts.map(({ ActID }) => ActID)).find((line) => !isClaimedLine(line)));

/** The line that waits to be claimed. Without one, the first line after the claimed ones, or the last line. */
export function offerOfDay(actId: number): LineOffer | undefined {
  const lines = linesOf(actId);
  return asOffer(lines.find(isIn(LineState.claimable)) ?? lines.at(lines.filter(isIn(LineState.claimed)).length) ?? lines.at(-1));
}

export const unboughtLines = (actId: number): number => linesOf(actId).filter(isIn(LineState.running)).length;

export const purchasesLeft = ({ ArrActItem, curPrg }: ActInfo): number => Math.max(0, ArrActItem.length - curPrg);
