import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strFormat, successTip_strGet } from '#core/base/tips';
import { TO_END_VAL, ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card_talent_lev, type s_card_talent_lev_item } from '#game/data/tables/s_card_talent_lev';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_config } from '#game/data/tables/s_config';
import { neededText } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { RequestGuard } from '#game/msg/RequestGuard';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openWaysTo } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Item } from '#wire/Item';
import { OnRctUpdate } from '#wire/Msgh5new';
import { FlyAttr, FlyFrom } from '../common/FlyAttr';
import { carriesToTop, chooseToTop, expOf, expPaidFor, type Ladder, previewOf, TOMES } from './feeding';
import type { UserTalentInfo } from './UserTalentInfo';
import { ZxTalentMgr } from './ZxTalentMgr';

const RAISE_QUALITY = 22000239;
const RAISE_LEVEL = 22000240;
const RAISE_STAR = 22000241;
const CHOSEN_OF_HELD = 22000335;
const NEEDS_GUILD = 22000352;
const RAISED = 22000454;
const EXP_ADDED = 22000457;
const NOTHING_CHOSEN = 22000458;
const LEVEL = 22000459;
const FRACTION = 500000589;
const STAT_NAMES = [550020919, 550020920, 550020921];

const WITH_ITEMS = 1;
const PLAY_MS = 200;
const AFFORDABLE = 0x0ec000;
const TOO_DEAR = 0xfa3b3b;
/** The highest value that the bar shows, in percent. At 100 it would start again from the left. */
const FULL = 99.99;

const parts = {
  gMain: Group,
  comp_talent: Component,
  talentName: Label,
  rectEft: Group,
  curLev: Label,
  curHp: Label,
  curAtk: Label,
  curDef: Label,
  nextLev: Label,
  nextHp: Label,
  nextAtk: Label,
  nextDef: Label,
  g_Next: each(Group, 0, 3),
  g_r: each(Group, 0, 3),
  lbl_max: Label,

  prgBar: ZXProgressBar,
  prgBar0: ZXProgressBar,
  lbl_prg: Label,
  preExp: Label,
  curExp: Label,
  img_show: Image,

  expItem: each(Component, 0, 4),
  lbl_cost_: each(Label, 0, 4),
  btnDel: each(Button, 0, 4),
  g_cost: Group,
  lbl_cost: Label,
  btnAuto: Button,
  btnUpLev: Button,
};

const statsOf = (row: s_card_talent_lev_item | undefined): number[] => (row ? [row.sk_hp, row.sk_atk, row.sk_def] : []);

/** Raises a talent with items that give experience. Before they are spent, the bar shows how far they would raise it. */
export class WndTalentUpLev extends UIBase<typeof parts> {
  static get Ins(): WndTalentUpLev {
    return singleton(this);
  }

  private mTalent = 0;
  /** How many of each item in `TOMES` the player has chosen. */
  private expItemUseArr = TOMES.map(() => 0);
  /** The talent's level when the last request was sent. Undefined if nothing was sent since the window has opened. */
  private mLastLev?: number;
  private mPlayEft = false;
  private mPlayVal = false;
  private effectLimit = 0;
  private readonly guard = new RequestGuard(OnRctUpdate);
  private readonly subscriptions = new Subscriptions(this);

  get IsPlay(): boolean {
    return this.mPlayEft || this.mPlayVal;
  }

  private get talent(): UserTalentInfo | undefined {
    return ZxTalentMgr.Ins.GetUTInfo(this.mTalent);
  }

  /** Undefined while the talent or its rows are missing. */
  private get ladder(): Ladder | undefined {
    const { talent } = this;
    const top = talent && s_card_talent_lev.Ins.QueryMaxByStar(talent.u8Quality, talent.u8Star);
    if (!top || !this.rowAt(talent.u16Lev)) return undefined;
    return { level: talent.u16Lev, exp: talent.u64CurExp, top: top.sk_lev, need: (level) => this.rowAt(level)?.sk_need_exp };
  }

  private get fed(): number {
    return expOf(this.expItemUseArr);
  }

  Open(idTalent: number): void {
    this.mTalent = idTalent;
    this.expItemUseArr.fill(0);
    UIMgr.Ins.OpenWindow(WND.WndTalentUpLev);
  }

