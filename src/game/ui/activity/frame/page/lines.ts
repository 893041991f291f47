/** The pieces of a reward line, for rows and pages that put them together themselves. `ActLineTbl` is the whole. */

import { strGet } from '#core/base/strings';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { loopWhile } from '#game/ui/common/loopWhile';
import { GetActBtn } from '#game/ui/common/main/rewards';
import { wearSkin } from '#game/ui/common/wearSkin';
import type { Button } from '#platform/ui/controls/Button';
import { ButtonSkin } from './ButtonSkin';

/** The numbers are those of `GetActBtn`. */
export enum LineState {
  running = 1,
  claimable = 2,
  claimed = 3,
}

/** A reward line with its activity: the item of a list of lines. */
export interface ActLine {
  readonly ActID: number;
  readonly AItem: ActItem;
}

const CLAIM = 30000065;
const CLAIMED = 30000066;
const NOT_YET = 30000000;
const LABELS = { [LineState.running]: NOT_YET, [LineState.claimable]: CLAIM, [LineState.claimed]: CLAIMED };

const CLAIMABLE_EFFECT = 'kelingqu';

/** The lines of these activities, as the server sent them. */
export const linesOf = (...acts: readonly number[]): ActLine[] =>
  acts.flatMap((ActID) => ActInfoMgr.Ins.QueryActInfo(ActID)?.ArrActItem.map((AItem) => ({ ActID, AItem })) ?? []);

/** Claimable lines first, claimed ones last. */
export const sortedLines = (...acts: readonly number[]): ActLine[] => linesOf(...acts).sort(ActInfoMgr.Sort);

export function stateOfLine({ ActID, AItem }: ActLine): LineState {
  const progress = ActInfoMgr.Ins.QueryActItemPrg(ActID, AItem.id);
  if (progress?.hasGet) return LineState.claimed;
  return progress?.canGet ? LineState.claimable : LineState.running;
}

export const isClaimableLine = (line: ActLine | undefined): boolean => !!line && stateOfLine(line) === LineState.claimable;

export const isClaimedLine = (line: ActLine | undefined): boolean => !!line && stateOfLine(line) === LineState.claimed;

/** Whether the progress of an activity, which counts its lines, has reached the last one. */
export const isAllDone = ({ curPrg, ArrActItem }: ActInfo): boolean => ArrActItem.length > 0 && curPrg >= ArrActItem.length;

/** The progress of a line, at most its goal. */
export const progressOfLine = ({ ActID, AItem }: ActLine): number =>
  Math.min(ActInfoMgr.Ins.QueryActItemPrg(ActID, AItem.id)?.curPrg ?? 0, AItem.maxPrg);

/** Shows a line's button as `GetActBtn` describes it: "claim", "go", "not yet" or "claimed". */
export function showActBtn(button: Button, { ActID, AItem }: ActLine): void {
  const { skin, btnEnable, btnStr } = GetActBtn(ActID, AItem.id);
  button.label = btnStr;
  button.enabled = btnEnable;
  wearSkin(button, skin, () => {});
}

/** Red and sparkling when there is something to claim, otherwise in the skin `idle`. A claimed one is disabled. */
export function showClaimBtn(button: Button, state: LineState, label = strGet(LABELS[state]), idle: string = ButtonSkin.idle): void {
  const isClaimable = state === LineState.claimable;
  button.label = label;
  button.enabled = state !== LineState.claimed;
  wearSkin(button, isClaimable ? ButtonSkin.main : idle, () => loopWhile(isClaimable, button, CLAIMABLE_EFFECT));
}
