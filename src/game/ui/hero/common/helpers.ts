/** Helpers for the windows in which heroes grow. */

import { MainCommon } from '#game/ui/common/MainCommon';
import { openWaysTo } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { Label } from '#platform/ui/Label';

const ENOUGH = 0x0ec000;
const SHORT = 0xff2b2b;

/** Whether the player holds the price; if not, he is shown where to get it. */
export function holdsOrSeeks(itemType: number, amount: number): boolean {
  const holds = MainCommon.CheckItemNum(itemType, amount);
  if (!holds) openWaysTo(itemType);
  return holds;
}

/** "3/5", green when it is enough and red when not. */
export function showProgress(label: Label, have: number, needed: number, format: (amount: number) => string = String): void {
  label.text = `${format(have)}/${needed}`;
  label.textColor = have >= needed ? ENOUGH : SHORT;
}

/** The sparkle of something that has been opened or raised. */
export function playAscent(place: DisplayObject, then?: () => void): void {
  playOnce(place, 'slcf_sj', { action: 'd_show', onEnd: then });
}
