import { strGet } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { TO_END_VAL } from '#core/controls/bar/ZXProgressBar';
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { controllerOf, registerWindow, WND_INFO } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { hasWindow } from '#game/flag/entrances';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { ChapterFlag } from '#game/flag/hub/ChapterFlag';
import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { RunMapMgr } from '#game/map/run/RunMapMgr';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { GetSrvOpenDay } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { MapBgSoundMgr } from '#game/sound/MapBgSoundMgr';
import type { WndHbyMain } from '#game/ui/activity/npcGifts/WndHbyMain';
import { PACKS_GROUP } from '#game/ui/activity/offers/offerKinds';
import { AuctionMgr } from '#game/ui/family/auction/AuctionMgr';
import { getWnd, getWndAs } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXTowerRankMgr } from '#game/ui/pve/destiny/ZXTowerRankMgr';
import { ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { ZXBarrageMgr } from '#game/ui/social/barrage/ZXBarrageMgr';
import { ZXChatMgr } from '#game/ui/social/chat/ZXChatMgr';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { WndWorldMap } from '#game/ui/worldMap/WndWorldMap';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { callLater, setTimeOut } from '#platform/time/Ticker';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { MainCommon } from '../../common/MainCommon';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import { WND } from '../../windows';
import { WndAchieve } from '../achieve/WndAchieve';
import { WndBattleLineUp } from '../overlay/WndBattleLineUp';
import { WndBarrageTalkBattle } from '../panel/WndBarrageTalkBattle';
import { WndPlayerInfo } from '../playerCard/WndPlayerInfo';
import { Subscriptions } from '../Subscriptions';
import { WndBattle } from '../tabs/WndBattle';
import { WndTipRule } from '../tips/WndTipRule';
import { activityIcons, channelIcons, cyclicTime, skyPacketLabel, skyPacketWindow } from './activityIcons';
import { CheckQQGameOpen, openCustomerService, QQ_GAME } from './channel';
import { OnNameChg, OnTeamLevUpdate, OnVipLev } from './channelReports';
import { showChapters, tapFirstChapter } from './chapterPanels';
import { collectOffline } from './collectOffline';
import { DropPanel } from './DropPanel';
import { giftIcons, hasCrazyDot, hasFirstPayTip, hasOrderReward, MAIN_LINE_ORDER } from './giftIcons';
import { hudParts, type IconName, type IconParts, iconParts, partsOfIcons } from './hudParts';
import { type IconLook, type IconRule, showIcon } from './icons';
import { Landing, Landings } from './landings';
import { showOnlineGift, showOnlineTime } from './onlineGift';
import { ExpShow, showPlayer, showWealth } from './playerPanel';
import { taskParts } from './taskBar';
import { showTower, showTowerTime } from './towerPanel';
import { hasVoidDot } from './voidDot';
import { WndTask } from './WndTask';

const iconRules: Record<IconName, IconRule> = { ...giftIcons, ...activityIcons, ...channelIcons };

/** The privilege cards for quick fights. */
const QUICK_FIGHT_CARDS = [
  { expiry: Attr.quickFightCard2Expiry, icon: 'ywbattlewd019_13_1_png' },
  { expiry: Attr.quickFightCard1Expiry, icon: 'ywbattlewd019_13_2_png' },
];
const PK_RECORDS = [30, 12, 119, 14];
/** The rules of the chest on the main road also apply here. */
const ROAD_RULES = 10000540;
/** Milliseconds. A second tap on the chest within this time is ignored. */
const TAP_GAP = 1000;
/** The channel that has its own accounts. */
const ACCOUNT_CHANNEL = 639;

/**
 * The HUD lies over the running map. It shows the player, his money, his tasks, and the icons of offers and activities.
 * It is hidden during battles. Battles of other modes than the main line also close all open windows until they end.
 *
 * An icon has an entry in `iconParts`, a rule in `giftIcons` or `activityIcons`, and here a member for its tap and one that draws it.
 */
export class WndBattleInfo extends UIBase<typeof hudParts> {
  static get Ins(): WndBattleInfo {
    return singleton(this);
  }

  /** Seconds until the next online gift. */
  mLeftTime = 0;
  /** Whether the HUD shows the void realm. */
  isInVoid = false;

  private readonly subscriptions = new Subscriptions(this);
  private readonly exp = new ExpShow();
  private readonly drop = new DropPanel(this);
  private readonly landings = new Landings({
    [Landing.head]: () => this.GetTouchCtrl('player_head'),
    [Landing.gold]: () => this.GetTouchCtrl('g101'),
    [Landing.diamonds]: () => this.GetTouchCtrl('g100'),
    [Landing.voyage]: () => WndBarrageTalkBattle.Ins.GetTouchCtrl('btnVoyage'),
  });
  private mTowerLastToptype = 0;
  private mTowerLastStep = 0;
  /** When the chest was last tapped. */
  private mTouchTime = 0;
  /** Whether a battle is shown. */
  private bShowPK = false;
  /** The battle for which all windows were closed. */
  private mLastBackupBtlID = 0;
  /** How often the gift for returning players could have opened by itself. */
  private mBackGiftOpencount = 0;
  /** Whether the player has not seen the current round of red packets yet. */
  private hbyflag = true;
  private isRedrawComing = false;

  private readonly mTimer = new ZXTimer(SECOND_MS);
  private readonly mTimerAttrUpdate = new ZXTimer(2 * SECOND_MS);
  private readonly mTimerTower = new ZXTimer(SECOND_MS);
  private readonly mTimerVoyage = new ZXTimer(5 * SECOND_MS);
  // These timers only run while their icons count down.
  private readonly mTimerOnline = new ZXTimer(SECOND_MS);
  private readonly mTimerFightOrder = new ZXTimer(SECOND_MS);
  private readonly mTimerOpenServiceRecharge = new ZXTimer(SECOND_MS);

  constructor() {
    super();
    // These must exist before the first battle and the first chat message, or they would miss them.
    ZXBarrageMgr.Ins;
    ZXChatMgr.Ins;
    WndBattleLineUp.Ins;
  }

  private OnRelogin(): void {
    this.isInVoid = this.bShowPK = false;
    this.mTowerLastToptype = this.mTowerLastStep = 0;
    this.mLastBackupBtlID = 0;
  }

  ReloginClearData(): void {
    this.OnRelogin();
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.player_head, this.OnBtnMyInfo);
    this.tap(ui.g_svip, this.OnBtnSvip);
    this.tap(ui.btn_addMoney, this.OnBtnAddMoney);
    this.tap(ui.btn_addEMoney, () => MainCommon.OpenAddRmb());
    this.tap(ui.g_speChapter, this.OnBtnChapter);
    this.tap(ui.g_fChapter, this.OnBtnFChapter);
    this.tap(ui.btnTowerSignIn, this.OnBtnTowerSingnIn);
    this.tap(ui.btnTowerTip, this.OnBtnTowerTip);
    for (const control of [ui.check, ui.g_nextLev]) this.tap(control, this.OnBtnCheck);
    this.tap(ui.btnDropTip, this.OnBtnDropTip);
    this.tap(ui.checkMusic, this.OnBtnMusic);
    this.tap(ui.btnSwitchAccount, () => this.OnBtnProcessAccount('login'));
    this.tap(ui.btnBindAccount, () => this.OnBtnProcessAccount('bind'));
    this.tap(ui.btnvoidEnter, () => this.OnEnterVoid());
    this.bindIcons();
    this.taskBar.OnCreateWindow();
    if (gRemoteGameCfg.hideMoney) visible(ui.g_money, false);
    this.ShowPKMode(this.bShowPK);
    if (gGameCfg.sdkType === QQ_GAME) setTimeOut(CheckQQGameOpen, undefined, SECOND_MS / 2);
  }

  private bindIcons(): void {
    const { ui } = this;
    for (const icon of Object.values(iconParts)) {
      const { group, button = group }: IconParts = icon;
      this.tap(this.ctr(button), () => this[icon.tap]());
    }
    this.tap(ui.g_firstPay_tip, this.OnBtnFirstPay);
    this.tap(ui.g_onLine, this.OnBtnLineGift);
    this.tap(ui.btnActivityQuickFight, this.OnBtnActivityQuickFight);
    this.tap(ui.gPemriltaSvip, this.OnBtnPemriltaSvip);
  }

  override OnInit(): void {
    if (!this.curSkin) return;
    // Touches between the controls reach the map below.
    this.curSkin.touchEnabled = false;
    MsgT7VQ2.CreateQueryMsDesitnyTowerToptenz().send();
    this.observe();
    this.subscribe();
    this.taskBar.OnInit();
    ZXShareMgr.Ins.ReqInviteCode();
    for (const timer of [this.mTimer, this.mTimerAttrUpdate, this.mTimerTower, this.mTimerVoyage]) timer.start();
    UIEffect.AddEffectFront(this.ui.eft_money, tmpEft.get().SetEft('ui_jjb'));
    UIEffect.AddEffectFront(this.ui.eft_emoney, tmpEft.get().SetEft('ui_jzs'));
    this.BtnCheckMusicInit();
    getWnd('WndOpenServiceCarnival').QueryActInfo(getWnd('WndOpenServiceCarnival').GetTypeByDay(GetSrvOpenDay()));
    this.OnInitQueryMsg();
    this.OnTimer();
  }

  private observe(): void {
    this.AddObserver(Evt.teamLevelChanged, this.OnRet_LevChange);
    this.AddObserver(Evt.teamLevelChanged, OnTeamLevUpdate);
    this.AddObserver(Evt.roleNameChanged, this.PartUI_UserInfo);
    this.AddObserver(Evt.roleNameChanged, OnNameChg);
    this.AddObserver(Evt.headPanelRedraw, this.PartUI_UserInfo);
    this.AddObserver(Evt.lookFaceAnswered, this.PartUI_UserInfo);
    this.AddObserver(Evt.decorationAnswered, this.PartUI_UserInfo);
    this.AddObserver(Evt.wornDecorationAnswered, this.PartUI_UserInfo);
    this.AddObserver(Evt.decorationsArrived, this.PartUI_UserInfo);
    this.AddObserver(Evt.mainMapChanged, this.OnRet_MapPass);
    this.AddObserver(Evt.battleShowStarts, this.OnBtlStart);
    this.AddObserver(Evt.battleResultComing, this.OnBtlEnd);
    this.AddObserver(Evt.backOnRunningMap, this.UpdatePKMode);
    this.AddObserver(Evt.activityChanged, this.DelayActUpdate);
    this.AddObserver(Evt.userRecordArrived, this.OnUpdateUserData);
    this.AddObserver(Evt.shortcutStepReported, this.UpdateSDK);
    this.AddObserver(Evt.subscriptionGiftClaimed, this.UpdateSDK);
    this.AddObserver(Evt.surpriseGiftsArrived, this.PartUI_Limit);
    this.AddObserver(Evt.surpriseGiftChanged, this.PartUI_Limit);
    this.AddObserver(Evt.fightOrderChanged, this.UpdFightOrderList);
    this.AddObserver(Evt.fightOrderRewardAnswered, this.PartUI_FightOrder);
    this.AddObserver(Evt.destinyTowerRecordArrived, this.PartUI_TowerTip);
    this.AddObserver(Evt.destinyTowerSignUpAnswered, this.OnTowerSignin);
    this.AddObserver(Evt.destinyTowerSignUpAnswered, this.PartUI_TowerTip);
    this.AddObserver(Evt.rankingArrived, this.OnRetToptenz);
    this.AddObserver(Evt.limitedGiftNewOffer, this.OnRetLimitGiftUpdate);
    this.AddObserver(Evt.limitedGiftChanged, this.OnRetLimitGiftUpdate);
    this.AddObserver(Evt.activityPushClosed, this.PartUI_BackGift);
    this.AddObserver(Evt.withdrawalTasksArrived, this.PartUI_QQWithdrawal);
    this.AddObserver(Evt.marketRedraw1, this.PartUI_Void_Flag);
    this.AddObserver(Evt.wickedEquipChanged, this.PartUI_Void_Flag);
    this.AddObserver(Evt.bagRecordChanged, this.OnItemUpdate);
    this.AddObserver(Evt.mapProgressChanged, this.OnActivityMapUpdate);
    this.AddObserver(Evt.payVisibilityChanged, this.PartUI_ActivityQuickFight);
    this.AddObserver(Evt.inviterAnswered, this.PartUI_InviteeGift);
    this.AddObserver(Evt.inviteeStateChanged, this.PartUI_InviteeGift);
    this.AddObserver(Evt.inviteRegisterAnswered, this.PartUI_InviteeGift);
    this.AddObserver(Evt.redEnvelopeTakersArrived, this.PartUI_HBLIst);
    this.AddObserver(Evt.skyDropRoundChanged, this.setHbyFlag);
    this.AddObserver(Evt.skyDropRoundChanged, this.onShowHby);
    this.AddObserver(Evt.skyDropOwnRecordChanged, this.onShowHby);
  }

  private subscribe(): void {
    const { subscriptions } = this;
    subscriptions.onGroup(AchieveGroup.mainQuest, this.PartUI_SpeChapter);
    subscriptions.on(AchieveObserver, ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND, this.PartUI_SpeChapter);
    subscriptions.on(AchieveObserver, AchieveType.inviteeGift, this.PartUI_InviteeGift);
    subscriptions.on(AttrObser, Attr.offlineStart, this.PartUI_OffLine);
    for (const attribute of [Attr.growthVipLevel, Attr.lookFace]) subscriptions.on(AttrObser, attribute, this.PartUI_UserInfo);
    subscriptions.on(AttrObser, Attr.vipLevel, this.PartUI_UserInfo, OnVipLev);
    for (const card of QUICK_FIGHT_CARDS) subscriptions.on(AttrObser, card.expiry, this.PartUI_ActivityQuickFight);
    subscriptions.on(AttrObser, Attr.vipGiftState, this.OnFlagVipGift);
    subscriptions.on(AttrObser, Attr.rechargeTotal, this.UpdPayInfo);
    subscriptions.on(AttrObser, Attr.onlineGiftTime, this.PartUI_OnLineGift);
    subscriptions.on(AttrObser, Attr.highestMap, this.OnNormalMaxMapUpdate);
    // In review mode the money is also redrawn whenever it changes.
    if (gRemoteGameCfg.quenta_sh) for (const money of [Item.diamonds, Item.gold]) subscriptions.on(AttrObser, money, this.PartUI_Money);
    subscriptions.onFlag(ActInfoFlag.Ins, this.OnRet_ActUpdate);
    subscriptions.onFlag(AchieveFlag.Ins, this.OnFlagVipGift);
    subscriptions.onFlag(AchieveFlag.Ins, this.OnFlagAchieve);
    subscriptions.onFlag(ChapterFlag.Ins, this.PartUI_SpeChapter);
    for (const flag of [ExchangeFlag.Ins, WickedEquipFlag.Ins]) subscriptions.onFlag(flag, this.PartUI_Void_Flag);
    for (const [timer, tick] of this.ticks) subscriptions.on(timer, Events.TIMER, tick);
    subscriptions.on(this.ui.TeamLevelPrgBar, TO_END_VAL, this.onExpPlayed);
  }

  private get ticks(): readonly (readonly [ZXTimer, () => void])[] {
    return [
      [this.mTimer, this.OnTimer],
      [this.mTimerAttrUpdate, this.PartUI_Money],
      [this.mTimerTower, this.OnTimerTower],
      [this.mTimerVoyage, this.TimerOnVolage],
      [this.mTimerOnline, this.TimerOnLine],
      [this.mTimerFightOrder, this.PartUI_FightOrder],
      [this.mTimerOpenServiceRecharge, this.PartUI_ActOpenServiceRecharge],
    ];
  }

  private OnInitQueryMsg(): void {
    ZXGuildMgr.Ins.CreateJoinGuildList();
    for (const kind of PK_RECORDS) MsgCard2.CreatePKEventReq(kind).send();
    if (FuncOpen(Func.destinyTower)) ZXToptenzMgr.Ins.UpdateData(ZXTowerRankMgr.Ins.GetData().msg_toptype, 0, 1, true);
  }

  override OnHideWindow(): void {
    for (const [timer] of this.ticks) timer.stop();
    this.taskBar.OnHideWindow();
    this.drop.close();
    this.exp.forget();
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    this.PartUI_UserInfo();
    this.PartUI_Money();
    this.ParUI_Drop();
    this.PartUI_SpeChapter();
    this.PartUI_TowerTip();
    this.OnTimerTower();
    this.PartUI_Void();
    this.PartUI_Void_Flag();
    this.showIcons();
    this.OnFlagVipGift();
    this.UpdateSDK();
    this.ShowAccountFun();
    this.taskBar.OnUpdateUI();
  }

  override OnSkinChange(): void {
    this.taskBar.OnSkinChange();
  }

  /** The task bar uses the skin of the HUD. */
  private get taskBar(): WndTask {
    return Object.assign(WndTask.Ins, { parentUIC: this });
  }

  // ---- the player

  readonly OnBtnMyInfo = (): void => WndPlayerInfo.Ins.OpenMyInfo();
  readonly OnBtnSvip = (): void => MainCommon.OpenVipLevWnd();
  readonly OnBtnAddMoney = (): void => void MainCommon.ItemUnEnoughTips(Item.gold);

  PartUI_UserInfo(): void {
    if (this.curSkin) showPlayer(this.ui);
  }

  PartUI_Money(): void {
    if (!this.curSkin) return;
    showWealth(this.ui);
    this.PartUI_OffLine();
    this.PartUI_Exp();
  }

  PartUI_Exp(): void {
    this.exp.update(this.ui);
  }

  private onExpPlayed(): void {
    this.exp.rest();
  }

  private OnRet_LevChange({ data }: Heard<'teamLevelChanged'>): void {
    if (!data) return;
    ZXShareMgr.Ins.ReqInviteCode();
    this.OnPlayerLevUp();
    this.showIcons();
    this.OnFlagVipGift();
  }

  private OnPlayerLevUp(): void {
    this.PartUI_UserInfo();
    this.PartUI_Money();
    this.PartUI_Void();
  }

  private OnItemUpdate(): void {
    this.PartUI_Money();
    this.PartUI_Void_Flag();
  }

  private OnFlagVipGift(): void {
    if (this.curSkin) visible(this.ui.flagVipGift, FuncOpen(Func.rechargeVip) && !!s_achieve.Ins.QueryCanGet(AchieveType.vipGift));
  }

  readonly OnBtnMusic = (): void => {
    MapBgSoundMgr.Ins.Music_Switch(!MapBgSoundMgr.Ins.Music_IsOn());
    this.BtnCheckMusicInit();
  };

  private BtnCheckMusicInit(): void {
    if (this.ui.checkMusic) this.ui.checkMusic.selected = !MapBgSoundMgr.Ins.Music_IsOn();
  }

  // ---- the map

  readonly OnBtnChapter = (): void => getWnd('WndClearanceReward').Open(AchieveType.chapterRewards);
  readonly OnBtnFChapter = tapFirstChapter;
  readonly OnBtnCheck = (): void => this.drop.toggle();
  readonly OnBtnDropTip = (): void => WndTipRule.Ins.OpenFor(ROAD_RULES);

  PartUI_SpeChapter(): void {
    if (this.curSkin) showChapters(this.ui);
  }

  private OnRet_MapPass(): void {
    this.ParUI_Drop();
    this.PartUI_SpeChapter();
  }

  /** Some functions open with a certain map. */
  private OnNormalMaxMapUpdate(): void {
    this.OnRet_MapPass();
    this.PartUI_Void();
    this.showIcons();
  }

  private OnActivityMapUpdate(): void {
    this.PartUI_Void_Flag();
    this.PartUI_Crazy();
  }

  ParUI_Drop(): void {
    if (!this.curSkin) return;
    this.drop.show();
    this.PartUI_HBLIst();
  }

  /** The chest belongs to the lower panel. */
  PartUI_OffLine(): void {
    WndBarrageTalkBattle.Ins.PartUI_Box();
  }

  /** No event reports the end of a voyage, so it is checked regularly. */
  private TimerOnVolage(): void {
    WndBarrageTalkBattle.Ins.PartUI_Voyage();
  }

  OnBtnOffline(): void {
    const now = GetTime();
    if (this.mTouchTime && now - this.mTouchTime < TAP_GAP) return;
    this.mTouchTime = now;
    collectOffline();
  }

  // ---- the destiny tower

  readonly OnBtnTowerSingnIn = (): void => ZXTowerRankMgr.Ins.SignUp();
  readonly OnBtnTowerTip = (): void => getWnd('WndTowerRank').Open();

  /** After the sign-up, requests the player's place among the servers. */
  private OnTowerSignin(): void {
    MsgT7VQ2.CreateQueryMsDesitnyTowerToptenz().send();
  }

  PartUI_TowerTip(): void {
    if (!this.curSkin) return;
    this.mTowerLastStep = ZXTowerRankMgr.Ins.GetData().step;
    showTower(this.ui);
    if (this.isInVoid) visible(this.ui.g_tower, false);
  }

  private OnRetToptenz({ data: type }: Heard<'rankingArrived'>): void {
    if (type === this.mTowerLastToptype) this.PartUI_TowerTip();
  }

  private OnTimerTower(): void {
    AuctionMgr.Ins.OnTimerBroadcast();
    if (!this.curSkin || !FuncOpen(Func.destinyTower)) return;
    const { msg_toptype: type, step } = ZXTowerRankMgr.Ins.GetData();
    showTowerTime(this.ui);
    if (type !== this.mTowerLastToptype) {
      this.mTowerLastToptype = type;
      ZXToptenzMgr.Ins.UpdateData(type, 0, 1);
    }
    if (step !== this.mTowerLastStep) this.PartUI_TowerTip();
  }

  // ---- the void realm

  PartUI_Void(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    const isInside = ZxVoidMgr.Ins.isInVoid();
    visible(ui.gVoidEnter, FuncPreShow(Func.voidTower));
    if (ui.btnvoidEnter) ui.btnvoidEnter.label = strGet(isInside ? 560015758 : 560015757);
    for (const group of [ui.g_normals, ui.g_tasks]) visible(group, !isInside);
    if (isInside) visible(ui.g_tower, false);
  }

  PartUI_Void_Flag(): void {
    if (this.curSkin) visible(this.ui.voidflag, !ZxVoidMgr.Ins.isInVoid() && hasVoidDot());
  }

  private OnEnterVoid(): void {
    if (this.isInVoid) {
      this.showRealm(false);
      ZXMapMgr.Ins.StartRunMap();
      WndWorldMap.Ins.OnUpdateUI();
    } else if (FuncPreShow(Func.voidTower)) getWnd('WndVanityPreview').Open();
    else {
      const map = s_config.Ins.QueryVal('VOID_HOLY_LAND_OPEN_NORMAL_MAP');
      errorTip_strFormat(440000689, s_sgmap.Ins.numberOf(map, MapType.mainLine));
    }
  }

  /** Enters the void realm: the heroes run on there. */
  SetEnteVoid(): void {
    if (this.isInVoid) return;
    this.showRealm(true);
    const map = ZXMapMgr.Ins.GetVoidMapID();
    if (map) RunMapMgr.Ins.Begin(map);
    WndWorldMap.Ins.OnUpdateUI();
    MsgCommon.OpcodCsGoodsSaleQueryGoodsRecordReq().send();
    if (!UserDataMgr.Ins.GetData(UserData.voidRealmEntered)) UserDataMgr.Ins.SetData(UserData.voidRealmEntered, 1);
  }

  private showRealm(isVoid: boolean): void {
    this.isInVoid = isVoid;
    this.OnUpdateUI();
    WndBarrageTalkBattle.Ins.OnUpdateUI();
  }

  // ---- battles

  /** Hides the HUD for a battle. This also works before the skin is loaded. */
  ShowPKMode(on: boolean): void {
    this.bShowPK = on;
    if (this.curSkin) this.ui.g_hud.visible = !on;
  }

  private UpdatePKMode(): void {
    this.ShowPKMode(BattleMgr.Ins.hasScreen);
    if (!this.bShowPK) this.bringWindowsBack();
    // The icon of the time box is hidden during battles.
    this.PartUI_TimeBox();
  }

  /** Closes all windows until `RecoverAllWnds`, and returns their ids. */
  BackUpAllWnds(): number[] {
    return UIMgr.Ins.BackUpAllCurWnds();
  }

  private bringWindowsBack(): void {
    if (!this.mLastBackupBtlID) return;
    this.mLastBackupBtlID = 0;
    UIMgr.Ins.RecoverAllWnds();
  }

  private OnBtlStart({ data: battle }: Heard<'battleShowStarts'>): void {
    this.ShowPKMode(true);
    if (BattleMgr.Ins.GetBtlMap()?.sk_activity_type === MapType.mainLine) this.OnNormalBtlStar();
    else this.setWindowsAside(battle as BtlTypeBase);
  }

  /** A battle of the main line leaves the windows open. Only the panel with the map's income closes, because that may change. */
  private OnNormalBtlStar(): void {
    this.drop.close();
  }

  private setWindowsAside(battle: BtlTypeBase): void {
    this.mLastBackupBtlID = battle.Data.GetData(Slot.serial) ?? 0;
    for (const id of this.BackUpAllWnds()) {
      const info = WND_INFO[id];
      const wnd: object | undefined = info && controllerOf(info);
      if (wnd && 'OnBtlStart' in wnd && typeof wnd.OnBtlStart === 'function') wnd.OnBtlStart(battle);
    }
  }

  /** Called before the result of a battle appears: the windows that were closed for it open again below. */
  private OnBtlEnd({ data: battle }: Heard<'battleResultComing'>): void {
    if ((battle as BtlTypeBase).Data.GetData(Slot.serial) === this.mLastBackupBtlID) this.bringWindowsBack();
  }

  /** Called when another window has ended a battle. */
  UpdBattleEnd(): void {
    this.UpdatePKMode();
    this.OnUpdateUI();
  }

  // ---- where flying rewards land

  /** Called when a flying reward of this type has landed. */
  PartUI_GettingAni(itemType: number): void {
    this.landings.land(itemType);
  }

  /** Called a moment after the last reward has landed. */
  PartUI_GettingAniEnd(): void {
    this.PartUI_Money();
  }

  // ---- where the icons lead

  readonly OnBtnFirstPay = (): void => getWnd('WndFirstPay').Open();
  readonly OnBtnTimeBox = (): void => getWnd('WndAct_TimeBox').Open();
  readonly OnBtnDailyCash = (): void => getWnd('WndDailyCash').Open();
  readonly OnBtnSurprisedGift = (): void => getWnd('WndActSurprisedGiftMain').OpenWnd();
  readonly OnBtnTimeLimit = (): void => getWnd('WndActMain').OpenWnd(PACKS_GROUP);
  readonly OnBtnFour = (): void => getWnd('WndActFourRecharge').Open();
  readonly OnBtnWelComeGift = (): void => getWnd('WndActWelcomeGift').Open();
  readonly OnBtnReturnGift = (): void => getWnd('WndActReturnGift').Open();
  readonly OnBtnSurpriseOrder = (): void => getWnd('WndAct_SurpriseOrder').Open();
  readonly OnBtnArtifactOrder = (): void => getWnd('WndAct_ArtifactOrder').Open();
  readonly OnBtnOpenServiceRecharge = (): void => getWnd('WndAct_OpenServiceRecharge').Open();
  readonly OnBtnVipGift = (): void => getWnd('WndAct_VipLevGift').Open();
  readonly OnBtnLimitOrder = (): void => getWnd('WndCardSkinGift').OpenWindow();
  readonly OnBtnEuGift = (): void => getWnd('WndEudemonsGift').OpenWindow();
  readonly OnBtnCardStarOrder = (): void => getWnd('WndCardStarGift').OpenWindow();
  readonly OnBtnBackGift = (): void => getWnd('WndActBackGift').Open();
  readonly OnBtnOnce = (): void => getWnd('WndAct_DailyRuLeiChong').Open();
  readonly OnBtnDiamond = (): void => getWnd('Wnd_LevelSingleCharge').Open();
  readonly OnBtnFightOrder = (): void => getWnd('WndRewardOrder').OpenWnd();
  readonly OnBtnCrazy = (): void => getWnd('Wnd_Crazy_Ten').OpenWnd();

  readonly OnBtnActivity = (): void => getWnd('Wnd_En_ActMainEnter').Open();
  readonly OnBtnCyclicActivity = (): void => getWnd('Wnd_Cyclic_ActMainEnter').Open();
  readonly OnBtnLineGift = (): void => getWnd('WndOnLineGift').Open();
  readonly OnBtnHBList = (): void => getWnd('WndHBKList').Open();
  readonly OnBtnHb = (): void => getWndAs<WndHbyMain>(skyPacketWindow()).Open();
  readonly OnBtnQQWithdrawal = (): void => getWnd('WndQQWithdrawal_CheckPoint').Open();
  readonly OnBtnActivityQuickFight = (): void => getWnd('WndActivityQuickFight').Open();
  readonly OnInviteeGift = (): void => getWnd('WndAchInvitee').Open();

  OnBtnAchieve(): void {
    if (FuncOpen(Func.dailyTasks, true)) WndAchieve.Ins.Open();
  }

  // ---- when the icons are drawn

  /** Called every second: redraws icons whose time may be over. */
  private OnTimer(): void {
    this.PartUI_Limit();
    this.ShowBtnVip_order();
    this.PartUI_SurpriseOrder();
    this.PartUI_ArtifactOrder();
    this.PartUI_Return();
    this.PartUI_WelCome();
    this.PartUI_Four();
    this.PartUI_Crazy();
    this.onShowHby();
    this.AutoopnHby();
    this.PartUI_UserLimitGift();
    this.PartUI_QQWithdrawal();
    this.PartUI_BackGift();
    this.PartUI_Once();
    this.PartUI_Void_Flag();
    this.PartUI_ActFlag();
    this.PartUI_CyclicFlag();
    this.PartUI_Diamond();
    this.OnTimer_CyclicActivity();
    getWnd('WndAct_DailyRuLeiChong').FirstOpen();
  }

  /** Redraws all icons except those of the channel. */
  private showIcons(): void {
    this.OnRet_ActUpdate();
    this.OnUpdateUserData();
    this.PartUI_Limit();
    this.PartUI_UserLimitGift();
    this.PartUI_FightOrder();
    this.PartUI_HBLIst();
    this.PartUI_OnLineGift();
    this.PartUI_ActivityQuickFight();
    this.PartUI_InviteeGift();
    this.OnFlagAchieve();
  }

  /** Several changes within one frame are drawn once. */
  private DelayActUpdate(): void {
    if (this.isRedrawComing) return;
    this.isRedrawComing = true;
    callLater(() => {
      this.isRedrawComing = false;
      this.OnRet_ActUpdate();
    });
  }

  /** Redraws the icons of activities. */
  private OnRet_ActUpdate(): void {
    this.UpdPayInfo();
    this.PartUI_TimeBox();
    this.PartUI_WelCome();
    this.PartUI_Return();
    this.PartUI_SurpriseOrder();
    this.PartUI_ArtifactOrder();
    this.PartUI_ActOpenServiceRecharge();
    this.PartUI_Once();
    this.PartUI_Diamond();
    this.PartUI_ActFlag();
    this.PartUI_CyclicFlag();
    this.OnTimer_CyclicActivity();
  }

  /** Redraws the icons that depend on whether the player has ever paid. */
  private UpdPayInfo(): void {
    this.PartUI_FirstPay();
    this.PartUI_ActDailyCash();
    this.PartUI_Four();
    this.PartUI_BackGift();
  }

  /** Redraws the icons whose state the server keeps as user data. */
  private OnUpdateUserData(): void {
    this.ShowBtnVip_order();
    this.PartUI_Crazy();
    this.PartUI_QQWithdrawal();
  }

  /** The event brings the types of orders that have changed. */
  private UpdFightOrderList({ data: orders }: Heard<'fightOrderChanged'>): void {
    if ((orders as readonly number[]).includes(MAIN_LINE_ORDER)) this.PartUI_FightOrder();
  }

  /** The event brings the kind of offer that has changed, or nothing for all. */
  private OnRetLimitGiftUpdate({ data: kind }: Heard<'limitedGiftNewOffer' | 'limitedGiftChanged'>): void {
    this.PartUI_UserLimitGift(Number(kind) || undefined);
  }

  // ---- the icons

  /** Draws an icon by its rule, and returns how it looks. */
  private icon(name: IconName): IconLook | undefined {
    return this.curSkin && showIcon(this, iconParts[name], iconRules[name]);
  }

  /** Returns a function that redraws an icon by its rule alone. */
  private draws(name: IconName): () => void {
    return () => void this.icon(name);
  }

  readonly PartUI_TimeBox = this.draws('timeBox');
  readonly PartUI_ActDailyCash = this.draws('dailyCash');
  readonly PartUI_Four = this.draws('four');
  readonly PartUI_WelCome = this.draws('welcome');
  readonly PartUI_Return = this.draws('returnGift');
  readonly PartUI_SurpriseOrder = this.draws('surpriseOrder');
  readonly PartUI_ArtifactOrder = this.draws('artifactOrder');
  readonly PartUI_Once = this.draws('once');
  readonly PartUI_Diamond = this.draws('diamond');
  readonly PartUI_Crazy = this.draws('crazy');
  readonly PartUI_ActFlag = this.draws('activity');
  readonly PartUI_CyclicFlag = this.draws('cyclic');
  readonly PartUI_QQWithdrawal = this.draws('withdrawal');
  readonly PartUI_HBLIst = this.draws('redPacketList');
  readonly PartUI_InviteeGift = this.draws('invitee');
  private readonly OnFlagAchieve = this.draws('tasks');

  PartUI_FirstPay(): void {
    if (this.curSkin) visible(this.ui.g_firstPay_tip, !!this.icon('firstPay')?.shines && hasFirstPayTip());
  }

  PartUI_Limit(): void {
    this.icon('surprisedGift');
    this.icon('timeLimit');
  }

  /** Returns whether the icon is visible. */
  ShowBtnVip_order(): boolean {
    return !!this.icon('vipOrder');
  }

  PartUI_ActOpenServiceRecharge(): void {
    runWhile(this.mTimerOpenServiceRecharge, !!this.icon('openingRecharge')?.left);
  }

  PartUI_FightOrder(): void {
    if (!this.curSkin) return;
    const isForSale = !!this.icon('fightOrder')?.left;
    visible(this.ui.g_FightOrderTime, isForSale);
    runWhile(this.mTimerFightOrder, isForSale);
  }

  /** Whether an order has a reward to claim. */
  CanGetReward(): boolean {
    return !!this.curSkin && hasOrderReward();
  }

  /** Whether the icon of the crazy draws has a red dot. */
  get GetFlag(): boolean {
    return hasCrazyDot();
  }

  PartUI_UserLimitGift(kind?: number): void {
    for (const n of [1, 2, 3] as const) if (!kind || kind === n) this.icon(`limitOrder${n}`);
  }

  /**
   * The gift for returning players opens by itself once, on the first login of a day. If the window with the news is open, it waits for
   * that.
   */
  PartUI_BackGift(): void {
    if (!this.icon('backGift') || UIMgr.Ins.IsWndVisible(WND.WndAct_Push)) return;
    const isFirst = this.mBackGiftOpencount++ === 0;
    if (isFirst && DailyFirstLoginTimeFlag.Ins.FlagAll && hasWindow(WND.WndActBackGift)) this.OnBtnBackGift();
  }

  onShowHby(): void {
    if (this.icon('skyPacket') && this.ui.btnredpackage) this.ui.btnredpackage.label = skyPacketLabel();
  }

  /** Called when another round of red packets begins. */
  private setHbyFlag(): void {
    this.hbyflag = true;
  }

  /** Red packets fall for a short time only. Each round opens its window once, when the player is on the map and not busy. */
  private AutoopnHby(): void {
    if (!this.hbyflag || !activityIcons.skyPacket()) return;
    if (this.bShowPK || !WndBattle.Ins.IsFight || MainCommon.HasInGuide()) return;
    this.hbyflag = false;
    this.OnBtnHb();
  }

  OnTimer_CyclicActivity(): void {
    if (!this.curSkin) return;
    const { glbl_CyclicActivity: group, lbl_CyclicActivity: label } = this.ui;
    const time = cyclicTime();
    visible(group, !!time);
    if (label && time) label.text = time;
  }

  PartUI_OnLineGift(): void {
    if (!this.curSkin) return;
    this.mLeftTime = showOnlineGift(this.ui) ?? 0;
    runWhile(this.mTimerOnline, this.mLeftTime > 0);
  }

  private TimerOnLine(): void {
    this.mLeftTime--;
    if (this.mLeftTime > 0) showOnlineTime(this.ui, this.mLeftTime);
    else this.PartUI_OnLineGift();
  }

  /** Shows a button for the first privilege card that the player does not have. */
  PartUI_ActivityQuickFight(): void {
    if (!this.curSkin) return;
    const { btnActivityQuickFight: button } = this.ui;
    const missing = QUICK_FIGHT_CARDS.find(({ expiry }) => !ZXComAttrMgr.Ins.Query(expiry, 0));
    visible(button, !!missing && FuncOpen(Func.activityQuickFight) && !IsPayClosed());
    if (button && missing) button.icon = missing.icon;
  }

  // ---- the channel

  readonly OnBtnWxQQ = (): void => getWnd('WndWxJoinQQ').Open();
  readonly OnBtnDakorQQ = (): void => getWnd('WndWxJoinQQ').Open();
  readonly OnBtnPemriltaQQ = (): void => getWnd('WndWxJoinQQ').Open();
  readonly OnBtnPemriltaSvip = (): void => void page.zx_allsdk?.ExtendAPI('OpenSvip');
  readonly OnBtnSubscrib = (): void => getWnd('WndQQSubscribe').Open();
  readonly OnBtnDesk = (): void => getWnd('WndDesktop').Open();

  OnBtnKF(): void {
    openCustomerService();
  }

  OnBtnProcessAccount(wish: 'login' | 'bind'): void {
    page.zx_allsdk?.ExtendAPI(wish === 'login' ? 'SwitchAccount' : 'UserBind');
  }

  UpdateSDK(): void {
    if (!this.curSkin) return;
    for (const name of Object.keys(channelIcons) as IconName[]) this.icon(name);
    visible(this.ui.gPemriltaSvip, false);
    if (channelIcons.partnerGroup())
      page.zx_allsdk?.ExtendAPI('ShowSvipFlag', undefined, (isShown: boolean) => {
        if (this.curSkin) visible(this.ui.gPemriltaSvip, isShown === true);
      });
  }

  private ShowAccountFun(): void {
    for (const button of [this.ui.btnSwitchAccount, this.ui.btnBindAccount]) visible(button, gGameCfg.sdkType === ACCOUNT_CHANNEL);
  }
}

function runWhile(timer: ZXTimer, isNeeded: boolean): void {
  if (!isNeeded) timer.reset();
  else if (!timer.running) timer.start();
}

registerWindow('WndBattleInfo', WndBattleInfo, { ...hudParts, ...partsOfIcons(), ...taskParts } as typeof hudParts);
