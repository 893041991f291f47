import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import type { BattleReportShareUserInfo } from '#game/battle/report/BattleReportShareInfo';
import { ReportType } from '#game/battle/report/ReportType';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_sgmap_type } from '#game/data/tables/s_sgmap_type';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { showHolder } from '#game/ui/pvp/serverBattle/drawing';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { tmpHeadParam } from '../common/HeadParam';
import { MainCommon } from '../common/MainCommon';
import { WndBattleRes } from '../hub/result/WndBattleRes';
import { WND } from '../windows';
import { openDetails, playAgain, shareBattle } from './battleButtons';
import { resultBadge, starPicture } from './marks';
import { type Portrait, showFighter, showMe, showPerson, showPlayer } from './portraits';
import { attackerWon } from './sharedReports';

const parts = {
  BattleName: Label,
  g_res: Group,
  g_suc: Group,
  g_fail: Group,
  ani_winfont: TweenGroup,
  btnReport: Button,
  btnReplay: Button,
  /** The buttons that share the report. */
  g_btn: Group,
  btnGuild: Button,
  btnLeague: Button,

  g_contest: Group,
  contest_head: each(Component, 0, 1),
  contest_name: each(Label, 0, 1),
  contest_state: each(Image, 0, 1),
  g_score: Group,
  score: Label,

  g_pk: Group,
  g_pk_player: each(Group, 0, 1),
  head: each(Component, 0, 1),
  name: each(Label, 0, 1),
  g_pk_chg: each(Group, 0, 1),
  chg: each(Label, 0, 1),

  g_hero: Group,
  star: each(Image, 1, 3),
  g_totalDmg: Group,
  totalDmg: Label,
};

const RESULT_OF = 550020917;
const MOST_STARS = 3;

/** Titles of the fights that have none in the tables. */
const TITLES: Readonly<Record<number, number>> = {
  [ReportType.talentRob]: 22000381,
  [ReportType.talentRevenge]: 22000433,
  [ReportType.mine]: 34500278,
  [ReportType.expedition]: 420000226,
  [ReportType.serverBattle]: 320000634,
};

/** The result of a replayed battle, with buttons for its details, for another replay and for sharing. */
export class WndVideoRes extends UIBase<typeof parts> {
  static get Ins(): WndVideoRes {
    return singleton(this);
  }

  private mBtlType?: BtlTypeBase;
  private mGetway = 0;

  Open(battle: BtlTypeBase, getway: number): void {
    if (this.mBtlType !== battle) this.dropBattle();
    this.mBtlType = battle;
    this.mGetway = getway;
    UIMgr.Ins.OpenWindow(WND.WndVideoRes);
  }

