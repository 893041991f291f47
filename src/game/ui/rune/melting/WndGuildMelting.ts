import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import { FuncOpen } from '#game/flag/check';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { checkGuild } from '../talents/talentViews';
import { EffectChain } from '../vows/EffectChain';
import { WndMakeWishes } from '../vows/WndMakeWishes';
import { QUALITIES_GAINED, TALENTS_IN_A_MELTING } from './meltingRules';
import { WndGuildMeltingSelect } from './WndGuildMeltingSelect';

const RULES = 420000260;
const OWNED_OF_NEEDED = 420000266;
const TOO_FEW_TALENTS = 420000271;

const PREVIEW_TAB = 1;
const MELTING_LIMIT_MS = 3000;

const parts = {
  icon: each(Component, 1, 5),
  plus: each(Group, 1, 5),
  next: each(Component, 1, 5),
  dq: each(Group, 1, 5),
  button: each(ToggleButton, 1, 3),
  g_show: each(Group, 1, 3),
  g_1_none: Group,
  g_1_item: Group,
  g_cost: each(Group, 1, 2),
  img: each(Image, 1, 2),
  expend: each(Label, 1, 2),
  eff0: Group,
  eff1: Group,
  pray: Button,
  btnWishes: Button,
  btnRule: Button,
};

/** Melts five talents into one of their types, two qualities higher. */
export class WndGuildMelting extends UIBase<typeof parts> {
  static get Ins(): WndGuildMelting {
    return singleton(this);
  }

  /** Whether a melting is running: from the start of the animation until the server has answered. */
  mIsPlay = false;
  private mSelList: readonly number[] = [];
  private mTab = PREVIEW_TAB;
  private readonly mCostType = [Item.talentEssence, Item.meltingFlame];
  private readonly fire = new EffectChain();
  private readonly guard = new RequestGuard(Evt.guildTalentMeltAnswered);
  private readonly subscriptions = new Subscriptions(this);

  Open(tab = 0): void {
    if (!FuncOpen(Func.talentMelting, true)) return;
    this.mTab = tab || PREVIEW_TAB;
    this.mSelList = [];
    UIMgr.Ins.OpenWindow(WND.WndGuildMelting);
  }

  /** `cost`: 0 or 1. */
  GetCostType(cost: number): number {
    return this.mCostType[cost] ?? 0;
  }

  GetCostNum(cost: number): number {
    return s_config.Ins.QueryVal(cost ? 'GUILD_MELTING_COST_NUM2' : 'GUILD_MELTING_COST_NUM1');
  }

  GetSelList(): readonly number[] {
    return this.mSelList;
  }

  SetSelList(ids: readonly number[]): void {
    if (!UIMgr.Ins.IsWndVisible(WND.WndGuildMelting)) return;
    this.mSelList = ids;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const slots of [ui.icon, ui.plus]) this.tap<UIComponent>(slots, () => this.OnBtnSlot());
    this.tap(ui.button, (tab) => this.OnBtnTab(tab));
    this.tap(ui.pray, () => this.OnBtnPray());
    this.tap(ui.btnWishes, () => this.OnBtnWishes());
    this.tap(ui.btnRule, () => openRules(RULES));
    this.guard.onFree = () => (this.mIsPlay = false);
  }

  override OnInit(): void {
    for (const itemType of this.mCostType) this.subscriptions.on(AttrObser, itemType, this.PartUI_Cost);
    UIEffect.AddEffectFront(this.ui.eff0, tmpEft.get().SetEft('lys').SetAction('lys1'));
  }

  override OnUpdateUI(): void {
    this.OnBtnTab(this.mTab);
    this.PartUI_Slots();
    this.PartUI_Cost();
    MainCommon.setComponentGray(this.ui.pray, this.mSelList.length !== TALENTS_IN_A_MELTING);
  }

  override OnHideWindow(): void {
    this.fire.stop();
    this.mIsPlay = false;
    this.mSelList = [];
    this.mTab = PREVIEW_TAB;
  }

  private PartUI_Slots(): void {
    const { ui, mSelList: ids } = this;
    const hasPreview = ids.length > 1;
    visible(ui.g_1_item, hasPreview);
    visible(ui.g_1_none, !hasPreview);
    for (const [n, icon] of ui.icon.entries()) {
      const talent = ZxTalentMgr.Ins.GetUTInfo(ids[n - 1] ?? 0);
      icon.visible = ui.next[n].visible = !!talent;
      ui.plus[n].visible = !talent;
      UIEffect.DelSeqAni(ui.dq[n]);
      if (!talent) continue;
      const { nType, u8Quality, u8Star, lev } = talent;
      item.SetTalent(icon, nType, u8Quality, u8Star, lev);
      if (!hasPreview) continue;
      item.SetTalent(ui.next[n], nType, u8Quality + QUALITIES_GAINED, u8Star, lev);
      UIEffect.AddEffectFront(ui.dq[n], tmpEft.get().SetEft('lys_xz').SetAction('d_show'));
    }
  }

  private PartUI_Cost(): void {
    const { ui } = this;
    for (const [n, label] of ui.expend.entries()) {
      const [itemType, needed] = [this.GetCostType(n - 1), this.GetCostNum(n - 1)];
      const held = amountHeld(itemType);
      visible(ui.g_cost[n], needed > 0);
      ui.img[n].source = IconInfoMgr.Ins.QueryItem(itemType);
      label.text = strFormat(OWNED_OF_NEEDED, held, needed);
      MainCommon.SetCommonTextColor(label, held >= needed);
    }
  }

  private OnBtnTab(tab: number): void {
    this.mTab = tab;
    selectOnly(this.ui.button, tab);
    for (const [n, group] of this.ui.g_show.entries()) visible(group, n === tab);
  }

  private OnBtnSlot(): void {
    if (!this.mIsPlay) WndGuildMeltingSelect.Ins.Open(this.mSelList);
  }

  private OnBtnPray(): void {
    if (this.mIsPlay) return;
    const lacking = this.mCostType.find((itemType, n) => this.GetCostNum(n) > amountHeld(itemType));
    if (this.mSelList.length < TALENTS_IN_A_MELTING) errorTip_strGet(TOO_FEW_TALENTS);
    else if (lacking) MainCommon.ItemUnEnoughTips(lacking);
    else this.melt(this.mSelList);
  }

  private melt(ids: readonly number[]): void {
    this.mIsPlay = true;
    this.fire.play([{ holder: this.ui.eff1, effect: 'lys', action: 'lys2', limitMs: MELTING_LIMIT_MS }], () => {
      this.mIsPlay = this.guard.send(
        Msgh5new.CreateTalentPrayReq(ids.length, ids),
        this.whileShown((ok) => ok && this.SetSelList([])),
      );
    });
  }

  private OnBtnWishes(): void {
    if (!checkGuild()) return;
    WndMakeWishes.Ins.Open();
    this.SimpleClose();
  }
}

registerWindow('WndGuildMelting', WndGuildMelting, parts, { showTop: true });
