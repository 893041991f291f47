/*
 * Runs the city screen: taps on its houses and buttons open functions of the game, while marks,
 * effects and countdowns show what is open or waiting there. Taps are wired once when the window
 * is created. Each initialisation then registers the listeners and requests the data that the
 * server doesn't send by itself. A full update redraws the houses, bottom row, marks, offers and
 * visitors, whereas a single event usually redraws just the part it concerns, and a timer renews
 * the countdowns every second. Events may arrive while there is no skin, so the redraw methods
 * check for it before they touch a control.
 */
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_en_activity_part_entrance } from '#game/data/tables/s_en_activity_part_entrance';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { AuctionFlag } from '#game/flag/family/AuctionFlag';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { EquipFlag } from '#game/flag/forge/EquipFlag';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { CrystalSlotFlag } from '#game/flag/hero/CrystalSlotFlag';
import { FusionTempleFlag } from '#game/flag/hero/FusionTempleFlag';
import { GodKingContractFlag } from '#game/flag/hero/GodKingContractFlag';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { HeroSoulFlag } from '#game/flag/hero/HeroSoulFlag';
import { LotteryFlag } from '#game/flag/hero/LotteryFlag';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { AncientTempleFlag } from '#game/flag/pve/AncientTempleFlag';
import { MineFlag } from '#game/flag/pve/MineFlag';
import { MistIllusionFlag } from '#game/flag/pve/MistIllusionFlag';
import { ServerPKGuessFlag } from '#game/flag/pvp/ServerPKGuessFlag';
import { TalentFlag } from '#game/flag/rune/TalentFlag';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { FriendFlag } from '#game/flag/social/FriendFlag';
import { MailFlag } from '#game/flag/social/MailFlag';
import { SeekHelpFlag } from '#game/flag/social/SeekHelpFlag';
import type { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { AchieveUpdater } from '#game/model/AchieveUpdater';
import { GetSrvOpenDay } from '#game/model/time';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgPackage } from '#game/msg/MsgPackage';
import { WndAct_PartEntrance } from '#game/ui/activity/frame/WndAct_PartEntrance';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { loopWhile } from '#game/ui/common/loopWhile';
import { scrollOn, showArrows } from '#game/ui/common/showArrows';
import { knownEntrance, registerEntrance } from '#game/ui/entrances';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { ZXInviteMgr } from '#game/ui/social/invite/ZXInviteMgr';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { MailDataMgr } from '#game/ui/social/mail/MailDataMgr';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { SECOND_MS } from '#platform/time/durations';
import { callLater } from '#platform/time/Ticker';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { setComponentGray } from '../../common/main/colours';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import { WND } from '../../windows';
import { WndAchieve } from '../achieve/WndAchieve';
import { Subscriptions } from '../Subscriptions';
import { allCityButtons, cityButtons } from './cityButtons';
import * as clocks from './cityClocks';
import { allCityDots, allCityNews, CityActs, type CityDot, cityDots, hasBottomDot, hasNewPackage, isNews } from './cityMarks';
import { cityParts } from './cityParts';
import { allGates, gates } from './gates';
import { offers } from './offers';
import { askForGift, fightVisitor, showFighter, showGiver } from './visitors';
import type { Offer } from './WndMapEntrance_tbl';

/**
 * Requested at each initialisation and again whenever a list of shops has ended.
 */
const VIP_SHOP = 23;
/** The server task that belongs to the mine. */
const MINE_TASK = 1;
/**
 * The range from 645 to 648 includes both ends; a change of one of these activities redraws the
 * treasure countdown.
 */
const TREASURE_FIRST = 645;
const TREASURE_LAST = 648;
const ENTRANCES_OF_CITY = 1;
/** The animations of the city, for the parts "ani1" to "ani7". */
const DECORATIONS = ['gezichi', 'lgezi', 'rgezi', 'shenlongcifu', 'feiting', 'gezifc', 'zhaomuquan'];
/**
 * Added to the right edge of the visible part, so an animation is loaded shortly before its place
 * scrolls into view.
 */
