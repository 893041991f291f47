/*
 * Sells some of one item, or one piece of equipment or several talents, with a counter and a
 * price. Open keeps a copy of what is offered and starts the count at 1; the step buttons change
 * the count and redraw only the price. The sale getter then builds one of three requests,
 * depending on the type of item, and the window closes once it is sent or if there is nothing to
 * sell.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsEquip, IsTalent } from '#game/data/itemKinds';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { NumValFormate } from '#game/data/text/numberTexts';
import type { Message } from '#game/msg/Message';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { ItemParam } from '../../common/ItemParam';
import { item } from '../../common/item';
import { WND } from '../../windows';

const parts = {
  title: Label,
  itemImg: Component,
  itemName: Label,
  g_has_num: Group,
  HasTimes: Label,
  g_btnCount: Group,
  count: Label,
  btnAdd: Button,
  btnAdd10: Button,
  btnDec: Button,
  btnDec10: Button,
  itemCost: Image,
  CostNum: Label,
  btnSell: Button,
};

const USUAL_TITLE = 320000426;
/** The quality of talents that can be sold here. */
const PLAIN_TALENT = 1;

/** Sells a number of items of one type, or a piece of equipment. */
export class WndSellTempItems extends UIBase<typeof parts> {
  static get Ins(): WndSellTempItems {
    return singleton(this);
  }

  private mParam = new ItemParam();
  private mCount = 1;
  private mTitle = '';
  /**
   * One guard covers all three requests, so an unanswered sale also holds back a sale of another
   * kind.
   */
  private readonly selling = new RequestGuard(Evt.equipmentSaleAnswered, Evt.talentSaleAnswered, Evt.itemSaleAnswered);

  /** `param` is what can be sold, with its amount. */
  Open(param: ItemParam | undefined, title = ''): void {
    if (!param) return;
    // The copy keeps SetTipNone away from the caller's object, and later changes to that object
    // away from this window.
    this.mParam = new ItemParam().CloneFrom(param).SetTipNone();
    this.mCount = 1;
    this.mTitle = title || strGet(USUAL_TITLE);
    UIMgr.Ins.OpenWindow(WND.WndSellTempItems);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnAdd, () => this.OnBtnStep(1));
    this.tap(ui.btnAdd10, () => this.OnBtnStep(10));
    this.tap(ui.btnDec, () => this.OnBtnStep(-1));
    this.tap(ui.btnDec10, () => this.OnBtnStep(-10));
    this.tap(ui.btnSell, () => this.OnBtnSell());
  }

  override OnUpdateUI(): void {
    const { ui, mParam: param } = this;
    // Equipment is sold as a single piece by its ID, so the counter and the amount held are
    // hidden.
    const isCounted = !IsEquip(param.itemType);
    ui.title.text = this.mTitle;
    visible(ui.g_btnCount, isCounted);
    visible(ui.g_has_num, isCounted);
    ui.HasTimes.text = String(param.itemNum);
    item.SetParam(ui.itemImg, param);
    item.SetParamName(ui.itemName, param);
    this.PartUI_Price();
  }

  private PartUI_Price(): void {
    const { ui, mCount: count } = this;
    // A type without a sale row is shown with a price of 0.
    const { sk_item_type = 0, sk_item_num = 0 } = s_item_sell.Ins.Query(this.mParam.itemType) ?? {};
    ui.itemCost.source = IconInfoMgr.Ins.QueryItem(sk_item_type);
    ui.count.text = String(count);
    ui.CostNum.text = NumValFormate(sk_item_num * count);
  }

  private OnBtnStep(step: number): void {
    // With 3 items, a step of 10 from 1 stops at 3, and a step of -10 from there stops at 1. The
    // lower bound is applied last, so the count is 1 even for an amount of 0.
    this.mCount = Math.max(1, Math.min(this.mCount + step, this.mParam.itemNum));
    this.PartUI_Price();
  }

  private OnBtnSell(): void {
    const { sale } = this;
    // If the request could not be sent, for instance while the last sale has no answer, the window
    // stays open.
    if (!sale || this.selling.send(sale)) this.SimpleClose();
  }

  /** Undefined if there is nothing to sell. */
  private get sale(): Message | undefined {
    const { mParam, mCount: itemNum } = this;
    const { itemType, ID } = mParam;
    if (IsEquip(itemType)) return Msgh5new.CreateSellEquipReq([ID]);
    if (!IsTalent(itemType)) return MsgT7VQ2.ItemSellReq([{ itemType, itemNum }]);
    // Talents are sold by their own IDs, not by type and number, so the manager has to pick free
    // ones first.
    const ids = ZxTalentMgr.Ins.GetFreeTalentID(itemType, itemNum, PLAIN_TALENT);
    return ids.length ? Msgh5new.CreateTalentSell(ids) : undefined;
  }
}

registerWindow('WndSellTempItems', WndSellTempItems, parts, DIALOG);
