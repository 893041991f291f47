/*
 * Lets the player pick one entry from a set of items, together with a count, and turns that into
 * either a use of the box or a purchase in a shop. Both ways of opening end in one method that
 * resets the item type, offer, count, limit and selection before the window is requested. The list
 * rows hold functions that read and write the shared selection, so a tick in a row goes to the
 * window and returns as a redraw of the rows. The confirm button closes the window only when a
 * request has gone out; after a refusal the choice and count stay as they are.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ZXKataMgr } from '#game/ui/kata/cards/ZXKataMgr';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { ShopTill } from '#game/ui/shop/goods/ShopTill';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { MainCommon } from '../../common/MainCommon';
import { WND } from '../../windows';
import { type Choice, WndOpenBox4in1Tbl } from './WndOpenBox4in1Tbl';

const parts = {
  title: Label,
  list: rows(WndOpenBox4in1Tbl),
  g_Cost: Group,
  MyNum: Label,
  MyIcon: Image,
  CostNum: Label,
  CostIcon: Image,
  UseNum: Label,
  btnAdd: Button,
  btnDec: Button,
  btnMax: Button,
  btnMin: Button,
  btn_yes: Button,
};

/**
 * Stands for "no row chosen", so it must differ from the groupIndex of any entry on offer.
 */
const NONE = -1;
const NOTHING_CHOSEN = 30000054;
/** With this many rewards or more the list fills the window; with fewer it is centred. */
const FULL_ROW = 4;

/** Goods of a shop. The window then buys them instead of opening a box. */
interface Offer {
  readonly shopType: number;
  readonly goods: S_SHOP_ITEM;
}

/** The player chooses one item from the content of a box, or of goods in a shop. */
export class WndOpenBox4in1 extends UIBase<typeof parts> {
  static get Ins(): WndOpenBox4in1 {
    return singleton(this);
  }

  private mItemType = 0;
  private mOffer?: Offer;
  /**
   * Stays between 1 and mMax; OnBtnStep does the clamping.
   */
  private mNum = 1;
  private mMax = 1;
  /** The `groupIndex` of the chosen item. */
  private mSel = NONE;
  private readonly choices = new ArrayCollection<Choice>();
  private readonly opening = new RequestGuard(Evt.itemUsed, OnUSEITEMRet);

  OpenFor(itemType: number): void {
    // An unknown item, or one without a multi-choice package, is ignored and no window opens.
    if (!s_item_type.Ins.Query(itemType)?.sk_multi_choice_package_id) return;
    this.begin(amountHeld(itemType), itemType);
  }

  OpenForShop(shopType: number, goods: S_SHOP_ITEM): void {
    const held = amountHeld(goods.PriceType1);
    // A price of 0 would divide by zero, so free goods count as payable without limit. With 25
    // held and a price of 10 the result is 2.
    const payable = goods.PriceNum1 > 0 ? Math.floor(held / goods.PriceNum1) : Number.POSITIVE_INFINITY;
    // A maxBuyNum of 0 means there is no purchase limit. With a limit of 5 and 1 already bought, 4
    // are left.
    const left = goods.maxBuyNum > 0 ? goods.maxBuyNum - goods.hasBuyNum : Number.POSITIVE_INFINITY;
    this.begin(Math.min(left, payable), 0, { shopType, goods });
  }

  private begin(most: number, itemType: number, offer?: Offer): void {
    this.mItemType = itemType;
    this.mOffer = offer;
    this.mNum = 1;
    // The count never starts below 1, even if the player can't pay for a single one; buy checks
    // the price again before anything is sent.
    this.mMax = Math.max(1, most);
    this.mSel = NONE;
    UIMgr.Ins.OpenWindow(WND.WndOpenBox4in1);
  }

  GetSel(): number {
    return this.mSel;
  }