const DECORATION_SIZE = 120;

/** The auction houses: where the lots of each come from, and its parts. */
const AUCTIONS = [
  {
    sources: [AuctionSource.league],
    mail: 'FlagLeagueAuction',
    group: 'g_league_auction_num',
    label: 'league_auction_num',
    light: 'EffectLeagueAuction',
  },
  {
    sources: [AuctionSource.world],
    mail: 'FlagFailAuction',
    group: 'g_fail_auction_num',
    label: 'fail_auction_num',
    light: 'EffectFailAuction',
  },
  {
    sources: [AuctionSource.league, AuctionSource.world],
    mail: 'FlagAuction',
    group: 'g_auction_num',
    label: 'auction_num',
    light: 'EffectAuction',
  },
  {
    sources: [AuctionSource.mine, AuctionSource.guildBattle, AuctionSource.guildBoss],
    mail: 'FlagGuildAuction',
    group: 'g_guild_auction_num',
    label: 'guild_auction_num',
    light: 'EffectGuildAuction',
  },
] as const;

/** Opens the function of a house. If it is closed, the player is told why. */
const enters = (func: number) => (): void => {
  // Checked at the moment of the tap, so a function that opens during play works without any
  // rewiring. An entrance registered without an open function does nothing.
  if (FuncOpen(func, true)) knownEntrance(func).open?.(0);
};
/**
 * The window is looked up by name at the tap, not when this class is set up.
 */
const showsActivities = (group: number) => (): void => getWnd('WndActMain').OpenWnd(group);
const showsActivity = (activity: number) => (): void => getWnd('WndActMain').OpenForAct(activity);

/** The city: its houses open the functions of the game. */
export class WndMapEntrance extends UIBase<typeof cityParts> {
  static get Ins(): WndMapEntrance {
    return singleton(this);
  }

  /** Whether the list of activities is folded, and whether one of its hidden buttons has a red dot. */
  BtnListStretch = true;
  HideBtnFlag = false;

  /**
   * True while the list of offers is unfolded. The same holds for mBottomStrtch and the row at the
   * bottom.
   */
  private mRightStretch = true;
  private mBottomStrtch = true;
  /**
   * True until the invited friends have been requested once; later openings of the city skip that
   * request.
   */
  private mOnceFriend = true;
  /** The auction houses can be requested before the skin is loaded. */
  private showsAuctionTips = false;
  private readonly mListRightStretch = new ArrayCollection<Offer>();
  private readonly mActBtns = new WndAct_PartEntrance();
  private readonly subscriptions = new Subscriptions(this);

  /** Opens the city, and a function there if `func` is given. */
  Open(func = 0): void {
    // The city is requested first, because a function inside it needs this window. A function that
    // isn't marked inCity is not run from here. Showing the auction houses is one that is: it may
    // run before the skin exists, and the wish is then kept in showsAuctionTips.
    UIMgr.Ins.OpenWindow(WND.WndMapEntrance);
    const { inCity, open } = knownEntrance(func);
    if (inCity) open?.(0);
  }

  // ---- where its buttons lead

  readonly OnBtnShop2 = enters(Func.shop);
  readonly OnBtnFusionTemple = enters(Func.fusionTemple);
  readonly OnBtnFamily = enters(Func.league);
  readonly OnBtnRecover = enters(Func.heroRecovery);
  readonly OnBtnEquipCompound = enters(Func.equipCompound);
  readonly OnBtnCampTemple = enters(Func.campTemple);
  readonly OnBtnMine = enters(Func.mine);
  /**
   * Doesn't go through the registered entrance: the button shares the check for the rankings but
   * opens their hero list directly.
   */
  readonly OnBtnCardToptenz = (): void => {
    if (FuncOpen(Func.rankings, true)) getWnd('WndToptenzAll').OpenCardToptenz();
  };
  readonly OnBtnGoddessBless = enters(Func.crystalSlots);
  readonly OnBtnLottery = enters(Func.recruitment);
  readonly OnBtnGuild = enters(Func.guild);
  readonly OnBtnLeagueAcution = enters(Func.leagueAuction);
  readonly OnBtnFailAcution = enters(Func.worldAuction);
  readonly OnBtnGuildAcution = enters(Func.guildAuction);
  readonly OnBtnGodKingTemple = enters(Func.godKingTemple);
  readonly OnBtnAncientTemple = enters(Func.ancientTemple);
  readonly OnBtnServerPK = enters(Func.serverPk);
  readonly OnBtnSoul = enters(Func.heroSouls);
  readonly OnBtnMist = enters(Func.mistIllusion);
  readonly OnBtnServerBattle = enters(Func.serverBattle);
  readonly OnBtnGodKingContract = enters(Func.godKingContract);
  readonly OnBtnVoidTower = enters(Func.voidTower);

