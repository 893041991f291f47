import { strGet } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { TO_END_VAL } from '#core/controls/bar/ZXProgressBar';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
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
import { ActInfoFlag } from '#game/flag/ActInfoFlag';
import { ChapterFlag } from '#game/flag/ChapterFlag';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { ExchangeFlag } from '#game/flag/ExchangeFlag';
import { WickedEquipFlag } from '#game/flag/WickedEquipFlag';
import { RunMapMgr } from '#game/map/run/RunMapMgr';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { GetSrvOpenDay } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { MapBgSoundMgr } from '#game/sound/MapBgSoundMgr';
import { WndWorldMap } from '#game/ui/worldMap/WndWorldMap';
import type { Listener } from '#platform/events/EventDispatcher';
import { Events, type GameEvent } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { callLater, setTimeOut } from '#platform/time/Ticker';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { WndAct_DailyRuLeiChong } from '../../activity/WndAct_DailyRuLeiChong';
import { WndOpenServiceCarnival } from '../../activity/WndOpenServiceCarnival';
import { MainCommon } from '../../common/MainCommon';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import { AuctionMgr } from '../../family/AuctionMgr';
import { ZXGuildMgr } from '../../guild/ZXGuildMgr';
import { WndClearanceReward } from '../../pve/WndClearanceReward';
import { WndVanityPreview } from '../../pve/WndVanityPreview';
import { ZXTowerRankMgr } from '../../pve/ZXTowerRankMgr';
import { ZxVoidMgr } from '../../pve/ZxVoidMgr';
import { ZXToptenzMgr } from '../../pvp/ZXToptenzMgr';
import { ZXBarrageMgr } from '../../social/ZXBarrageMgr';
import { ZXShareMgr } from '../../social/ZXShareMgr';
import { WND } from '../../windows';
import { WndBattleLineUp } from '../overlay/WndBattleLineUp';
import { WndBarrageTalkBattle } from '../panel/WndBarrageTalkBattle';
import { Subscriptions } from '../Subscriptions';
import { WndTipRule } from '../tips/WndTipRule';
import { WndPlayerInfo } from '../WndPlayerInfo';
import { activityIcons, channelIcons, hasCyclicDot, isCyclicOpen, skyPacketLabel } from './activityIcons';
import { hasCustomerService, openCustomerService, openPromotions } from './channel';
import { OnNameChg, OnTeamLevUpdate, OnVipLev } from './channelReports';
import { showChapters, tapFirstChapter } from './chapterPanels';
import { collectOffline } from './collectOffline';
import { DropPanel } from './DropPanel';
import { giftIcons, hasFirstPayTip } from './giftIcons';
import { hudParts, type IconName, type IconParts, iconParts, partsOfIcons } from './hudParts';
import { type IconRule, showIcon } from './icons';
import { Landing, Landings } from './landings';
import { showOnlineGift, showOnlineTime } from './onlineGift';
import { ExpShow, showPlayer, showWealth } from './playerPanel';
import { showTower, showTowerTime } from './towerPanel';
import { hasVoidDot } from './voidDot';

/** Icons of the column, by the refresh that draws them. */
const icons = () => ({ ...giftIcons, ...activityIcons, ...channelIcons }) satisfies Readonly<Record<IconName, IconRule>>;

/** Drawn again every second, since time runs out for them. */
const TICKING: readonly IconName[] = [
  'surprisedGift',
  'timeLimit',
  'vipOrder',
  'surpriseOrder',
  'artifactOrder',
  'openingRecharge',
  'return',
  'welcome',
  'four',
  'crazy',
  'skyPacket',
  'limitOrder1',
  'limitOrder2',
  'limitOrder3',
  'withdrawal',
  'backGift',
  'once',
  'activity',
  'diamond',
  'cyclic',
];

const [GOLD, DIAMONDS] = [101, 100];
/** Privilege cards for quick fights. */
const QUICK_FIGHT_CARDS = [
  { expiry: Attr.quickFightCard2Expiry, icon: 'ywbattlewd019_13_1_png' },
  { expiry: Attr.quickFightCard1Expiry, icon: 'ywbattlewd019_13_2_png' },
];
const PK_RECORDS = [30, 12, 119, 14];
/** The same that is said of the chest of the road. */
const ROAD_RULES = 10000540;
const SECOND = 1000;
/** Taps on the chest that come sooner are one. */
const TAP_GAP = 1000;
/** Brings accounts of its own. */
const ACCOUNT_CHANNEL = 639;
const QQ_GAME = 451;

