import type { BattleResInfo } from '#game/battle/flow/BattleResMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import type { BtlTypeResItem } from '#game/battle/flow/BtlTypeResMgr';
import type { Component } from '#platform/ui/Component';
import type { TweenGroup } from '#platform/ui/TweenGroup';
import type { ResUi } from './resParts';

/** What the panels of a result read and draw into. */
export interface ResultView {
  readonly ui: ResUi;
  /** The window's skin: panels of single modes find their parts in it by name. */
  readonly skin: Component;
  readonly battle: BtlTypeBase;
  readonly record: BtlTypeResItem;
  readonly info: BattleResInfo;
  /** Things that the player is told of once the window has closed. */
  readonly voidarr: number[];
  play(group: TweenGroup | undefined): void;
  /** Draws when an event comes, as long as this result is shown. */
  whenTold(event: number, draw: () => void): void;
}