  readonly OnBtnFestvalAct = showsActivities(CityActs.festival);
  readonly OnBtnFestvalAct0 = showsActivities(CityActs.festival0);
  readonly OnBtnEudArena = showsActivities(CityActs.eudemonArena);
  readonly OnBtnEudShop = showsActivities(CityActs.eudemonShop);
  readonly OnBtnCyclicActivity = (): void => getWnd('Wnd_Cyclic_ActMainEnter').Open();
  readonly OnBtnAddRmb = enters(Func.rechargeCentre);
  readonly OnBtnHeavenTreasure = (): void => getWnd('WndHeavenTreasureHunt').Open();
  readonly OnBtnMonthFund = enters(Func.monthFundVariants);
  readonly OnBtnLevGift = showsActivity(LocalAct.levelGiftShop);
  readonly OnBtnFund = showsActivity(clocks.FUND);

  readonly OnBtnLineUp = (): void => getWnd('WndForm').OpenForFight();
  readonly OnBtnShop = enters(Func.cityShop);
  readonly OnBtnFriend = enters(Func.friends);
  readonly OnBtnToptenz = enters(Func.rankings);
  readonly OnBtnVideo = enters(Func.sharedReports);
  readonly OnBtnMail = enters(Func.mail);
  readonly OnBtnXYXRank = (): void => getWnd('WndXYXRank').Open();

  /**
   * These two lead to the visitors module and are handed to tap in OnCreateWindow, apart from the
   * table of city buttons.
   */
  readonly onClickNpc = askForGift;
  readonly onClickHeroNpc = fightVisitor;

  OnBtnListStretch(): void {
    // The flag has to change before the update, so that the list is redrawn in its new state.
    this.BtnListStretch = !this.BtnListStretch;
    this.mActBtns.UpdateList();
  }

  OnBtnAchieve(): void {
    if (FuncOpen(Func.dailyTasks, true)) WndAchieve.Ins.Open();
  }

  /** The house opens if any of its auctions is open. If none is, the player is told why the first one is closed. */
  OnBtnAuction(): void {
    const { functions } = gates.g_auction;
    // The first check is silent and covers each auction. The second runs only if none is open; it
    // fails as well, but its true argument makes it tell the player the reason.
    if (functions.some((func) => FuncOpen(func)) || FuncOpen(functions[0], true)) this.PartUI_AuctionTips(true);
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    // cityButtons maps the name of a control to the name of a method here. The method is looked up
    // at the tap and called on this window, so renaming a handler means changing that table too.
    for (const name of allCityButtons) this.tap(ui[name], () => this[cityButtons[name]]());
    this.tap(ui.npc, this.onClickNpc);
    this.tap(ui.hero, this.onClickHeroNpc);
    this.tap(ui.moreLeft, () => scrollOn(ui.scr, -1));
    this.tap(ui.moreRight, () => scrollOn(ui.scr, 1));
    // The arrows and animations depend on the scroll position and on the width, so scrolling, its
    // end and a resize lead to the same method.
    for (const event of [Events.CHANGE, Events.CHANGE_END, Events.RESIZE]) this.AddCtrlLsn(ui.scr, this.OnScroll, event);
    ui.list_stretch.dataProvider = this.mListRightStretch;
    // Both lists start unfolded in a newly created window, which fits the two unfolding animations
    // played next.
    this.mRightStretch = this.mBottomStrtch = true;
    this.PlayUITween(ui.Down, 0);
    this.PlayUITween(ui.d_open, 0);
    MsgCommon.CreateQueryEvilDragonInfo().send();
  }

