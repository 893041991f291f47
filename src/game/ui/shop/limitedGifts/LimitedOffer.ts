import { ZXTimer } from '#core/base/ZXTimer';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { each, optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_limit_gift_item } from '#game/data/tables/s_limit_gift';
import { s_limit_gift } from '#game/data/tables/s_limit_gift';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { item } from '#game/ui/common/item';
import { sk_relRmb } from '#game/ui/common/money';
import { showRewards } from '#game/ui/common/showRewards';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { DoAddRmb } from '../pay/DoAddRmb';
import type { USER_LIMIT_GIFT_TYPE } from './ZxLimitgiftMgr';
import { ZxLimitgiftMgr } from './ZxLimitgiftMgr';

const parts = {
  lbl_time: Label,
  btnBuy: Button,
  /** The diamonds that belong to the package. */
  item0: Component,
  item: each(optional(Component), 1, 4),
  price: optional(Label),
};

/** The base of windows for a limited offer. The window closes when the offer ends, or after any payment. */
export abstract class LimitedOffer<P extends Parts = NoParts> extends UIBase<P> {
  protected abstract readonly kind: USER_LIMIT_GIFT_TYPE;
  private readonly mTimer = new ZXTimer(SECOND_MS);
  /** Whether there has been an offer since the window opened. Until then, the window stays open and waits for one. */
  private hasShownOffer = false;

  override get ui(): Ui<P> & Ui<typeof parts> {
    return super.ui as Ui<P> & Ui<typeof parts>;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.offer && DoAddRmb(this.offer.sk_lev_id));
  }

  override OnInit(): void {
    this.AddObserver(Evt.limitedGiftChanged, this.OnUpdateUI);
    this.AddObserver(Evt.paymentDone, this.SimpleClose);
    this.mTimer.addEventListener(Events.TIMER, this.OnTimer, this);
    this.mTimer.start();
  }

  override OnUpdateUI(): void {
    this.OnTimer();
    const { ui, offer } = this;
    const gift = s_gift.Ins.Query(offer?.sk_gift ?? 0);
    if (!offer || !gift[0]?.itemType || !this.showSubject(offer, gift[0].itemType)) return;
    showRewards(ui.item, gift);
    if (ui.price) ui.price.text = offer.sk_price;
    const sold = s_rmbpackage_lev.Ins.Query(offer.sk_lev_id);
    if (!sold) return;
    ui.btnBuy.label = sk_relRmb(sold);
    item.SetBase(ui.item0, new ItemBase(Item.diamonds, sold.sk_emoney));
  }

  override OnHideWindow(): void {
    this.mTimer.removeEventListener(Events.TIMER, this.OnTimer, this);
    this.mTimer.stop();
    this.hasShownOffer = false;
  }

  /** Shows the hero or the eudemon of the offer. Returns false if the tables lack it. */
  protected abstract showSubject(offer: s_limit_gift_item, firstItem: number): boolean;

  protected get offer(): s_limit_gift_item | undefined {
    const record = ZxLimitgiftMgr.Ins.GetData(this.kind);
    return record && s_limit_gift.Ins.Query(record.id);
  }

  /** The offer can disappear between two ticks, because `GetTimeLeft` deletes expired offers for whoever calls it first. */
  private OnTimer(): void {
    this.hasShownOffer ||= !!ZxLimitgiftMgr.Ins.GetData(this.kind);
    const left = ZxLimitgiftMgr.Ins.GetTimeLeft(this.kind);
    if (left > 0) this.ui.lbl_time.text = getTimeLeft2Str(left, true, true);
    else if (this.hasShownOffer) this.SimpleClose();
  }
}

registerView('LimitedOffer', LimitedOffer, parts);