/**
 * What lies over the running map: who the player is, what he has, what comes next, and a column of icons. While a battle is shown
 * it makes room, and battles of other modes also set the open windows aside.
 */
export class WndBattleInfo extends UIBase<typeof hudParts> {
  static get Ins(): WndBattleInfo {
    return singleton(this);
  }

  /** Seconds until the next online gift. */
  mLeftTime = 0;
  /** The HUD shows the void realm. */
  isInVoid = false;

  private readonly subscriptions = new Subscriptions(this);
  private readonly exp = new ExpShow();
  private readonly drop = new DropPanel(this);
  private readonly landings = new Landings();
  private lastTower = { type: 0, step: 0 };
  private lastTap = 0;
  private isPK = false;
  /** The battle for which windows were set aside. */
  private mLastBackupBtlID = 0;
  private hasOpenedBackGift = false;
  private isRedrawComing = false;

  private readonly mTimer = new ZXTimer(SECOND);
  private readonly mTimerAttrUpdate = new ZXTimer(2 * SECOND);
  private readonly mTimerOnline = new ZXTimer(SECOND);

  constructor() {
    super();
    // They hear of the first battle and the first lines only if they are there.
    ZXBarrageMgr.Ins;
    WndBattleLineUp.Ins;
    Observer.addEventListener(Evt.relogin, this.OnRelogin, this);
  }