  override OnInit(): void {
    // Listeners come before the requests in ask, so an answer finds them in place.
    this.listen();
    this.subscriptions.every(SECOND_MS, this.OnTimer);
    this.ask();
    // What follows touches controls and needs the skin; the listeners and requests above don't.
    if (!this.curSkin) return;
    const { ui } = this;
    this.mActBtns.Init(this, 'act_btn_list', ENTRANCES_OF_CITY);
    this.PlayUITween(ui.anm1, 0, false, true);
    // Catches up on a request for the auction houses that came before the skin was there.
    this.PartUI_AuctionTips(this.showsAuctionTips);
    this.OnScroll();
  }

  private OnScroll(): void {
    const { scr, moreLeft, moreRight } = this.ui;
    showArrows(scr, moreLeft, moreRight);
    // Its width is only known after the first layout.
    if (!scr.viewport?.contentWidth) visible(moreRight, true);
    // Scrolling may have brought further places into range.
    this.decorate();
  }

  /** Adds the animations. Those far to the right are only loaded when the player scrolls there. */
  private decorate(): void {
    const { scr, ani } = this.ui;
    // At scroll position 300 and a width of 1000, places with an x below 300 + 1000 + 120 = 1420
    // get their animation.
    const end = (scr.viewport?.scrollH ?? 0) + scr.width + DECORATION_SIZE;
    for (const [n, place] of ani.entries()) {
      // The parts count from 1 but the names from 0, so ani1 takes the first name.
      const name = DECORATIONS[n - 1];
      // This runs with each scroll event, so a place that already has its effect is skipped;
      // otherwise the effects would pile up.
      if (place.x < end && !UIEffect.GetEffect(place, name)) UIEffect.AddEffectFront(place, tmpEft.get().SetEft(name).SetAction('ani'));
    }
  }

  private listen(): void {
    const { subscriptions } = this;
    this.AddObserver(Evt.teamLevelChanged, this.OnUpdateUI);
    this.AddObserver(Evt.mainQuestUpdated, this.PartUI_Btn);
    this.AddObserver(Evt.activityChanged, this.OnRetActinfoUpdate);
    this.AddObserver(Evt.shopGoodsChanged, this.OnOnceVipShop);
    this.AddObserver(Evt.shopListEnded, this.askForVipShop);
    this.AddObserver(Evt.mailListChanged, this.PartUI_BottomBtn);
    // The offers depend on week cards and level packages, so a change of either rebuilds the list.
    for (const event of [Evt.weekCardsChanged, Evt.levelPackageChanged]) this.AddObserver(event, this.PartUI_RightStretch);
    for (const event of [Evt.serverTasksChanged, Evt.serverTaskStateChanged]) this.AddObserver(event, this.PartUI_Btn);
    this.AddObserver(Evt.npcGiftChanged, this.onShowNpc);
    this.AddObserver(Evt.heroNpcChanged, this.onShowHeroNpc);
    this.AddObserver(Evt.likedReportsArrived, this.OnFlag);

    // Redraws the whole window, unlike the narrower listeners below.
    subscriptions.on(AttrObser, Attr.rechargeTotal, this.OnUpdateUI);
    subscriptions.on(AttrObser, Item.templeOrb, this.OnFlagCampTemple);
    subscriptions.on(AttrObser, Attr.highestMap, this.PartUI_Btn);
    subscriptions.on(AttrObser, Attr.battleReportsLiked, this.OnFlag);
    for (const end of [Attr.eudemonWeekCard1End, Attr.eudemonWeekCard2End]) subscriptions.on(AttrObser, end, this.PartUI_RightStretch);
    subscriptions.on(AchieveObserver, AchieveType.fusionTempleReward, this.OnFlag);
    // Registered outside subscriptions, so OnHideWindow has to remove it with the same type,
    // function and owner.
    AchieveUpdater.Ins.RegAchieveType([AchieveType.levelPackages], this.PartUI_RightStretch, this);
    // A flag that stands in two groups is subscribed twice, once for each function that redraws
    // it.
    for (const [flags, changed] of this.dotSources()) for (const flag of flags) subscriptions.onFlag(flag, changed);

    // The layer may be missing, in which case the auction houses are not hidden by a touch
    // elsewhere.
    const layer = SceneMgr.Ins.GetLayer(SceneLayerName.UILayer);
    if (layer) subscriptions.on(layer, TouchEvents.END, this.OnCloseAuctionTips);
  }

