import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ctr } from '#core/ui/controls';
import { optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, FuncPreShow, TeamLev } from '#game/flag/check';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { VoidTowerAwardFlag } from '#game/flag/pve/VoidTowerAwardFlag';
import { VoyageFlag } from '#game/flag/pve/VoyageFlag';
import { ExchangeFlag } from '#game/flag/rune/ExchangeFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { VipPrivilegeFlag } from '#game/flag/shop/VipPrivilegeFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { WndFingerMgr } from '#game/guide/WndFingerMgr';
import { MapType as Ground, ground } from '#game/map/ground';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { WeekCardMgr } from '#game/ui/activity/weekCard/WeekCardMgr';
import { mostInformation } from '#game/ui/common/main/spending';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ownQuickFights } from '#game/ui/pve/quickFight/ownQuickFights';
import { hasQuickFight } from '#game/ui/pve/quickFight/quickFights';
import { ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { USER_LIMIT_GIFT_TYPE, ZxLimitgiftMgr } from '#game/ui/shop/limitedGifts/ZxLimitgiftMgr';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { isReadingResult } from '../../common/isReadingResult';
import { MainCommon } from '../../common/MainCommon';
import { UIEffect } from '../../common/UIEffect';
import { EftPos, tmpEft, type UIEftParam } from '../../common/UIEftParam';
import { WND } from '../../windows';
import { offlineSeconds } from '../hud/collectOffline';
import { hasVoidVoyageDot } from '../hud/voidDot';
import { WndBattleInfo } from '../hud/WndBattleInfo';
import { playSound } from '../playSound';
import { Subscriptions } from '../Subscriptions';
import { chestAction, hoursAndMinutes, TaskState, taskState } from './panelRules';

const parts = {
  /** The whole panel, hidden during battles. */
  g_panel: UIComponent,
  btnTask: Button,
  img1: UIComponent,
  lbl_boss: optional(Label),
  btnForm: Button,
  flagForm: optional(UIComponent),
  /** Everything that belongs to the main line, hidden in the void realm. */
  g_normal: optional(UIComponent),

  eftBX: UIComponent,
  g_Time: UIComponent,
  time0: Label,
  prg0: ProgressBar,

  g_QuickFight: UIComponent,
  btnQuickFight: Button,
  flagFree: UIComponent,
  ani: TweenGroup,

  btnVoyage: Button,
  g_voyage: UIComponent,
  voyage_point: Label,
  voyage_point_bar: ProgressBar,
  voyage_full: UIComponent,
  ani_voyage: TweenGroup,
  flag_voyage: UIComponent,

  gGrowth: optional(UIComponent),
  btnGrowthVip: optional(Button),
  flagGrowthVip: optional(UIComponent),

  // The void realm.
  g_void: optional(UIComponent),
  btnCombat: optional(Button),
  btnSurprise: optional(Button),
  btnTeam: optional(Button),
  btnExpedition: optional(Button),
  btnExchange: optional(Button),
  btnEquip: optional(Button),
  btnVoidCard: optional(UIComponent),
  btnRoguelike: optional(Button),
  btnLimit_order4: optional(Button),
  btnLimit_order5: optional(Button),
  stamina: optional(ProgressBar),
  num: optional(Label),
  flagExchange: optional(UIComponent),
  flagEquip: optional(UIComponent),
  flag_Combat: optional(UIComponent),
  FlagSurprise: optional(UIComponent),
  g_Surprise: optional(UIComponent),
  gRoguelike: optional(UIComponent),
  Expedition_full: optional(UIComponent),
  Expedition_point: optional(Label),
  Expedition_bar: optional(ProgressBar),
  flag_Expedition: optional(UIComponent),
};

const VOID_WEEK_CARD = 3;
const HOURS_AND_MINUTES = 310000268;
const ON_COOLDOWN = 310000517;
const TASK_TEXTS: Readonly<Record<TaskState, number>> = {
  [TaskState.challenge]: 310000515,
  [TaskState.newChapter]: 310000516,
  [TaskState.levelTooLow]: 310000518,
  [TaskState.cooldown]: 310000514,
  [TaskState.allPassed]: 310000520,
};

const attr = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);
const goesTo = (func: number) => (): void => ZXGoFuncMgr.Ins.OnGoFunc(func);

