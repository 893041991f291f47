/*
 * Runs the main window of the guild boss: it draws the boss, rewards, rankings and attempts, and
 * leads into the fight. Opening asks for the boss and renews two rankings; their answers arrive as
 * events that redraw all or part of the window. Boss state lives in ZXNewGuildBossMgr and rankings
 * in ZXToptenzMgr, while the window keeps only the last map, the last health percentage and the
 * time of the last share, to notice changes. The fight button goes through the line-up window,
 * which is served by the fight mode registered at the end.
 */
import { strFormat, strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_guild_bossgift } from '#game/data/tables/s_guild_bossgift';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TeamLev } from '#game/flag/check';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getTimeServer_YYMMDDHHMM } from '#game/model/packedTimes';
import { GetSrvOpenDay } from '#game/model/time';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgGuild } from '#game/msg/MsgGuild';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { HubMode } from '#game/ui/activity/frame/hubs/HubMode';
import { isStillRunning } from '#game/ui/activity/frame/page/ending';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { openRules, openWaysTo } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { postCodedLine } from '#game/ui/social/chat/coded/codedLines';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { closeWithGuild } from '../home/guildWindows';
import {
  BOSS_SKILL_SKINS,
  bossFigureParts,
  bossHpParts,
  bossSkillParts,
  percentLeft,
  showBossFigure,
  showBossHp,
  showBossSkills,
} from './bossPanel';
import { bossCountdown, mayVisitBoss } from './bossRules';
import { RewardTag, TaggedItemTbl, tagged } from './TaggedItemTbl';
import { WndGuildBossHurt } from './WndGuildBossHurt';
import { WndGuildBossItemBuy } from './WndGuildBossItemBuy';
import { WndGuildBossRank } from './WndGuildBossRank';
import { WndGuildBossReward } from './WndGuildBossReward';
import { ZXNewGuildBossMgr } from './ZXNewGuildBossMgr';

const RULES = 10000360;
const FIGHT = 10000220;
const DEFEATED = 10000221;
const ATTEMPTS = 10000380;
const ATTEMPTS_LEFT = 10000370;
const TICKETS = 10000381;
const TICKETS_HELD = 10000379;
const USE_TICKET = 10000372;
const DAMAGE = 10000374;
const NOBODY = 10000375;
const SHARED_TOO_SOON = 20010391;
const NEEDS_GUILD = 310403010;
const REALLY_SHARE = 320000404;
const SHARED = 320000403;

const SHARE_PAUSE_MS = 60_000;
/** While one of these activities runs, the boss brings more. The second counts only if the server has not sent the first. */
const BONUS_ACTIVITIES = [679, 2558];

const parts = {
  ...bossFigureParts,
  ...bossHpParts,
  ...bossSkillParts,
  boss_name: Label,
  formationStyle2: Button,
  list: rows(TaggedItemTbl),
  top_name: each(Label, 1, 3),
  top_num: each(Label, 1, 3),
  topName: Label,
  topDamage: Label,
  time_desc: Label,
  time: Label,
  g_fight_num: Group,
  g_open_time: UIComponent,
  fight_desc: Label,
  fight_num: Label,
  img_ticket: Image,
  fight_flag: UIComponent,
  btnFight: Button,
  btnAdd: Button,
  btnBuy: Button,
  g_buy: Group,
  btnShare: Button,
  btnDtl: Button,
  btnHurtRank: Button,
  btnReward: Button,
  btnRule: Button,
  btnAct: Button,
};

/** The guild's boss with his rewards, the best at hurting him, and the player's attempts. */
export class WndGuildBossFight extends TickingWindow<typeof parts> {
  static get Ins(): WndGuildBossFight {
    return singleton(this);
  }

  /** A relogin does not shorten the pause between two shares. */
  static readonly keptAtRelogin = ['lastShareMs'];

  /**
   * WndGuildBossHurt clears and fills this same ranking, so both windows draw from one store.
   */
  readonly TopType = Ranking.guildBossMembers;
  /**
   * The percentage and the map of the last drawing, both 0 while the window is hidden. PartUI_Boss
   * and OnUpdateUI compare them with the new values to decide whether the rankings must be asked
   * for again.
   */
  private lastPercent = 0;
  private lastMapId = 0;
  private lastShareMs = 0;

