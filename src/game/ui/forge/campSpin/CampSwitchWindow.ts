/*
 * Runs one draw of a new camp, from the tap to the reward window. A tap sends the subclass's
 * request through the guard, a positive answer starts the light, and a chain of timers moves it on
 * until `showResult` takes over. The new camp is looked up in `mCandidates`, which are worked out
 * from the camp before the draw. `mSpin` is both the timer's handle and the mark of a running
 * light, and it blocks updates, further taps and closing.
 */
import { log } from '#core/host/log';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { ResultEvent } from '#game/msg/EventData';
import type { Message } from '#game/msg/Message';
import { RequestGuard } from '#game/msg/RequestGuard';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { campOnPlace, movesTo, otherCamps, SPIN_MOVE_MS, SPIN_PLACES } from './spin';

export const campSwitchParts = {
  item: Component,
  img_camp: each(Image, 0, SPIN_PLACES - 1),
  /** The light that runs around. */
  img_sel: each(Image, 0, SPIN_PLACES - 1),
  img_cost: Image,
  lbl_cost: Label,
  btnSwitch: Button,
};

/**
 * Gives a thing a new camp by chance: a light runs over the other camps and stops on the one that the server has drawn.
 * A subclass is registered with `campSwitchParts` and the skin "CampSwitchSkin".
 */
export abstract class CampSwitchWindow extends UIBase<typeof campSwitchParts> {
  private readonly guard: RequestGuard;
  private mCandidates: number[] = [];
  /** The timer of the next step, while the light is running. */
  private mSpin?: number;

  constructor(private readonly answer: ResultEvent) {
    super();
    this.guard = new RequestGuard(answer);
  }

  /** The thing as it is now. Undefined if the player no longer has it. */
  protected abstract subject(): { readonly param: ItemParam; readonly camp: number } | undefined;
  protected abstract request(): Message;

  protected cost(): ItemBase {
    return new ItemBase(s_config.Ins.QueryVal('RAND_EQUIP_CAMP_CONSUME_TYPE'), s_config.Ins.QueryVal('RAND_EQUIP_CAMP_CONSUME_NUM'));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnSwitch, () => this.OnBtnSwitch());
  }

  override OnInit(): void {
    // Also puts out every light, so the wheel starts dark.
    this.stopSpin();
    this.AddObserver(this.answer, this.OnUpdateUI);
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_Cost);
  }

  override OnUpdateUI(): void {
    // False while the light runs, so an update then leaves the old camps on the wheel. Without a
    // subject the window also stays as it was.
    const subject = this.mSpin === undefined && this.subject();
    if (!subject) return;
    item.SetParam(this.ui.item, subject.param.SetTipNone());
    this.mCandidates = otherCamps(subject.camp);
    // For camp 3 the candidates are 1, 2, 4, 5, 6, 7, but the last place shows the picture of camp
    // 8. `movesTo` makes the matching exchange when camp 8 is drawn.
    for (const [place, image] of this.ui.img_camp.entries()) image.source = `ywbg388_${campOnPlace(place, subject.camp)}_png`;
    this.PartUI_Cost();
  }

  override OnHideWindow(): void {
    // Cancels the pending step, so that `showResult` cannot run for a hidden window.
    this.stopSpin();
    this.guard.free();
    this.mCandidates = [];
  }

  /**
   * Ignored while the light runs, so that the player sees where it stops.
   */
  override SimpleClose(): void {
    if (this.mSpin === undefined) super.SimpleClose();
  }

  private PartUI_Cost(): void {
    const cost = this.cost();
    this.ui.img_cost.source = IconInfoMgr.Ins.QueryItem(cost.itemType);
    item.SetCost_Base(this.ui.lbl_cost, cost);
  }

  private OnBtnSwitch(): void {
    // The cost is checked last, so a tap during a spin or an open request does not bring up a tip
    // about missing items.
    if (this.mSpin === undefined && !this.guard.busy && MainCommon.CheckItemArr([this.cost()], true))
      this.guard.send(
        this.request(),
        this.whileShown((ok) => ok && this.spin()),
      );
  }

  private spin(): void {
    const subject = this.subject();
    if (!subject) return;
    // The subject already has its new camp here, while the candidates must still be those of the
    // old one. From camp 3 to camp 5: 5 has index 3 in 1, 2, 4, 5, 6, 7, which gives 3 * 6 + 3 =
    // 21 moves, and 21 % 6 lights place 3.
    const moves = movesTo(subject.camp, this.mCandidates);
    if (moves === undefined) log.warn(`camp ${subject.camp} is not among ${this.mCandidates.join()}`);
    else this.moveLight(0, moves);
  }

  private moveLight(move: number, last: number): void {
    this.light(move % SPIN_PLACES);
    // Every move replaces the handle, so `stopSpin` can cancel at any point. The last move waits
    // longer, which leaves the light resting on the drawn camp before the result is shown.
    this.mSpin =
      move < last
        ? setTimeOut(() => this.moveLight(move + 1, last), this, SPIN_MOVE_MS)
        : setTimeOut(this.showResult, this, SPIN_MOVE_MS + ZX_GLOBAL.RAND_EQUIP_CAMP_WAIT_TIME);
  }

  private showResult(): void {
    // Has to come first, because `OnUpdateUI` does nothing while `mSpin` is set.
    this.stopSpin();
    this.OnUpdateUI();
    getWnd('WndFlyGetItemSwitch').SwithGet(this.subject()?.param);
  }

  private stopSpin(): void {
    if (this.mSpin !== undefined) clearTimeOut(this.mSpin);
    this.mSpin = undefined;
    this.light(undefined);
  }

  /**
   * Lights one place and darkens the others. Undefined equals no place, so it darkens them all.
   */
  private light(lit: number | undefined): void {
    for (const [place, image] of this.ui.img_sel.entries()) image.visible = place === lit;
  }
}

registerView('CampSwitchWindow', CampSwitchWindow, campSwitchParts);
