import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_rune_merge, type s_rune_merge_item } from '#game/data/tables/s_rune_merge';
import { ActData_Loop } from '#game/model/ActData_Loop';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { MainCommon } from '#game/ui/common/MainCommon';
import { setComponentGray } from '#game/ui/common/main/colours';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { playSound } from '#game/ui/hub/playSound';
import { MERGE_MAX_NUM, MERGE_MIN_NUM } from '#game/ui/rune/runeLists/picking';
import type { RuneInfo } from '#game/ui/rune/runes/RuneInfo';
import { mergePrice, runeTypeOf } from '#game/ui/rune/runes/runeRules';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { checkGrowthPrivilege } from '../workbench/privileges';
import { turnOfFive, Workbench } from '../workbench/Workbench';
import { quickChoice } from './mergeRules';
import { hasSmeltVipLevel, showSmeltGift, smeltGift, smeltParts } from './smeltGift';
import { WndRuneAutoCompound } from './WndRuneAutoCompound';
import { WndRuneSmeltGift } from './WndRuneSmeltGift';

const RULES = 21001438;
const CHANCE = 10100041;
const NO_RUNES = 21001421;
const TOO_FEW_CHOSEN = 21001424;
const MERGE_FAILED = 21001435;

const AUTO_MERGE_PRIVILEGE = 522;
const SHOW_LIMIT_MS = 2000;
/** An item type that the list of gains from the smelt gift leaves out. */
const UNSHOWN_GAIN = 1;

const parts = {
  ...smeltParts,
  g_smelt_canget: Group,
  g_rune: each(Group, 0, MERGE_MAX_NUM - 1),
  rune: each(Component, 0, MERGE_MAX_NUM - 1),
  rune_center: Component,
  g_rune_center: Group,
  /** The chance of success. */
  resetInfo: Label,
  cost_Item_rune: Image,
  cost_num_rune: Label,
  btnRuneComp: Button,
  // The quick choice, and how many runes it takes.
  btnRuneAuto: Button,
  count: Label,
  btnRuneDec: Button,
  btnRuneAdd: Button,
  btnAutoComp: Button,
  btnAct: Button,
  btnRule: Button,
};

/** The rune tab of the forge: two to five runes of one quality may become one of the next. Merges earn points for the smelt gift. */
export class WndCompRune extends UIBase<typeof parts> {
  static get Ins(): WndCompRune {
    return singleton(this);
  }

  private mRuneAutoNum = MERGE_MAX_NUM;
  private readonly bench = new Workbench<RuneInfo>(
    Evt.runeMergeAnswered,
    (rune) => rune.idRune,
    () => this.PartUI_Buttons(),
  );
  private readonly claiming = new RequestGuard(Evt.runeSmeltGiftAnswered);

  private get mRuneList(): RuneInfo[] {
    return this.bench.chosen;
  }

  /** The quality of the chosen runes; 0 while nothing is chosen. */
  private get mRuneMergeQua(): number {
    return this.mRuneList.length ? s_item_type.Ins.QueryQua(this.mRuneList[0].itemType) : 0;
  }

  private get merge(): s_rune_merge_item | undefined {
    return s_rune_merge.Ins.Query(this.mRuneMergeQua, this.mRuneList.length);
  }

  Open(): void {
    this.bench.chosen = [];
    UIMgr.Ins.OpenWindow(WND.WndCompRune);
  }

