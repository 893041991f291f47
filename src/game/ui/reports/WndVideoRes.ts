import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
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
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { type HeadParam, tmpHeadParam } from '../common/HeadParam';
import { head } from '../common/head';
import { MainCommon } from '../common/MainCommon';
import { ZXLeagueMgr } from '../family/ZXLeagueMgr';
import { ZXGuildMgr } from '../guild/ZXGuildMgr';
import { WndBattleRes } from '../hub/result/WndBattleRes';
import { ContestMgr } from '../pvp/ContestMgr';
import { ServerBattleMgr } from '../pvp/ServerBattleMgr';
import { ZXPVPMgr } from '../pvp/ZXPVPMgr';
import { WndTalentRecord } from '../rune/WndTalentRecord';
import { E_CHAT_TYPE } from '../social/E_CHAT_TYPE';
import { ZXSeekHelpMgr } from '../social/ZXSeekHelpMgr';
import { WND } from '../windows';
import { openDetails, playAgain } from './battleButtons';
import { resultBadge } from './WndWarReportInfo';

const parts = {
  BattleName: Label,
  g_res: Group,
  g_suc: Group,
  g_fail: Group,
  ani_winfont: TweenGroup,
  btnReport: Button,
  btnReplay: Button,
  /** What a report can be shared with. */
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
const NO_GUILD = 310403010;
const NO_LEAGUE = 310403009;
const MOST_STARS = 3;

/** Fights that have only a name here. */
const TITLES: Readonly<Record<number, number>> = {
  [ReportType.talentRob]: 22000381,
  [ReportType.talentRevenge]: 22000433,
  [ReportType.mine]: 34500278,
  [ReportType.expedition]: 420000226,
  [ReportType.serverBattle]: 320000634,
};

interface Person {
  readonly name: string;
  readonly growthVip: number;
  readonly face: HeadParam;
}

const attr = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);

/** What a replayed battle has come to, and on to its details. */
export class WndVideoRes extends UIBase<typeof parts> {
  static get Ins(): WndVideoRes {
    return singleton(this);
  }

  private mBtlType?: BtlTypeBase;
  private mGetway = 0;

