import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ReportMgr } from '#game/battle/ReportMgr';
import type { BattleReportShareInfo } from '#game/battle/report/BattleReportShareInfo';
import { ReportType } from '#game/battle/report/ReportType';
import { Msgh5new } from '#game/msg/Msgh5new';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { tmpHeadParam } from '../common/HeadParam';
import { head } from '../common/head';
import { SetNameFrame } from '../common/helpers';
import { MainCommon } from '../common/MainCommon';
import { resultBadge } from './marks';
import { attackerWon, canLike } from './sharedReports';

const parts = {
  name: each(Label, 0, 1),
  head: each(Component, 0, 1),
  namecard: each(Image, 0, 1),
  power: each(Label, 0, 1),
  img_res: each(Image, 0, 1),
  // Arena points. Other fights change none.
  g_pos: each(UIComponent, 0, 1),
  pos: each(Label, 0, 1),
  g_points: each(UIComponent, 0, 1, 'g_score#'),
  chgVal: each(Label, 0, 1),
  arrow: each(Image, 0, 1),
  /** The score of a contest of three fights. */
  g_score: UIComponent,
  score: Label,
  time: UIComponent,
  btnReplay: Button,
  btnReport: Button,
  btnLike: Button,
  flagLike: UIComponent,
};

const LIKE = 30000023;
const ENOUGH_LIKES = 30000020;
const UNRANKED = 10000122;
const NO_CHANGE = 10000103;
/** Colours of the text and of its outline. */
const GAIN = [0x60fe00, 0x0a410f] as const;
const LOSS = [0xff6353, 0x930d0d] as const;
const SAME = [0xd4d4d4, 0x323232] as const;
const FIGHTS = 3;

/** Map type → report type, by which the server finds the replay. */
const REPLAYED_AS: Readonly<Record<number, number>> = {
  [MapType.arenaReports]: ReportType.arena,
  [MapType.contest]: ReportType.contest,
  [MapType.contest3v3]: ReportType.contest3v3,
};

/** All rows share the player's number of likes. */
const liking = new ClaimGuard(Evt.likedReportsArrived);

/** One shared fight, by the id of its report. */
export class WndVideoList_tbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnReplay, () => ReportMgr.Ins.QueryReport(this.data, this.Topten, Func.sharedReports));
    this.tap(this.ui.btnReport, () => ReportMgr.Ins.QueryWarInfo(this.data, this.Topten));
    this.tap(this.ui.btnLike, () => this.OnBtnLike());
  }

  private get report(): BattleReportShareInfo | undefined {
    return ReportMgr.Ins.GetBtlShareInfo(this.data);
  }

  private get Topten(): number {
    return REPLAYED_AS[this.report?.mapType ?? 0] ?? 0;
  }

  OnDataChg(): void {
    const { report, ui } = this;
    if (!report) return;
    for (const side of [0, 1]) this.showSide(report, side);
    visible(ui.g_score, report.mapType === MapType.contest3v3);
    ui.score.text = `${report.winCount}:${FIGHTS - report.winCount}`;
    ui.time.visible = false;
    this.PartUI_Like();
  }

  /** `side`: 0 is the attacker, 1 the defender. */
  private showSide(report: BattleReportShareInfo, side: number): void {
    const { ui } = this;
    const who = report.GetPlayInfo(side === 1);
    MainCommon.SetUserNameWithGrowthVip(ui.name[side], who.szName, who.growth);
    const face = tmpHeadParam.get().SetCardType(who.lookFace).SetAvatarUrl(who.avatarUrl).SetLev(who.lev);
    head.SetHead(ui.head[side], face.SetSvip(who.svip).SetDecorate(who.headFrame).SetTip(false));
    SetNameFrame(ui.namecard[side], who.nNameFrame);
    ui.power[side].text = MainCommon.NumValFormate(who.power, 1);
    ui.img_res[side].source = resultBadge(attackerWon(report) === (side === 0));
    const isArena = report.mapType === MapType.arenaReports;
    visible(ui.g_pos[side], isArena);
    visible(ui.g_points[side], isArena);
    if (!isArena) return;
    ui.pos[side].text = who.pkPos ? String(who.pkPos) : strGet(UNRANKED);
    this.showChange(side, who.pkAddPoint);
  }

  private showChange(side: number, change: number): void {
    const label = this.ui.chgVal[side];
    const arrow = this.ui.arrow[side];
    label.text = change ? `${change > 0 ? '+' : ''}${change}` : strGet(NO_CHANGE);
    [label.textColor, label.strokeColor] = change > 0 ? GAIN : change < 0 ? LOSS : SAME;
    arrow.visible = change !== 0;
    if (change) arrow.source = `ywbg376_${change > 0 ? 1 : 2}_png`;
  }

  PartUI_Like(): void {
    const { ui, report } = this;
    if (!report) return;
    const isLiked = ReportMgr.Ins.CheckInList(this.data);
    ui.btnLike.label = report.likeNum ? String(report.likeNum) : strGet(LIKE);
    ui.btnLike.enabled = !isLiked;
    MainCommon.setComponentGray(ui.btnLike, isLiked);
    ui.flagLike.visible = !isLiked && canLike();
  }

  private OnBtnLike(): void {
    if (canLike()) liking.send(Msgh5new.CreateBattleReportLikeReq(this.data));
    else errorTip_strGet(ENOUGH_LIKES);
  }
}
registerView('WndVideoList_tbl', WndVideoList_tbl, parts, 'video_list_tblSkin');