  /** The flags that each group of dots depends on, with the function that redraws it. */
  private dotSources(): [readonly ZXFlagBase[], () => void][] {
    // The flags in these two lists share OnFlag, which redraws the full set of dots. Those with a
    // group of their own further down redraw just their own mark. SeekHelpFlag is in both kinds,
    // so its change also reaches OnFlagGuild.
    const others = [MineFlag, ShopFlag, HeroFlag, MailFlag, FusionTempleFlag, CrystalSlotFlag, FriendFlag, EquipFlag];
    const more = [DailyFirstLoginTimeFlag, SeekHelpFlag, ActInfoFlag, TalentFlag, GodKingContractFlag];
    return [
      [[OpenNewFlag.Ins], this.OnFlagOpenNew],
      [[...others, ...more].map(({ Ins }) => Ins), this.OnFlag],
      [[AchieveFlag.Ins], this.OnFlagAchieve],
      [[AncientTempleFlag.Ins], this.OnFlagAncientTemple],
      [[LotteryFlag.Ins], this.OnFlagLottery],
      [[HeroSoulFlag.Ins], this.OnFlagHeroSoul],
      [[LeagueFlag.Ins], this.OnFlagLeague],
      [[GuildFlag.Ins, SeekHelpFlag.Ins], this.OnFlagGuild],
      [[AuctionFlag.Ins], this.OnFlagAuction],
      [[MistIllusionFlag.Ins], this.OnFlagMist],
      [[ServerPKGuessFlag.Ins], this.OnFlagOfGuess],
    ];
  }

  /** Requests data that the city shows and that the server does not send by itself. */
  private ask(): void {
    ZXGuildMgr.Ins.CreateJoinGuildList();
    getWnd('WndFusionTemple2').QueryActGift();
    this.askForVipShop();
    KuangBattleMgr.Ins.OnInitQueryMy();
    const carnival = getWnd('WndOpenServiceCarnival');
    // The activity to query depends on how many days the server has been open, so its type is
    // worked out at each call.
    carnival.QueryActInfo(carnival.GetTypeByDay(GetSrvOpenDay()));
    getWnd('WndInvestigation').QueryActInfo();
    getWnd('WndAct_Looting').QueryActInfo();
    getWnd('WndHeavenTreasureHunt').QueryActInfo();
    // The mail list is requested only when there is something new.
    if (MailDataMgr.Ins.CheckNew()) MsgPackage.CreateQuery().send();
    if (this.mOnceFriend) this.askForInvited();
    // Cleared at the first call, whether or not the request succeeds, so a failure isn't repeated
    // at the next opening.
    this.mOnceFriend = false;
  }

  /** A new list of shops, which also comes at midnight, empties them all. */
  private askForVipShop(): void {
    ZXShopMgr.Ins.CreateShopReq(VIP_SHOP);
  }

  private askForInvited(): void {
    ZXShareMgr.Ins.ReqUserData(ZXInviteMgr.Ins.GetAllInviteIDString(), (answer) => {
      // A missing answer has no code and therefore counts as a failure too. The failure is just
      // logged; nothing in the city waits for this result.
      if (answer?.code !== 0) log.Print(`请求好友列表失败：${answer?.code ?? ''}`);
    });
  }

  override OnNeverShown(): void {
    // An opening that was given up before the window appeared must not leave its wish behind, or
    // the auction houses would pop up the next time.
    this.showsAuctionTips = false;
  }

