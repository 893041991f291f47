import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { LocalReportMgr } from '#game/battle/LocalReportMgr';
import { FuncOpen } from '#game/flag/check';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { hasWindow } from '#game/flag/hasWindow';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { BagFlag } from '#game/flag/hub/BagFlag';
import { KataFlag } from '#game/flag/kata/KataFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { AdventureFlag } from '#game/flag/pve/AdventureFlag';
import type { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { Guide2Manager } from '#game/guide/Guide2Manager';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MapBgSoundMgr } from '#game/sound/MapBgSoundMgr';
import { getWnd } from '#game/ui/getWnd';
import { hubFlags } from '#game/ui/pve/adventure/modeDots';
import type { GameEvent } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { MINUTE_MS } from '#platform/time/durations';
import { callLater } from '#platform/time/Ticker';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { WND } from '../../windows';
import { Subscriptions } from '../Subscriptions';
import { askForMainScreens, openCompanions } from './companions';
import { TabNo } from './TabNo';
import { cityFlags, heroFlags, tabMarks } from './tabMarks';
import { mayLeave, tabs } from './tabs';

const parts = {
  btnFight: ToggleButton,
  btnCard: ToggleButton,
  btnAdventure: ToggleButton,
  btnMap: ToggleButton,
  btnEudemon: ToggleButton,
  btnBagNew: ToggleButton,
  btnTrialBattle: ToggleButton,

  FlagCard: UIComponent,
  FlagMap: UIComponent,
  FlagAdventure: UIComponent,
  FlagTrialBattle: UIComponent,
  FlagEudemon: UIComponent,
  FlagBagNew: UIComponent,
  newCard: UIComponent,
  newMap: UIComponent,
  newEudemon: UIComponent,
  newBagNew: UIComponent,
  newAdventure: UIComponent,
  newTrialBattle: UIComponent,
};

interface TabD {
  readonly tab: number;
  readonly param?: number;
}

const START: TabD = { tab: TabNo.fight };

/** Activity reports to the server begin after this time in the game. */
const HEARTBEAT_FROM = 30 * MINUTE_MS;

const WEEK_CARDS = [Attr.eudemonWeekCard1End, Attr.eudemonWeekCard2End, Attr.eudemonWeekCard1Claimed, Attr.eudemonWeekCard2Claimed];
/** Items that awaken the runes of heroes. */
const AWAKENERS = [115, 70];
/** Activities that sell a pack to those who have passed a map. */
const [FIRST_PACK, LAST_PACK] = [2511, 2519];

/** The tab bar at the bottom of the main screens. To take the player to one of them, call `OnBtnTab`. */
export class WndBattle extends UIBase<typeof parts> {
  static get Ins(): WndBattle {
    return singleton(this);
  }

  /** When the main screen was first shown in this run. */
  static readonly keptAtRelogin = ['openedAt'];

  private readonly subscriptions = new Subscriptions(this);
  private mTab = START;
  private mLastTabD = START;
  private readonly mExceptWnd = new Set<number>();
  private openedAt?: number;
  /** The minute of the last activity report. */
  private mIsInteractionTargetCount = 0;

  ReloginClearData(): void {
    this.mTab = this.mLastTabD = START;
  }

  // ---- changing the tab

  /** Whether the running map is in front. */
  get IsFight(): boolean {
    return this.mTab.tab === TabNo.fight;
  }

  /**
   * Takes the player to a tab. He may have to agree first, so `then` runs at once, later or not at all.
   *
   * ```ts
   * WndBattle.Ins.OnBtnTab(TabNo.trials, () => WndHeroicBiographyLevel.Ins.OpenEnd(), Func.heroicBiography);
   * ```
   */
  OnBtnTab(tab: number, then?: () => void, param?: number): void {
    const target = tabs[tab];
    if (!target) {
      then?.();
      return;
    }
    const isOpen = (target.func === undefined || FuncOpen(target.func, true)) && this.isThere(target.window);
    if (!isOpen || !mayLeave(() => this.RelOnBtnTab(tab, param), then)) {
      this.PartUI_Tab();
      return;
    }
    this.RelOnBtnTab(tab, param);
    LocalReportMgr.Ins.ReportEnd();
    this.giveSignOfLife();
    then?.();
  }

  /** Whether the tab's window exists. If it does not, trying to open it tells the player. */
  private isThere(window?: number): boolean {
    if (!window || hasWindow(window)) return true;
    UIMgr.Ins.OpenWindow(window);
    return false;
  }

  /** Changes the tab without asking the player. */
  RelOnBtnTab(tab: number, param?: number): void {
    this.mLastTabD = this.mTab;
    this.mTab = { tab, param };
    this.PartUI_Tab();
    UIMgr.Ins.CloseAllWindow(true, false, this.TakeExceptWnds());
    if (this.IsFight) BattleMgr.Ins.RefrontNormalBtl(true);
    else BattleMgr.Ins.BackGroundAllBtl();
    tabs[tab].open(param ?? 0);
    if (this.IsFight) Guide2Manager.Ins.OnAtRunningMap();
  }

  RetToLastTab(): void {
    this.OnBtnTab(this.mLastTabD.tab, undefined, this.mLastTabD.param);
  }

  /** The next change of tabs, or the next jump to a function, leaves this window open. */
  SetExceptWnd(window: number): void {
    this.mExceptWnd.add(window);
  }

