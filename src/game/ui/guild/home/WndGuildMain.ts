/*
 * Shows the player's guild and leads to its services, with dots, countdowns and battle effects
 * that are kept up to date while the window is open. The guild's record stays in ZXGuildMgr and is
 * read anew at each drawing, so the window holds only two switches of its own, for the wishes
 * group and the notice board. OnCreateWindow binds the taps, OnInit starts the listeners and a
 * timer of one second, and events then redraw just the part they concern. CheckOpen is the way in,
 * as it also deals with players who have no guild.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet, successTip_strFormat, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_config } from '#game/data/tables/s_config';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { FuncOpen, FuncPreShow, SrvOpenDay } from '#game/flag/check';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { TalentFlag } from '#game/flag/rune/TalentFlag';
import { WishesFlag } from '#game/flag/rune/WishesFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { SeekHelpFlag } from '#game/flag/social/SeekHelpFlag';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgGuild } from '#game/msg/MsgGuild';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { setComponentGray } from '#game/ui/common/main/colours';
import { CheckDistalk } from '#game/ui/common/main/players';
import { openRules } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { registerEntrance } from '#game/ui/entrances';
import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import { getWnd } from '#game/ui/getWnd';
import { WndRename } from '#game/ui/hub/playerCard/WndRename';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { runningBattleOf, showFighting } from '#game/ui/pve/adventure/runningBattles';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { msToGuildRefresh } from '#game/ui/shop/goods/shopTimes';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { WndGuildBattleMain } from '../battle/WndGuildBattleMain';
import { ZXGuildBattleMgr } from '../battle/ZXGuildBattleMgr';
import { WndGuildBossFight } from '../boss/WndGuildBossFight';
import { WndGuildBossRank } from '../boss/WndGuildBossRank';
import { WndGuildActiveReward } from '../hall/WndGuildActiveReward';
import { WndGuildHall } from '../hall/WndGuildHall';
import { WndGuildEntrust } from '../help/WndGuildEntrust';
import { WndGuildHelp } from '../help/WndGuildHelp';
import { WndGuildList } from '../joining/WndGuildList';
import { WndGuildMember } from '../members/WndGuildMember';
import { GUILD_RANKING, WndGuildRank } from '../ranking/WndGuildRank';
import { WndGuildRedPackage } from '../redPackage/WndGuildRedPackage';
import { WndGuildSkill } from '../skills/WndGuildSkill';
import { closeWithGuild, FAILED } from './guildWindows';
import { homeDots } from './homeDots';
import { battleText, bossRewardText } from './homeTimes';
import { hasApplicants, hasRight, memberCount } from './membership';
import { groupObstacle, hasGroupChats } from './socialGroup';
import { WndGuildAnnounce } from './WndGuildAnnounce';
import { ZXGuildMgr } from './ZXGuildMgr';

const RULES = 10000216;
const NO_ANNOUNCEMENT = 310000176;
const CONTACT = 310000167;
const TOP_LEVEL = 10100012;
const NO_RIGHT = 10400023;
const TOO_FEW_POINTS = 550010739;
const LEVEL_RAISED = 20004130;
const NOT_YOURS_TO_WRITE = 20004121;
const SERVER_TOO_YOUNG = 20004122;
const BUILT = 20004131;
const BOSS_PLACE = 20004132;
const RENAME_GUILD = 3;

/** The buttons that only lead somewhere, with their handlers. */
const entrances = {
  btnGuildMember: 'OnGuildMember',
  btnRename: 'OnChangeGuildName',
  FamilyList: 'OnFamilyTopten',
  btnGuildHall: 'OnGuildHall',
  btnActiveReward: 'OnBtnActiveReward',
  btnGuildHelp: 'OnBtnGuildHelp',
  entrust: 'OnBtnEntrust',
  btnGuildSkill: 'OpenFamilySkill',
  btnRedPackage: 'OnBtnRedPackage',
  btnBattle: 'OnBtnBattle',
  g_guild_boss: 'OnBtnGuildBoss',
  btnShop: 'OnBtnShop',
  btnAuction: 'OnBtnAuction',
  btnFund: 'OnBtnAuction',
  btnSeek: 'OnBtnSeek',
  btnWishes: 'OnBtnWishes',
  btnNewMelting: 'OnMelting',
  btnTalent: 'OnBtnTalent',
  btnRule: 'OnBtnRule',
} as const;

/**
 * Object.keys is typed as plain strings; the cast restores the table's own key names, so that they
 * can index the controls.
 */