  /** Called when the server has answered. The talent already has its new level. */
  OnRctUpdate(ok: boolean): void {
    const { ladder, mLastLev: lastLevel } = this;
    if (!ok || !ladder || !this.curSkin) return;
    this.expItemUseArr.fill(0);
    if (lastLevel === undefined) {
      this.OnUpdateUI();
      return;
    }
    successTip_strGet(RAISED);
    const gained = Math.min(ZX_GLOBAL.TALENT_UP_LEV_MAX_SHOW, Math.max(0, ladder.level - lastLevel));
    this.playEffect(Math.max(1, gained));
    this.playBar(ladder, gained);

    const before = statsOf(this.rowAt(lastLevel));
    const lines = statsOf(this.rowAt(ladder.level)).flatMap((value, i) =>
      value > before[i] ? `${strGet(STAT_NAMES[i])}+${value - before[i]}` : [],
    );
    if (lines.length) FlyAttr.Ins.Create(FlyFrom.talentLevel, this.ui.comp_talent, lines, this.ui.gMain);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.prgBar.ZXSlideLgMaxinumPlay = true;
    ui.prgBar0.ZXslideDuration = 0;
    this.tap(ui.expItem, (n) => this.unlessBusy((ladder) => this.OnBtnAddItem(ladder, n)));
    this.tap(ui.btnDel, (n) => this.unlessBusy(() => this.OnBtnDelItem(n)));
    this.tap(ui.btnAuto, () => this.unlessBusy((ladder) => this.OnBtnAuto(ladder)));
    this.tap(ui.btnUpLev, () => this.unlessBusy((ladder) => (ladder.level < ladder.top ? this.feed(ladder) : this.goToForge())));
  }

  override OnInit(): void {
    this.subscriptions.on(this.ui.prgBar, TO_END_VAL, () => this.endPlaying('mPlayVal'));
  }

  override OnUpdateUI(): void {
    const { ui, talent, ladder } = this;
    if (!talent || !ladder) return;
    const isAtTop = ladder.level >= ladder.top;
    item.SetTalent(ui.comp_talent, talent.nType, talent.u8Quality, talent.u8Star, talent.u16Lev);
    MainCommon.SetTextWithQua(
      ui.talentName,
      s_card_talent_quality.Ins.QueryItem(talent.nType, talent.u8Quality)?.sk_name ?? '',
      talent.ShowQua,
    );
    this.showLevel([ui.curLev, ui.curHp, ui.curAtk, ui.curDef], ladder.level);
    visible(ui.lbl_max, isAtTop);
    for (const part of [...ui.g_Next, ...ui.g_r, ui.img_show, ui.preExp, ui.curExp, ui.btnAuto, ui.g_cost]) visible(part, !isAtTop);
    ui.btnUpLev.label = strGet(!isAtTop ? RAISE_LEVEL : talent.IsCanUpQua() ? RAISE_QUALITY : RAISE_STAR);
    this.PartUI_Items();
    if (isAtTop) {
      ui.lbl_prg.text = strFormat(FRACTION, 'MAX', 'MAX');
      ui.prgBar.value = FULL;
    } else this.PartUI_Preview(ladder);
  }

  override OnHideWindow(): void {
    clearTimeOut(this.effectLimit);
    this.mPlayEft = this.mPlayVal = false;
    this.mTalent = this.effectLimit = 0;
    this.mLastLev = undefined;
    this.expItemUseArr.fill(0);
  }

  private rowAt(level: number): s_card_talent_lev_item | undefined {
    const { talent } = this;
    return talent && s_card_talent_lev.Ins.QueryByLev(talent.u8Quality, level, talent.u8Star);
  }

  private goldFor(ladder: Ladder): number {
    return s_config.Ins.QueryVal('TALENT_UP_LEV_COST_EMONEY') * expPaidFor(ladder, this.fed);
  }

  // ---- drawing

  private showLevel(labels: readonly Label[], level: number): void {
    for (const [i, value] of [level, ...statsOf(this.rowAt(level))].entries()) labels[i].text = String(value);
  }

  private PartUI_Preview(ladder: Ladder): void {
    const { ui } = this;
    const { reach, barLevel, shown, total, isOver } = previewOf(ladder, this.fed);
    const [gold, held] = [this.goldFor(ladder), amountHeld(Item.gold)];
    this.showLevel([ui.nextLev, ui.nextHp, ui.nextAtk, ui.nextDef], reach);
    ui.lbl_cost.text = strFormat(FRACTION, neededText(gold, 1, 1000), MainCommon.MoneyFormate(held));
    ui.lbl_cost.textColor = held >= gold ? AFFORDABLE : TOO_DEAR;
    if (!total) return;
    ui.lbl_prg.text = strFormat(FRACTION, shown, total);
    ui.prgBar0.value = Math.floor((100 * shown) / total);
    ui.prgBar.value = isOver && ladder.need(reach) ? 0 : Math.floor((100 * ladder.exp) / total);
    ui.preExp.text = strFormat(LEVEL, `+${barLevel}`);
    ui.curExp.text = strFormat(LEVEL, `+${barLevel + 1}${reach >= ladder.top ? '(Max)' : ''}`);
  }