  SetRuneList(runes: RuneInfo[]): void {
    if (!this.mIsShow) return;
    this.bench.chosen = runes;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.g_rune, (slot) => this.OnSlot(slot));
    this.tap(ui.rune_center, () => this.mRuneMergeQua && getWnd('WndTipCompRune').Open(runeTypeOf(this.mRuneMergeQua + 1)));
    this.tap(ui.btnRuneComp, () => this.OnBtnMerge());
    this.tap(ui.btnRuneAuto, () => this.OnBtnQuickChoice());
    this.tap(ui.btnRuneDec, () => this.setAutoNum(this.mRuneAutoNum - 1));
    this.tap(ui.btnRuneAdd, () => this.setAutoNum(this.mRuneAutoNum + 1));
    this.tap(ui.btnAutoComp, () => checkGrowthPrivilege(AUTO_MERGE_PRIVILEGE) && WndRuneAutoCompound.Ins.Open());
    this.tap(ui.smelt_item, () => this.OnSmeltGift());
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnAct, () => {
      getWnd('WndCompMain').SimpleClose();
      getWnd('WndActMain').OpenForAct(Act.runeWeek);
    });
  }

  override OnInit(): void {
    this.mRuneAutoNum = MERGE_MAX_NUM;
    this.AddObserver(Evt.runeMergeAnswered, this.OnMergeAnswer);
    this.AddObserver(Evt.runeAutoMergeAnswered, this.OnAutoAnswer);
    this.AddObserver(Evt.runeSmeltGiftAnswered, this.OnGiftAnswer);
    this.AddObserver(Evt.bagRecordChanged, this.OnItemChanged);
  }

  override AskServer(): void {
    ZXShopMgr.Ins.CreateShopReq(ShopType.tempItems);
  }

  override OnUpdateUI(): void {
    this.bench.renew(ZXRuneMgr.Ins.GetFreeRuneList());
    const { ui, merge } = this;
    this.bench.showSlots(ui.rune, (slot, { itemType }) => item.SetType(slot, itemType));
    const product = runeTypeOf(this.mRuneMergeQua + 1);
    ui.rune_center.visible = !!product;
    if (product) item.SetType(ui.rune_center, product);
    ui.resetInfo.text = strFormat(CHANCE, (merge?.sk_suc_rate ?? 0) / 100);
    ui.cost_Item_rune.source = IconInfoMgr.Ins.QueryItem(merge?.sk_cost_type ?? Item.gold);
    ui.cost_num_rune.text = String(merge ? mergePrice(merge) : 0);
    ui.btnAct.visible = ActData_Loop.GetCompRuneCostRate() !== 1;
    this.setAutoNum(this.mRuneAutoNum);
    this.PartUI_Smelt();
    this.PartUI_Buttons();
  }

  override OnHideWindow(): void {
    this.bench.finish();
    this.bench.chosen = [];
    this.mRuneAutoNum = MERGE_MAX_NUM;
  }

  private PartUI_Buttons(): void {
    const { ui } = this;
    const isFree = !this.bench.busy;
    ui.btnRuneComp.enabled = ui.btnRuneAuto.enabled = isFree;
    for (const control of [ui.smelt_item, ...ui.g_rune]) control.touchEnabled = isFree;
  }

  private PartUI_Smelt(): void {
    const { ui } = this;
    const gift = smeltGift();
    const isReached = !!gift && gift.points >= gift.needed;
    showSmeltGift(ui);
    ui.g_smelt_canget.visible = isReached;
    loopWhile(isReached, ui.smelt_item, 'ui_lingqu');
  }

  private setAutoNum(count: number): void {
    const { ui } = this;
    this.mRuneAutoNum = count;
    ui.count.text = String(count);
    ui.btnRuneDec.enabled = count > MERGE_MIN_NUM;
    ui.btnRuneAdd.enabled = count < MERGE_MAX_NUM;
    for (const button of [ui.btnRuneDec, ui.btnRuneAdd]) setComponentGray(button, !button.enabled);
  }

  /** A tap on any filled slot takes out the rune that was added last. */
  private OnSlot(slot: number): void {
    if (slot < this.mRuneList.length) this.SetRuneList(this.mRuneList.slice(0, -1));
    else getWnd('WndRuneCompFilter').Open(0, this.mRuneList, this.mRuneMergeQua);
  }

  private OnBtnQuickChoice(): void {
    this.SetRuneList(quickChoice(ZXRuneMgr.Ins.GetFreeRuneList(), this.mRuneAutoNum));
    if (!this.mRuneList.length) errorTip_strGet(NO_RUNES);
  }

  private OnBtnMerge(): void {
    const { merge } = this;
    if (this.mRuneList.length < MERGE_MIN_NUM) errorTip_strGet(TOO_FEW_CHOSEN);
    else if (!merge || MainCommon.CheckItemNum(merge.sk_cost_type, mergePrice(merge), true))
      this.bench.send(MsgVD.CreateMergeRuneReq(this.bench.ids));
  }

  private OnSmeltGift(): void {
    const gift = smeltGift();
    if (!hasSmeltVipLevel() || (gift && gift.points < gift.needed)) WndRuneSmeltGift.Ins.Open();
    else if (gift) this.claiming.send(Msgh5new.CreateRuneSmeltGift(gift.id));
  }

  private OnMergeAnswer({ data }: Heard<'runeMergeAnswered'>): void {
    if (!data?.bRet) return;
    const { ui } = this;
    const gains = AMDynInfoMgr.Ins.GetCache();
    const slots = [...ui.g_rune].slice(0, this.mRuneList.length);
    this.bench.forge({ slots, centre: ui.g_rune_center, turn: turnOfFive, limitMs: SHOW_LIMIT_MS }, () => {
      this.SetRuneList([]);
      if (data.bMergeSuc) getWnd('WndFlyGetItem2').AddItem(gains);
      else {
        AMDynInfoMgr.Ins.SetCache(gains, true);
        errorTip_strGet(MERGE_FAILED);
      }
    });
  }

  private OnAutoAnswer({ data: ok }: Heard<'runeAutoMergeAnswered'>): void {
    if (!ok) return;
    playSound('hecheng_mp3');
    this.mRuneAutoNum = MERGE_MAX_NUM;
    this.SetRuneList([]);
  }

  private OnGiftAnswer({ data: ok }: Heard<'runeSmeltGiftAnswered'>): void {
    const prize = ok ? smeltGift()?.prize : undefined;
    if (prize) getWnd('WndFlyGetItem2').AddItem([prize], [UNSHOWN_GAIN]);
    this.PartUI_Smelt();
  }

  private OnItemChanged({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (itemType === Item.smeltPoints) this.PartUI_Smelt();
  }
}

registerWindow('WndCompRune', WndCompRune, parts);