  override OnHideWindow(): void {
    this.showsAuctionTips = false;
    // Mirrors the registration in listen; without it the updater would keep calling a hidden
    // window.
    AchieveUpdater.Ins.UnRegAchieveType([AchieveType.levelPackages], this.PartUI_RightStretch, this);
  }

  override OnUpdateUI(): void {
    this.PartUI_Btn();
    this.PartUI_BottomBtn();
    this.OnFlag();
    this.OnFlagOpenNew();
    // Has to come before OnTimer, which reads the visibility of g_stretch that is set here.
    this.PartUI_RightStretch();
    this.onShowNpc();
    this.onShowHeroNpc();
    // Draws the countdowns at once instead of a second later.
    this.OnTimer();
  }

  // ---- the houses

  PartUI_Btn(): void {
    // Server tasks and quests can change while the skin is missing.
    if (!this.curSkin) return;
    const { ui } = this;
    // Houses marked as selling something disappear entirely when the shop is closed on this
    // platform, even if their function is open.
    const sellsNothing = gGameAdp.GetData().IsIOSShopClose();
    let hasFestival = false;
    for (const [group, { functions, sells, passing }] of allGates) {
      // A group may stand for several functions, and one open function is enough.
      const isOpen = functions.some((func) => FuncOpen(func));
      // A passing house, such as one for a festival, is shown only while it is open. A permanent
      // one stays visible and turns grey, so the player can tap it and learn why it is closed.
      const isShown = !(sells && sellsNothing) && (!passing || isOpen);
      visible(ui[group], isShown);
      if (passing) hasFestival ||= isShown;
      else setComponentGray(ui[group], !isOpen);
    }
    // One effect serves the whole festival area and runs as long as at least one passing house is
    // shown.
    loopWhile(hasFestival, ui.rectFestivalAct, 'sdrk', 'd_show');
    const tasks = ZXSvrActiveTaskMgr.Ins;
    const mineIcon = tasks.ODD_OR_EVEN_WEEK === 2 ? 'ywwd436_5_png' : 'ywwd436_6_png';
    // The icon appears only once the mine task is over; which of the two it is depends on the
    // week.
    ui.btnMine.icon = tasks.TaskOver(MINE_TASK) ? mineIcon : '';
  }

  /** Shows or hides the auction houses. They appear with a tap on the main auction house and disappear with the next touch. */
  PartUI_AuctionTips(shown: boolean): void {
    // Remembered even without a skin; OnInit applies it later.
    this.showsAuctionTips = shown;
    if (this.curSkin) visible(this.ui.g_auctionTips, shown);
  }

  /** Hides them a moment later, so that the tap at the end of this touch still reaches a house. */
  private OnCloseAuctionTips(): void {
    // The check keeps ordinary touches from scheduling a needless call, since this listens to the
    // whole UI layer.
    if (this.ui.g_auctionTips.visible) callLater(() => this.PartUI_AuctionTips(false));
  }

  // ---- the row at the bottom

  PartUI_BottomBtn(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    // Pairs each control with its condition, because the results are used twice: for the controls
    // themselves and for the question whether the row has anything to show.
    const shown = [
      [ui.g_achieve, FuncPreShow(Func.dailyTasks)],
      [ui.Toptenz, FuncPreShow(Func.rankings)],
      [ui.g_btnShop, FuncPreShow(Func.cityShop) && !gGameAdp.GetData().IsIOSShopClose()],
      [ui.btnXYXRank, WndAct_PartEntrance.CheckOpen(Func.miniGameRanking)],
      [ui.g_mail, FuncPreShow(Func.mail) && MailDataMgr.Ins.CheckHasMail()],
      [ui.g_friend, FuncPreShow(Func.friends)],
      [ui.g_video, FuncPreShow(Func.sharedReports)],
    ] as const;
    for (const [control, isShown] of shown) visible(control, isShown);
    // An unfolded row without a single visible button is hidden as well, so no empty frame
    // remains.
    visible(ui.g_bottomButton, this.mBottomStrtch && shown.some(([, isShown]) => isShown));
    // The button counts as selected while the row is folded, the reverse of btnRightStretch.
    ui.btnBottom.selected = !this.mBottomStrtch;
    this.PartUI_BottomFlag();
  }

