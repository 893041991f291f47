/*
 * Shows what the places of a ranking earn and what the player's own place earns. OpenPK offers two
 * tabs, OpenParam a single ranking. The chosen tab gives `topType`, from which follow the ranking
 * whose places count and the texts, while `batch` depends on the whole set of tabs. The rows come
 * from a local table at once, and the player's own reward is drawn again when his ranking arrives.
 */
import { strGet } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_pk_daypos_award, type s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { REWARD_SLOTS, RewardRow } from '../rankings/RewardRow';
import { ZXToptenzMgr } from '../rankings/ZXToptenzMgr';
import { PKRankToStr } from './ZXPVP_PkData';
import { ZXPVPMgr } from './ZXPVPMgr';

/** For each ranking, the text ids of its tab, and of the line that says when the rewards are given. */
const TEXTS: Readonly<Record<number, { label?: number; tip?: number } | undefined>> = {
  [Ranking.arenaWeek]: { label: 320000062 },
  [Ranking.arena]: { label: 320000063, tip: 320000065 },
  [Ranking.arenaOtherRewards]: { label: 320000064, tip: 320000065 },
  [Ranking.godKingTemple]: { tip: 320000067 },
};

/**
 * Both bounds of `each` are included, hence one less than the number of slots.
 */
const parts = {
  DataList: rows(RewardRow),
  g_tab: each(UIComponent, 0, 1),
  btnTab: each(ToggleButton, 0, 1),
  tip: Label,
  leftTime: Label,
  pos: Label,
  item: each(Component, 0, REWARD_SLOTS - 1),
};

/** The daily and weekly rewards of the arena's places, or the rewards of one other ranking. */
export class WndPKReward extends UIBase<typeof parts> {
  static get Ins(): WndPKReward {
    return singleton(this);
  }

  /**
   * The index is that of the tab button. It has to be set before the window opens, because OnInit
   * reads it to label the buttons.
   */
  private tabs: readonly number[] = [];
  private tab = 0;
  private readonly rewards = new ArrayCollection<s_pk_daypos_award_item>();
  private readonly timer = new ZXTimer(SECOND_MS);

  OpenPK(): void {
    this.openWith([Ranking.arena, Ranking.arenaWeek]);
  }

  OpenParam(topType: number): void {
    // With one entry there is nothing for the second button, so OnInit hides it.
    this.openWith([topType]);
  }

  private openWith(tabs: readonly number[]): void {
    this.tabs = tabs;
    this.tab = 0;
    UIMgr.Ins.OpenWindow(WND.WndPKReward);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (n) => this.OnTab(n));
    this.ui.DataList.dataProvider = this.rewards;
  }

  override OnInit(): void {
    this.timer.addEventListener(Events.TIMER, this.PartUI_Countdown, this);
    // Compares with `ranking`, not `topType`, so the weekly tab also reacts when the arena's
    // ranking arrives.
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === this.ranking && this.PartUI_MyReward());
    for (const [n, button] of this.ui.btnTab.entries()) {
      // A ranking without a label hides its tab. `godKingTemple` has only a tip, so opened alone
      // it shows no tabs at all.
      const label = TEXTS[this.tabs[n]]?.label;
      visible(this.ui.g_tab[n], !!label);
      if (label) button.label = strGet(label);
    }
  }

  override OnUpdateUI(): void {
    this.PartUI_Tabs();
    // Table entries without a gift get no row.
    this.rewards.source = s_pk_daypos_award.Ins.QueryAll(this.topType, this.batch).filter(({ sk_gift }) => sk_gift);
    MoveListFocus(this.ui.DataList, 0, 0);
    this.PartUI_Message();
    this.PartUI_MyReward();
  }

  override OnHideWindow(): void {
    // Without this the timer of the weekly tab would go on ticking after the window has closed.
    this.timer.stop();
  }

  private get topType(): number {
    // An index without an entry gives 0 instead of `undefined`.
    return this.tabs[this.tab] ?? 0;
  }

  /** The ranking whose places are rewarded. */
  private get ranking(): number {
    return this.topType === Ranking.arenaWeek ? Ranking.arena : this.topType;
  }

  /** The rewards of the arena change with the server's week. */
  private get batch(): number {
    return this.tabs.includes(Ranking.arenaWeek) ? ZXPVPMgr.Ins.GetBatch() : 0;
  }

  private OnTab(n: number): void {
    const isNew = n !== this.tab;
    // Stored before the redraw, because `topType` and all that depends on it read this field.
    this.tab = n;
    if (isNew) this.OnUpdateUI();
    else this.PartUI_Tabs();
  }

  private PartUI_Tabs(): void {
    selectOnly(this.ui.btnTab, this.tab);
  }

  private PartUI_Message(): void {
    const { ui } = this;
    const tip = TEXTS[this.topType]?.tip;
    const isWeekly = this.topType === Ranking.arenaWeek;
    // The two lines are independent: `arena` has a tip and no countdown, `arenaWeek` a countdown
    // and no tip.
    visible(ui.tip, !!tip);
    if (tip) ui.tip.text = strGet(tip);
    visible(ui.leftTime, isWeekly);
    // The timer runs only on the weekly tab, and the first text is written at once instead of a
    // second later.
    if (isWeekly) {
      this.timer.start();
      this.PartUI_Countdown();
    } else this.timer.stop();
  }

  private PartUI_Countdown(): void {
    this.ui.leftTime.text = ZXPVPMgr.Ins.awardCountdown();
  }

  private PartUI_MyReward(): void {
    const place = ZXToptenzMgr.Ins.GetMyPos(this.ranking);
    this.ui.pos.text = PKRankToStr(place);
    // A place that earns nothing passes 0 as the gift, so the slots are still set and do not keep
    // the gifts of the other tab.
    item.SetGifts(s_pk_daypos_award.Ins.FilterAward(this.topType, place, this.batch)?.sk_gift ?? 0, 'item', REWARD_SLOTS, this.curSkin);
  }
}

registerWindow('WndPKReward', WndPKReward, parts, DIALOG);