  /** What is to stay open now. Called by whoever closes the others. */
  TakeExceptWnds(): ReadonlySet<number> {
    const windows = new Set(this.mExceptWnd);
    this.mExceptWnd.clear();
    return windows;
  }

  /** Reports to the server that the player is active, at most once a minute. */
  private giveSignOfLife(): void {
    const time = GetTime() - (this.openedAt ?? GetTime());
    const minute = Math.floor(time / MINUTE_MS);
    if (time < HEARTBEAT_FROM || minute <= this.mIsInteractionTargetCount) return;
    this.mIsInteractionTargetCount = minute;
    Msgh5new.CreateClientActHeartBeatReq().send();
  }

  /** Whatever has closed the window of the tab, such as a "Go" that leads elsewhere: the player is back on the running map. */
  private OnCloseWindow({ data }: GameEvent): void {
    const id = Number(data);
    const isOver = () => tabs[this.mTab.tab].window === id && !UIMgr.Ins.IsOpen(id);
    // A tap on the same tab closes the window, too, but opens it again.
    if (isOver()) callLater(() => this.curSkin && isOver() && this.returnToMap());
  }

  private returnToMap(): void {
    this.mTab = START;
    this.PartUI_Tab();
    if (!BattleMgr.Ins.hasScreen) BattleMgr.Ins.RefrontNormalBtl(false);
  }

  // ---- the window

  override OnCreateWindow(): void {
    for (const [n, { button }] of tabs.entries()) {
      const param = n === TabNo.heroes ? 0 : undefined;
      this.tap(this.ctr(button), () => this.OnBtnTab(n, undefined, param));
    }
  }

  override OnInit(): void {
    askForMainScreens();
    const { subscriptions } = this;
    for (const [flags, changed] of this.markSources()) for (const flag of flags) subscriptions.onFlag(flag, changed);
    for (const attribute of WEEK_CARDS) subscriptions.on(AttrObser, attribute, this.OnFlagEudemon);
    for (const item of AWAKENERS) subscriptions.on(AttrObser, item, this.OnCardRuneAwakeItemAdd);
    subscriptions.on(UIMgr.Ins, UIEvent.ON_CLOSE_WINDOW, this.OnCloseWindow);
    this.AddObserver(Evt.serverPkGuessResult, this.OpenGuessDuel);
    this.AddObserver(Evt.activityChanged, this.OnRetUpdate);
    openCompanions();
    this.openedAt ??= GetTime();
  }

  /** The flags that each group of marks depends on, with the function that redraws it. */
  private markSources(): [readonly ZXFlagBase[], () => void][] {
    return [
      [[OpenNewFlag.Ins], this.OnFlagOpenNew],
      [heroFlags(), this.OnFlagCard],
      [cityFlags(), this.OnFlagMap],
      [[AdventureFlag.Ins, ...hubFlags()], this.OnFlagAdventure],
      [[AdventureFlag.Ins, ...hubFlags()], this.OnFlagtTrialBattle],
      [[EudemonFlag.Ins, KataFlag.Ins], this.OnFlagEudemon],
      [[BagFlag.Ins], this.OnFlagBag],
    ];
  }

  private OnCardRuneAwakeItemAdd(): void {
    HeroFlag.Ins.NotifyMain();
  }

  private OpenGuessDuel(): void {
    if (!UIMgr.Ins.IsWndVisible(WND.WndServerPKBatter)) getWnd('WndServerPKDuel').open(false);
  }

  /** The event brings the id of the activity that has changed. */
  private OnRetUpdate({ data }: Heard<'activityChanged'>): void {
    const activity = Number(data);
    if (activity >= FIRST_PACK && activity <= LAST_PACK && ActInfoMgr.Ins.IsOpen(activity)) getWnd('WndPassMapGift').OpenWindow(activity);
  }

  // ---- what it shows

  override OnUpdateUI(): void {
    this.PartUI_Tab();
    this.OnFlagOpenNew();
    this.OnFlagMap();
    this.OnFlagAdventure();
    this.OnFlagEudemon();
    this.OnFlagBag();
    this.OnFlagtTrialBattle();
  }

  PartUI_Tab(): void {
    for (const [n, { button }] of tabs.entries()) {
      const control = this.ctr(button, ToggleButton);
      if (control) control.selected = n === this.mTab.tab;
    }
    const music = tabs[this.mTab.tab].music?.();
    if (music) MapBgSoundMgr.Ins.PlaySound(music);
  }

  private mark(...names: (keyof typeof tabMarks)[]): void {
    if (this.curSkin) for (const name of names) visible(this.ui[name], tabMarks[name]());
  }

  OnFlagOpenNew(): void {
    this.mark('newCard', 'newMap', 'newEudemon', 'newBagNew', 'newAdventure', 'newTrialBattle');
  }

  OnFlgNewMap(): void {
    this.mark('newMap');
  }

  OnFlagCard(): void {
    this.mark('FlagCard');
  }

  OnFlagMap(): void {
    this.mark('FlagMap');
  }

  OnFlagAdventure(): void {
    this.mark('FlagAdventure');
  }

  OnFlagtTrialBattle(): void {
    this.mark('FlagTrialBattle');
  }

  OnFlagEudemon(): void {
    this.mark('FlagCard', 'FlagEudemon');
  }

  OnFlagBag(): void {
    this.mark('FlagBagNew');
  }
}

registerWindow('WndBattle', WndBattle, parts);