  Open(battle: BtlTypeBase, getway: number): void {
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

  // ---- what it was

  private titleOf({ Data }: BtlTypeBase): string {
    const type = Data.GetData(Slot.type);
    if (!type) return '';
    if (type === ReportType.csArena) return s_activity_map.Ins.Query(MapType.csArena)?.sk_name ?? '';
    return TITLES[type] ? strGet(TITLES[type]) : s_sgmap_type.Ins.QueryTopten(type);
  }

  /** Answers the name of the map's kind. */
  private showMap({ Data }: BtlTypeBase): string {
    const { ui } = this;
    const map = s_sgmap.Ins.Query(Data.GetData(Slot.map) ?? 0);
    if (!map) return '';
    if (map.sk_activity_type === MapType.heroicBiography) {
      visible(ui.g_res, true);
      visible(ui.g_hero, true);
      const stars = this.starsOf(Data.GetData(Slot.report) ?? 0);
      for (const [n, star] of ui.star.entries()) star.source = `ufbg148_${n <= stars ? 2 : 1}_png`;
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

  /** Answers whether it counts as won; most replays are of victories. */
  private showFight(battle: BtlTypeBase): boolean {
    switch (battle.Data.GetData(Slot.type)) {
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
        if (battle.Data.GetData(Slot.report)) WndTalentRecord.Ins.SimpleClose();
        return true;
      default:
        return true;
    }
  }

  // ---- who has fought; each face is drawn before the next one is made

  private readonly me = (): Person => ({
    name: ZXComAttrMgr.Ins.Query(Attr.roleName, ''),
    growthVip: attr(Attr.growthVipLevel),
    face: tmpHeadParam.get().SetUserHead(true).SetCardType(attr(Attr.lookFace)).SetLev(attr(Attr.teamLevel)).SetSvip(attr(Attr.vipLevel)),
  });

  private readonly shared = (who: BattleReportShareUserInfo) => (): Person => ({
    name: who.szName,
    growthVip: who.growth,
    face: tmpHeadParam.get().SetCardType(who.lookFace).SetLev(who.lev).SetSvip(who.svip),
  });

  private showPerson(face: Component | undefined, name: Label | undefined, who: () => Person): void {
    const person = who();
    head.SetHead(face, person.face.SetTip(false));
    MainCommon.SetUserNameWithGrowthVip(name, person.name, person.growthVip);
  }

  // ---- two sides, one of which has won

  private showContest({ Data }: BtlTypeBase): boolean {
    const { ui } = this;
    const report = this.IsReport ? ReportMgr.Ins.GetBtlShareInfo(Data.GetData(Slot.report) ?? 0) : undefined;
    const target = ContestMgr.Ins.ContestTargetInfo;
    const isWon = this.IsReport ? (report?.winCount ?? 0) >= 1 : Data.Info.Win;
    visible(ui.g_btn, true);
    for (const button of [ui.btnGuild, ui.btnLeague]) visible(button, !this.IsReport);
    if (report) this.showSides(isWon, this.shared(report.atkInfo), this.shared(report.defInfo));
    else if (!this.IsReport && target) {
      const { name, growthVip, lookface, lev, vip } = target;
      this.showSides(isWon, this.me, () => ({ name, growthVip, face: tmpHeadParam.get().SetCardType(lookface).SetLev(lev).SetSvip(vip) }));
    } else this.showSides(isWon);
    const [fights, wins] = [Data.Info.GetTotalUnit(), Data.Info.GetTotalWin()];
    visible(ui.g_score, Data.GetData(Slot.type) === ReportType.contest3v3);
    ui.score.text = `${wins}:${fights - wins}`;
    return isWon;
  }

  private showServerBattle({ Data }: BtlTypeBase): boolean {
    const { Win: isWon } = Data.Info;
    const idTarget = Data.GetData(Slot.target) ?? 0;
    this.showSides(isWon, this.fighter(attr(Attr.roleId)), this.fighter(idTarget));
    visible(this.ui.g_score, false);
    return isWon;
  }

  /** A player, or whoever guards a place of the map. */
  private fighter(id: number): () => Person {
    return () => {
      const user = ServerBattleMgr.Ins.GetUserInfo(id);
      const guard = user ? undefined : s_sgmap.Ins.Query(id);
      const face = tmpHeadParam.get().SetCardType(user?.nLookface ?? guard?.sk_lookface ?? 0);
      return {
        name: user?.szName ?? guard?.sk_nickname ?? '',
        growthVip: user?.nGrowthVip ?? 0,
        face: face.SetDecorate(user?.nLookfaceFrame ?? 0),
      };
    };
  }

  private showSides(isWon: boolean, ...people: (() => Person)[]): void {
    const { ui } = this;
    visible(ui.g_res, true);
    visible(ui.g_contest, true);
    for (const [side, who] of people.entries()) this.showPerson(ui.contest_head[side], ui.contest_name[side], who);
    for (const [side, badge] of ui.contest_state.entries()) badge.source = resultBadge(isWon === (side === 0));
  }

  // ---- the arena: the winner stands first, and both have their points changed

  private showArena({ Data }: BtlTypeBase): boolean {
    const { ui } = this;
    const idReport = Data.GetData(Slot.report) ?? 0;
    visible(ui.g_res, true);
    visible(ui.g_pk, true);
    for (const group of [...ui.g_pk_player, ...ui.g_pk_chg]) visible(group, true);
    if (this.IsReport) {
      const report = ReportMgr.Ins.GetBtlShareInfo(idReport);
      if (!report) return true;
      const isWon = report.winCount >= 1;
      const sides = isWon ? [report.atkInfo, report.defInfo] : [report.defInfo, report.atkInfo];
      for (const [side, who] of sides.entries()) this.showFighter(side, this.shared(who), who.pkAddPoint);
      return isWon;
    }
    const event = ZXPVPMgr.Ins.GetEventByReport(ReportType.arena, idReport);
    if (!event) return true;
    const attacked = MainCommon.IsMe(event.atker);
    const isWon = attacked === !!event.atkwin;
    const mySide = attacked ? 0 : 1;
    const other = (): Person => {
      const face = tmpHeadParam
        .get()
        .SetPlayerID(attacked ? event.defender : event.atker)
        .SetCardType(event.other_lookface);
      return { name: event.other_name, growthVip: event.u8GrowthVip, face: face.SetLev(event.other_lev).SetSvip(event.u8Vip) };
    };
    for (const side of [0, 1]) {
      const isMine = side === mySide;
      this.showFighter(side, isMine ? this.me : other, isMine === isWon ? event.i32Money : event.i32ChangeValue);
    }
    return isWon;
  }

  private showCsArena({ Data }: BtlTypeBase): boolean {
    const { ui } = this;
    const event = ZXPVPMgr.Ins.GetEventByReport(ReportType.csArena, Data.GetData(Slot.report) ?? 0);
    const points = event?.i32Money ?? 0;
    visible(ui.g_res, true);
    visible(ui.g_pk, true);
    visible(ui.g_pk_player[0], true);
    visible(ui.g_pk_player[1], false);
    visible(ui.g_pk_chg[0], points > 0);
    this.showFighter(0, this.me, points);
    return points > 0;
  }

  private showFighter(side: number, who: () => Person, change: number): void {
    const { ui } = this;
    this.showPerson(ui.head[side], ui.name[side], who);
    ui.chg[side].text = String(change);
  }

  // ---- buttons

  OnBtnReport(): void {
    if (openDetails(this.mBtlType)) this.SimpleClose();
  }

  OnBtnReplay(): void {
    const { mBtlType: battle } = this;
    // The same report cannot be asked for while its battle is held here.
    this.SimpleClose();
    playAgain(battle);
  }

  OnBtnShare(channel: E_CHAT_TYPE): void {
    if (channel === E_CHAT_TYPE.eCT_GUILD && !ZXGuildMgr.Ins.GetMyGuildInfo()) errorTip_strGet(NO_GUILD);
    else if (channel === E_CHAT_TYPE.eCT_WORLD && !ZXLeagueMgr.Ins.JoinLeague) errorTip_strGet(NO_LEAGUE);
    else {
      ContestMgr.Ins.ReqShare(this.mBtlType?.Data.GetData(Slot.type) ?? 0, channel);
      this.SimpleClose();
    }
  }

  /** Results that have come meanwhile have their turn now. */
  override OnHideWindow(): void {
    if (this.mBtlType) BtlTypeMgr.Ins.DelType(this.mBtlType);
    this.mBtlType = undefined;
    this.StopUITween(this.ui.ani_winfont);
    if (WndBattleRes.Ins.HasOther()) WndBattleRes.Ins.RelSetAndOpen();
  }
}
registerWindow('WndVideoRes', WndVideoRes, parts, { need_black: true, ani: true });