  private OnRelogin(): void {
    this.isInVoid = this.isPK = false;
    this.exp.forget();
    this.lastTower = { type: 0, step: 0 };
    this.mLastBackupBtlID = 0;
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.player_head, () => WndPlayerInfo.Ins.OpenMyInfo());
    this.tap(ui.g_svip, () => MainCommon.OpenVipLevWnd());
    this.tap(ui.btn_addMoney, () => MainCommon.ItemUnEnoughTips(GOLD));
    this.tap(ui.btn_addEMoney, () => MainCommon.OpenAddRmb());
    this.tap(ui.g_speChapter, () => WndClearanceReward.Ins.Open(AchieveType.chapterRewards));
    this.tap(ui.g_fChapter, () => tapFirstChapter());
    this.tap(ui.btnTowerSignIn, () => MsgT7VQ2.CreateDestinyTowerSignin().send());
    this.tap(ui.btnTowerTip, () => UIMgr.Ins.OpenWindow(WND.WndTowerRank));
    this.tap(ui.check, () => this.drop.toggle());
    this.tap(ui.g_nextLev, () => this.drop.toggle());
    this.tap(ui.btnDropTip, () => WndTipRule.Ins.OpenFor(ROAD_RULES));
    this.tap(ui.checkMusic, () => MapBgSoundMgr.Ins.Music_Switch(!MapBgSoundMgr.Ins.Music_IsOn()));
    this.tap(ui.btnSwitchAccount, () => page.zx_allsdk?.ExtendAPI('SwitchAccount'));
    this.tap(ui.btnBindAccount, () => page.zx_allsdk?.ExtendAPI('UserBind'));
    this.tap(ui.btnvoidEnter, () => this.OnEnterVoid());
    this.bindIcons();
    if (gRemoteGameCfg.hideMoney) visible(ui.g_money, false);
    this.ShowPKMode(this.isPK);
    if (gGameCfg.sdkType === QQ_GAME) setTimeOut(openPromotions, undefined, SECOND / 2);
  }

  private bindIcons(): void {
    const { ui } = this;
    for (const [name, { tap }] of Object.entries<IconRule>(icons())) {
      const { group, button = group }: IconParts = iconParts[name as IconName];
      this.tap(this.ctr(button), tap);
    }
    this.tap(ui.g_firstPay_tip, icons().firstPay.tap);
    this.tap(ui.g_onLine, () => UIMgr.Ins.OpenWindow(WND.WndOnLineGift));
    this.tap(ui.g_CyclicActivity, icons().cyclic.tap);
    this.tap(ui.btnActivityQuickFight, () => UIMgr.Ins.OpenWindow(WND.WndActivityQuickFight));
    this.tap(ui.btnInvitee, () => UIMgr.Ins.OpenWindow(WND.WndAchInvitee));
    this.tap(ui.btnKF, () => this.OnBtnKF());
    this.tap(ui.gPemriltaSvip, () => page.zx_allsdk?.ExtendAPI('OpenSvip'));
  }

  override OnInit(): void {
    if (!this.curSkin) return;
    // The map below hears what falls between the controls.
    this.curSkin.touchEnabled = false;
    MsgT7VQ2.CreateQueryMsDesitnyTowerToptenz().send();
    this.listen();
    ZXShareMgr.Ins.ReqInviteCode();
    for (const timer of [this.mTimer, this.mTimerAttrUpdate]) timer.start();
    UIEffect.AddEffectFront(this.ui.eft_money, tmpEft.get().SetEft('ui_jjb'));
    UIEffect.AddEffectFront(this.ui.eft_emoney, tmpEft.get().SetEft('ui_jzs'));
    if (this.ui.checkMusic) this.ui.checkMusic.selected = !MapBgSoundMgr.Ins.Music_IsOn();
    WndOpenServiceCarnival.Ins.QueryActInfo(WndOpenServiceCarnival.Ins.GetTypeByDay(GetSrvOpenDay()));
    this.InitGettingParas();
    this.OnInitQueryMsg();
    this.OnTimer();
  }

  private listen(): void {
    const observed: readonly (readonly [event: number, ...handlers: Listener[]])[] = [
      [Evt.teamLevelChanged, this.OnRet_LevChange, OnTeamLevUpdate],
      [Evt.roleNameChanged, this.PartUI_UserInfo, OnNameChg],
      [Evt.headPanelRedraw, this.PartUI_UserInfo],
      [Evt.lookFaceAnswered, this.PartUI_UserInfo],
      [Evt.wornDecorationAnswered, this.PartUI_UserInfo],
      [Evt.decorationsArrived, this.PartUI_UserInfo],
      [Evt.mainMapChanged, this.OnRet_MapPass],
      [Evt.battleShowStarts, this.OnBtlStart],
      [Evt.battleResultComing, this.OnBtlEnd],
      [Evt.backOnRunningMap, this.UpdatePKMode],
      [Evt.activityChanged, this.DelayActUpdate],
      [Evt.userRecordArrived, this.DelayActUpdate],
      [Evt.shortcutStepReported, this.UpdateSDK],
      [Evt.subscriptionGiftClaimed, this.UpdateSDK],
      [Evt.surpriseGiftsArrived, this.PartUI_Limit],
      [Evt.surpriseGiftChanged, this.PartUI_Limit],
      [Evt.fightOrderChanged, this.PartUI_FightOrder],
      [Evt.fightOrderRewardAnswered, this.PartUI_FightOrder],
      [Evt.destinyTowerRecordArrived, this.PartUI_TowerTip],
      [Evt.destinyTowerSignUpAnswered, this.PartUI_TowerTip],
      [Evt.rankingArrived, this.OnRetToptenz],
      [Evt.limitedGiftNewOffer, this.OnRetLimitGiftUpdate],
      [Evt.limitedGiftChanged, this.OnRetLimitGiftUpdate],
      [Evt.activityPushClosed, this.PartUI_BackGift],
      [Evt.withdrawalTasksArrived, this.PartUI_QQWithdrawal],
      [Evt.marketRedraw1, this.PartUI_Void_Flag],
      [Evt.wickedEquipChanged, this.PartUI_Void_Flag],
      [Evt.bagRecordChanged, this.PartUI_Void_Flag],
      [Evt.mapProgressChanged, this.PartUI_Void_Flag],
      [Evt.inviterAnswered, this.PartUI_InviteeGift],
      [Evt.inviteeStateChanged, this.PartUI_InviteeGift],
      [Evt.inviteRegisterAnswered, this.PartUI_InviteeGift],
      [Evt.redEnvelopeTakersArrived, this.PartUI_HBLIst],
      [Evt.skyDropRoundChanged, this.onShowHby],
      [Evt.skyDropOwnRecordChanged, this.onShowHby],
    ];
    for (const [event, ...handlers] of observed) for (const handler of handlers) this.AddObserver(event, handler);

    const { subscriptions } = this;
    subscriptions.onGroup(AchieveGroup.mainQuest, this.PartUI_SpeChapter);
    subscriptions.on(AchieveObserver, AchieveType.inviteeGift, this.PartUI_InviteeGift);
    subscriptions.on(AttrObser, Attr.offlineStart, this.PartUI_OffLine);
    for (const attribute of [Attr.growthVipLevel, Attr.lookFace]) subscriptions.on(AttrObser, attribute, this.PartUI_UserInfo);
    subscriptions.on(AttrObser, Attr.vipLevel, this.PartUI_UserInfo, OnVipLev);
    for (const card of QUICK_FIGHT_CARDS) subscriptions.on(AttrObser, card.expiry, this.PartUI_ActivityQuickFight);
    subscriptions.on(AttrObser, Attr.rechargeTotal, this.PartUI_Gifts);
    subscriptions.on(AttrObser, Attr.onlineGiftTime, this.PartUI_OnLineGift);
    subscriptions.on(AttrObser, Attr.highestMap, this.OnRet_MapPass);
    // In review mode no timer does it.
    if (gRemoteGameCfg.quenta_sh) for (const money of [DIAMONDS, GOLD]) subscriptions.on(AttrObser, money, this.PartUI_Money);
    subscriptions.onFlag(ActInfoFlag.Ins, this.DelayActUpdate);
    subscriptions.onFlag(ChapterFlag.Ins, this.PartUI_SpeChapter);
    for (const flag of [ExchangeFlag.Ins, WickedEquipFlag.Ins]) subscriptions.onFlag(flag, this.PartUI_Void_Flag);
    subscriptions.on(this.mTimer, Events.TIMER, this.OnTimer);
    subscriptions.on(this.mTimerAttrUpdate, Events.TIMER, this.PartUI_Money);
    subscriptions.on(this.mTimerOnline, Events.TIMER, this.TimerOnLine);
    subscriptions.on(this.ui.TeamLevelPrgBar, TO_END_VAL, this.onExpPlayed);
  }

  private OnInitQueryMsg(): void {
    ZXGuildMgr.Ins.CreateJoinGuildList();
    for (const kind of PK_RECORDS) MsgCard2.CreatePKEventReq(kind).send();
    if (FuncOpen(Func.destinyTower)) ZXToptenzMgr.Ins.UpdateData(ZXTowerRankMgr.Ins.GetData().msg_toptype, 0, 1, true);
  }

  override OnHideWindow(): void {
    this.subscriptions.end();
    for (const timer of [this.mTimer, this.mTimerAttrUpdate, this.mTimerOnline]) timer.stop();
    this.drop.listen(false);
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
    this.PartUI_Gifts();
    this.UpdateSDK();
    for (const button of [this.ui.btnSwitchAccount, this.ui.btnBindAccount]) visible(button, gGameCfg.sdkType === ACCOUNT_CHANNEL);
  }

  // ---- the player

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
    this.exp.isPlaying = false;
  }

  private OnRet_LevChange({ data }: GameEvent): void {
    if (!data) return;
    ZXShareMgr.Ins.ReqInviteCode();
    this.PartUI_UserInfo();
    this.PartUI_Gifts();
  }

  // ---- the map

  PartUI_SpeChapter(): void {
    if (this.curSkin) showChapters(this.ui);
  }

  private OnRet_MapPass(): void {
    this.ParUI_Drop();
    this.PartUI_SpeChapter();
  }

  ParUI_Drop(): void {
    if (!this.curSkin) return;
    this.drop.show();
    this.PartUI_HBLIst();
  }

  /** The chest is part of the lower panel. */
  PartUI_OffLine(): void {
    WndBarrageTalkBattle.Ins.PartUI_Box();
  }

  OnBtnOffline(): void {
    const now = GetTime();
    if (this.lastTap && now - this.lastTap < TAP_GAP) return;
    this.lastTap = now;
    collectOffline();
  }

  // ---- the destiny tower

  PartUI_TowerTip(): void {
    if (!this.curSkin) return;
    this.lastTower = { ...this.lastTower, step: ZXTowerRankMgr.Ins.GetData().step };
    showTower(this.ui);
    if (this.isInVoid) visible(this.ui.g_tower, false);
  }

  private OnRetToptenz({ data: type }: GameEvent): void {
    if (type === this.lastTower.type) this.PartUI_TowerTip();
  }

  private OnTimerTower(): void {
    AuctionMgr.Ins.OnTimerBroadcast();
    if (!this.curSkin || !FuncOpen(Func.destinyTower)) return;
    const { msg_toptype: type, step } = ZXTowerRankMgr.Ins.GetData();
    showTowerTime(this.ui);
    if (type !== this.lastTower.type) {
      this.lastTower = { ...this.lastTower, type };
      ZXToptenzMgr.Ins.UpdateData(type, 0, 1);
    }
    if (step !== this.lastTower.step) this.PartUI_TowerTip();
  }

  // ---- the void realm

  PartUI_Void(): void {
    const { ui } = this;
    const isInside = ZxVoidMgr.Ins.isInVoid();
    visible(ui.gVoidEnter, FuncPreShow(Func.voidTower));
    if (ui.btnvoidEnter) ui.btnvoidEnter.label = strGet(isInside ? 560015758 : 560015757);
    visible(ui.g_normals, !isInside);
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
    } else if (FuncPreShow(Func.voidTower)) WndVanityPreview.Ins.Open();
    else {
      const map = s_config.Ins.QueryVal('VOID_HOLY_LAND_OPEN_NORMAL_MAP');
      errorTip_strFormat(440000689, map - s_sgmap.Ins.GetBeginMapId(MapType.mainLine) + 1);
    }
  }

  /** The heroes go on in the void realm. */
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

  /** Makes room for a battle. Asked before the skin is there, it is so from the start. */
  ShowPKMode(on: boolean): void {
    this.isPK = on;
    if (this.curSkin) this.ui.g_hud.visible = !on;
  }

  private UpdatePKMode(): void {
    this.ShowPKMode(!!BattleMgr.Ins.GetBtlType());
    if (!this.isPK) this.bringWindowsBack();
  }

  /** Answers the ids of the windows that were set aside. */
  BackUpAllWnds(): number[] {
    return UIMgr.Ins.BackUpAllCurWnds();
  }

  private bringWindowsBack(): void {
    if (!this.mLastBackupBtlID) return;
    this.mLastBackupBtlID = 0;
    UIMgr.Ins.RecoverAllWnds();
  }

  private OnBtlStart({ data: battle }: GameEvent): void {
    this.ShowPKMode(true);
    if (BattleMgr.Ins.GetBtlMap()?.sk_activity_type === MapType.mainLine) return;
    this.mLastBackupBtlID = (battle as BtlTypeBase).Data.GetData(Slot.serial) ?? 0;
    for (const id of this.BackUpAllWnds()) {
      const info = WND_INFO[id];
      const wnd: object | undefined = info && controllerOf(info);
      if (wnd && 'OnBtlStart' in wnd && typeof wnd.OnBtlStart === 'function') wnd.OnBtlStart(battle);
    }
  }

  /** The result of a battle comes: what it had set aside is there again below it. */
  private OnBtlEnd({ data: battle }: GameEvent): void {
    if ((battle as BtlTypeBase).Data.GetData(Slot.serial) === this.mLastBackupBtlID) this.bringWindowsBack();
  }

  /** Another window has ended a battle. */
  UpdBattleEnd(): void {
    this.UpdatePKMode();
    this.OnUpdateUI();
  }

  // ---- where flying rewards land

  private InitGettingParas(): void {
    const { player_head, g101, g100 } = this.ui;
    this.landings.use({
      [Landing.head]: player_head,
      [Landing.gold]: g101,
      [Landing.diamonds]: g100,
      [Landing.voyage]: WndBarrageTalkBattle.Ins.GetTouchCtrl('btnVoyage'),
    });
  }

  /** An icon of this item type has landed. */
  PartUI_GettingAni(itemType: number): void {
    this.landings.land(itemType);
  }

  /** The last one has landed a moment ago. */
  PartUI_GettingAniEnd(): void {
    this.PartUI_Money();
  }

  // ---- icons

  private icon(...names: IconName[]): void {
    const rules = icons();
    if (this.curSkin) for (const name of names) showIcon(this, iconParts[name], rules[name]);
  }

  /** Every second. */
  private OnTimer(): void {
    this.icon(...TICKING);
    this.PartUI_FightOrder();
    this.onShowHby();
    this.PartUI_Void_Flag();
    this.PartUI_CyclicFlag();
    this.OnTimerTower();
    WndAct_DailyRuLeiChong.Ins.FirstOpen();
  }

  /** Several changes make for one drawing. */
  private DelayActUpdate(): void {
    if (this.isRedrawComing) return;
    this.isRedrawComing = true;
    callLater(() => {
      this.isRedrawComing = false;
      this.PartUI_Gifts();
    });
  }

  /** All icons that belong to offers and activities. */
  private PartUI_Gifts(): void {
    this.icon(...(Object.keys(giftIcons) as IconName[]), ...(Object.keys(activityIcons) as IconName[]));
    this.PartUI_FirstPay();
    this.PartUI_FightOrder();
    this.PartUI_BackGift();
    this.PartUI_CyclicFlag();
    this.PartUI_OnLineGift();
    this.PartUI_ActivityQuickFight();
    this.PartUI_InviteeGift();
  }

  PartUI_FirstPay(): void {
    this.icon('firstPay');
    const look = icons().firstPay.look();
    if (this.curSkin) visible(this.ui.g_firstPay_tip, !!look?.shines && hasFirstPayTip());
  }

  private PartUI_Limit(): void {
    this.icon('surprisedGift', 'timeLimit');
  }

  PartUI_FightOrder(): void {
    this.icon('fightOrder');
    if (this.curSkin) visible(this.ui.g_FightOrderTime, (icons().fightOrder.look()?.left ?? 0) > 0);
  }

  /** → the kind of offer, or none. */
  private OnRetLimitGiftUpdate({ data: kind }: GameEvent): void {
    this.PartUI_UserLimitGift(Number(kind) || undefined);
  }

  PartUI_UserLimitGift(kind?: number): void {
    for (const n of [1, 2, 3] as const) if (!kind || kind === n) this.icon(`limitOrder${n}`);
  }

  /** On the first login of a day it opens by itself, once. */
  private PartUI_BackGift(): void {
    this.icon('backGift');
    if (this.hasOpenedBackGift || !icons().backGift.look() || UIMgr.Ins.IsWndVisible(WND.WndAct_Push)) return;
    if (DailyFirstLoginTimeFlag.Ins.FlagAll) UIMgr.Ins.OpenWindow(WND.WndActBackGift);
    this.hasOpenedBackGift = true;
  }

  PartUI_QQWithdrawal(): void {
    this.icon('withdrawal');
  }

  PartUI_HBLIst(): void {
    this.icon('redPacketList');
  }

  onShowHby(): void {
    this.icon('skyPacket');
    if (this.ui.btnredpackage) this.ui.btnredpackage.label = skyPacketLabel();
  }

  private PartUI_CyclicFlag(): void {
    if (!this.curSkin) return;
    visible(this.ui.g_CyclicActivity, isCyclicOpen());
    visible(this.ui.flagCyclicActivity, hasCyclicDot());
  }

  PartUI_OnLineGift(): void {
    if (!this.curSkin) return;
    this.mLeftTime = showOnlineGift(this.ui) ?? 0;
    if (!this.mLeftTime) this.mTimerOnline.stop();
    else if (!this.mTimerOnline.running) {
      this.mTimerOnline.reset();
      this.mTimerOnline.start();
    }
  }

  private TimerOnLine(): void {
    this.mLeftTime--;
    if (this.mLeftTime > 0) showOnlineTime(this.ui, this.mLeftTime);
    else this.PartUI_OnLineGift();
  }

  /** A way to the privilege card that the player still lacks. */
  private PartUI_ActivityQuickFight(): void {
    const { btnActivityQuickFight: button } = this.ui;
    const missing = QUICK_FIGHT_CARDS.find(({ expiry }) => !ZXComAttrMgr.Ins.Query(expiry, 0));
    visible(button, !!missing && FuncOpen(Func.activityQuickFight));
    if (button && missing) button.icon = missing.icon;
  }

  /** Those who were invited get a gift. */
  private PartUI_InviteeGift(): void {
    const gift = s_achieve.Ins.QueryCurAchieve(AchieveType.inviteeGift);
    visible(this.ui.btnInvitee, !!gift && !gift.IsDone() && !!ZXComAttrMgr.Ins.Query(Attr.inviteBound, 0));
  }

  // ---- the channel

  UpdateSDK(): void {
    if (!this.curSkin) return;
    this.icon(...(Object.keys(channelIcons) as IconName[]));
    visible(this.ui.btnKF, hasCustomerService());
    visible(this.ui.gPemriltaSvip, false);
    if (icons().partnerGroup.look())
      page.zx_allsdk?.ExtendAPI('ShowSvipFlag', undefined, (isShown: boolean) => {
        if (this.curSkin) visible(this.ui.gPemriltaSvip, isShown === true);
      });
  }

  OnBtnKF(): void {
    openCustomerService();
  }
}

registerWindow('WndBattleInfo', WndBattleInfo, { ...hudParts, ...partsOfIcons() } as typeof hudParts);