  private PartUI_Items(): void {
    const { ui } = this;
    for (const [n, chosen] of this.expItemUseArr.entries()) {
      const held = amountHeld(TOMES[n]);
      item.SetParam(
        ui.expItem[n],
        tmpItemParam
          .get()
          .SetItemType(TOMES[n])
          .SetItemNum(held - chosen)
          .SetTipNone(),
      );
      MainCommon.setComponentGray(ui.expItem[n], chosen >= held);
      ui.lbl_cost_[n].text = strFormat(CHOSEN_OF_HELD, chosen, held);
      ui.btnDel[n].visible = chosen > 0;
    }
  }

  private playEffect(plays: number): void {
    const end = () => this.endPlaying('mPlayEft');
    this.mPlayEft = true;
    clearTimeOut(this.effectLimit);
    this.effectLimit = setTimeOut(end, this, plays * PLAY_MS);
    UIEffect.AddEffectFront(this.ui.rectEft, tmpEft.get().SetEft('fmjd').SetAction('d_show').SetPlayCount(plays).SetCB(end));
  }

  /** The bar fills up once for each level gained. */
  private playBar({ level, exp, need }: Ladder, laps: number): void {
    const total = need(level);
    this.mPlayVal = laps > 0;
    if (laps) this.ui.prgBar0.value = 0;
    this.ui.prgBar.value = total ? Math.floor(100 * (laps + exp / total)) : 100;
  }

  private endPlaying(what: 'mPlayEft' | 'mPlayVal'): void {
    if (!this[what]) return;
    this[what] = false;
    if (this.IsPlay) return;
    UIEffect.DelSeqAni(this.ui.rectEft);
    this.OnUpdateUI();
  }

  // ---- taps

  private unlessBusy(act: (ladder: Ladder) => void): void {
    const { ladder } = this;
    if (ladder && !this.IsPlay && !this.guard.busy) act(ladder);
  }

  private OnBtnAddItem(ladder: Ladder, n: number): void {
    const [held, worth] = [amountHeld(TOMES[n]), ZX_GLOBAL.GetTalentExp(TOMES[n])];
    if (!held) openWaysTo(TOMES[n]);
    if (this.expItemUseArr[n] >= held || !worth || ladder.level >= ladder.top || carriesToTop(ladder, this.fed)) return;
    this.expItemUseArr[n]++;
    successTip_strFormat(EXP_ADDED, worth);
    this.OnUpdateUI();
  }

  private OnBtnDelItem(n: number): void {
    this.expItemUseArr[n] = Math.max(0, this.expItemUseArr[n] - 1);
    this.OnUpdateUI();
  }

  private OnBtnAuto(ladder: Ladder): void {
    this.expItemUseArr = chooseToTop(ladder, TOMES.map(amountHeld));
    if (!this.fed) openWaysTo(TOMES[0]);
    this.OnUpdateUI();
  }

  private feed(ladder: Ladder): void {
    const items = TOMES.map((itemType, n) => ({ itemType, itemNum: this.expItemUseArr[n] })).filter(({ itemNum }) => itemNum);
    if (!items.length) errorTip_strGet(NOTHING_CHOSEN);
    else if (MainCommon.CheckItemNum(Item.gold, this.goldFor(ladder), true)) {
      this.mLastLev = ladder.level;
      ZxTalentMgr.Ins.MsgTalentUpLevReq(this.mTalent, WITH_ITEMS, items, this.guard);
    }
  }

  /** Opens the guild's forge, where talents gain qualities and stars. */
  private goToForge(): void {
    const { mTalent: idTalent } = this;
    const tab = this.talent?.IsCanUpQua() ? COMP_TYPE.talent_up : COMP_TYPE.talent_star;
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) {
      errorTip_strGet(NEEDS_GUILD);
      return;
    }
    this.SimpleClose();
    getWnd('WndCompMain').Open(tab, idTalent);
  }
}

registerWindow('WndTalentUpLev', WndTalentUpLev, parts, { need_black: true, ani: true, needSkins: ['Property_ani_Skin'] });
