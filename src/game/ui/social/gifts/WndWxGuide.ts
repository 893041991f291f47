/*
 * Leads the player through the pictures and starts a countdown at the last one, after which the
 * step is reported. `_last_tick_time` connects the parts: `UpdateImg` sets it, `msLeft` derives
 * the remaining time from it, and `showButton` uses both. The timer only triggers checks and
 * redraws; the clock decides when the time is over. The gift is handled here directly, because the
 * window is based on the carousel and not on `GiftWindow`.
 */
import { strFormat, strGet } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { loopWhile } from '#game/ui/common/loopWhile';
import { showRewards } from '#game/ui/common/showRewards';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Func } from '#wire/Func';
import { CarouselWindow, carouselParts } from '../hosts/CarouselWindow';
import { GiftAct } from './GiftAct';
import { GLOW } from './GiftWindow';
import { isClaimable, lineGift } from './gifts';

const SECONDS_LEFT = 22000185;
const CLAIM = 22000186;
const CLAIMED = 22000187;
const PICTURES = ['xcx001_1_png', 'xcx001_2_png', 'xcx001_3_png', 'xcx001_4_png'];
const COUNTDOWN_MS = 3000;
const TICK_MS = 500;

const gift = lineGift(GiftAct.guide);
const parts = { ...carouselParts, item: each(Component, 0, 3), btn_get: Button };

/** Pictures that show how to find the mini-game again. The player gets a gift three seconds after he has reached the last one. */
export class WndWxGuide extends CarouselWindow<typeof parts> {
  static get Ins(): WndWxGuide {
    return singleton(this);
  }

  protected readonly windowId = WND.WndWxGuide;

  /** When the player has reached the last picture; 0 if he has not since the window opened. */
  private _last_tick_time = 0;
  private readonly _timer = new ZXTimer(TICK_MS);
  private readonly subscriptions = new Subscriptions(this);

  GetFlag(): boolean {
    return isClaimable(gift);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btn_get, () => gift.claim());
  }

  override OnInit(): void {
    gift.watch(this.subscriptions, () => this.OnUpdateUI());
    this.subscriptions.on(this._timer, Events.TIMER, this.onTick);
  }

  override OnUpdateUI(): void {
    showRewards(this.ui.item, gift.items);
    this.UpdateImg();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    // Both must be cleared together, so that the next visit counts from the start.
    this._timer.reset();
    this._last_tick_time = 0;
  }

  protected pictures(): readonly string[] {
    return PICTURES;
  }

  protected override UpdateImg(): void {
    super.UpdateImg();
    // The index of the last picture is 3. The check of `_last_tick_time` keeps redraws and paging
    // back and forth from restarting the countdown.
    if (this._sel_index === PICTURES.length - 1 && !this._last_tick_time && gift.state !== LineState.claimed) {
      // The time is set before `showButton` runs, so the label begins with 3 at once and not after
      // the first tick.
      this._last_tick_time = GetTime();
      this._timer.start();
    }
    this.showButton();
  }

  /**
   * 0 means either that the countdown is over or that it has not begun; `_last_tick_time` tells
   * these apart.
   */
  private get msLeft(): number {
    return this._last_tick_time ? this._last_tick_time + COUNTDOWN_MS - GetTime() : 0;
  }

  private onTick(): void {
    if (this.msLeft <= 0) {
      this._timer.stop();
      // A gift that is already claimable also gets a countdown, but needs no second report.
      if (gift.state === LineState.running) gift.report();
    }
    this.showButton();
  }

  private showButton(): void {
    const { btn_get } = this.ui;
    const isClaimed = gift.state === LineState.claimed;
    const isCounting = !isClaimed && this.msLeft > 0;
    // Rounding up keeps the label from showing 0: with 2500 ms left it shows 3, with 1000 ms it
    // shows 1, and at 0 the claim label returns.
    btn_get.label = isCounting ? strFormat(SECONDS_LEFT, Math.ceil(this.msLeft / SECOND_MS)) : strGet(isClaimed ? CLAIMED : CLAIM);
    // A claimable gift can be taken before the last picture is reached. During the countdown the
    // button is disabled, and afterwards it is enabled even if the new state has not arrived yet.
    btn_get.enabled = !isClaimed && !isCounting && (!!this._last_tick_time || isClaimable(gift));
    loopWhile(isClaimable(gift), btn_get, GLOW);
  }
}

registerWindow('WndWxGuide', WndWxGuide, parts, DIALOG);
registerEntrance(Func.miniGameGuide, { open: () => WndWxGuide.Ins.Open(), dot: (func) => FuncOpen(func) && WndWxGuide.Ins.GetFlag() });
