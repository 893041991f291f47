import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { askIfRated, ESSENCE, PickFor, runesForEssence } from '#game/ui/rune/runeLists/picking';
import type { RunePicker } from '#game/ui/rune/runeLists/RunePickTbl';
import { RUNE_MAX_QUA, type RuneInfo } from '#game/ui/rune/runes/RuneInfo';
import { showRune } from '#game/ui/rune/runes/runeViews';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Workbench } from '../workbench/Workbench';
import { WndCompRuneEssence_tbl } from './WndCompRuneEssence_tbl';

const RULES = 21001523;
const BENCH_IS_FULL = 21001521;
const TOO_FEW_CHOSEN = 21001522;
const REFUSED = 10100043;

const RUNES_NEEDED = 3;
const BEST_RATING = 3;

const parts = {
  DataList: rows(WndCompRuneEssence_tbl),
  gNone: Group,
  g_item: each(Group, 0, RUNES_NEEDED - 1),
  item: each(Component, 0, RUNES_NEEDED - 1),
  item_center: Component,
  eft: Group,
  costItem: Image,
  costNum: Label,
  btnAuto: Button,
  btnComp: Button,
  btnRule: Button,
};

const price = () => new ItemBase(s_config.Ins.QueryVal('RED_RUNE_MERGE_COST_TYPE'), s_config.Ins.QueryVal('RED_RUNE_MERGE_COST_VAL'));

/** The essence tab of the forge: three red runes without stars become a red rune essence. */
export class WndCompRuneEssence extends UIBase<typeof parts> implements RunePicker {
  static get Ins(): WndCompRuneEssence {
    return singleton(this);
  }

  private readonly mList = new ArrayCollection<RuneInfo>();
  private readonly bench = new Workbench<RuneInfo>(
    Evt.redRuneMergeAnswered,
    (rune) => rune.idRune,
    () => this.PartUI_Buttons(),
  );

  private get mRuneArr(): RuneInfo[] {
    return this.bench.chosen;
  }

  /** Whether a merge is under way; the choice stays as it is meanwhile. */
  private get mMerge(): boolean {
    return this.bench.busy;
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndCompRuneEssence);
  }

  SetSelList(runes: RuneInfo[]): void {
    if (!this.mIsShow) return;
    this.bench.chosen = runes;
    this.PartUI_Choice();
  }

  IsSel(rune: RuneInfo): boolean {
    return this.bench.has(rune);
  }

  OnSel(rune: RuneInfo): void {
    if (this.mMerge) return;
    const toggle = () => {
      this.bench.toggle(rune, RUNES_NEEDED);
      this.PartUI_Choice();
    };
    if (this.IsSel(rune)) toggle();
    else if (this.mRuneArr.length >= RUNES_NEEDED) errorTip_strGet(BENCH_IS_FULL);
    else askIfRated(rune, toggle);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.mList;
    this.tap(ui.g_item, (slot) => this.OnSlot(slot));
    this.tap(ui.btnAuto, () => this.OnBtnAuto());
    this.tap(ui.btnComp, () => this.OnBtnComp());
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.bench.chosen = [];
    this.AddObserver(Evt.redRuneMergeAnswered, this.OnAnswer);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { itemType, itemNum } = price();
    ui.costItem.source = IconInfoMgr.Ins.QueryItem(itemType);
    ui.costNum.text = String(itemNum);
    this.mList.source = runesForEssence();
    this.bench.renew(this.mList.source);
    visible(ui.gNone, !this.mList.length);
    this.PartUI_Choice();
    this.PartUI_Buttons();
  }

  override OnHideWindow(): void {
    this.bench.finish();
    this.bench.chosen = [];
    this.mList.removeAll();
  }

  private PartUI_Choice(): void {
    const { ui } = this;
    this.mList.allUpdated();
    this.bench.showSlots(ui.item, showRune);
    ui.item_center.visible = this.mRuneArr.length === RUNES_NEEDED;
    item.SetParam(ui.item_center, tmpItemParam.get().SetItemType(ESSENCE));
  }

  private PartUI_Buttons(): void {
    this.ui.btnComp.enabled = this.ui.btnAuto.enabled = !this.mMerge;
  }

  private OnSlot(slot: number): void {
    if (slot < this.mRuneArr.length) this.OnSel(this.mRuneArr[slot]);
    else getWnd('WndRuneCompFilter').Open(0, this.mRuneArr, RUNE_MAX_QUA, PickFor.essence, RUNES_NEEDED);
  }

  /** Chooses runes for the player, but none that has a rated skill. */
  private OnBtnAuto(): void {
    if (this.mRuneArr.length >= RUNES_NEEDED) {
      errorTip_strGet(BENCH_IS_FULL);
      return;
    }
    const plain = this.mList.source.filter((rune) => !rune.hasTag() && !rune.hasSkillEvaluate(BEST_RATING) && !this.IsSel(rune));
    this.SetSelList([...this.mRuneArr, ...plain].slice(0, RUNES_NEEDED));
  }

  private OnBtnComp(): void {
    if (this.mRuneArr.length < RUNES_NEEDED) errorTip_strGet(TOO_FEW_CHOSEN);
    else if (MainCommon.CheckItemArr([price()], true)) this.bench.send(MsgVD.CreateRedRuneMergeReq(this.bench.ids));
  }

  /** The essence needs no display here: it arrives under a gain group that opens the reward window by itself. */
  private OnAnswer({ data: ok }: Heard<'redRuneMergeAnswered'>): void {
    if (!ok) {
      errorTip_strGet(REFUSED);
      return;
    }
    this.bench.forge({ slots: [...this.ui.g_item], centre: this.ui.eft }, () => {
      this.bench.chosen = [];
      this.OnUpdateUI();
    });
  }
}

registerWindow('WndCompRuneEssence', WndCompRuneEssence, parts);
