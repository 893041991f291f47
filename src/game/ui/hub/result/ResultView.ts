import type { BattleResInfo } from '#game/battle/flow/BattleResMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import type { ItemBase } from '#game/data/ItemBase';
import type { TweenGroup } from '#platform/ui/TweenGroup';
import type { ResUi } from './resParts';

/** What the panels of a result need. All panels are hidden before the first one draws. */
export interface ResultView {
  readonly ui: ResUi;
  readonly battle: BtlTypeBase;
  readonly info: BattleResInfo;
  readonly isWon: boolean;
  readonly awards: readonly ItemBase[];
  /** Panels add the ids of equipment here that the player has for a limited time only. A window tells him about it after the result. */
  readonly voidarr: number[];
  PlayAni(group: TweenGroup): void;
  /** Calls `draw` with the event's data when the event comes, as long as this result is shown. */
  whenTold(event: number, draw: (data: unknown) => void): void;
}
