import { strGet } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { TO_END_VAL } from '#core/controls/bar/ZXProgressBar';
import { gGameCfg } from '#core/host/GameCfg';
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
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { hasWindow } from '#game/flag/hasWindow';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { ChapterFlag } from '#game/flag/hub/ChapterFlag';
import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { RunMapMgr } from '#game/map/run/RunMapMgr';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { onlineSeconds } from '#game/model/onlineTime';
import { GetSrvOpenDay } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { MapBgSoundMgr } from '#game/sound/MapBgSoundMgr';
import { packetsLeft } from '#game/ui/activity/npcGifts/ZxActNpcGiftMgr';
import { AuctionMgr } from '#game/ui/family/auction/AuctionMgr';
import { Greetings } from '#game/ui/Greetings';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXTowerRankMgr } from '#game/ui/pve/destiny/ZXTowerRankMgr';
import { ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { ZXBarrageMgr } from '#game/ui/social/barrage/ZXBarrageMgr';
import { ZXChatMgr } from '#game/ui/social/chat/ZXChatMgr';
import { QQ_GAME } from '#game/ui/social/hosts/hostKinds';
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
import { UIFlyWndMgr2 } from '../../common/notices/UIFlyWndMgr2';
import { scrollOn, showArrows } from '../../common/showArrows';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import { WND } from '../../windows';
import { WndBattleLineUp } from '../overlay/WndBattleLineUp';
import { WndBarrageTalkBattle } from '../panel/WndBarrageTalkBattle';
import { WndPlayerInfo } from '../playerCard/WndPlayerInfo';
import { Subscriptions } from '../Subscriptions';
import { WndBattle } from '../tabs/WndBattle';
import { WndTipRule } from '../tips/WndTipRule';
import { hasPartnerGroup } from './activityIcons';
import { ACCOUNT_CHANNEL, CheckQQGameOpen, openCustomerService } from './channel';
import { OnNameChg, OnTeamLevUpdate, OnVipLev } from './channelReports';
import { showChapters, tapFirstChapter } from './chapterPanels';
import { collectOffline } from './collectOffline';
import { DropPanel } from './DropPanel';
import { hasCrazyDot, hasOrderReward } from './giftIcons';
import { allHudIcons, hudIcons, partsOfIcons } from './hudIcons';
import { hudParts } from './hudParts';
import { showIcon } from './icons';
import { Landing, Landings } from './landings';
import { showOnlineGift, showOnlineTime } from './onlineGift';
import { ExpShow, showPlayer, showWealth } from './playerPanel';
import { taskParts } from './taskBar';
import { showTower, showTowerTime } from './towerPanel';
import { WndTask } from './WndTask';

const BACK = 560015758;
const VOID = 560015757;
const OPENS_AFTER_MAP = 440000689;

const PK_RECORDS = [30, 12, 119, 14];
/** The rules of the chest on the main road also apply here. */
const ROAD_RULES = 10000540;
/** Milliseconds. A second tap on the chest within this time is ignored. */
const TAP_GAP = 1000;

/** What may change any icon. */
const CHANGES_ICONS: readonly Evt[] = [Evt.activityChanged, Evt.userRecordArrived, Evt.mapProgressChanged];

/**
 * The HUD lies over the running map. It shows the player, his money, his tasks, and the icons of offers and activities.
 * It is hidden during battles. Battles of other modes than the main line also close all open windows until they end.
 *
 * Each icon is a record in `giftIcons` or `activityIcons`: its parts, when it is visible, what a tap opens, and what changes it.
 */
export class WndBattleInfo extends UIBase<typeof hudParts> {
  static get Ins(): WndBattleInfo {
    return singleton(this);
  }

  /** The online time at which the next gift is due; 0 for none. */
  private giftDue = 0;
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
  /** Whether the gift for returning players has had its chance to open by itself. */
  private isBackGiftOffered = false;
  /** Whether the player has not seen the current round of red packets yet. */
  private hbyflag = true;
  private isRedrawComing = false;

  private readonly mTimer = new ZXTimer(SECOND_MS);
  private readonly mTimerAttrUpdate = new ZXTimer(2 * SECOND_MS);
  private readonly mTimerTower = new ZXTimer(SECOND_MS);
  private readonly mTimerVoyage = new ZXTimer(5 * SECOND_MS);
  /** Only runs while the next online gift is awaited. */
  private readonly mTimerOnline = new ZXTimer(SECOND_MS);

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
    this.AddCtrlLsn(ui.offers, this.OnScrollOffers, Events.CHANGE);
    this.tap(ui.moreOffers, () => scrollOn(ui.offers, 1));
    for (const { group, button = group, open } of allHudIcons) if (open) this.tap(this.ctr(button), open);
    this.tap(ui.g_onLine, () => getWnd('WndOnLineGift').Open());
    this.tap(ui.gPemriltaSvip, () => page.zx_allsdk?.ExtendAPI('OpenSvip'));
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
    this.AddObserver(Evt.shortcutStepReported, this.UpdateSDK);
    this.AddObserver(Evt.subscriptionGiftClaimed, this.UpdateSDK);
    this.AddObserver(Evt.destinyTowerRecordArrived, this.PartUI_TowerTip);
    this.AddObserver(Evt.destinyTowerSignUpAnswered, this.OnTowerSignin);
    this.AddObserver(Evt.destinyTowerSignUpAnswered, this.PartUI_TowerTip);
    this.AddObserver(Evt.rankingArrived, this.OnRetToptenz);
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_Money);
    this.AddObserver(Evt.skyDropRoundChanged, this.setHbyFlag);
    for (const event of new Set(allHudIcons.flatMap(({ changedBy = [] }) => changedBy).concat(CHANGES_ICONS)))
      this.AddObserver(event, this.showIcons);
  }

  private subscribe(): void {
    const { subscriptions } = this;
    subscriptions.onGroup(AchieveGroup.mainQuest, this.PartUI_SpeChapter);
    subscriptions.on(AchieveObserver, ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND, this.PartUI_SpeChapter);
    subscriptions.on(AttrObser, Attr.offlineStart, this.PartUI_OffLine);
    for (const attribute of [Attr.growthVipLevel, Attr.lookFace]) subscriptions.on(AttrObser, attribute, this.PartUI_UserInfo);
    subscriptions.on(AttrObser, Attr.vipLevel, this.PartUI_UserInfo, OnVipLev);
    subscriptions.on(AttrObser, Attr.rechargeTotal, this.showIcons);
    subscriptions.on(AttrObser, Attr.onlineGiftTime, this.PartUI_OnLineGift);
    subscriptions.on(AttrObser, Attr.highestMap, this.OnNormalMaxMapUpdate);
    // In review mode the money is also redrawn whenever it changes.
    if (gRemoteGameCfg.quenta_sh) for (const money of [Item.diamonds, Item.gold]) subscriptions.on(AttrObser, money, this.PartUI_Money);
    for (const flag of [ActInfoFlag, AchieveFlag, ExchangeFlag, WickedEquipFlag]) subscriptions.onFlag(flag.Ins, this.showIcons);
    subscriptions.onFlag(ChapterFlag.Ins, this.PartUI_SpeChapter);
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
    this.PartUI_OnLineGift();
    this.showIcons();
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
    this.PartUI_OnLineGift();
    this.showIcons();
  }

  private OnPlayerLevUp(): void {
    this.PartUI_UserInfo();
    this.PartUI_Money();
    this.PartUI_Void();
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
    this.PartUI_OnLineGift();
    this.showIcons();
  }

  ParUI_Drop(): void {
    if (this.curSkin) this.drop.show();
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
    if (ui.btnvoidEnter) ui.btnvoidEnter.label = strGet(isInside ? BACK : VOID);
    for (const group of [ui.g_normals, ui.g_tasks]) visible(group, !isInside);
    if (isInside) visible(ui.g_tower, false);
  }

  private OnEnterVoid(): void {
    if (this.isInVoid) {
      this.showRealm(false);
      ZXMapMgr.Ins.StartRunMap();
      WndWorldMap.Ins.OnUpdateUI();
    } else if (FuncPreShow(Func.voidTower)) getWnd('WndVanityPreview').Open();
    else {
      const map = s_config.Ins.QueryVal('VOID_HOLY_LAND_OPEN_NORMAL_MAP');
      errorTip_strFormat(OPENS_AFTER_MAP, s_sgmap.Ins.numberOf(map, MapType.mainLine));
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
    this.showIcons();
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

  // ---- the icons

  /** Draws all icons before the next frame. Whoever changes what one of them shows may call this, as often as he likes. */
  showIcons(): void {
    if (this.isRedrawComing) return;
    this.isRedrawComing = true;
    callLater(() => {
      this.isRedrawComing = false;
      if (!this.curSkin) return;
      for (const icon of allHudIcons) showIcon(this, icon);
      this.OnScrollOffers();
    });
  }

  private OnScrollOffers(): void {
    showArrows(this.ui.offers, undefined, this.ui.moreOffers);
  }

  /** Called every second, since offers end by themselves. */
  private OnTimer(): void {
    this.showIcons();
    this.greet();
  }

  /** Windows that open by themselves wait for each other, until the player is on the map and not busy, and until he has read what he got. */
  private greet(): void {
    const isFree = () =>
      !this.bShowPK && WndBattle.Ins.IsFight && !MainCommon.HasInGuide() && !UIMgr.Ins.IsOccupied && !UIFlyWndMgr2.Ins.IsTellingGains;
    while (Greetings.Ins.Count && isFree()) Greetings.Ins.Next();
    const offers = [() => this.AutoopnHby(), () => this.openBackGift(), () => getWnd('WndAct_DailyRuLeiChong').FirstOpen()];
    for (const offer of offers) if (isFree()) offer();
  }

  /** Whether an order has a reward to claim. */
  CanGetReward(): boolean {
    return !!this.curSkin && hasOrderReward();
  }

  /** Whether the icon of the crazy draws has a red dot. */
  get GetFlag(): boolean {
    return hasCrazyDot();
  }

  /** The gift for returning players opens by itself once, on the first login of a day. */
  private openBackGift(): void {
    if (this.isBackGiftOffered || !hudIcons.backGift.look()) return;
    this.isBackGiftOffered = true;
    if (DailyFirstLoginTimeFlag.Ins.FlagAll && hasWindow(WND.WndActBackGift)) hudIcons.backGift.open();
  }

  /** Called when another round of red packets begins. */
  private setHbyFlag(): void {
    this.hbyflag = true;
  }

  /** Red packets fall for a short time only. Each round opens its window once, if the player can still open a packet today. */
  private AutoopnHby(): void {
    if (!this.hbyflag || !hudIcons.skyPacket.look()) return;
    this.hbyflag = false;
    if (packetsLeft()) hudIcons.skyPacket.open();
  }

  // ---- the online gifts

  PartUI_OnLineGift(): void {
    if (!this.curSkin) return;
    this.giftDue = showOnlineGift(this.ui);
    if (!this.giftDue) this.mTimerOnline.reset();
    else if (!this.mTimerOnline.running) this.mTimerOnline.start();
  }

  /** The seconds until the next online gift. */
  get mLeftTime(): number {
    return Math.max(0, this.giftDue - onlineSeconds());
  }

  private TimerOnLine(): void {
    if (this.mLeftTime > 0) showOnlineTime(this.ui, this.mLeftTime);
    else this.PartUI_OnLineGift();
  }

  // ---- the channel

  OnBtnKF(): void {
    openCustomerService();
  }

  OnBtnProcessAccount(wish: 'login' | 'bind'): void {
    page.zx_allsdk?.ExtendAPI(wish === 'login' ? 'SwitchAccount' : 'UserBind');
  }

  UpdateSDK(): void {
    if (!this.curSkin) return;
    visible(this.ui.gPemriltaSvip, false);
    if (hasPartnerGroup())
      page.zx_allsdk?.ExtendAPI('ShowSvipFlag', undefined, (isShown: boolean) => {
        if (this.curSkin) visible(this.ui.gPemriltaSvip, isShown === true);
      });
  }

  private ShowAccountFun(): void {
    for (const button of [this.ui.btnSwitchAccount, this.ui.btnBindAccount]) visible(button, gGameCfg.sdkType === ACCOUNT_CHANNEL);
  }
}

registerWindow('WndBattleInfo', WndBattleInfo, { ...hudParts, ...partsOfIcons(), ...taskParts } as typeof hudParts);
