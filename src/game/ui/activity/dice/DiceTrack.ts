/*
 * Draws the board of a looped track and moves a runner over it. `build` fills the cells from the
 * game tables, `standAt` places the runner without a walk, and `hopFrom` plays a single hop and
 * reports its end, so that the caller can chain hops into a walk. Places come in as counts of
 * steps and are turned into cells only inside. The class stores nothing but the controls it is
 * given, so a new instance can take over from another at any moment.
 */
import { bindParts, each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { DICE_GAME_EVENT_TYPE, s_dice_game } from '#game/data/tables/s_dice_game';
import { s_gift } from '#game/data/tables/s_gift';
import { NumValFormate } from '#game/data/text/numberTexts';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { moveRunner, placeOn, showRunnerRunning, showRunnerStanding } from '../draws/runner';
import { CELLS, cellAfter, scrollFor } from './board';

const GLOW = 'mxdb';
const HOP_MS = 800;

/**
 * The cells are numbered from 1 to `CELLS`, so one number serves as index in `pos`, as result of
 * `cellAfter` and as key in `s_dice_game`.
 */
export const trackParts = {
  scroller_map: Scroller,
  g_track: Group,
  pos: each(Component, 1, CELLS),
  g_player: UIComponent,
  eftModel: UIComponent,
};
const cellParts = { ani: UIComponent, ani_item: TweenGroup, img_rand: UIComponent, g_item: UIComponent, item_icon: Image, item_num: Label };

/**
 * Gives only the first item of the gift. A cell without a row, or with another kind of event,
 * gives undefined, which both `build` and the walk take as nothing to show.
 */
export function giftOfCell(cell: number): ItemBase | undefined {
  const row = s_dice_game.Ins.Query(cell);
  return row?.sk_event === DICE_GAME_EVENT_TYPE.eDGET_PACKAGE ? s_gift.Ins.QueryFirstItem(row.sk_param) : undefined;
}

export const isEventCell = (cell: number): boolean => s_dice_game.Ins.Query(cell)?.sk_event === DICE_GAME_EVENT_TYPE.eDGET_RANDOM_EVENT;

const glow = (holder: UIComponent) => UIEffect.AddEffectFront(holder, tmpEft.get().SetEft(GLOW).SetAction('ani1'));

/** Draws the cells and the runner of the dice game. Places are counts of steps. */
export class DiceTrack {
  constructor(private readonly ui: Ui<typeof trackParts>) {}

  build(): void {
    for (const [n, control] of this.ui.pos.entries()) {
      const cell = bindParts(cellParts, control);
      const gift = giftOfCell(n);
      // A cell without a row in the table is hidden, but its parts are still filled, with an empty
      // icon and text.
      visible(control, !!s_dice_game.Ins.Query(n));
      visible(cell.img_rand, isEventCell(n));
      visible(cell.g_item, !!gift);
      cell.item_icon.source = gift && IconInfoMgr.Ins.QueryItem(gift.itemType);
      cell.item_num.text = gift ? NumValFormate(gift.itemNum) : '';
      cell.ani_item.reset();
      glow(cell.ani);
    }
  }

  /** Puts the runner on his cell and scrolls it into view. */
  standAt(steps: number): void {
    const { g_player: runner, eftModel } = this.ui;
    // `placeOn` works out where the runner belongs on the cell, and the result is copied onto him
    // at once, without a tween.
    Object.assign(runner, placeOn(runner, this.cellAt(steps)));
    this.faceOnward(steps);
    showRunnerStanding(eftModel);
    this.focus(steps);
  }

  run(): void {
    showRunnerRunning(this.ui.eftModel);
  }

  /**
   * `steps` is the count before the hop. The runner turns and the view scrolls before he moves.
   * `onArrival` is called once the cell's animations have been started, not when they have ended,
   * so the next hop does not wait for them.
   */
  hopFrom(steps: number, onArrival: () => void): void {
    const next = this.cellAt(steps + 1);
    const { ani, ani_item } = bindParts(cellParts, next);
    this.faceOnward(steps);
    this.focus(steps + 1);
    moveRunner(this.ui.g_player, next, HOP_MS, () => {
      // The one-off effect is followed by the standing glow that `build` had put on the cell.
      playOnce(ani, GLOW, { action: 'ani2', onEnd: () => glow(ani) });
      ani_item.play(0);
      onArrival();
    });
  }

  focus(steps: number): void {
    const { g_track: track, scroller_map: view } = this.ui;
    // The scroll changes only if the cell is not well within the view. With a cell at x 900 and
    // 100 wide, a view 600 wide at scroll 0 and content 2000 wide, the right edge plus margin is
    // 1050, so the track goes to 900 - 300 = 600.
    track.scrollH = scrollFor(this.cellAt(steps), { scrollH: track.scrollH, width: view.width, contentWidth: track.contentWidth });
  }

  stop(): void {
    Tween.removeTweens(this.ui.g_player);
    for (const control of this.ui.pos) bindParts(cellParts, control).ani_item.stop();
  }

  /**
   * The count may run over many laps: 0 and 26 both give cell 26, 27 gives cell 1.
   */
  private cellAt(steps: number): Component {
    return this.ui.pos[cellAfter(steps)];
  }

  /**
   * Compares the next cell with the present one, which also works from the last cell to the first.
   * Cells at the same x give -1.
   */
  private faceOnward(steps: number): void {
    this.ui.g_player.scaleX = this.cellAt(steps + 1).x > this.cellAt(steps).x ? 1 : -1;
  }
}
