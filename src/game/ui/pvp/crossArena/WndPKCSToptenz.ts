/*
 * Shows the arena's ranking on one tab and the rewards for its places on the other. AskServer
 * requests the ranking, and its arrival runs OnUpdateUI, which fills the list of the open tab and
 * empties the other. The leader's line-up may not be known when his button is tapped: then it is
 * requested, awaitsLeader is set, and the arrival of his details runs the button's handler again.
 * Both tabs share the countdown to the reward date, which a timer renews.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_pk_daypos_award, type s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import type { Heard } from '#game/msg/EventData';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { WndPKDef } from '../arena/WndPKDef';
import { REWARD_SLOTS } from '../rankings/RewardRow';
import { ownLine, showRankLine } from '../rankings/rankLines';
import type { ToptenzUserInfo } from '../rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '../rankings/ZXToptenzMgr';
import { lookUp } from './lookUp';
import { seasonCountdown } from './seasonTexts';
import { WndPKCSToptenz_tbl1 } from './WndPKCSToptenz_tbl1';
import { WndPKCSToptenz_tbl2 } from './WndPKCSToptenz_tbl2';
import { ZXPKCSMgr } from './ZXPKCSMgr';

const RANKING_TAB = 0;
/** The title of each tab. */
const TITLES = [320000437, 320000438];
/**
 * The ranking is padded to this length, so one player gives one filled row and two empty ones,
 * while five players give five rows.
 */
const LEAST_ROWS = 3;
const TICK_MS = 500;

const parts = {
  title: Label,
  btnTab: each(ToggleButton, 0, 1),
  g_toptenz: UIComponent,
  list_toptenz: rows(WndPKCSToptenz_tbl1),
  my_tbl: Component,
  g_player_info: UIComponent,
  nobody: UIComponent,
  player_name: Label,
  player_power: Label,
  player_head: Component,
  player_model: UIMapRole,
  btnPlayerInfo: Button,
  g_reward: UIComponent,
  list_reward: rows(WndPKCSToptenz_tbl2),
  reward_pos: Label,
  reward_item: each(Component, 0, REWARD_SLOTS - 1),
  reward_end_time: Label,
};

/** The ranking of the season with its leader, and the rewards for its places. */
export class WndPKCSToptenz extends UIBase<typeof parts> {
  static get Ins(): WndPKCSToptenz {
    return singleton(this);
  }