/** The panel below the running map: the way to the next boss, the chest that fills while the heroes run, quick fights and voyages. */
export class WndBarrageTalkBattle extends UIBase<typeof parts> {
  static get Ins(): WndBarrageTalkBattle {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  /** Runs while the player has to wait for the next battle, after he has left one. */
  private readonly mTimerCD = new ZXTimer(SECOND_MS);
  private readonly mTimerFinger = new ZXTimer(SECOND_MS);
  private readonly mTimer = new ZXTimer(SECOND_MS);
  /** What the finger points at, while it is shown. */
  private mFinger?: UIComponent;
  /** When the finger will appear; 0 if it is not due. */
  private mFingerTime = 0;
  /** The action that the chest plays. */
  private mExtStr = '';
  private mBoxPlaying = false;

  /** Opens the panel, which stays open from then on. */
  OpenWithLast(): void {
    UIMgr.Ins.OpenWindow(WND.WndBarrageTalkBattle);
  }

  // ---- where its controls lead

  readonly OnBtnBox = (): void => WndBattleInfo.Ins.OnBtnOffline();
  readonly OnBtnForm = (): void => getWnd('WndForm').OpenForFight();
  readonly OnBtnQuickFight = goesTo(Func.quickFight);
  readonly OnBtnVoyage = goesTo(Func.voyages);
  readonly OnBtnGrowthVip = goesTo(Func.growthVip);

  /** The way to this function leads through the city. From here, the player has to come back to the void. */
  readonly OnVoidChallenge = (): void => {
    if (FuncOpen(Func.voidTower, true)) getWnd('WndVoidTower').OpenWindow();
  };
  readonly OnVoidEquip = (): void => getWnd('WndWickedEquipDelBind').OpenWindow([...WickedEquipMgr.Ins.GetHistoryAllEquipDic().keys()]);
  readonly OnVoidForm = (): void => getWnd('WndForm').Open(FormType.voidTower1, MapType.voidTower);
  readonly OnBtnExpedition = (): void => getWnd('Wnd_VoidVoyage').Open();
  readonly OnBtnExchange = (): void => getWnd('WndVoidExchange').Open();
  readonly OnBtnWickedEquip = goesTo(Func.wickedEquipMaking);
  readonly OnBtnVoidCard = goesTo(Func.weekCard3);
  readonly OnBtnRoguelike = goesTo(Func.roguelike);
  readonly OnBtnVoidLimitGift1 = (): void => getWnd('WndVoidLimitGift').Open(USER_LIMIT_GIFT_TYPE.void_login);
  readonly OnBtnVoidLimitGift2 = (): void => getWnd('WndVoidLimitGift').Open(USER_LIMIT_GIFT_TYPE.void_gift);

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTask, () => {
      this.OnBtnTaskMain();
      this.OnRemoveFinger();
    });
    this.tap(ui.eftBX, this.OnBtnBox);
    this.tap(ui.btnForm, this.OnBtnForm);
    this.tap(ui.btnQuickFight, this.OnBtnQuickFight);
    this.tap(ui.btnVoyage, this.OnBtnVoyage);
    this.tap(ui.btnGrowthVip, this.OnBtnGrowthVip);
    this.tap(ui.btnCombat, this.OnVoidChallenge);
    this.tap(ui.btnSurprise, this.OnVoidEquip);
    this.tap(ui.btnTeam, this.OnVoidForm);
    this.tap(ui.btnExpedition, this.OnBtnExpedition);
    this.tap(ui.btnExchange, this.OnBtnExchange);
    this.tap(ui.btnEquip, this.OnBtnWickedEquip);
    this.tap(ui.btnVoidCard, this.OnBtnVoidCard);
    this.tap(ui.btnRoguelike, this.OnBtnRoguelike);
    this.tap(ui.btnLimit_order4, this.OnBtnVoidLimitGift1);
    this.tap(ui.btnLimit_order5, this.OnBtnVoidLimitGift2);
  }

  override OnInit(): void {
    this.listen();
    this.mTimerCD.reset();
    this.taskTween('CountDown')?.stop();
    this.mTimerFinger.start();
    this.mTimer.start();
    this.mExtStr = '';
    this.mBoxPlaying = false;
  }

  private listen(): void {
    this.AddObserver(Evt.talkLinesArrived, this.OnRetNewTalk);
    this.AddObserver(Evt.mainQuestUpdated, this.PartUI_PreviewBoss);
    this.AddObserver(Evt.teamLevelChanged, this.OnUpdateUI);
    this.AddObserver(Evt.guideStepStarts, this.OnRemoveFinger);
    this.AddObserver(Evt.battleShowStarts, this.makeRoom);
    this.AddObserver(Evt.backOnRunningMap, this.OnUpdateUI);
    this.AddObserver(Evt.relogin, this.OnRelogin);
    this.AddObserver(Evt.openVoidVoyage, this.OnOpenVoidVoyage);
    for (const event of [Evt.mapProgressChanged, Evt.wickedEquipChanged]) this.AddObserver(event, this.PartUI_Void);
    this.AddObserver(Evt.weekCardsChanged, this.PartUI_VoidCard);
    this.AddObserver(Evt.marketRedraw1, this.OnExchangeFlag);
    this.AddObserver(Evt.battleEndedWithoutResult, this.BattleEnd);
    this.AddObserver(Evt.limitedGiftChanged, this.OnRetLimitGiftUpdate);
    this.AddObserver(Evt.limitedGiftNewOffer, this.OnNewLimitGift);

    const { subscriptions } = this;
    subscriptions.on(AttrObser, Attr.highestMap, this.CheckTeamLev, this.PartUI_PreviewBoss);
    subscriptions.on(AttrObser, Item.information, this.PartUI_Voyage);
    subscriptions.on(AttrObser, Item.voidEnergy, this.PartUI_Void);
    for (const fights of [Attr.quickFights, Attr.quickFightsBought, Attr.quickFightCard1Expiry, Attr.quickFightCard2Expiry])
      subscriptions.on(AttrObser, fights, this.PartUI_FlagQuickFight);
    subscriptions.on(this.mTimerCD, Events.TIMER, this.OnTimerCD);
    subscriptions.on(this.mTimerFinger, Events.TIMER, this.OnTimerFinger);
    subscriptions.on(this.mTimer, Events.TIMER, this.OnTimer);
    subscriptions.onFlag(VoidTowerAwardFlag.Ins, this.PartUI_Void);
    subscriptions.onFlag(VoyageFlag.Ins, this.PartUI_Voyage);
    subscriptions.onFlag(ExchangeFlag.Ins, this.OnExchangeFlag);
    subscriptions.onFlag(VipPrivilegeFlag.Ins, this.OnFlagGrowthVip);
    subscriptions.onFlag(EudemonFlag.Ins, this.UpdFlag);
    subscriptions.onFlag(WickedEquipFlag.Ins, this.OnFlagWickedEquip);
  }

  override OnHideWindow(): void {
    for (const timer of [this.mTimerCD, this.mTimerFinger, this.mTimer]) timer.stop();
    this.OnRemoveFinger();
  }

  /** A chat or barrage line has arrived. The panel shows none itself: the chat button above it does. */
  private OnRetNewTalk(): void {
    getWnd('WndTalkButton').OnUpdateUI();
  }

  private OnRelogin(): void {
    this.mTimerCD.reset();
    this.mFingerTime = 0;
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    this.makeRoom();
    this.CheckTeamLev();
    this.PartUI_PreviewBoss();
    this.PartUI_Box();
    this.PartUI_FlagQuickFight();
    this.UpdFlag();
    this.OnFlagGrowthVip();
    this.PartUI_VoidCard();
    this.OnExchangeFlag();
    this.OnFlagWickedEquip();
    this.PartUI_UserLimitGift();
  }

  /** Hides the panel while a battle is on screen. */
  private makeRoom(): void {
    this.ui.g_panel.visible = !BattleMgr.Ins.hasScreen;
  }

  private OnTimer(): void {
    this.PartUI_Box();
    this.PartUI_UserLimitGift();
  }

  // ---- the next boss

  private taskTween(name: string): TweenGroup | undefined {
    const group = ctr(this.ui.btnTask, name);
    return group instanceof TweenGroup ? group : undefined;
  }

  /** This is also called with events. Only the argument `true` means that a battle has ended. */
  CheckTeamLev(afterBattle: unknown = false): void {
    if (!this.curSkin) return;
    this.PartUI_Voyage();
    this.OnTimerFinger();
    const map = s_sgmap.Ins.Query(ZXMapMgr.Ins.GetMapID());
    const newChapterWaits = !!UserDataMgr.Ins.GetData(UserData.newChapterWaits);
    if (!map && !newChapterWaits) return;
    const level = map?.sk_need_lev ?? 0;
    const levelReached = TeamLev(level).bOpen;
    const allPassed = attr(Attr.highestMap) === s_sgmap.Ins.GetEndMapId(MapType.mainLine);
    if (afterBattle === true && !newChapterWaits && levelReached && !allPassed) {
      this.mTimerCD.reset();
      this.mTimerCD.start();
    }
    this.PartUI_BtnTask(taskState({ newChapterWaits, levelReached, allPassed, isCoolingDown: this.mTimerCD.running }), level);
  }

  PartUI_BtnTask(state: TaskState, level: number): void {
    const { btnTask: button, img1 } = this.ui;
    const isOpen = state === TaskState.challenge || state === TaskState.newChapter;
    button.enabled = isOpen;
    const value = state === TaskState.cooldown ? ZX_GLOBAL.TASK_MAIN_CHALLENGE_CD - this.mTimerCD.currentCount : level;
    button.label = strFormat(TASK_TEXTS[state], value);
    const [sign, shade] = ['iconDisplay', 'image0'].map((name) => ctr(button, name));
    if (sign instanceof UIComponent) sign.visible = state === TaskState.challenge;
    if (shade instanceof UIComponent) shade.alpha = state === TaskState.cooldown ? 1 : 0;
    visible(img1, state === TaskState.levelTooLow);
    const attention = this.taskTween('ani_fight');
    if (!isOpen) attention?.stop();
    else if (!attention?.isPlaying) this.PlayUITween(attention, 0);
  }

  /** Names the place where the next boss waits. */
  PartUI_PreviewBoss(): void {
    if (this.curSkin && this.ui.lbl_boss) this.ui.lbl_boss.text = nextMap()?.sk_name ?? '';
  }

  /** Fights the next boss of the main line, or first opens the chapter. */
  OnBtnTaskMain(): void {
    if (!this.curSkin) return;
    if (UserDataMgr.Ins.GetData(UserData.newChapterWaits)) {
      getWnd('WndLegendJourney').OpenWindow(true);
      return;
    }
    if (this.mTimerCD.running) {
      errorTip_strGet(ON_COOLDOWN);
      return;
    }
    const next = nextMap();
    if (!next || !TeamLev(next.sk_need_lev).bOpen) return;
    if (next.sk_id >= s_config.Ins.QueryVal('BATTLE_CAMP_JUMP')) MainCommon.WndBossPreOnBtnFight();
    else {
      page.zx_allsdk?.ExtendAPI('EnReport', { type: 'g_loading_5' });
      getWnd('WndForm').OpenForFight();
    }
  }

  private OnTimerCD(): void {
    if (this.mTimerCD.currentCount >= ZX_GLOBAL.TASK_MAIN_CHALLENGE_CD) this.mTimerCD.reset();
    this.CheckTeamLev();
  }

  /**
   * The event brings a battle that has ended without a result. On later maps of the main line, the player then has to wait for the next
   * one.
   */
  BattleEnd({ data }: Heard<'battleEndedWithoutResult'>): void {
    const map = s_sgmap.Ins.Query((data as BtlTypeBase).Data.GetData(Slot.map) ?? 0);
    if (!map) return;
    const isEasy = map.sk_id <= ZX_GLOBAL.TASK_MAIN_CHALLENGE_NO_CD_LIMIT_MAPID;
    if (map.sk_activity_type === MapType.mainLine && !isEasy) {
      this.PlayUITween(this.taskTween('CountDown'), 0);
      this.CheckTeamLev(true);
    }
    this.PartUI_FlagQuickFight();
  }

  // ---- the chest

  PartUI_Box(): void {
    if (!this.curSkin || this.mBoxPlaying) return;
    const { ui } = this;
    const isOpen = FuncPreShow(Func.offlineIncome);
    visible(ui.g_Time, isOpen);
    visible(ui.eftBX, isOpen);
    if (!isOpen) return;
    const seconds = offlineSeconds();
    ui.time0.text = strFormat(HOURS_AND_MINUTES, ...hoursAndMinutes(seconds));
    const { nMaxMinVal: most } = getWnd('WndOfflineIncome').GetOfflineBtlPrice();
    ui.prg0.value = most ? Math.ceil((100 * seconds) / most) : 0;
    const action = chestAction(seconds);
    if (action === this.mExtStr) return;
    this.mExtStr = action;
    UIEffect.AddEffectFront(ui.eftBX, this.chest(action));
  }

  private chest(action: string): UIEftParam {
    return tmpEft.get().SetEft('baoxiang').SetAction(action).SetEftPos(EftPos.bottom).SetBack(true);
  }

  /** Plays an animation after the player has collected what was in the chest. */
  PlayBoxAnimation(): void {
    this.mExtStr = this.mExtStr.replace('show', 'get');
    if (!this.curSkin) return;
    this.mBoxPlaying = true;
    playSound('jinbi_mp3', this);
    const filled = () => {
      this.mBoxPlaying = false;
      this.PartUI_Box();
    };
    UIEffect.DelSeqAni(this.ui.eftBX);
    if (!UIEffect.AddEffectFront(this.ui.eftBX, this.chest(this.mExtStr).SetPlayCount(1).SetCB(filled))) filled();
  }

  // ---- quick fights and voyages

  PartUI_FlagQuickFight(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    const isShown = !gGameAdp.GetData().IsIOSShopClose() && FuncPreShow(Func.quickFight);
    visible(ui.g_QuickFight, isShown);
    if (!isShown) return;
    const fights = ownQuickFights();
    const isLeft = hasQuickFight(fights);
    visible(ui.flagFree, isLeft);
    if (!isLeft && fights.bPrivelege1 && fights.bPrivelege2) ui.ani.stop();
    else if (!ui.ani.isPlaying) this.PlayUITween(ui.ani, 0);
  }

  PartUI_Voyage(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    visible(ui.g_voyage, FuncPreShow(Func.voyages));
    const points = amountHeld(Item.information);
    const most = mostInformation();
    const ratio = most ? points / most : 1;
    ui.voyage_point.text = String(points);
    ui.voyage_point_bar.value = 100 * ratio;
    visible(ui.voyage_full, ratio >= 1);
    if (ratio < 1) ui.ani_voyage.stop();
    else if (!ui.ani_voyage.isPlaying) this.PlayUITween(ui.ani_voyage, 0);
    visible(ui.flag_voyage, VoyageFlag.Ins.GetFlag());
  }

  /** The dot of the line-up changes with cards, formations and eudemons. */
  UpdFlag(): void {
    if (this.curSkin) visible(this.ui.flagForm, EudemonFlag.Ins.GetFormFlag());
  }

  private OnFlagGrowthVip(): void {
    if (!this.curSkin) return;
    visible(this.ui.gGrowth, FuncPreShow(Func.growthVip) && !gGameAdp.GetData().IsIOSShopClose());
    visible(this.ui.flagGrowthVip, FuncOpen(Func.growthVip) && VipPrivilegeFlag.Ins.FlagAll);
  }

  // ---- the void realm

  PartUI_Void(): void {
    const { ui } = this;
    const isInside = ZxVoidMgr.Ins.isInVoid();
    if (!this.curSkin) return;
    visible(ui.g_normal, !isInside);
    visible(ui.g_void, isInside);
    if (!isInside) return;
    const [now, most] = [ZxVoidMgr.Ins.GetCurZxNum(), ZxVoidMgr.Ins.GetCurMaxHpNum()];
    if (ui.stamina) Object.assign(ui.stamina, { minimum: 0, maximum: most, value: now });
    if (ui.num) ui.num.text = `${now}/${most}`;
    visible(ui.flag_Combat, VoidTowerAwardFlag.Ins.FlagAll);
    const hasHistory = WickedEquipMgr.Ins.GetHistoryAllEquipDic().size > 0;
    visible(ui.FlagSurprise, hasHistory);
    visible(ui.g_Surprise, hasHistory);
    visible(ui.gRoguelike, FuncPreShow(Func.roguelike));
  }

  private OnOpenVoidVoyage(): void {
    if (ZxVoidMgr.Ins.isInVoid()) this.OnBtnExpedition();
  }

  /** Offers the week card of the void to players who do not have it. */
  private PartUI_VoidCard(): void {
    visible(this.ui.btnVoidCard, FuncOpen(Func.weekCard3) && !WeekCardMgr.Ins.IsActivated(VOID_WEEK_CARD));
  }

  private OnExchangeFlag(): void {
    visible(this.ui.flagExchange, ExchangeFlag.Ins.GetFlag());
  }

  private OnFlagWickedEquip(): void {
    visible(this.ui.flagEquip, WickedEquipFlag.Ins.GetAnyMakeFlag());
  }

  /** The event brings the kind of offer that has changed, or nothing for all. */
  private OnRetLimitGiftUpdate({ data: kind }: Heard<'limitedGiftChanged'>): void {
    this.PartUI_UserLimitGift(Number(kind) || undefined);
  }

  /** A new gift of the void opens its own window if the player is in the void realm. */
  private OnNewLimitGift({ data: kind }: Heard<'limitedGiftNewOffer'>): void {
    if (this.ui.g_void?.visible && (kind === USER_LIMIT_GIFT_TYPE.void_login || kind === USER_LIMIT_GIFT_TYPE.void_gift))
      getWnd('WndVoidLimitGiftPush').Open(kind);
  }

  /** The points for voyages of the void. */
  private showVoidPoints(): void {
    const { ui } = this;
    const [points, most] = [amountHeld(Item.voidCharts), s_config.Ins.QueryVal('VOID_INFO_MAX_VAL')];
    visible(ui.Expedition_full, points >= most);
    if (ui.Expedition_point) ui.Expedition_point.text = String(Math.min(points, most));
    if (ui.Expedition_bar) ui.Expedition_bar.value = most ? (100 * Math.min(points, most)) / most : 0;
    visible(ui.flag_Expedition, hasVoidVoyageDot());
  }

  /** Redraws the offers of the void, or only the one of this kind. */
  PartUI_UserLimitGift(kind?: USER_LIMIT_GIFT_TYPE): void {
    for (const one of [USER_LIMIT_GIFT_TYPE.void_login, USER_LIMIT_GIFT_TYPE.void_gift]) {
      if (kind && kind !== one) continue;
      const offer = ZxLimitgiftMgr.Ins.GetData(one);
      const left = offer && !offer.ReceiverGift ? ZxLimitgiftMgr.Ins.GetTimeLeft(one) : 0;
      visible(this.ctr(`g_limit_order${one}`), left > 0);
      const label = this.ctr(`lbl_Limit_order${one}`, Label);
      if (label && left > 0) label.text = getTimeLeft2Str(left);
    }
  }

  // ---- the finger that shows newcomers what to tap

  OnTimerFinger(): void {
    if (!this.curSkin) return;
    this.showVoidPoints();
    const isWanted = this.wantsFinger();
    if (isWanted && !this.mFinger) {
      if (!this.mFingerTime) this.mFingerTime = GetTime() + s_config.Ins.QueryVal('MAP_FINGER_TIME');
      else if (GetTime() > this.mFingerTime) this.OnAddFinger();
    } else if (!isWanted && this.mFinger) this.OnRemoveFinger();
    this.PartUI_Void();
  }

  private wantsFinger(): boolean {
    // A finger that is covered would still hide the one in the window above.
    if (!getWnd('WndBattle').IsFight || UIMgr.Ins.IsOccupied) return false;
    if (ground.type === Ground.battle || MainCommon.HasInGuide() || this.mTimerCD.running || isReadingResult()) return false;
    const passed = ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.mainLine);
    if (passed < s_config.Ins.QueryVal('MAP_FINGER_START') || passed > s_config.Ins.QueryVal('MAP_FINGER_END')) return false;
    const next = s_sgmap.Ins.Query(passed + 1);
    return !!next && TeamLev(next.sk_need_lev).bOpen;
  }

  private OnAddFinger(): void {
    this.mFingerTime = 0;
    this.mFinger = this.ui.btnTask;
    WndFingerMgr.Ins.AddFinger(this.mFinger, this.curSkin);
  }

  private OnRemoveFinger(): void {
    this.mFingerTime = 0;
    if (!this.mFinger) return;
    this.mFinger = undefined;
    WndFingerMgr.Ins.Remove();
  }
}

function nextMap(): s_sgmap_item | undefined {
  const passed = attr(Attr.highestMap);
  return s_sgmap.Ins.Query(passed ? passed + 1 : s_sgmap.Ins.GetBeginMapId(MapType.mainLine));
}

registerWindow('WndBarrageTalkBattle', WndBarrageTalkBattle, parts);