  /** The replay is one that somebody has shared, so the player need not have fought in it. */
  get IsReport(): boolean {
    return this.mGetway === Func.sharedReports || this.mGetway === Func.chat;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnReport, () => this.OnBtnReport());
    this.tap(ui.btnReplay, () => this.OnBtnReplay());
    this.tap(ui.btnGuild, () => this.OnBtnShare(E_CHAT_TYPE.eCT_GUILD));
    this.tap(ui.btnLeague, () => this.OnBtnShare(E_CHAT_TYPE.eCT_WORLD));
  }

  override OnUpdateUI(): void {
    const { ui, mBtlType: battle } = this;
    if (!this.curSkin || !battle) return;
    for (const group of [ui.g_contest, ui.g_pk, ui.g_hero, ui.g_btn, ui.g_totalDmg, ui.g_res]) visible(group, false);
    const mapTitle = this.showMap(battle);
    const isWon = this.showFight(battle);
    ui.BattleName.text = strFormat(RESULT_OF, this.titleOf(battle) || mapTitle);
    visible(ui.g_suc, isWon);
    visible(ui.g_fail, !isWon);
    if (isWon) this.PlayUITween(ui.ani_winfont, 0);
  }

  // ---- title and map

  private titleOf({ Data }: BtlTypeBase): string {
    const type = Data.GetData(Slot.type);
    if (!type) return '';
    if (type === ReportType.csArena) return s_activity_map.Ins.QueryName(MapType.csArena);
    return TITLES[type] ? strGet(TITLES[type]) : s_sgmap_type.Ins.QueryTopten(type);
  }

  /** Shows what only some kinds of maps have, and returns the name of the kind. */
  private showMap({ Data }: BtlTypeBase): string {
    const { ui } = this;
    const map = s_sgmap.Ins.Query(Data.GetData(Slot.map) ?? 0);
    if (!map) return '';
    if (map.sk_activity_type === MapType.heroicBiography) {
      visible(ui.g_res, true);
      visible(ui.g_hero, true);
      const stars = this.starsOf(Data.GetData(Slot.report) ?? 0);
      for (const [n, star] of ui.star.entries()) star.source = starPicture(n <= stars);
    } else if (map.sk_activity_type === MapType.guildBoss) {
      const result = Data.Info.GetCurUnitRes();
      ui.totalDmg.text = MainCommon.NumValFormate(Math.abs(result?.GetTotalDmg(2) ?? 0));
      visible(ui.g_totalDmg, !!result);
    }
    return s_sgmap_type.Ins.QueryMap(map.sk_id);
  }

  private starsOf(report: number): number {
    if (this.mGetway !== Func.seekHelpTab1) return MOST_STARS;
    return ZXSeekHelpMgr.Ins.GetHelpInfoByReport(report)?.u32Ext ?? 1;
  }

  /** Returns whether the fight counts as won. Fights without a type are those of a map, which are replayed after victories only. */
  private showFight(battle: BtlTypeBase): boolean {
    const type = battle.Data.GetData(Slot.type);
    switch (type) {
      case ReportType.contest:
      case ReportType.contest3v3:
        return this.showContest(battle);
      case ReportType.arena:
        return this.showArena(battle);
      case ReportType.csArena:
        return this.showCsArena(battle);
      case ReportType.serverBattle:
        return this.showServerBattle(battle);
      case ReportType.expedition:
        return battle.Data.GetData(Slot.expeditionWon) === 1;
      case ReportType.talentRob:
      case ReportType.talentRevenge:
        if (battle.Data.GetData(Slot.report)) getWnd('WndTalentRecord').SimpleClose();
        return isWonMatch(battle);
      default:
        return !type || isWonMatch(battle);
    }
  }

  // ---- contests: a winner and a loser

  private showContest({ Data }: BtlTypeBase): boolean {
    const { ui } = this;
    const report = ReportMgr.Ins.GetBtlShareInfo(Data.GetData(Slot.report) ?? 0);
    const isWon = this.IsReport && report ? attackerWon(report) : Data.Info.Win;
    const [left, right] = this.showSides(isWon);
    if (this.IsReport && report) {
      showShared(left, report.atkInfo);
      showShared(right, report.defInfo);
    } else if (this.IsReport) {
      showFighter(left, Data.Info.GetPosExtInfo(1));
      showFighter(right, Data.Info.GetPosExtInfo(2));
    } else {
      showMe(left);
      showPlayer(right, ContestMgr.Ins.ContestTargetInfo);
    }
    visible(ui.g_btn, true);
    for (const button of [ui.btnGuild, ui.btnLeague]) visible(button, !this.IsReport);
    const [fights, wins] = [Data.Info.GetTotalUnit(), Data.Info.GetTotalWin()];
    visible(ui.g_score, Data.GetData(Slot.type) === ReportType.contest3v3);
    ui.score.text = `${wins}:${fights - wins}`;
    return isWon;
  }

  private showServerBattle({ Data }: BtlTypeBase): boolean {
    const { Win: isWon } = Data.Info;
    const [left, right] = this.showSides(isWon);
    showHolder(left, ZXComAttrMgr.Ins.Query(Attr.roleId, 0));
    showHolder(right, Data.GetData(Slot.target) ?? 0);
    visible(this.ui.g_score, false);
    return isWon;
  }

  /** Gives the winner and the loser their medals, and returns the places for their portraits. */
  private showSides(isWon: boolean): Portrait[] {
    const { ui } = this;
    visible(ui.g_res, true);
    visible(ui.g_contest, true);
    for (const [side, badge] of ui.contest_state.entries()) badge.source = resultBadge(isWon === (side === 0));
    return [0, 1].map((side) => ({ head: ui.contest_head[side], name: ui.contest_name[side] }));
  }

  // ---- arenas: both sides with the change of their points

  private showArena({ Data }: BtlTypeBase): boolean {
    const idReport = Data.GetData(Slot.report) ?? 0;
    return this.IsReport ? this.showSharedArena(idReport) : this.showOwnArena(idReport);
  }

  /** The winner is shown on the left. */
  private showSharedArena(idReport: number): boolean {
    const report = ReportMgr.Ins.GetBtlShareInfo(idReport);
    if (!report) return true;
    const isWon = attackerWon(report);
    const sides = isWon ? [report.atkInfo, report.defInfo] : [report.defInfo, report.atkInfo];
    for (const [side, who] of sides.entries()) showShared(this.showChange(side, who.pkAddPoint), who);
    return isWon;
  }

  /** The attacker is shown on the left. */
  private showOwnArena(idReport: number): boolean {
    const event = ZXPVPMgr.Ins.GetEventByReport(ReportType.arena, idReport);
    if (!event) return true;
    const attacked = MainCommon.IsMe(event.atker);
    const isWon = attacked === !!event.atkwin;
    // The record has both changes as positive numbers, but the loser's points are taken away.
    const [won, lost] = [event.i32Money, -event.i32ChangeValue];
    const [mine, theirs] = isWon ? [won, lost] : [lost, won];
    showMe(this.showChange(attacked ? 0 : 1, mine));
    const face = tmpHeadParam.get().SetCardType(event.other_lookface).SetLev(event.other_lev).SetSvip(event.u8Vip);
    face.SetPlayerID(attacked ? event.defender : event.atker);
    showPerson(this.showChange(attacked ? 1 : 0, theirs), face, event.other_name, event.u8GrowthVip);
    return isWon;
  }

  /** Shows only the player. A defeat costs him no points here. */
  private showCsArena({ Data }: BtlTypeBase): boolean {
    const { ui } = this;
    const points = ZXPVPMgr.Ins.GetEventByReport(ReportType.csArena, Data.GetData(Slot.report) ?? 0)?.i32Money ?? 0;
    showMe(this.showChange(0, points));
    visible(ui.g_pk_player[1], false);
    visible(ui.g_pk_chg[0], points > 0);
    return points > 0;
  }

  /** Shows by how much the points of a side have changed. Returns the controls for its head and name. */
  private showChange(side: number, points: number): Portrait {
    const { ui } = this;
    for (const group of [ui.g_res, ui.g_pk, ui.g_pk_player[side], ui.g_pk_chg[side]]) visible(group, true);
    ui.chg[side].text = String(points);
    return { head: ui.head[side], name: ui.name[side] };
  }

  // ---- buttons

  OnBtnReport(): void {
    if (openDetails(this.mBtlType)) this.SimpleClose();
  }

  OnBtnReplay(): void {
    const { mBtlType: battle } = this;
    // This window holds the battle, and as long as it does, the same report cannot be requested again.
    this.SimpleClose();
    playAgain(battle, this.mGetway);
  }

  OnBtnShare(channel: E_CHAT_TYPE): void {
    if (this.mBtlType && shareBattle(this.mBtlType, channel)) this.SimpleClose();
  }

  /** Drops the battle all the same: it would stay in the queue, and keep out the next one of its kind. */
  override OnNeverShown(): void {
    this.OnHideWindow();
  }

  /** As long as a battle is in the queue, its report cannot be requested again. */
  private dropBattle(): void {
    if (this.mBtlType) BtlTypeMgr.Ins.DelType(this.mBtlType);
    this.mBtlType = undefined;
  }

  override OnHideWindow(): void {
    this.dropBattle();
    if (WndBattleRes.Ins.HasOther()) WndBattleRes.Ins.RelSetAndOpen();
  }
}

/** Fights between players are replayed whoever has won. A player sees the result of his own side, everybody else that of the left one. */
function isWonMatch({ Data: { Info } }: BtlTypeBase): boolean {
  const isOnRight = Info.GetPosExtInfo(2)?.strName === ZXComAttrMgr.Ins.Query(Attr.roleName, '');
  return Info.Win !== isOnRight;
}

function showShared(portrait: Portrait, who: BattleReportShareUserInfo): void {
  showPerson(portrait, tmpHeadParam.get().SetCardType(who.lookFace).SetLev(who.lev).SetSvip(who.svip), who.szName, who.growth);
}

registerWindow('WndVideoRes', WndVideoRes, parts, DIALOG);