  private PartUI_BottomFlag(): void {
    // The collective dot stands in for the dots hidden with the row, so it shows only while the
    // row is folded.
    if (this.curSkin) visible(this.ui.flag_bottom, !this.mBottomStrtch && hasBottomDot());
  }

  OnBtnBottomStretch(): void {
    this.mBottomStrtch = !this.mBottomStrtch;
    this.PartUI_BottomBtn();
    // The animation belongs to the unfolding; after folding there is nothing visible to move.
    if (this.mBottomStrtch) this.PlayUITween(this.ui.Down, 0);
  }

  // ---- marks

  private mark(...dots: readonly CityDot[]): void {
    // The rule for a dot is in cityDots under the same name as its control, so both names have to
    // agree.
    if (this.curSkin) for (const dot of dots) visible(this.ui[dot], cityDots[dot]());
  }

  OnFlag(): void {
    this.mark(...allCityDots);
    // The auction marks also carry numbers and effects, so they aren't covered by the plain dots
    // above.
    this.OnFlagAuction();
    this.PartUI_BottomFlag();
  }

  private OnFlagAchieve(): void {
    this.mark('flagAchieve');
    // The achievements button sits in the row at the bottom, so its dot can change the collective
    // one.
    this.PartUI_BottomFlag();
  }
  private OnFlagHeroSoul(): void {
    this.mark('soulFlag');
  }
  private OnFlagLottery(): void {
    this.mark('lotteryFlag');
  }
  private OnFlagLeague(): void {
    this.mark('familyFlag');
  }
  private OnFlagGuild(): void {
    this.mark('guildFlag');
  }
  private OnFlagCampTemple(): void {
    this.mark('campTempleFlag');
  }
  private OnFlagAncientTemple(): void {
    this.mark('ancientTempleFlag');
  }
  private OnFlagMist(): void {
    this.mark('mistFlag');
  }
  private OnFlagOfGuess(): void {
    this.mark('serverPKFlag');
  }
  private OnFlagCyclicActivity(): void {
    this.mark('flagDailyEvent');
  }
  private OnOnceVipShop(): void {
    // The same shop data feeds two marks, one on a house and one on the button in the bottom row.
    this.mark('shop2Flag', 'ShopFlag');
  }

  private OnFlagAuction(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    for (const { sources, mail, group, label, light } of AUCTIONS) {
      const hasMail = sources.some((source) => AuctionFlag.Ins.GetMailFlag(source));
      // Adds up the lots of the sources of a house. With 2 from the league and 3 from the world,
      // the main house shows 5 while the other two show 2 and 3.
      const goods = sources.reduce((sum, source) => sum + AuctionFlag.Ins.GetFlag(source), 0);
      visible(ui[mail], hasMail);
      // Mail takes precedence over the number, so the two marks never overlap.
      visible(ui[group], !hasMail && goods > 0);
      ui[label].text = String(goods);
      // The light depends on the lots alone and keeps running when the mail mark hides the number.
      loopWhile(goods > 0, ui[light], 'pmgx');
    }
  }

  OnFlagOpenNew(): void {
    if (this.curSkin) for (const mark of allCityNews) visible(this.ui[mark], isNews(mark));
    // The mark for a new package follows the same flag, so it is renewed along with the others.
    this.OnflagNewNew();
  }

  OnflagNewNew(): void {
    if (this.curSkin) visible(this.ui.new, hasNewPackage());
  }

  // ---- offers

  PartUI_RightStretch(): void {
    if (!this.curSkin) return;
    // No result means there is nothing to offer; the whole area is then hidden and the list
    // emptied.
    const found = offers();
    const { g_stretch, g_offers, btnRightStretch } = this.ui;
    visible(g_stretch, !!found);
    // Folding hides just the list of offers, while the button to unfold it stays within reach.
    visible(g_offers, this.mRightStretch);
    btnRightStretch.selected = this.mRightStretch;
    this.mListRightStretch.source = found ?? [];
    // The countdowns of the offers are filled in right away, otherwise they would stay outdated
    // until the next tick.
    if (found) this.showOffers();
  }

