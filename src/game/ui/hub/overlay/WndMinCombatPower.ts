/*
 * Remembers the record of one map and shows it in a dialog. Open comes first: it looks up the
 * report, stores it with the return window and then asks UIMgr for the window. From there
 * OnUpdateUI draws the stored report, while the taps bound in OnCreateWindow act on it by querying
 * the battle or opening the player's card. Drawing and taps share the one stored report, so a new
 * Open changes both without binding anything again.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ReportMgr } from '#game/battle/ReportMgr';
import type { MapRecord } from '#game/battle/report/MapRecord';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { MapType } from '#wire/MapType';
import { tmpHeadParam } from '../../common/HeadParam';
import { head } from '../../common/head';
import { SetNameFrame } from '../../common/helpers';
import { MainCommon } from '../../common/MainCommon';
import { WND } from '../../windows';
import { WndPlayerInfo } from '../playerCard/WndPlayerInfo';

const parts = {
  Name: Label,
  power: Label,
  time: Label,
  head: Component,
  namecard: Image,
  g_desc: Group,
  imgReport: UIComponent,
  imgReplay: UIComponent,
};

const NO_RECORD = 310403001;

/** Shows the player who passed a map with the least power, and his battle. */
export class WndMinCombatPower extends UIBase<typeof parts> {
  static get Ins(): WndMinCombatPower {
    return singleton(this);
  }

  private mReport?: MapRecord;
  /** The window that the player comes back to after the replay. */
  private mGetway = 0;

  Open(map: number, getway: number): void {
    const report = ReportMgr.Ins.GetReportMapInfo(map);
    // A missing report and one with an empty name are treated alike: the tip appears, and the
    // report and return window from an earlier Open stay untouched.
    if (!report?.szName) {
      errorTip_strGet(NO_RECORD);
      return;
    }
    // Both fields are set before the window is requested, because OnUpdateUI draws nothing while
    // no report is stored.
    this.mReport = report;
    this.mGetway = getway;
    UIMgr.Ins.OpenWindow(WND.WndMinCombatPower);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.withReport(ui.imgReport, ({ battleReport }) => ReportMgr.Ins.QueryWarInfo(battleReport));
    // The return window is read when the tap happens, so the replay uses the value from the latest
    // successful Open.
    this.withReport(ui.imgReplay, ({ battleReport, mapId }) => ReportMgr.Ins.QueryMapReport(battleReport, mapId, this.mGetway));
    this.withReport(ui.head, ({ idUser }) => WndPlayerInfo.Ins.Open(idUser));
  }

  /**
   * Looks up the report at the time of the tap, not when the control is bound. Before a report is
   * stored, a tap does nothing.
   */
  private withReport(control: UIComponent, then: (report: MapRecord) => void): void {
    this.tap(control, () => this.mReport && then(this.mReport));
  }

  override OnUpdateUI(): void {
    const { ui, mReport: report } = this;
    if (!report) return;
    MainCommon.SetUserNameWithGrowthVip(ui.Name, report.szName, report.growthVip);
    const { idUser, lookFace, headFrame, lev, vipLev } = report;
    const face = tmpHeadParam.get().SetPlayerID(idUser).SetCardType(lookFace);
    head.SetHead(ui.head, face.SetDecorate(headFrame).SetLev(lev).SetSvip(vipLev).SetTip(false));
    SetNameFrame(ui.namecard, report.nNameFrame);
    ui.power.text = String(report.battlePower);
    ui.time.text = getTimeStamp2Str(report.time * 1000);
    visible(ui.g_desc, s_sgmap.MapID2MapType(report.mapId) === MapType.heroicBiography);
  }
}

registerWindow('WndMinCombatPower', WndMinCombatPower, parts, DIALOG);
