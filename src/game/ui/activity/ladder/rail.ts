/**
 * The line beside the steps of a pass. Each row draws the node of the step before it and the bar that leads on from there. Only the last
 * row also draws its own node.
 */

import { optional, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const NODE_AHEAD = 'ywbg574_1_png';
const NODE_REACHED = 'ywbg574_2_png';

export const railParts = {
  gPrg: UIComponent,
  prg: ProgressBar,
  gLast: UIComponent,
  lastRect: Image,
  lastNum: optional(Label),
  gCur: UIComponent,
  curRect: Image,
  curNum: Label,
};

export interface RailNode {
  readonly text: string;
  readonly isReached: boolean;
}

export interface Rail {
  /** Undefined for the first step. */
  readonly last?: RailNode;
  readonly cur: RailNode;
  /** How full the bar between the two nodes is, in percent. */
  readonly percent: number;
  readonly showsOwnNode: boolean;
}

export function showRail(ui: Ui<typeof railParts>, { last, cur, percent, showsOwnNode }: Rail): void {
  for (const part of [ui.gPrg, ui.gLast, ui.lastRect]) visible(part, !!last);
  for (const part of [ui.gCur, ui.curRect]) visible(part, showsOwnNode);
  ui.curNum.text = cur.text;
  ui.curRect.source = pictureOf(cur);
  ui.prg.value = percent;
  if (!last) return;
  ui.lastRect.source = pictureOf(last);
  if (ui.lastNum) ui.lastNum.text = last.text;
}

const pictureOf = ({ isReached }: RailNode) => (isReached ? NODE_REACHED : NODE_AHEAD);

/** The rail of a step whose threshold is `goal`, after one whose threshold is `lastGoal`. */
export function railOf(
  progress: number,
  { lastGoal, goal, isLast }: { lastGoal?: number; goal: number; isLast: boolean },
  textOf: (goal: number) => string = String,
): Rail {
  const node = (value: number) => ({ text: textOf(value), isReached: progress >= value });
  if (lastGoal === undefined) return { cur: node(goal), percent: 0, showsOwnNode: false };
  const percent = Math.floor(((progress - lastGoal) / (goal - lastGoal)) * 100);
  return { last: node(lastGoal), cur: node(goal), percent, showsOwnNode: isLast };
}
