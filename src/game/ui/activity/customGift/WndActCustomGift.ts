import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { checkNotOver } from '../frame/page/ending';
import { barePriceOfPack, diamondsOfPack, hasPackage } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { operateAct } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { showChoice } from '../giftChoice/choiceSlot';
import { CUSTOM_GIFT, candidateOf, type GiftSlot, giftSlots, hasAlternatives, onlyCandidate, slotParts } from './giftSlots';

const STORE = 420000103;
const SOLD_OUT = 420000104;
const CHOOSE = 420000105;
const NONE_LEFT = 420000107;
const STORED = 420000108;
const NOT_STORED = 420000109;
const BUYS_LEFT = 420000110;
const TIME_LEFT = 420000112;

/** The VIP privilege that says how many packages the player may buy. */
const PURCHASES = 86;

/** `item4` shows the package's diamonds. */
const parts = {
  ...slotParts,
  cho: each(UIComponent, 0, 3),
  item4: Component,
  needNum: Label,
  leftNum: Label,
  left_time: Label,
  btnGet: Button,
};

/** A package whose items the player chooses. One button leads through it: choose, store the choices, buy. */
export class WndActCustomGift extends ActPage<typeof parts> {
  static get Ins(): WndActCustomGift {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActCustomGift,
    act: CUSTOM_GIFT,
    countdown: { to: 'end', onTick: (left) => this.showTimeLeft(left) },
    atEnd: 'stay',
    redraw: { amounts: [Attr.vipLevel] },
  };

  /** The choices that were made here, by slot, and whether they have yet to be stored. */
  private mSel: number[] = [];
  private isChanged = false;

  /** How many packages the player may still buy. After a fall of his VIP level he may have bought more than he is allowed now. */
  GetLeftNum(): number {
    return Math.max(0, s_vip2.Ins.QueryVipNum(PURCHASES) - (this.info?.curPrg ?? 0));
  }

  SetSel(index: number, itemType: number): void {
    const slot = giftSlots().find((one) => one.index === index);
    if (!slot || itemType === this.choiceOf(slot)) return;
    this.mSel[index] = itemType;
    this.isChanged = true;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_item, (index) => this.OnBtnSel(index));
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  override OnUpdateUI(): void {
    if (this.info) this.PartUI_ItemShow(this.info.u32Param5);
  }

  override OnHideWindow(): void {
    this.dropChoices();
  }

  private dropChoices(): void {
    this.mSel = [];
    this.isChanged = false;
  }

  private choiceOf({ index, stored }: GiftSlot): number {
    return this.mSel[index] || stored;
  }

  private PartUI_ItemShow(packageId: number): void {
    const { ui } = this;
    const slots = giftSlots();
    for (const [index, holder] of ui.g_item.entries())
      visible(
        holder,
        slots.some((slot) => slot.index === index),
      );
    for (const slot of slots) {
      const { index } = slot;
      const shown = candidateOf(slot, this.choiceOf(slot)) ?? onlyCandidate(slot);
      showChoice({ item: ui.item[index], add: ui.add[index], cho: ui.cho[index] }, shown, hasAlternatives(slot));
    }
    if (!hasPackage(packageId)) return;
    const left = this.GetLeftNum();
    ui.needNum.text = barePriceOfPack(packageId);
    item.SetBase(ui.item4, diamondsOfPack(packageId, true));
    ui.leftNum.text = strFormat(BUYS_LEFT, left);
    setComponentGray(ui.btnGet, !left);
    if (!left) ui.btnGet.label = strGet(SOLD_OUT);
    else if (!slots.every((slot) => this.choiceOf(slot))) ui.btnGet.label = strGet(CHOOSE);
    else ui.btnGet.label = this.isChanged ? strGet(STORE) : priceOfPack(packageId);
  }

  private showTimeLeft(left: number): void {
    if (left > 0) this.ui.left_time.textFlow = strHtmlFormateParse(TIME_LEFT, getTimeLeft2Str(left));
  }

  private OnBtnSel(index: number): void {
    const slots = giftSlots();
    if (!slots.some((slot) => slot.index === index && hasAlternatives(slot))) return;
    getWnd('WndActCustomGiftChoose').OpenWnd(index, this.mSel);
  }

  private OnBtnGet(): void {
    const { info } = this;
    if (!info || !checkNotOver(CUSTOM_GIFT)) return;
    const slots = giftSlots();
    const open = slots.filter(hasAlternatives);
    const next = open.find((slot) => !this.choiceOf(slot)) ?? open.at(0);
    if (!this.GetLeftNum()) errorTip_strGet(NONE_LEFT);
    else if (!this.isChanged && slots.every(({ stored }) => stored)) DoAddRmb(info.u32Param5);
    else if (slots.every((slot) => this.choiceOf(slot))) this.store(slots);
    else if (next) this.OnBtnSel(next.index);
  }

  private store(slots: readonly GiftSlot[]): void {
    const choices = [0, 0, 0, 0];
    for (const slot of slots) choices[slot.index] = this.choiceOf(slot);
    operateAct(CUSTOM_GIFT, choices, (ok) => (ok ? this.onStored() : errorTip_strGet(NOT_STORED)));
  }

  private onStored(): void {
    this.dropChoices();
    this.redraw();
    successTip_strGet(STORED);
  }
}

// The window's own id would place it above notices that open by themselves.
registerWindow('WndActCustomGift', WndActCustomGift, parts, { uiZIndex: WND.WndActMainNormal });
registerActs(CUSTOM_GIFT, { page: 'WndActCustomGift' });
