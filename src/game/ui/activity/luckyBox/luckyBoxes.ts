/** The two lucky boxes, and the rule of their progress box. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DrawLog } from '../draws/DrawLog';

export interface LuckyBox {
  readonly ActID: number;
  readonly pickType: number;
  readonly logType: number;
  /** The running ranking, that of the edition before, and the one whose rewards are paid. */
  readonly topTypeNow: number;
  readonly topTypeBak: number;
  readonly topTypeCount: number;
  /** Item types: the prizes on show, and those of them that are tagged. */
  readonly showItem: readonly number[];
  readonly showItemTag: readonly number[];
}

export const LUCKY_BOXES: readonly LuckyBox[] = [
  {
    ActID: 643,
    pickType: 11,
    logType: DrawLog.luckyBox1,
    topTypeNow: 107,
    topTypeBak: 108,
    topTypeCount: 109,
    showItem: ZX_GLOBAL.ACT_LUCKBOX_ITEM1,
    showItemTag: ZX_GLOBAL.ACT_LUCKBOX_ITEM_TAG1,
  },
  {
    ActID: 644,
    pickType: 12,
    logType: DrawLog.luckyBox2,
    topTypeNow: 110,
    topTypeBak: 111,
    topTypeCount: 112,
    showItem: ZX_GLOBAL.ACT_LUCKBOX_ITEM2,
    showItemTag: ZX_GLOBAL.ACT_LUCKBOX_ITEM_TAG2,
  },
];

/**
 * How far the player is between the goal of the line before `index` and its own. A line that asks for no more than the one before is full.
 */
export function stretchOf(goals: readonly number[], index: number, progress: number): { done: number; span: number; percent: number } {
  const low = goals[index - 1] ?? 0;
  const span = goals[index] - low;
  const done = Math.max(0, Math.min(progress - low, span));
  return { done, span, percent: span > 0 ? Math.floor((100 * done) / span) : 100 };
}