const namesOf = <T extends object>(table: T) => Object.keys(table) as (keyof T)[];
/**
 * Turns a table's names into part declarations of the general type UIComponent, so { btnShop:
 * 'OnBtnShop' } gives { btnShop: UIComponent }.
 */
const controlsOf = <T extends object>(table: T) =>
  Object.fromEntries(namesOf(table).map((name) => [name, UIComponent])) as Record<keyof T, typeof UIComponent>;

/**
 * An entrance or a dot is declared once, in its own table, and becomes a part through these
 * spreads. The controls listed one by one need a more exact type or are handled by name in the
 * code.
 */
const parts = {
  ...controlsOf(entrances),
  ...controlsOf(homeDots),
  guildName: Label,
  guildLev: Label,
  guildPos: Label,
  leaderName: Label,
  CurMember: Label,
  total_fund: Label,
  guildAnnounce: Label,
  qqqun: Label,
  btnAnnounce: Button,
  btnCheck: Button,
  btnWxq: Button,
  g_wxq: Group,
  BtnGuildUp: Button,
  FlagUp: UIComponent,
  FlagRatify: UIComponent,
  boss_tm: Label,
  boss_pos: Label,
  shop_refresh_time: Label,
  battleTime: Label,
  gAuction: Group,
  gRedPackage: Group,
  g_shop: Group,
  g_seek: Group,
  g_Melting: Group,
  g_entrust: Group,
  btnShowWishes: Button,
  g_wishes: Group,
  eftMZ: Group,
  eftMZ2: Group,
  eftBoss: Group,
  eftBattle: Group,
};

/** The guild's home: who it is, what is due when, and the way to each of its services. */
export class WndGuildMain extends UIBase<typeof parts> {
  static get Ins(): WndGuildMain {
    return singleton(this);
  }

  /**
   * The handlers from here to OnBtnRule are found by the names in the entrances table, so renaming
   * one means changing its entry there too. Each fetches its window when tapped, not when this one
   * is created.
   */
  readonly OnGuildMember = () => WndGuildMember.Ins.Open();
  readonly OnChangeGuildName = () => WndRename.Ins.Open(RENAME_GUILD);
  readonly OnFamilyTopten = () => WndGuildRank.Ins.OpenFor(GUILD_RANKING);
  readonly OnGuildHall = () => WndGuildHall.Ins.Open();
  readonly OnBtnActiveReward = () => WndGuildActiveReward.Ins.Open();
  readonly OnBtnGuildHelp = () => WndGuildHelp.Ins.Open();
  readonly OnBtnEntrust = () => WndGuildEntrust.Ins.Open();
  readonly OpenFamilySkill = () => WndGuildSkill.Ins.Open();
  readonly OnBtnRedPackage = () => WndGuildRedPackage.Ins.Open();
  readonly OnBtnBattle = () => WndGuildBattleMain.Ins.Open();
  readonly OnBtnGuildBoss = () => WndGuildBossFight.Ins.Open();
  readonly OnBtnShop = () => getWnd('WndShopGuild').Open();
  /**
   * Two controls lead here, btnAuction and btnFund.
   */
  readonly OnBtnAuction = () => getWnd('WndAuctionMain').OpenGuild();
  readonly OnBtnSeek = () => getWnd('WndSeekHelp').Open();
  readonly OnBtnWishes = () => getWnd('WndMakeWishes').Open();
  readonly OnMelting = () => getWnd('WndGuildMelting').Open();
  /** Opened directly, as a jump to the function would close the guild, to which the player returns. */
  readonly OnBtnTalent = () => FuncOpen(Func.talentTab, true) && getWnd('WndCompMain').Open(COMP_TYPE.talent);
  readonly OnBtnRule = () => openRules(RULES);

  private readonly subscriptions = new Subscriptions(this);
  /**
   * Ties the request to its answer, so that OnUpGuildRet runs with the level that was read before
   * sending.
   */
  private readonly levelling = new RequestGuard(Evt.guildLevelUpAnswered);
  private mIsShowWishes = false;
  /**
   * Unlike mIsShowWishes, which is reset whenever the window hides, this survives closing: it is
   * set to true only when the window is created.
   */
  private isNoticeDown = true;

  /** Opens the guild's home, or the list of guilds if the player has none. */
  CheckOpen(): void {
    // Set before the branch, so it happens whether or not the player has a guild.
    OpenNewFlag.Ins.SetFlag(Func.guild);
    if (ZXGuildMgr.Ins.GetMyGuildInfo()) UIMgr.Ins.OpenWindow(WND.WndGuildMain);
    else WndGuildList.Ins.Open();
  }

