import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import { GetReport } from '#game/battle/report/MapRecord';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { getWnd } from '#game/ui/getWnd';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { SideUi } from './reportSide';
import { showSide } from './reportSide';

const BATTLE_REPORT = 440000169;
const NO_REPORT = 310403002;

/** The type of report event that begins a round. */
const ROUND_BEGINS = 1;

export const fieldReportParts = {
  title: Label,
  btnTab: each(ToggleButton, 0, 4),
  round: Label,
  time: Label,
  btnReplay: Button,
  btnTotal: Button,
  own_win: Image,
  own_name: Label,
  own_power: Label,
  own_head: Component,
  own_medal: Image,
  g_own_medal: Group,
  own_style: Image,
  own_pos: each(Component, 1, 9),
  enemy_win: Image,
  enemy_name: Label,
  enemy_power: Label,
  enemy_head: Component,
  enemy_medal: Image,
  g_enemy_medal: Group,
  enemy_style: Image,
  enemy_pos: each(Component, 1, 9),
};

/** The numbers of one game mode whose reports are shown. */
export interface FieldReports {
  readonly window: number;
  readonly reportType: number;
  /** The function that opens again after a replay. */
  readonly getway: number;
  readonly mostFields: number;
}

/** The battle reports of a map on which several fields were fought: one report on each tab. */
export abstract class FieldReportWindow extends UIBase<typeof fieldReportParts> {
  protected abstract readonly mode: FieldReports;
  protected mapId = 0;
  private tab = 0;
  /** The tab whose report was requested. */
  private pendingTab = 0;
  private isReplaying = false;

  Open(mapId: number, tab = 0): void {
    this.mapId = mapId;
    this.tab = this.pendingTab = tab;
    this.isReplaying = false;
    UIMgr.Ins.OpenWindow(this.mode.window);
  }

  /** Called when a report has arrived, or its replay has ended. */
  OnRet(mapId: number, idReport: number): void {
    const tab = this.reportsOf(mapId).indexOf(idReport);
    if (tab < 0) return;
    if (!this.curSkin) this.Open(mapId, tab);
    else if (mapId === this.mapId && tab === this.pendingTab) this.showTab(tab);
  }

  /** The number of the shown field, from 1. */
  get Field(): number {
    return this.tab + 1;
  }

  GetReportID(): number {
    return this.reportsOf(this.mapId)[this.tab] ?? 0;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(this.ui.btnReplay, () => this.OnBtnReplay());
    this.tap(this.ui.btnTotal, () => this.OnBtnTotal());
  }

  override OnUpdateUI(): void {
    this.ui.title.text = strGet(BATTLE_REPORT);
    this.PartUI_Report();
    this.PartUI_Tab();
  }

  override OnHideWindow(): void {
    if (this.isReplaying) return;
    for (const idReport of this.reportsOf(this.mapId)) {
      const battle = ReportMgr.Ins.GetBtl(idReport);
      if (!battle) continue;
      BtlTypeMgr.Ins.DelType(battle);
      ReportMgr.Ins.DltBtl(idReport, false);
    }
  }

  ReloginClearData(): void {
    this.mapId = this.tab = this.pendingTab = 0;
    this.isReplaying = false;
  }

  protected fieldCount(): number {
    return this.mode.mostFields;
  }

  /** The id of the report on each tab. */
  private reportsOf(mapId: number): number[] {
    const record = ReportMgr.Ins.GetReportMapInfo(mapId);
    return record ? Array.from({ length: this.mode.mostFields }, (_, tab) => GetReport(record, tab + 1)) : [];
  }

  /** The battle of a report; undefined until the report has arrived. */
  private battleOf(idReport: number): BtlTypeBase | undefined {
    return ReportMgr.Ins.IsAwaited(idReport) ? undefined : ReportMgr.Ins.GetBtl(idReport);
  }

  private PartUI_Report(): void {
    const { ui } = this;
    const unit = this.battleOf(this.GetReportID())?.Data.Info.GetAllUnit()[0];
    if (!unit) return;
    const rounds = unit.mDeqData.filter(({ mEvtType }) => mEvtType === ROUND_BEGINS).length;
    const time = unit.mExtInfo[1]?.time;
    ui.round.text = `${rounds}/${unit.mTotalRoundCount}`;
    ui.time.text = time ? getTimeStamp2Str(time * SECOND_MS) : '';
    showSide(this.sideUi('own'), unit, 1);
    showSide(this.sideUi('enemy'), unit, 2);
  }

  private sideUi(side: 'own' | 'enemy'): SideUi {
    const { ui } = this;
    return {
      win: ui[`${side}_win`],
      name: ui[`${side}_name`],
      power: ui[`${side}_power`],
      head: ui[`${side}_head`],
      medal: ui[`${side}_medal`],
      medalGroup: ui[`g_${side}_medal`],
      style: ui[`${side}_style`],
      pos: ui[`${side}_pos`],
    };
  }

  private PartUI_Tab(): void {
    for (const [tab, button] of this.ui.btnTab.entries()) {
      visible(button, tab < this.fieldCount());
      button.selected = tab === this.tab;
    }
  }

  private showTab(tab: number): void {
    this.tab = this.pendingTab = tab;
    this.OnUpdateUI();
  }

  private OnBtnTab(tab: number): void {
    const idReport = this.reportsOf(this.mapId)[tab];
    this.PartUI_Tab();
    if (tab === this.tab || this.battleOf(idReport)) this.showTab(tab);
    else if (idReport) {
      this.pendingTab = tab;
      ReportMgr.Ins.QueryWarInfo(idReport, this.mode.reportType, this.mapId);
    } else errorTip_strGet(NO_REPORT);
  }

  private OnBtnReplay(): void {
    this.isReplaying = true;
    ReportMgr.Ins.QueryMapReport(this.GetReportID(), this.mapId, this.mode.getway);
    this.SimpleClose();
  }

  private OnBtnTotal(): void {
    const battle = this.battleOf(this.GetReportID());
    if (battle) getWnd('WndWarReportInfo').Open(battle, 0);
  }
}
