/*
 * Sells a package made of fixed items and one reward that the player picks. The pick is made in
 * `WndBackGift_UpDown`, which keeps the confirmed position; this window reads it from there on
 * each redraw and on purchase. Buying takes two steps: the chosen reward is registered by an
 * operation, and the payment opens from its callback. The carousel shows the skins among the
 * choosable rewards and runs from `OnInit` to `OnHideWindow`.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import type { ActInfo } from '#game/model/ActInfo';
import { msUntil } from '#game/model/packedTimes';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { showRewards } from '#game/ui/common/showRewards';
import { checkNeeded } from '#game/ui/shop/goods/needless';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { priceOfPack } from '../frame/page/packs';
import { operateAct } from '../frame/page/requests';
import { showChoice } from '../giftChoice/choiceSlot';
import { carouselParts, SkinCarousel } from './SkinCarousel';
import { WndBackGift_UpDown } from './WndBackGift_UpDown';

const CHOOSE_A_REWARD = 30000000603;
const RULES = 30000000604;
const SOLD_OUT = 30000000605;
const BOUGHT_OF = 320000393;

/**
 * With a limit of 2, one purchase leaves the offer open and the second closes it. A limit of 0
 * counts as sold out from the start.
 */
const isSoldOut = ({ curPrg, u32Param5: limit }: ActInfo): boolean => curPrg >= limit;

/** Slot 0 holds the chosen reward. */
const parts = {
  ...carouselParts,
  item0: Component,
  add0: UIComponent,
  cho0: UIComponent,
  g_item: each(UIComponent, 1, 3),
  item: each(Component, 1, 3),
  leftNum: Label,
  btnGet: Button,
};

/** A package for those who have paid before: some fixed items, and one reward of their choice. */
export class WndActBackGift extends ActPage<typeof parts> {
  static get Ins(): WndActBackGift {
    return singleton(this);
  }

  /**
   * Fields are listed by name as plain strings, so renaming `carousel` means changing this entry
   * too.
   */
  static override readonly keptAtRelogin = [...ActPage.keptAtRelogin, 'carousel'];

  protected readonly spec: PageSpec = {
    window: WND.WndActBackGift,
    act: Act.backGift,
    countdown: 'end',
    rule: RULES,
    redraw: { events: [Evt.paymentDone] },
  };
  /**
   * Made once with the window itself, whose `ui` the carousel reads when it draws, not when it is
   * constructed.
   */
  private readonly carousel: SkinCarousel = new SkinCarousel(this);

  Open(): void {
    this.OpenWnd();
  }

  /** Opens only if there is something that this player can buy. */
  EnterOpen(): void {
    const { info } = this;
    // All four must hold: the activity is known, not sold out and not over, and the player has a
    // recharge total above 0.
    if (info && !isSoldOut(info) && msUntil(info.endTime) > 0 && amountHeld(Attr.rechargeTotal) > 0) this.Open();
  }

  GetSelectItem(): ItemBase | undefined {
    // What is kept is a position, not an item. Without a confirmed choice it is -1, which finds
    // nothing in the array, so the result is undefined.
    return this.choosable[WndBackGift_UpDown.Ins.mPreIndex];
  }

  override OnCreateWindow(): void {
    const { ui, carousel } = this;
    this.tap(ui.r, (position) => carousel.OnSelect(position));
    this.tap(ui.btnLeft, () => carousel.OnChange(-1));
    this.tap(ui.btnRight, () => carousel.OnChange(1));
    // The sign for adding a reward and the one for changing it both lead to the same choice
    // window.
    for (const sign of [ui.add0, ui.cho0]) this.tap(sign, () => this.choose());
    this.tap(ui.btnGet, () => this.OnBtnGet());
  }

  override OnInit(): void {
    this.carousel.start();
  }

  override OnUpdateUI(): void {
    const { info } = this;
    // Also ends the offer after the last purchase: the next redraw finds the limit reached and
    // closes the window before anything is drawn from it.
    if (!info || isSoldOut(info)) {
      this.SimpleClose();
      return;
    }
    this.carousel.show(this.choosable);
    this.PartUI_Item(info);
  }

  override OnHideWindow(): void {
    // Takes the timer's listener off, so no step runs behind a hidden window. The carousel's place
    // is kept for the next opening.
    this.carousel.stop();
  }

  private get choosable(): ItemBase[] {
    // `u32Param3` names the gift to choose from, `u32Param2` the fixed one. Without activity data
    // the list is empty, and the choice window then refuses to open.
    return this.info ? s_gift.Ins.Query(this.info.u32Param3) : [];
  }

  private PartUI_Item({ u32Param2: gift, u32Param4: packageId, u32Param5: limit, curPrg }: ActInfo): void {
    const { ui } = this;
    const [chosen, fixed] = [this.GetSelectItem(), s_gift.Ins.Query(gift)];
    showChoice({ item: ui.item0, add: ui.add0, cho: ui.cho0 }, chosen);
    showRewards(ui.item, fixed);
    for (const [n, holder] of ui.g_item.entries()) visible(holder, n <= fixed.length);
    ui.leftNum.text = strFormat(BOUGHT_OF, curPrg, limit);
    // The price appears once a reward is chosen. Without a choice, or if the package yields no
    // price text, the button asks the player to choose.
    ui.btnGet.label = (chosen && priceOfPack(packageId)) || strGet(CHOOSE_A_REWARD);
  }

  private choose(): void {
    WndBackGift_UpDown.Ins.open(this.choosable);
  }

  /** The answer to an operation does not name its activity. So the payment opens only from this request's own callback. */
  private OnBtnGet(): void {
    const chosen = this.GetSelectItem();
    // The button doubles as the way to the choice window while nothing is chosen. With a choice,
    // `checkNeeded` must agree before the request goes out.
    if (!chosen) this.choose();
    else if (checkNeeded([chosen])) operateAct(Act.backGift, [chosen.itemType, 0], (ok) => this.onRegistered(ok));
  }

  private onRegistered(ok: boolean): void {
    const { info } = this;
    // The answer comes later, when the activity may be gone or the window closed. No payment may
    // open then.
    if (!info || !UIMgr.Ins.IsWndVisible(WND.WndActBackGift)) return;
    // Checked again because the limit may have been reached since the tap; this message goes
    // before the result in `ok`.
    if (isSoldOut(info)) errorTip_strGet(SOLD_OUT);
    else if (ok) DoAddRmb(info.u32Param4);
  }
}

registerWindow('WndActBackGift', WndActBackGift, parts, { need_black: true, ani: true, opensByItself: true });