  /**
   * Only sends the request and redraws nothing itself. WndGuildAnnounce calls it after a new
   * announcement has been accepted.
   */
  CheckRefreshMyGuildInfo(): void {
    MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
  }

  UpdateGuildBossFighting(): void {
    // The method is public and may be called while the window has no skin, when there would be no
    // effect groups to draw on.
    if (this.curSkin) this.UpdatePart_BtlAni();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // Binds the whole table in one loop. The handlers are arrow functions held in fields, so they
    // can be passed on without binding.
    for (const name of namesOf(entrances)) this.tap(ui[name], this[entrances[name]]);
    this.tap(ui.btnAnnounce, () => this.OnBtnAnnounce());
    // Wrapped in a function so that the switch is read at the tap. Passing the value itself would
    // fix it at what it was on creation.
    this.tap(ui.btnShowWishes, () => this.OnShowWishesAll(!this.mIsShowWishes));
    this.tap(ui.btnWxq, () => this.OnBtnWxq());
    this.tap(ui.BtnGuildUp, () => this.OnBtnGuildUp());
    this.tap(ui.btnCheck, () => this.OnBtnCheck(!this.isNoticeDown));
    this.OnBtnCheck(true);
  }

  override OnInit(): void {
    const { ui } = this;
    this.OnShowWishesAll(false);
    // Listening starts before the checks and the first drawing, so that an event sent during them
    // is not missed.
    this.listen();
    GuildFlag.Ins.CheckEntrust();
    GuildFlag.Ins.CheckMelting();
    this.OnUpdateBossToptenz();
    UIEffect.AddEffectFront(ui.eftMZ, tmpEft.get().SetEft('gonghuimeizi1').SetAction('ani'));
    UIEffect.AddEffectFront(ui.eftMZ2, tmpEft.get().SetEft('gonghuimeizi2').SetAction('ani'));
    // These three groups are hidden together while the adapter reports the iOS shop as closed.
    for (const group of [ui.gAuction, ui.gRedPackage, ui.g_shop]) visible(group, !gGameAdp.GetData().IsIOSShopClose());
    this.subscriptions.every(SECOND_MS, this.OnTimer);
    // Called once directly, so that the countdowns need not wait for the first tick.
    this.OnTimer();
    this.UpdateGuildBossFighting();
  }

  /**
   * The answers are drawn by the listeners: rankingArrived leads to the boss place,
   * guildLogArrived to the guild's details.
   */
  override AskServer(): void {
    WndGuildBossRank.Ins.QueryToptenz();
    ZXGuildMgr.Ins.QueryLog();
  }

  override OnUpdateUI(): void {
    // This closes the window if the guild is gone, but the calls below still run, so they have to
    // cope without a guild.
    this.PartUI_Info();
    this.PartUI_Btn();
    this.PartUI_GuildUp();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    this.mIsShowWishes = false;
  }

  private listen(): void {
    // Registers one handler for several events. The methods are passed unbound, so they depend on
    // AddObserver to call them with the window as `this`.
    const on = (handler: () => void, ...events: Evt[]) => {
      for (const event of events) this.AddObserver(event, handler);
    };
    closeWithGuild(this, this.OnUpdateUI);
    // Registered apart from the others because PrayRet needs the event's data, and `on` takes only
    // handlers without parameters.
    this.AddObserver(Evt.guildBuildAnswered, this.PrayRet);
    on(this.PartUI_Info, Evt.guildLogArrived, Evt.guildAnnouncementAnswered, Evt.guildRenameAnswered, Evt.guildHomeRedraw);
    on(this.OnUpdateUI, Evt.guildJoinListChanged);
    on(this.OnFlag, Evt.guildHomeDots1, Evt.guildHomeDots2, Evt.guildDotsRedraw, Evt.guildTalentMeltAnswered);
    on(this.OnUpdateBossToptenz, Evt.rankingArrived);
    on(this.PartUI_Btn, Evt.teamLevelChanged);
    on(this.UpdatePart_BtlAni, Evt.battleEndedWithoutResult, Evt.fightPhaseChanged);
    on(this.PartUI_Battle, Evt.serverTasksChanged);
    // The buttons are redrawn on a new highest map as on a new team level, since what FuncOpen and
    // FuncPreShow say about a function may have changed.
    this.subscriptions.on(AttrObser, Attr.highestMap, this.PartUI_Btn);
    // A change in any of these flags redraws all the dots, as OnFlag does not distinguish between
    // them.
    for (const flag of [GuildFlag, ShopFlag, SeekHelpFlag, WishesFlag, TalentFlag]) this.subscriptions.onFlag(flag.Ins, this.OnFlag);
  }

