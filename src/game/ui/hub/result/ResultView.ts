import type { BattleResInfo } from '#game/battle/flow/BattleResMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import type { ItemBase } from '#game/data/ItemBase';
import type { TweenGroup } from '#platform/ui/TweenGroup';
import type { ResUi } from './resParts';

/** What the panels of a result read and draw into. All panels are hidden before the first one draws. */
export interface ResultView {
  readonly ui: ResUi;
  readonly battle: BtlTypeBase;
  readonly info: BattleResInfo;
  readonly isWon: boolean;
  readonly awards: readonly ItemBase[];
  /** Takes the ids of awards that the player may only keep for a while; he is told of them once the window has closed. */
  readonly voidarr: number[];
  PlayAni(group: TweenGroup): void;
  /** Draws when an event comes, as long as this result is shown. */
  whenTold(event: number, draw: () => void): void;
}
