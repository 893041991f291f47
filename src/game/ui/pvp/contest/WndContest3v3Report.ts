import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import type { BattleInfoUnit } from '#game/battle/report/BattleInfoUnit';
import { BattleReportRound } from '#game/battle/report/records';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { MainCommon } from '#game/ui/common/MainCommon';
import { registerEntrance } from '#game/ui/entrances';
import { SetLeagueMedalIcon } from '#game/ui/family/league/leagueMedal';
import { resultBadge } from '#game/ui/reports/marks';
import { showPerson } from '#game/ui/reports/portraits';
import { WndWarReportInfo } from '#game/ui/reports/WndWarReportInfo';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';
import { showHeroes } from '../arena/heroSlots';
import { ContestMgr } from './ContestMgr';
import { WndWarReportShare } from './WndWarReportShare';

const TITLE = 440000168;
const CAMPS = { own: 1, enemy: 2 };

const parts = {
  title: Label,
  gScore: UIComponent,
  gStyle2: UIComponent,
  score: Label,
  round: Label,
  time: Label,
  btnTab: each(ToggleButton, 0, 2),
  btnReplay: Button,
  btnTotal: Button,
  btnShare: Button,
  own_win: Image,
  own_name: Label,
  own_power: Label,
  own_head: Component,
  g_own_medal: UIComponent,
  own_medal: Image,
  own_style: Image,
  own_pos: each(Component, 1, 9),
  enemy_win: Image,
  enemy_name: Label,
  enemy_power: Label,
  enemy_head: Component,
  g_enemy_medal: UIComponent,
  enemy_medal: Image,
  enemy_style: Image,
  enemy_pos: each(Component, 1, 9),
};

/** The report of a contest on three fields, with a tab for each field. */
export class WndContest3v3Report extends UIBase<typeof parts> {
  static get Ins(): WndContest3v3Report {
    return singleton(this);
  }

  private mBtlType?: BtlTypeBase;
  /** The id of the report; 0 if the contest has just been fought. */
  private mIdReport = 0;
  private mTab = 0;
  /** Set while the window is closed for a replay. It opens again afterwards. */
  private mReplay = false;

  /** After a replay it is called without `idReport` and `tab`, which stay the same then. */
  Open(battle: BtlTypeBase, idReport = this.mIdReport, tab = this.mTab): void {
    this.mBtlType = battle;
    this.mIdReport = idReport;
    this.mTab = tab;
    this.mReplay = false;
    UIMgr.Ins.OpenWindow(WND.WndContest3v3Report);
  }

  ReloginClearData(): void {
    this.mBtlType = undefined;
    this.mIdReport = 0;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (n) => this.OnTab(n));
    this.tap(this.ui.btnReplay, () => this.OnBtnReplay());
    this.tap(this.ui.btnTotal, () => WndWarReportInfo.Ins.Open(this.mBtlType, this.mTab));
    this.tap(this.ui.btnShare, () => WndWarReportShare.Ins.Open(Ranking.contest3v3));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.title.text = strGet(TITLE);
    visible(ui.gScore, true);
    visible(ui.gStyle2, true);
    selectOnly(ui.btnTab, this.mTab);

    const data = this.mBtlType?.Data;
    const unit = data?.Info.GetAllUnit()[this.mTab];
    if (!data || !unit) return;
    const wins = data.Info.GetTotalWin();
    const time = unit.mExtInfo[CAMPS.own]?.time;
    ui.score.text = `${wins}:${data.Info.GetTotalUnit() - wins}`;
    ui.round.text = `${unit.mDeqData.filter((record) => record instanceof BattleReportRound).length}/${unit.mTotalRoundCount}`;
    ui.time.text = time ? getTimeStamp2Str(time * SECOND_MS) : '';
    visible(ui.btnShare, !data.GetData(Slot.report));
    this.showSide('own', unit);
    this.showSide('enemy', unit);
  }

  override OnHideWindow(): void {
    if (this.mBtlType && !this.mReplay) BtlTypeMgr.Ins.DelType(this.mBtlType);
  }

  private showSide(side: keyof typeof CAMPS, unit: BattleInfoUnit): void {
    const { ui } = this;
    const cards = unit.mCamps[CAMPS[side]];
    const heroes = ui[`${side}_pos`].entries().map(([place]) => {
      const card = cards?.[place];
      return card && !card.isCallee ? { card_type: card.mCardType, star: card.star, lev: card.lev } : undefined;
    });
    showHeroes(ui[`${side}_pos`], heroes);
    ui[`${side}_win`].source = resultBadge(unit.mWin === (side === 'own'));

    const player = unit.mExtInfo[CAMPS[side]];
    if (!player) return;
    const face = tmpHeadParam.get().SetCardType(player.lookFace).SetSvip(player.vip).SetDecorate(player.nLookFaceFrame);
    showPerson({ head: ui[`${side}_head`], name: ui[`${side}_name`] }, face, player.strName, player.growthVip);
    ui[`${side}_power`].text = MainCommon.PowerFormate(player.battlePower);
    ui[`${side}_style`].source = ZX_GLOBAL.GET_FORM_STYLE_DATA(player.style)?.img;
    SetLeagueMedalIcon(player.medaLev, ui[`${side}_medal`], ui[`g_${side}_medal`]);
  }

  private OnTab(n: number): void {
    this.mTab = n;
    this.OnUpdateUI();
  }

  private OnBtnReplay(): void {
    this.mReplay = true;
    ContestMgr.Ins.ReqReplay(Ranking.contest3v3, Func.contestLineUps, this.mIdReport, [this.mTab]);
    this.SimpleClose();
  }
}

registerWindow('WndContest3v3Report', WndContest3v3Report, parts, DIALOG);
// A contest is started from a player's card on any screen, so its replay has no place to go back to.
registerEntrance([Func.contestLineUps, Func.contestReplayReturn], { open: () => {} });