  private showOffers(): void {
    this.PartUI_HeavenTreasure();
    this.PartUI_MonthFund();
    this.PartUI_LevGift();
  }

  OnBtnRightStretch(): void {
    this.mRightStretch = !this.mRightStretch;
    this.PartUI_RightStretch();
    // Played after the redraw has made the offers visible, and only when unfolding.
    if (this.mRightStretch) this.PlayUITween(this.ui.d_open, 0);
  }

  /** The event brings the id of the activity that has changed. */
  OnRetActinfoUpdate({ data }: Heard<'activityChanged'>): void {
    // A missing or unreadable id becomes 0 and is ignored by the next line.
    const activity = Number(data) || 0;
    if (!activity || !this.curSkin) return;
    if (activity >= TREASURE_FIRST && activity <= TREASURE_LAST) this.PartUI_HeavenTreasure();
    // Growth funds are among the things the offers depend on, so the list itself is rebuilt and
    // not just a countdown.
    if (getWnd('WndAct_GrowthFund').IsGrowthFund(activity)) this.PartUI_RightStretch();
    // An activity without an entry in this table doesn't affect the mark for the cyclic
    // activities.
    const entrance = s_en_activity_part_entrance.Ins.QueryByActId(activity);
    if (entrance && s_en_activity_part_entrance.Ins.IsActs2(entrance.sk_act_wnd)) this.OnFlagCyclicActivity();
  }

  // ---- countdowns and visitors

  /** Returns a function that redraws a countdown if the window has its skin. */
  private draws(show: (ui: this['ui']) => void): () => void {
    // The skin is looked up at each call, not when the field is created, because these functions
    // are made before any skin is loaded.
    return () => {
      if (this.curSkin) show(this.ui);
    };
  }

  /**
   * As fields, these can be called by the timer and by other methods without each one repeating
   * the check for the skin.
   */
  readonly PartUI_HeavenTreasure = this.draws(clocks.showHeavenTreasure);
  readonly PartUI_MonthFund = this.draws(clocks.showMonthFund);
  readonly PartUI_LevGift = this.draws(clocks.showLevelGift);
  readonly PartUI_Fund = this.draws(clocks.showFund);
  readonly PartUI_Family = this.draws(clocks.showFamily);
  readonly PartUI_GodKingTemple = this.draws(clocks.showGodKing);
  readonly OnTimer_CyclicActivity = this.draws(clocks.showCycle);

  OnTimer(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    clocks.showMine(ui);
    clocks.showFestivals(ui);
    // The visibility set by PartUI_RightStretch decides here, so the timer doesn't work out the
    // offers every second.
    if (ui.g_stretch.visible) this.showOffers();
    this.PartUI_Fund();
    this.PartUI_Family();
    this.PartUI_GodKingTemple();
    this.OnTimer_CyclicActivity();
  }

  onShowNpc(): void {
    if (this.curSkin) showGiver(this.ui.npc);
  }

  onShowHeroNpc(): void {
    if (this.curSkin) showFighter(this.ui.hero);
  }
}

// The window is registered before the entrances below; those reach for it only when they are
// called.
registerWindow('WndMapEntrance', WndMapEntrance, cityParts);
registerEntrance(Func.cityActivityFold, { open: () => WndMapEntrance.Ins.OnBtnListStretch() });
// Marked inCity, so WndMapEntrance.Open runs it right after requesting the city.
registerEntrance(Func.cityAuctionTips, { inCity: true, open: () => WndMapEntrance.Ins.PartUI_AuctionTips(true) });
registerEntrance(Func.festival, { open: showsActivities(CityActs.festival0) });
registerEntrance(Func.eudemonShopActivity, { open: showsActivities(CityActs.eudemonShop) });
// OnBtnMonthFund also arrives here, by way of enters, and so passes the check whether the function
// is open.
registerEntrance(Func.monthFundVariants, { inCity: true, open: showsActivities(CityActs.monthFund) });