  // ---- drawing

  private PartUI_Info(): void {
    const { ui } = this;
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    // Without a guild there is nothing to show, and the lines below would fail on the missing
    // record.
    if (!guild) {
      this.SimpleClose();
      return;
    }
    // The label shows the three funds as one sum: 100, 50 and 25 give 175.
    ui.total_fund.text = String(guild.u32GuildBattleFund + guild.u32GuildBossFund + guild.u32GuildOreVeinFund);
    ui.guildName.text = guild.guildName;
    ui.guildLev.text = String(guild.lev);
    ui.guildPos.text = String(guild.pos);
    ui.leaderName.text = guild.leaderName;
    ui.guildAnnounce.text = guild.announce || strGet(NO_ANNOUNCEMENT);
    // An empty contact is passed on as it is, which leaves the label blank instead of showing the
    // phrase without a number.
    ui.qqqun.text = guild.contact && strFormat(CONTACT, guild.contact);
    ui.CurMember.text = memberCount(guild);
    visible(ui.btnAnnounce, hasRight('sk_set_announce'));
    // Renaming follows the right to change the leader, while the button above follows the right to
    // set the announcement.
    visible(ui.btnRename, hasRight('sk_chg_leader'));
    this.OnUpdateWxQ();
  }

  private OnUpdateWxQ(): void {
    visible(this.ui.g_wxq, hasGroupChats());
  }

  private PartUI_Btn(): void {
    const { ui } = this;
    // A closed function is shown in two ways here: wishes and seeking help stay visible but gray,
    // while melting and entrust are hidden until FuncPreShow allows them.
    setComponentGray(ui.btnWishes, !FuncOpen(Func.talentVows));
    setComponentGray(ui.g_seek, !FuncOpen(Func.seekHelp));
    visible(ui.g_Melting, FuncPreShow(Func.talentMelting));
    visible(ui.g_entrust, FuncPreShow(Func.guildMissions));
    this.PartUI_Battle();
    // Both are needed, so a member who may not admit anyone is not alerted to waiting applicants.
    visible(ui.FlagRatify, hasRight('sk_add_member') && hasApplicants());
  }

  /**
   * Kept apart from PartUI_Btn so that a change in the server's tasks can redraw the battle button
   * alone.
   */
  private PartUI_Battle(): void {
    setComponentGray(this.ui.btnBattle, !FuncOpen(Func.guildBattle));
  }

  private PartUI_GuildUp(): void {
    const lacking = pointsToNextLevel();
    // At the highest level there is no number to compare, so the button disappears. If 500 points
    // are needed and the guild has 480, lacking is 20 and the button shows without its flag; with
    // 510 it is -10 and the flag shows too.
    const isOffered = lacking !== undefined && hasRight('sk_up_guild');
    visible(this.ui.BtnGuildUp, isOffered);
    visible(this.ui.FlagUp, isOffered && lacking <= 0);
  }

  private OnFlag(): void {
    // Each entry in homeDots is a function named after its control. It is called at every drawing,
    // so nothing about the dots is stored here.
    for (const name of namesOf(homeDots)) visible(this.ui[name], homeDots[name]());
  }

  private OnUpdateBossToptenz(): void {
    const place = ZXToptenzMgr.Ins.GetMyPos(Ranking.guildBoss);
    // A place of 0 or less counts as unranked and leaves the label blank.
    this.ui.boss_pos.text = place > 0 ? strFormat(BOSS_PLACE, place) : '';
  }

  private UpdatePart_BtlAni(): void {
    showFighting(this.ui.eftBoss, !!runningBattleOf(Func.guildBoss));
    showFighting(this.ui.eftBattle, !!runningBattleOf(Func.guildBattle));
  }

  /**
   * Runs every second while the window is open, so whatever is added here should stay cheap. Both
   * countdowns are worked out from the present time at each tick instead of being counted down, so
   * a late tick does not make them drift.
   */
  private OnTimer(): void {
    this.ui.boss_tm.text = bossRewardText(s_config.Ins.QueryVal('GUILD_BOSS_DMG_AWARD_TIME'), TimeSeviceGet.Ins.clock);
    this.ui.shop_refresh_time.text = getTimeLeft2Str(msToGuildRefresh());
    this.OnTimer_Battle();
    ShopFlag.Ins.DoUpdate();
  }

