import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import type { NoParts } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { labelOf, setText, show } from '#game/ui/common/fill';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { whenSkinned } from '#game/ui/common/wearSkin';
import { type RankLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import type { Component } from '#platform/ui/Component';
import { rewardedPlace } from './conditions';

const NO_REWARD = 560015650;
const REWARD_OF_PLACE = 560015651;
const FEWEST_LINES = 3;

/** A line of a ranking activity. One with a face shows the player's power, and one without a score shows no caption. */
export interface PlaceLine extends RankLine {
  readonly caption?: string;
  /** Whether the value is too low for the reward of the place. */
  readonly isShort?: boolean;
  readonly reward?: string;
}

/** A place that nobody holds. */
interface Placeholder {
  readonly nonePos: number;
}

export function padded(lines: readonly PlaceLine[]): (PlaceLine | Placeholder)[] {
  return Array.from({ length: Math.max(FEWEST_LINES, lines.length) }, (_, i) => lines[i] ?? { nonePos: i + 1 });
}

export function rewardText(rankType: number, place: number, value: number): string {
  const rewarded = rewardedPlace(rankType, place, value);
  return rewarded ? strFormat(REWARD_OF_PLACE, rewarded) : strGet(NO_REWARD);
}

/** Draws a row of the list, or the own line. */
export function showPlaceLine(control: Component, line: PlaceLine | Placeholder): void {
  whenSkinned(control, () => {
    const isEmpty = 'nonePos' in line;
    show(control, 'noP', isEmpty);
    show(control, 'pG', !isEmpty);
    if (isEmpty) return SetRankPosFlag(labelOf(control, 'pos'), line.nonePos);
    showRankLine(control, line, 'player_name');
    show(control, 'g_head', !!line.face);
    show(control, 'g_power', !!line.face);
    show(control, 'rank_val_pre', !!line.caption && !!line.score);
    show(control, 'rank_desc', !!line.isShort);
    show(control, 'reward_desc', !!line.reward);
    setText(control, 'rank_val_pre', line.caption ?? '');
    setText(control, 'reward_desc', line.reward ?? '');
  });
}

/** The row of all ranking pages. */
export class PlaceTbl extends BaseItemRenderer<NoParts, PlaceLine | Placeholder> {
  OnDataChg(): void {
    showPlaceLine(this, this.data);
  }
}

registerView('PlaceTbl', PlaceTbl, {}, 'Activity_LoopRank_tblSkin');