  /**
   * Hiding the window does not reset the tab, so the next update shows the one that was open last.
   */
  private mTab = RANKING_TAB;
  private readonly places = new ArrayCollection<ToptenzUserInfo | 0>();
  private readonly rewards = new ArrayCollection<s_pk_daypos_award_item>();
  private readonly subscriptions = new Subscriptions(this);
  /** Set when this window has requested the leader's line-up. Other windows request opponents too, and he may be one of them. */
  private awaitsLeader = false;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndPKCSToptenz);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (n) => this.OnTab(n));
    this.tap(ui.btnPlayerInfo, () => this.OnBtnPlayerInfo());
    ui.list_toptenz.dataProvider = this.places;
    ui.list_reward.dataProvider = this.rewards;
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list_toptenz, 0, 0);
    MoveListFocus(this.ui.list_reward, 0, 0);
    // The event serves other rankings as well, and their arrival must not redraw this window.
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === Ranking.csArena && this.OnUpdateUI());
    // ZXPKCSMgr.opponent looks in one of two stores depending on the id, so details can be
    // announced by either event. OnLookedUp treats both alike.
    this.AddObserver(Evt.csArenaOpponentStored, this.OnLookedUp);
    this.AddObserver(Evt.playerDetailsArrived, this.OnLookedUp);
    this.subscriptions.every(TICK_MS, this.PartUI_Countdown);
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.csArena);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const isRanking = this.mTab === RANKING_TAB;
    this.PartUI_Tabs();
    ui.title.text = strGet(TITLES[this.mTab]);
    visible(ui.g_toptenz, isRanking);
    visible(ui.g_reward, !isRanking);
    // Empties the list of the hidden tab; the open tab's list is replaced as a whole further down.
    (isRanking ? this.rewards : this.places).removeAll();
    if (isRanking) {
      this.PartUI_Ranking();
      this.PartUI_Leader();
    } else this.PartUI_Rewards();
    this.PartUI_Countdown();
  }

  override OnHideWindow(): void {
    this.places.removeAll();
    // Without this, details that arrive after closing would open the leader's line-up although the
    // player has left the window.
    this.awaitsLeader = false;
  }

  private OnTab(n: number): void {
    const isNew = n !== this.mTab;
    this.mTab = n;
    // Tapping the open tab redraws no content, but the tap may have flipped its toggle button, so
    // the selection is set again.
    if (isNew) this.OnUpdateUI();
    else this.PartUI_Tabs();
  }

  /**
   * Runs on the tap and again from OnLookedUp. The first pass may find no details and request
   * them; the later one finds them, clears the flag and opens the line-up.
   */
  private OnBtnPlayerInfo(): void {
    const id = leader()?.idRole;
    if (!id) return;
    const known = ZXPKCSMgr.Ins.opponent(id);
    // Set before lookUp is called, so that an answer is recognised however soon it comes.
    this.awaitsLeader = !known;
    if (known) WndPKDef.Ins.OpenTarget(known);
    else lookUp(id);
  }

  private OnLookedUp({ data: id }: Heard<'csArenaOpponentStored' | 'playerDetailsArrived'>): void {
    // The id is compared with whoever leads now. If the lead has changed since the request, the
    // old leader's details open nothing.
    if (this.awaitsLeader && id === leader()?.idRole) this.OnBtnPlayerInfo();
  }

  private PartUI_Tabs(): void {
    selectOnly(this.ui.btnTab, this.mTab);
  }

  private PartUI_Ranking(): void {
    const players = ZXToptenzMgr.Ins.playersOf(Ranking.csArena);
    // A missing player becomes 0, which the row draws as an empty place.
    this.places.source = Array.from({ length: Math.max(players.length, LEAST_ROWS) }, (_, n) => players[n] ?? 0);
    // The score is written after the spread so that it replaces any score in ownLine: the player's
    // own points come from ZXPKCSMgr, not from the ranking.
    showRankLine(this.ui.my_tbl, { ...ownLine(Ranking.csArena), score: String(ZXPKCSMgr.Ins.GetUserInfo().nScore) }, 'player_name');
  }

  private PartUI_Leader(): void {
    const { ui } = this;
    const first = leader();
    visible(ui.g_player_info, !!first);
    visible(ui.nobody, !first);
    // The player gets no button for his own line-up when he leads.
    visible(ui.btnPlayerInfo, !!first && !MainCommon.IsMe(first.idRole));
    if (!first) {
      // With no leader the model has to be removed explicitly, or an earlier leader's figure would
      // remain set.
      UIEffect.DelModel(ui.player_model);
      return;
    }
    ui.player_power.text = MainCommon.PowerFormate(first.battlePower);
    MainCommon.SetUserNameWithGrowthVip(ui.player_name, first.NameByGS(), first.growthVip);
    head.SetHead(ui.player_head, tmpHeadParam.get().SetTargetInfo(first));
    UIEffect.SetModel(ui.player_model, tmpMdParams.get().SetCardMP(first));
  }

  private PartUI_Rewards(): void {
    const awards = s_pk_daypos_award.Ins;
    const [season, place] = [ZXPKCSMgr.Ins.GetSeason(), ZXToptenzMgr.Ins.GetMyPos(Ranking.csArena)];
    // The copy gives the collection an array of its own, so emptying the list on a change of tab
    // cannot empty the table's rows.
    this.rewards.source = [...awards.QueryAll(Ranking.csArena, season)];
    this.ui.reward_pos.text = String(place);
    // A place that no award covers passes gift 0 instead of undefined. The slot count matches the
    // reward_item parts, which run from 0 to REWARD_SLOTS - 1.
    item.SetGifts(awards.FilterAward(Ranking.csArena, place, season)?.sk_gift ?? 0, 'reward_item', REWARD_SLOTS, this.curSkin);
  }

  private PartUI_Countdown(): void {
    // Counts to the reward date, whereas WndPKCSReward counts to the season's end date.
    this.ui.reward_end_time.text = seasonCountdown('rewardDate');
  }
}

/**
 * Places count from 1. The leader is looked up afresh on each call, because a new ranking can
 * arrive between two uses.
 */
const leader = () => ZXToptenzMgr.Ins.GetTUInfo(Ranking.csArena, 1);

registerWindow('WndPKCSToptenz', WndPKCSToptenz, parts, DIALOG);
