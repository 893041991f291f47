/** The names and pictures of voyage qualities. Each of the two kinds of voyages has a table for them. */

import { strFormat } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import type { VoyageShow } from '#game/data/constants/voyages';
import type { TextRun } from '#platform/text/TextRun';
import type { Image } from '#platform/ui/Image';

const WITH_STARS = 320000028;
const LOSES_GOOD_EVENT = 320000016;

/** Returns texts like "Epic 1-star ", in the colours of the quality. */
export function qualityText(look: VoyageShow | undefined): TextRun[] {
  if (!look) return [];
  const text = `${look.desc}${look.star > 0 ? strFormat(WITH_STARS, look.star) : ''} `;
  return [{ text, style: { textColor: look.color, strokeColor: look.strokecolor, stroke: look.stroke } }];
}

/** Refreshes. If one of the `offered` qualities reaches the one that the player is waiting for, he is asked first. */
export function refreshUnlessGood(offered: readonly number[], awaited: VoyageShow | undefined, refresh: () => void): void {
  if (awaited && Math.max(0, ...offered) >= awaited.realqua) askThen(strFormat(LOSES_GOOD_EVENT, awaited.quadesc), refresh);
  else refresh();
}

export function showQualityStars(stars: readonly Image[], count: number, source: string): void {
  for (const [n, star] of stars.entries()) {
    star.source = source;
    visible(star, n < count);
  }
}