  Open(): void {
    if (!mayVisitBoss(Func.guildBoss)) return;
    const running = runningBattleOf(Func.guildBoss);
    // An unfinished boss battle is resumed, and the window does not open at all.
    if (running) {
      BtlTypeMgr.Ins.ContinueBtl(running);
      return;
    }
    OpenNewFlag.Ins.SetFlag(Func.guildBoss);
    UIMgr.Ins.OpenWindow(WND.WndGuildBossFight);
  }

  get BossMap(): s_sgmap_item | undefined {
    return s_sgmap.Ins.Query(boss().mapId);
  }

  get BossID(): number {
    // Falls back to the first map of the guild boss while no table row is found, as before the
    // server has sent the map. The fight mode therefore always has an id to ask for.
    return this.BossMap?.sk_id ?? s_sgmap.Ins.GetBeginMapId(MapType.guildBoss);
  }

  OnBattleEndShow(): void {
    // Asks for member rows 0 to 2, one more than the default.
    this.queryRankings(2);
    // The battle may end while this window has no skin, and then there is nothing to draw on.
    if (this.curSkin) this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnFight, () => this.OnBtnFight());
    this.tap(ui.btnAdd, openTicketWays);
    this.tap(ui.btnBuy, () => WndGuildBossItemBuy.Ins.Open());
    this.tap(ui.btnShare, () => this.OnBtnShare());
    this.tap(ui.btnDtl, () => WndGuildBossRank.Ins.Open());
    this.tap(ui.btnHurtRank, () => WndGuildBossHurt.Ins.Open());
    this.tap(ui.btnReward, () => WndGuildBossReward.Ins.Open());
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnAct, openBonusActivity);
    this.tap(ui.g_skill, (slot) => this.OnBtnSkill(slot));
  }

  override OnInit(): void {
    super.OnInit();
    closeWithGuild(this);
    // The group for buying is hidden where the platform has its shop closed.
    visible(this.ui.g_buy, !gGameAdp.GetData().IsIOSShopClose());
    this.AddObserver(Evt.guildBossArrived, this.OnUpdateUI);
    // A ranking or a change of progress or tickets redraws just its own part. Only new boss data
    // redraws everything.
    this.AddObserver(Evt.rankingArrived, this.PartUI_Top);
    this.AddObserver(Evt.mapProgressChanged, this.PartUI_Attempts);
    this.subscriptions.on(AttrObser, Item.bossTicket, this.PartUI_Attempts);
  }

  override AskServer(): void {
    MsgGuild.CreateBossQueryInfo().send();
    // Clears the old rankings before asking, so that rows from an earlier opening are not taken
    // for current ones.
    this.renewRankings();
  }

  override OnUpdateUI(): void {
    const { mapId, IsDeath } = boss();
    // A new map means a new boss, whose rankings start over. On the first drawing lastMapId is 0
    // and nothing is asked, because AskServer has already done so.
    if (this.lastMapId && this.lastMapId !== mapId) this.renewRankings();
    this.lastMapId = mapId;
    this.PartUI_Boss();
    this.PartUI_Rewards();
    this.PartUI_Top();
    this.ui.btnFight.label = strGet(IsDeath ? DEFEATED : FIGHT);
    this.PartUI_Attempts();
    // Fills the countdown and the time-dependent groups at once instead of leaving them to the
    // next tick.
    this.OnTimer();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    // Without this reset, the next opening would compare the boss with one seen long ago and might
    // ask for the rankings twice.
    this.lastMapId = this.lastPercent = 0;
    this.clearRankings();
  }

  /**
   * Holds what changes with the clock alone: the bonus button, the opening hours and the
   * countdown. Neither needs a message from the server.
   */
  protected OnTimer(): void {
    const { ui } = this;
    const isOpen = s_activity_map.Ins.CheckOpen(MapType.guildBoss);
    visible(ui.btnAct, !!runningBonus());
    visible(ui.g_fight_num, isOpen);
    visible(ui.g_open_time, !isOpen);
    // True on the server day on which the current tier ends. Without a tier it is false, and
    // bossCountdown is told so to choose its caption and time.
    const isLastDay = ZXNewGuildBossMgr.Ins.tier?.sk_end_time === GetSrvOpenDay();
    const { caption, ms } = bossCountdown(s_config.Ins.QueryVal('GUILD_BOSS_DMG_AWARD_TIME'), TimeSeviceGet.Ins.clock, isLastDay);
    ui.time_desc.text = strGet(caption);
    ui.time.text = getTimeLeft2Str(ms);
  }

  // ---- drawing

  private PartUI_Boss(): void {
    const { ui, BossMap: map } = this;
    showBossSkills(ui, map?.sk_lookface ?? 0);
    // The skills are drawn even without a map, with a look of 0. Everything below needs the table
    // row and keeps its former state.
    if (!map) return;
    ui.boss_name.text = map.sk_name;
    showBossFigure(ui, map.sk_lookface);
    const percent = percentLeft(boss());
    // The first damage seen while the window is open brings new entries, so the rankings are
    // fetched. A step from 100 to 97 asks, one from 97 to 90 does not, and neither does an opening
    // at 60, since lastPercent is then 0.
    if (this.lastPercent === 100 && percent < 100) this.queryRankings();
    this.lastPercent = percent;
    // On the last map a living boss is drawn without a percentage. Once he is dead, the percentage
    // is passed as on the other maps.
    showBossHp(ui, ZXNewGuildBossMgr.Ins.IsMaxMap() && !boss().IsDeath ? undefined : percent);
    const style = ZX_GLOBAL.GET_FORM_STYLE_DATA(s_guild_bossgift.Ins.Query(map.sk_id)?.sk_frontid ?? 0);
    ui.formationStyle2.label = style?.name ?? '';
    ui.formationStyle2.icon = style?.img ?? '';
  }

  private PartUI_Rewards(): void {
    const bonus = runningBonus()?.ArrActItem[0]?.ArrItem ?? [];
    const usual = s_gift.Ins.Query(s_guild_bossgift.Ins.Query(boss().mapId)?.sk_package ?? 0);
    // Items of the activity come first. With two of them and a usual gift of three goods, the list
    // has five rows: two tagged ofActivity, one forFight and two forKill.
    fillList(this.ui.list, [...bonus.map((goods) => ({ goods, tag: RewardTag.ofActivity })), ...tagged(usual, 1)]);
  }

  private PartUI_Top(): void {
    const { ui } = this;
    const showDamage = (label: Label, value = 0) => {
      // A value of 0 hides the label, so an empty place shows no damage at all.
      visible(label, value > 0);
      label.text = strFormat(DAMAGE, NumValFormate(value));
    };
    for (const [place, name] of ui.top_name.entries()) {
      const guild = ZXToptenzMgr.Ins.GetGuildInfoByPos(Ranking.guildBoss, place);
      // A guild counts as ranked only with both a name and damage. Otherwise its place reads
      // NOBODY.
      const ranked = guild?.guildName && guild.val ? guild : undefined;
      name.text = ranked?.guildName ?? strGet(NOBODY);
      showDamage(ui.top_num[place], ranked?.val);
    }
    const best = ZXToptenzMgr.Ins.GetTUInfo(this.TopType, 1);
    SetUserNameWithGrowthVip(ui.topName, best?.val ? best.name : strGet(NOBODY), best?.val ? best.growthVip : 0);
    showDamage(ui.topDamage, best?.val);
  }

  private PartUI_Attempts(): void {
    const { ui } = this;
    const { left, used, tickets } = attempts();
    // The ticket image and the button for more tickets replace the free attempts once these are
    // used up.
    for (const part of [ui.img_ticket, ui.btnAdd]) visible(part, left <= 0);
    ui.fight_desc.text = strGet(left > 0 ? ATTEMPTS : TICKETS);
    // The second number is the total of the day: with 1 left and 2 used, the text gets 1 and 3.
    ui.fight_num.text = left > 0 ? strFormat(ATTEMPTS_LEFT, left, left + used) : strFormat(TICKETS_HELD, tickets);
    // The flag shows whenever a fight can be paid for, by an attempt or by a ticket.
    visible(ui.fight_flag, left > 0 || tickets > 0);
  }

  // ---- rankings

  private queryRankings(lastMember = 1): void {
    // Both ends of the range are row numbers from 0, so 0 to 2 below covers the three guilds of
    // top_name.
    ZXToptenzMgr.Ins.UpdateData(this.TopType, 0, lastMember, true);
    ZXToptenzMgr.Ins.UpdateData(Ranking.guildBoss, 0, 2, true);
  }

  private clearRankings(): void {
    for (const topType of [Ranking.guildBoss, this.TopType]) ZXToptenzMgr.Ins.ClearData(topType);
  }

  private renewRankings(): void {
    // The order matters: clearing after the request could throw away what it brings.
    this.clearRankings();
    this.queryRankings();
  }

  // ---- buttons

  private OnBtnFight(): void {
    const map = this.BossMap;
    // A press leads nowhere while a boss battle is running, before the map is known, after the
    // boss has died, or when the team does not meet the level of the map.
    if (runningBattleOf(Func.guildBoss) || !map || boss().IsDeath || !TeamLev(map.sk_need_lev).bOpen) return;
    const { left, tickets } = attempts();
    const lineUp = () => getWnd('WndForm').OpenForFight(MapType.guildBoss);
    // Free attempts are used before tickets. With neither, the player is shown where tickets come
    // from, and only the use of a ticket needs a confirmation.
    if (left > 0) lineUp();
    else if (tickets <= 0) openTicketWays();
    else {
      const question = tmpConfirmInfo
        .get()
        .SetBtnNum(2)
        .SetContent(strHtmlFormat(USE_TICKET, item.GetName(Item.bossTicket)));
      question.SetCostWarn(true).SetCheckType(ConfirmKey.guildBossTicket).SetCbFunc(lineUp).OpenWnd();
    }
  }

  private OnBtnShare(): void {
    // Server seconds are turned into milliseconds to match the pause. After a share at second 1000
    // the next one passes from second 1060 on, and the starting value of 0 lets the first one
    // through.
    if (TimeSeviceGet.Ins.NowSec * SECOND_MS - this.lastShareMs < SHARE_PAUSE_MS) errorTip_strGet(SHARED_TOO_SOON);
    else if (!ZXNewGuildBossMgr.Ins.GetMyGuildInfo()) errorTip_strGet(NEEDS_GUILD);
    else if (boss().maxHp > 0) askThen(strGet(REALLY_SHARE), () => this.share());
  }

  private share(): void {
    // Checked again because the boss may have changed while the question was open. The pause
    // starts only after the line was posted, so a failed share can be repeated at once.
    if (boss().maxHp <= 0 || !postCodedLine('guildBoss', E_CHAT_TYPE.eCT_GUILD, percentLeft(boss()))) return;
    successTip_strGet(SHARED);
    this.lastShareMs = TimeSeviceGet.Ins.NowSec * SECOND_MS;
  }

  private OnBtnSkill(slot: number): void {
    if (this.BossMap) getWnd('WndTipSkill').OpenCardSkill(this.BossMap.sk_lookface, ZXNewGuildBossMgr.Ins.GetCurBossLev(), slot);
  }
}

