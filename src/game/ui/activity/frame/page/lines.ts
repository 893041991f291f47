/** The pieces of a reward line, for rows and pages that put them together themselves. `ActLineTbl` is the whole. */

import { strGet } from '#core/base/strings';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { loopWhile } from '#game/ui/common/loopWhile';
import { GetActBtn } from '#game/ui/common/main/rewards';
import { wearSkin } from '#game/ui/common/wearSkin';
import type { Button } from '#platform/ui/controls/Button';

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

const [CLAIMABLE_SKIN, IDLE_SKIN] = ['Button_uf_redwSkin', 'Button_wd_yellowSkin'];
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

/** Golden and sparkling when there is something to claim, blue otherwise; a claimed one is disabled. */
export function showClaimBtn(button: Button, state: LineState, label = strGet(LABELS[state])): void {
  const isClaimable = state === LineState.claimable;
  button.label = label;
  button.enabled = state !== LineState.claimed;
  wearSkin(button, isClaimable ? CLAIMABLE_SKIN : IDLE_SKIN, () => loopWhile(isClaimable, button, CLAIMABLE_EFFECT));
}
