/*
 * Shows the game modes of one tab as cards and leads from a card to its mode. `OpenWindow` stores
 * the tab, and `OnUpdateUI` turns the matching rows of `s_adventure` into cards. After that,
 * flags, battle events and a timer redraw only the part of each card that they concern, without
 * building the list again. A tap on a card comes back to `GoFunc`, which picks between a running
 * battle and the mode's window.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import type { s_adventure_item } from '#game/data/tables/s_adventure';
import { s_adventure } from '#game/data/tables/s_adventure';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { AdventureFlag } from '#game/flag/pve/AdventureFlag';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { KuangBattleMgr } from '../mine/KuangBattleMgr';
import { E_BATTLE_TYPE } from './E_BATTLE_TYPE';
import { hubFlags, modeDots } from './modeDots';
import { modeWindows } from './modeWindows';
import { runningBattleOf } from './runningBattles';
import { WndAdventureTbl } from './WndAdventureTbl';

const parts = { img_bg: Image, title: Label, list: rows(WndAdventureTbl), g_none: Group };

/** The start page of the daily battles and of the trials: one card for each game mode. */
export class WndAdventure extends UIBase<typeof parts> {
  static get Ins(): WndAdventure {
    return singleton(this);
  }

  private tab = E_BATTLE_TYPE.DailyBattle;
  private readonly cards = new ArrayCollection<s_adventure_item>();
  private readonly subscriptions = new Subscriptions(this);

  /**
   * The tab is stored before the window opens, because `OnUpdateUI` reads it. With `funcId` 0 only
   * this page opens; otherwise the mode follows once the page has been asked for.
   */
  OpenWindow(funcId = 0, tab = E_BATTLE_TYPE.DailyBattle): void {
    this.tab = tab;
    UIMgr.Ins.OpenWindow(WND.WndAdventure);
    if (funcId) this.GoFunc(funcId);
  }

  /** Opens the window of a game mode, or returns to its battle if one is running. */
  GoFunc(funcId: number): void {
    if (!FuncOpen(funcId, true)) return;
    // The holy land skips the search for a running battle, so a tap on it leads to its window even
    // during a fight.
    const battle = funcId === Func.holyLand ? undefined : this.GetBtlTypeBase(funcId);
    // A function without an entry in `modeWindows` does nothing here.
    if (battle) BtlTypeMgr.Ins.ContinueBtl(battle);
    else modeWindows[funcId]?.();
  }

  GetBtlTypeBase(funcId: number): BtlTypeBase | undefined {
    return runningBattleOf(funcId);
  }

  // ---- red dots

  HasDot(funcId: number): boolean {
    // A mode without an entry in `modeDots` has no dot.
    return !!modeDots[funcId]?.();
  }

  /**
   * Goes over the table rows, not the cards, so it also counts modes that `FuncPreShow` keeps out
   * of the list, and needs no open window.
   */
  GetFlags(tab: E_BATTLE_TYPE): boolean {
    return modesOf(tab).some(({ sk_getway }) => this.HasDot(sk_getway));
  }

  GetNews(tab: E_BATTLE_TYPE): boolean {
    return modesOf(tab).some(({ sk_getway }) => OpenNewFlag.Ins.GetFlag(sk_getway));
  }

  UpdateFlags(): void {
    for (const card of rowsOf(this.ui.list, WndAdventureTbl)) card.PartUI_Open();
    AdventureFlag.Ins.DoUpdate();
  }

  // ---- the window

  override OnCreateWindow(): void {
    // The list is bound to this one collection. Later changes go through its `source` or
    // `removeAll`, so the field must not be replaced.
    this.ui.list.dataProvider = this.cards;
  }

  override OnInit(): void {
    KuangBattleMgr.Ins.OnInitQueryMy();
    // Three kinds of refresh are kept apart: flags, biography achievements and loans redraw locks
    // and dots, battle events redraw the fighting effect, and the timer redraws the countdowns.
    for (const flag of hubFlags()) this.subscriptions.onFlag(flag, this.UpdateFlags);
    this.subscriptions.onGroup(AchieveGroup.biography, this.UpdateFlags);
    this.AddObserver(Evt.expeditionLoanArrived, this.UpdateFlags);
    for (const event of [Evt.battleEndedWithoutResult, Evt.fightPhaseChanged]) this.AddObserver(event, this.OnBattleChanged);
    this.subscriptions.every(SECOND_MS, this.OnTimer);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // Any tab but `DailyBattle` gets the look of the trials, `none` included.
    const isDaily = this.tab === E_BATTLE_TYPE.DailyBattle;
    ui.img_bg.source = isDaily ? 'yw017_1_jpg' : 'yw017_2_jpg';
    ui.title.text = s_getway_detail.Ins.Query(isDaily ? Func.dailyBattles : Func.trialBattles)?.sk_name ?? '';
    this.cards.source = modesOf(this.tab).filter(({ sk_getway }) => FuncPreShow(sk_getway));
    // The count is read after `source` is set, so the hint for an empty page matches the new tab.
    visible(ui.g_none, !this.cards.length);
    MoveListFocus(ui.list, 0, 0);
  }

  override SimpleClose(): void {
    if (this.curSkin) WndBattle.Ins.OnBtnTab(TabNo.fight);
  }

  override OnHideWindow(): void {
    WndBattle.Ins.OnUpdateUI();
  }

  /**
   * The object outlives a login, so the tab and the cards of the last player are dropped here.
   */
  ReloginClearData(): void {
    this.tab = E_BATTLE_TYPE.DailyBattle;
    this.cards.removeAll();
  }

  private OnTimer(): void {
    for (const card of rowsOf(this.ui.list, WndAdventureTbl)) card.PartUI_Time();
  }

  private OnBattleChanged(): void {
    for (const card of rowsOf(this.ui.list, WndAdventureTbl)) card.PartUI_Fighting();
  }
}

/**
 * Compares the table's `sk_tblType` with the enum's number: tab 2 yields the rows whose type is 2,
 * the trials.
 */
const modesOf = (tab: E_BATTLE_TYPE) => s_adventure.Ins.QueryAll().filter(({ sk_tblType }) => sk_tblType === tab);

registerWindow('WndAdventure', WndAdventure, parts);