const boss = () => ZXNewGuildBossMgr.Ins.GetGuildBossInfo();
const openTicketWays = () => openWaysTo(Item.bossTicket);
/** The first one that has not ended yet. */
const knownBonus = () => BONUS_ACTIVITIES.filter(isStillRunning).map((id) => ActInfoMgr.Ins.QueryActInfo(id))[0];

/**
 * Reads the attempts and tickets afresh on each call, so the label and the fight button judge by
 * the same numbers. Missing progress counts as no attempts.
 */
function attempts(): { left: number; used: number; tickets: number } {
  const progress = ZXActivityMapMgr.Ins.GetInfo(MapType.guildBoss);
  return { left: progress?.RemainAmount ?? 0, used: progress?.todayFightNum ?? 0, tickets: amountHeld(Item.bossTicket) };
}

function runningBonus(): ActInfo | undefined {
  const bonus = knownBonus();
  // Only the first known activity is tested for its start. Packed times compare as plain numbers
  // because the larger units stand in front.
  return bonus && bonus.startTime <= getTimeServer_YYMMDDHHMM() ? bonus : undefined;
}

function openBonusActivity(): void {
  const id = knownBonus()?.ActID;
  if (!id) return;
  // The two activities live in different hubs: 679 is opened in festival mode, 2558 in auto mode.
  const mode = id === BONUS_ACTIVITIES[0] ? HubMode.festival : HubMode.auto;
  // The activity window opens in the callback, after the switch to the city tab.
  getWnd('WndBattle').OnBtnTab(TabNo.city, () => getWnd('WndActMain').OpenForAct(id, undefined, mode));
}

registerWindow('WndGuildBossFight', WndGuildBossFight, parts, { needSkins: BOSS_SKILL_SKINS });
registerEntrance(Func.guildBoss, { open: () => WndGuildBossFight.Ins.Open() });
// Registered under the same map type that OnBtnFight hands to WndForm.
registerFightMode(MapType.guildBoss, {
  map: () => WndGuildBossFight.Ins.BossID,
  // The player may have been removed from his guild while he was choosing his heroes.
  battle: (mapId) => (mayVisitBoss(Func.guildBoss) ? Object.assign(new BtlNormalReqParam(), { mapId }) : undefined),
});
