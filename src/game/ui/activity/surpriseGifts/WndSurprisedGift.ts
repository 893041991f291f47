/*
 * Announces a single offer in a pop-up with its goods and a countdown, and hands the same offer to
 * the tabbed list when the player taps the button. Open stores the offer before the window is
 * opened, and the drawing, the countdown and the button all read that one field. Hiding the window
 * clears the field, so the next opening has to bring its own offer.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { s_surprised_gift } from '#game/data/tables/s_surprised_gift';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { showRewards } from '#game/ui/common/showRewards';
import { leadTo } from '#game/ui/leadTo';
import type { UserSurprisedGiftInfo } from '#game/ui/shop/packs/UserSurprisedGiftInfo';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Countdown } from '../frame/page/Countdown';
import { WndActSurprisedGiftMain } from './WndActSurprisedGiftMain';

const TAKE_A_LOOK = 420000094;
const TITLE = 420000095;

const parts = { item: each(Component, 1, 4), title: Label, desc: Label, leftTime: Label, btnBuy: Button };

/** Announces a surprise offer as it arrives, and leads to the list of such offers. */
export class WndSurprisedGift extends UIBase<typeof parts> {
  static get Ins(): WndSurprisedGift {
    return singleton(this);
  }

  private mInfo?: UserSurprisedGiftInfo;
  /**
   * Both times are in seconds and are scaled to milliseconds, so an offer that ends in 90 seconds
   * gives 90000. Without an offer the target is undefined.
   */
  private readonly countdown = new Countdown(this, {
    to: () => this.mInfo && (this.mInfo.nEndTime - TimeSeviceGet.Ins.NowSec) * SECOND_MS,
    form: 'hours',
    label: 'leftTime',
    // Only a negative rest closes the window; at exactly 0 it is still open.
    onTick: (left) => left < 0 && this.SimpleClose(),
  });

  Open(offer: UserSurprisedGiftInfo): void {
    this.mInfo = offer;
    UIMgr.Ins.OpenWindow(WND.WndSurprisedGift);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.OnBtnLook());
  }

  override OnInit(): void {
    for (const event of [Evt.surpriseGiftsArrived, Evt.surpriseGiftChanged]) this.AddObserver(event, this.OnUpdateUI);
    this.countdown.start();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // Without an offer or a table row, the reward slots are given an empty list.
    const row = this.mInfo && s_surprised_gift.Ins.Query(this.mInfo.nGiftId);
    visible(ui.desc, false);
    showRewards(ui.item, row ? s_gift.Ins.Query(row.sk_package) : []);
    ui.btnBuy.icon = '';
    ui.btnBuy.label = strGet(TAKE_A_LOOK);
    ui.title.text = strGet(TITLE);
  }

  override OnHideWindow(): void {
    this.mInfo = undefined;
    this.countdown.stop();
  }

  override OnNeverShown(): void {
    this.mInfo = undefined;
  }

  private OnBtnLook(): void {
    // Taken into a local first, because closing clears mInfo and the callback must still find the
    // offer if it runs after that.
    const { mInfo: offer } = this;
    leadTo(() => WndActSurprisedGiftMain.Ins.OpenWnd(offer));
    this.SimpleClose();
  }
}

registerWindow('WndSurprisedGift', WndSurprisedGift, parts, { need_black: true, ani: true, opensByItself: true });