  SetSel(group: number): void {
    this.mSel = group;
    // The rows ask isChosen again when they are redrawn, so the source needs no rebuild. Updating
    // them all also clears the tick of the row chosen before.
    this.choices.allUpdated();
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.choices;
    this.tap(ui.btnAdd, () => this.OnBtnStep(1));
    this.tap(ui.btnDec, () => this.OnBtnStep(-1));
    this.tap(ui.btnMax, () => this.OnBtnStep(10));
    this.tap(ui.btnMin, () => this.OnBtnStep(-10));
    this.tap(ui.btn_yes, () => this.OnBtnYes());
  }

  /**
   * Drops the offer and selection, so nothing of this opening is left once the window is hidden.
   */
  override OnHideWindow(): void {
    this.choices.removeAll();
    this.mItemType = 0;
    this.mOffer = undefined;
    this.mNum = this.mMax = 1;
    this.mSel = NONE;
  }

  private get content(): readonly ItemBase[] {
    // An offer takes precedence; mItemType is 0 in that case and would lead to no package.
    if (this.mOffer) return this.mOffer.goods.ArrItem;
    return s_gift.Ins.Query(s_item_type.Ins.Query(this.mItemType)?.sk_multi_choice_package_id ?? 0);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const goods = this.mOffer?.goods;
    visible(ui.g_Cost, !!goods);
    ui.title.text = goods?.title ?? s_item_type.Ins.QueryName(this.mItemType);
    if (goods) {
      ui.MyNum.text = String(amountHeld(goods.PriceType1));
      ui.MyIcon.source = ui.CostIcon.source = IconInfoMgr.Ins.QueryItem(goods.PriceType1);
    }
    const isFull = this.content.length >= FULL_ROW;
    // Exactly one of the two constraints gets a number and the other NaN, so centring and left
    // alignment don't compete.
    ui.list.horizontalCenter = isFull ? Number.NaN : 0;
    ui.list.left = isFull ? 0 : Number.NaN;
    this.PartUI_List();
    this.PartUI_Num();
  }

  private PartUI_List(): void {
    this.choices.source = this.content.map((entry) => ({
      entry,
      // Compares at the time of the call, so the answer follows mSel after the row was built.
      isChosen: () => entry.groupIndex === this.mSel,
      choose: () => this.SetSel(entry.groupIndex),
    }));
  }

  private PartUI_Num(): void {
    const { ui, mNum, mOffer } = this;
    ui.UseNum.text = String(mNum);
    if (mOffer) ui.CostNum.text = String(mNum * mOffer.goods.PriceNum1);
  }

  private OnBtnStep(step: number): void {
    // With a limit of 3, a step of 10 from 1 gives 3, and a step of -10 from there gives 1 again.
    this.mNum = Math.max(1, Math.min(this.mNum + step, this.mMax));
    this.PartUI_Num();
  }

  private OnBtnYes(): void {
    const { mSel, mItemType, mNum, mOffer } = this;
    // The window closes only if buy or use returns true; a failed check leaves it open.
    if (mSel === NONE) errorTip_strGet(NOTHING_CHOSEN);
    else if (mOffer ? buy(mOffer, mNum, mSel) : this.use(mItemType, mNum, mSel)) this.SimpleClose();
  }

  /** Returns whether the request was sent. */
  private use(itemType: number, count: number, choice: number): boolean {
    const content = s_item_type.Ins.Query(itemType)?.sk_multi_choice_package_id ?? 0;
    // The room in the bag is checked first, so a full bag neither sends a request nor occupies the
    // guard.
    return ZXKataMgr.Ins.CheckNeedBag(content, count) && this.opening.send(MsgCard2.CreateUSEITEM_REQ(itemType, count, choice));
  }
}

/** Returns whether the request was sent. */
function buy({ shopType, goods }: Offer, count: number, choice: number): boolean {
  // Checks the full price for the whole count, because the amount held may have changed since the
  // limit was worked out. Two at 10 each need 20; 19 are refused.
  const isPayable = goods.Price.every(({ itemType, itemNum }) => MainCommon.CheckItemNum(itemType, itemNum * count, true));
  return isPayable && ShopTill.Ins.buy(shopType, goods, count, choice);
}

registerWindow('WndOpenBox4in1', WndOpenBox4in1, parts, DIALOG);