  private OnTimer_Battle(): void {
    visible(this.ui.flagBattle, GuildFlag.Ins.FlagGuildBattle);
    // The table is asked only if the function is open. A closed function and a missing entry both
    // give a false value, which blanks the text below.
    const hours = FuncOpen(Func.guildBattle) && s_activity_map.Ins.Query(MapType.guildBattleMap);
    this.ui.battleTime.text = hours ? battleText(ZXGuildBattleMgr.Ins.GetTimeState(true), hours, TimeSeviceGet.Ins.clock) : '';
  }

  // ---- taps and answers

  private OnShowWishesAll(isShown: boolean): void {
    this.mIsShowWishes = isShown;
    visible(this.ui.g_wishes, isShown);
  }

  /** Lets the notice board down, or rolls it up. */
  private OnBtnCheck(isDown: boolean): void {
    this.isNoticeDown = isDown;
    // The board's look belongs to the skin, which has to provide the states 'down' and 'up'.
    this.setCurState(isDown ? 'down' : 'up');
  }

  private OnBtnAnnounce(): void {
    // Stops without a message of its own if CheckDistalk refuses or the guild is gone.
    if (!CheckDistalk() || !ZXGuildMgr.Ins.GetMyGuildInfo()) return;
    const days = s_config.Ins.QueryVal('GUILD_SET_ANNOUNCE_LIMIT_DAY');
    // The right is tested again although the button is hidden without it, as it may have been lost
    // since the last drawing. It comes before the server's age, so a member without the right is
    // not told to wait.
    if (!hasRight('sk_set_announce')) errorTip_strGet(NOT_YOURS_TO_WRITE);
    else if (SrvOpenDay(days).bOpen) WndGuildAnnounce.Ins.Open();
    else errorTip_strFormat(SERVER_TOO_YOUNG, days);
  }

  private OnBtnWxq(): void {
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild || !hasGroupChats()) return;
    const obstacle = groupObstacle(guild);
    // The obstacle is a text with its arguments, spread into the call. The window opens only if
    // there is none.
    if (obstacle) errorTip_strFormat(...obstacle);
    else UIMgr.Ins.OpenWindow(WND.WndWXQInfo);
  }

  private OnBtnGuildUp(): void {
    const lacking = pointsToNextLevel();
    // Read before sending, because by the time the answer is handled the guild's record may
    // already hold the new level.
    const before = guildLevel();
    // The order matters: undefined has to be ruled out before the comparison with 0, and a member
    // without the right hears of that and not of missing points.
    if (lacking === undefined) errorTip_strGet(TOP_LEVEL);
    else if (!hasRight('sk_up_guild')) errorTip_strGet(NO_RIGHT);
    else if (lacking > 0) errorTip_strGet(TOO_FEW_POINTS);
    else this.levelling.send(MsgGuild.CreateMSGGUILD_GUILDUPLEV_REQ(), () => this.OnUpGuildRet(before));
  }

  /** The answer does not say how it went, but the guild's record, which came just before it, does. */
  private OnUpGuildRet(levelBefore: number): void {
    // A level of 4 before and 5 now means success. If it is still 4, the guild was not raised and
    // the failure text appears.
    if (guildLevel() > levelBefore) successTip_strFormat(LEVEL_RAISED, guildLevel());
    else errorTip_strGet(FAILED);
  }

  private PrayRet({ data: code }: Heard<'guildBuildAnswered'>): void {
    // Code 0 means success; for any other code this handler shows nothing.
    if (!code) successTip_strGet(BUILT);
  }
}

/**
 * Falls back to 0 without a guild, so the levels before and after can always be compared as
 * numbers.
 */
const guildLevel = () => ZXGuildMgr.Ins.GetMyGuildInfo()?.lev ?? 0;

/** How many points the guild lacks; 0 or less if it has enough. Undefined at the highest level. */
function pointsToNextLevel(): number | undefined {
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  const next = guild && s_guild_up.Ins.Query(guild.lev + 1);
  // The difference comes last, so a result of 0 is returned as it is. Callers must compare with
  // undefined and not test for truth, since 0 means that the guild has just enough points. Without
  // a guild the result is undefined too.
  return guild && next && next.sk_up_point - guild.point;
}

registerWindow('WndGuildMain', WndGuildMain, parts);
// The entrance goes through CheckOpen instead of opening the window directly, so a player without
// a guild gets the list of guilds.
registerEntrance(Func.guild, { inCity: true, open: () => WndGuildMain.Ins.CheckOpen() });
