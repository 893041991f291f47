import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { IsCard } from '#game/data/itemKinds';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetCardTypeFirstTimeFlag } from '#game/flag/hero/GetCardTypeFirstTimeFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { getWnd } from '#game/ui/getWnd';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { TextInput } from '#platform/ui/TextInput';
import { GetCurCardMaxNum } from '../../common/helpers';
import { item } from '../../common/item';
import { MainCommon } from '../../common/MainCommon';
import { WND } from '../../windows';
import { isHeroPiece } from './tipActions';

const parts = { item: Component, itemName: Label, lbl_num: TextInput, btnAdd: Button, btnDec: Button, btnComp: Button };

/** The server makes at most this many at once. */
const MOST = 20;
const TOO_MANY = 3999999998;
const NO_PLACE_FOR_HEROES = 10100101;

/** Makes items out of pieces, several at once. It also keeps rewards back until a new hero has been revealed. */
export class WndTipCompose extends UIBase<typeof parts> {
  static get Ins(): WndTipCompose {
    return singleton(this);
  }

  private mItemType = 0;
  private mCount = 1;
  private mMax = 1;
  private arrDelay: ItemBase[] = [];

  Open(itemType: number, count: number): void {
    this.mItemType = itemType;
    this.mCount = Math.min(count, MOST);
    UIMgr.Ins.OpenWindow(WND.WndTipCompose);
  }

  /** Whether there is room for this many more heroes. If not, the player is asked to make room. */
  CheckCardBagNum(count: number): boolean {
    const places = Math.min(GetCurCardMaxNum(), ZX_GLOBAL.BAG_HERO_MAX_NUM);
    if (ZxCardMgr.Ins.AllCardNum + count <= places) return true;
    askThen(strGet(NO_PLACE_FOR_HEROES), () => this.MakeRoom());
    return false;
  }

  private MakeRoom(): void {
    this.SimpleClose();
    getWnd('WndHeroList').Open(0);
    getWnd('WndHeroList').OnBtnAdd();
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnAdd, () => this.choose(this.mCount + 1));
    this.tap(ui.btnDec, () => this.choose(this.mCount - 1));
    this.tap(ui.btnComp, () => this.OnBtnComp());
    this.AddCtrlLsn(ui.lbl_num, this.OnTyped, Events.CHANGE);
  }

  private get recipe() {
    return s_item_compose.Ins.Query(this.mItemType);
  }

  override OnUpdateUI(): void {
    const { ui, mItemType: type, recipe } = this;
    item.SetType(ui.item, type);
    item.SetTypeName(ui.itemName, type);
    this.mMax = recipe ? Math.min(Math.floor(amountHeld(type) / recipe.sk_item_num), MOST) : MOST;
    this.PartUI_Num();
  }

  private choose(count: number): void {
    this.mCount = Math.max(1, Math.min(count, this.mMax));
    this.PartUI_Num();
  }

  /** An empty field leaves the number as it was. */
  private OnTyped(): void {
    const { lbl_num: field } = this.ui;
    field.text = digitsIn(field.text);
    if (field.text) this.choose(Number(field.text));
  }

  private PartUI_Num(): void {
    const { ui, mCount: count, mMax } = this;
    ui.lbl_num.text = String(count);
    for (const [button, isAtEnd] of [
      [ui.btnDec, count <= 1],
      [ui.btnAdd, count >= mMax],
    ] as const) {
      MainCommon.setComponentGray(button, isAtEnd);
      button.enabled = !isAtEnd;
    }
  }

  private OnBtnComp(): void {
    const { mCount: count, mItemType, recipe } = this;
    if (count > MOST) errorTip_strGet(TOO_MANY);
    else if (recipe && (!isHeroPiece(mItemType) || this.CheckCardBagNum(count))) {
      Msgh5new.CreateItemComposeReq(recipe.sk_id, count).send();
      this.SimpleClose();
    }
  }

  // ---- rewards that wait

  /**
   * If the player gets one of the heroes for the first time, the rewards are kept back until that hero has been revealed. Returns whether
   * they are.
   */
  CheckNewCardToShow(items: readonly ItemBase[]): boolean {
    const waits = items.some(({ itemType }) => IsCard(itemType) && GetCardTypeFirstTimeFlag.Ins.IsNewCard(itemType));
    if (waits) this.SetArrDelayFlyWindow(items);
    return waits;
  }

  SetArrDelayFlyWindow(items: readonly ItemBase[]): void {
    this.arrDelay.push(...items);
  }

  GetArrDelayFlyWindow(): readonly ItemBase[] {
    return this.arrDelay;
  }

  /** Called when the new heroes have been revealed. */
  ShowArrDelay(): void {
    const items = this.arrDelay;
    this.ClearArrDelay();
    if (items.length) getWnd('WndFlyGetItem2').AddItem(items);
  }

  ClearArrDelay(): void {
    this.arrDelay = [];
  }

  ReloginClearData(): void {
    this.ClearArrDelay();
  }
}

/** Removes everything but digits, and leading zeros: "007" becomes "7". */
const digitsIn = (text: string): string => text.replace(/\D/g, '').replace(/^0+/, '');

registerWindow('WndTipCompose', WndTipCompose, parts, DIALOG);
