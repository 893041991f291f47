/*
 * Shows daily tasks and achievements as two tabs of one window, and claims their rewards singly or
 * all together. Opening, or changing the tab, redraws everything through OnUpdateUI; later
 * progress reaches ReadyUpdate, which changes only the row or box concerned. Claiming all stops
 * this listening, counts the answers down in mGetAllNum, and then listens and redraws again. A
 * lost link ends the waiting too. The order of the rows comes from entries, and each claim passes
 * askAboutHonour before it is sent.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { FuncOpen } from '#game/flag/check';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { registerActs } from '#game/ui/activity/frame/registry';
import { loopWhile } from '#game/ui/common/loopWhile';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { item } from '../../common/item';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import { leadTo } from '../../leadTo';
import { WND } from '../../windows';
import { playSound } from '../playSound';
import { Subscriptions } from '../Subscriptions';
import { askAboutHonour } from './askAboutHonour';
import { dailyBox } from './dailyBox';
import { ACHIEVEMENTS, type AchieveEntry, achieveTabs, DAILY, entriesOf, withChange } from './entries';
import { WndAchieve_tbl, WndAchieve_tbl2 } from './WndAchieve_tbl';

const parts = {
  btnTab: each(ToggleButton, 0, 1),
  flag_tab: each(UIComponent, 0, 1),
  btnGetAll: Button,

  DataList: rows(WndAchieve_tbl),
  itemDaily: Component,
  CurPrg: Label,
  flagDaily: UIComponent,
  getDaily: UIComponent,

  DataList0: rows(WndAchieve_tbl2),
  btnAchiBox: Component,
  BoxEft7: Group,
  flag: UIComponent,
  CurPrg0: Label,
  CurPrg1: Label,
  ProBar0: ProgressBar,
};

/**
 * Indexed by the tab, so the order must match DAILY = 0 and ACHIEVEMENTS = 1.
 */
const STATES = ['g1', 'g2'];
const WAITS = 'ui_lingqu';
const WHITE = 0xffffff;
const GREEN = 0x44e819;
const POINTS_RISE = 'kaiqi_mp3';

const CAN_BE_CLAIMED = 22000181;
const STILL_ANSWERING = 320000420;
const NOTHING_TO_CLAIM = 320000421;
const BOX_OPENS_AT = 30000238;

/** The daily tasks and the achievements. */
export class WndAchieve extends UIBase<typeof parts> {
  static get Ins(): WndAchieve {
    return singleton(this);
  }

  showFly = false;
  private mTab = DAILY;
  /** How many answers are still missing after a tap on "claim all". */
  private mGetAllNum = 0;
  private readonly mListDaily = new ArrayCollection<AchieveEntry>();
  private readonly mListAchi = new ArrayCollection<AchieveEntry>();
  /**
   * Kept apart from the flags, because these subscriptions end while answers to "claim all" are
   * missing, and the red dots must go on changing meanwhile.
   */
  private readonly groups = new Subscriptions(this);
  private readonly flags = new Subscriptions(this);
  private readonly claiming = new ClaimGuard(Evt.achievementsClaimedAll);

  /** Opens the window at this tab, or by default at one that has a red dot. */
  Open(tab?: number): void {
    const { FlagDailyTab: daily, FlagAchiTab: achievements } = AchieveFlag.Ins;
    const waiting = daily ? DAILY : achievements ? ACHIEVEMENTS : DAILY;
    // A given tab wins, even DAILY, which is 0 and would be lost with || in place of ??. Without
    // one, daily tasks come before achievements if both have a dot.
    this.mTab = tab ?? waiting;
    UIMgr.Ins.OpenWindow(WND.WndAchieve);
  }

  /** Opens the achievements as an activity's page. */
  OpenWnd(_activity: number, tab = DAILY): void {
    this.Open(tab);
  }

  /** Called on the way back from another window: opens the same tab again. */
  OnRetOpen(): void {
    this.Open(this.mTab);
  }

  CloseWnd(): void {
    this.SimpleClose();
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnAchiBox, () => this.OnBtnAchieveBox());
    this.tap(ui.itemDaily, () => this.OnBtnDaily());
    this.tap(ui.btnGetAll, () => this.OnBtnGetAll());
    // The lists keep these two collections for good. Later changes only replace their source.
    ui.DataList.dataProvider = this.mListDaily;
    ui.DataList0.dataProvider = this.mListAchi;
  }

  override OnInit(): void {
    this.mGetAllNum = 0;
    this.AddObserver(Evt.achievementsClaimedAll, this.OnGetAllRet);
    this.AddObserver(Evt.linkLost, this.OnLinkLost);
    this.listen();
    this.flags.onFlag(AchieveFlag.Ins, this.OnFlag);
  }

  private listen(): void {
    // Ends the old subscriptions first, since this also runs when they may still be active, as
    // after a lost link. Otherwise each progress would be handled twice.
    this.groups.end();
    for (const [tab, { group }] of achieveTabs.entries()) this.groups.onGroup(group, ({ data }) => this.ReadyUpdate(tab, data));
  }

  /** Progress of the other tab is drawn when it is opened. */
  private ReadyUpdate(tab: number, types: readonly number[]): void {
    // Nothing is lost by skipping the other tab, because OnBtnTab rebuilds the whole list and both
    // boxes from the tables.
    if (tab !== this.mTab) return;
    for (const type of types) {
      // The points type has no row of its own. Its progress moves the box of the tab instead, and
      // on the daily tab it also plays a sound.
      if (type !== achieveTabs[tab].points) this.UpdateList(type);
      else if (tab === ACHIEVEMENTS) this.PartUI_AchieveBox();
      else {
        this.PartUI_Box();
        playSound(POINTS_RISE, this);
      }
    }
  }

  private UpdateList(type: number): void {
    // Unlike PartUI_List, this neither sorts the whole list nor scrolls it, so the player keeps
    // his position.
    this.list.source = withChange(this.list.source, type, this.mTab);
  }

  private get list(): ArrayCollection<AchieveEntry> {
    return this.mTab === DAILY ? this.mListDaily : this.mListAchi;
  }

  // ---- what it shows

  override OnUpdateUI(): void {
    this.setCurState(STATES[this.mTab]);
    this.PartUI_Tab();
    this.PartUI_Box();
    this.PartUI_AchieveBox();
    this.PartUI_List();
    this.OnFlag();
  }

  private PartUI_Tab(): void {
    selectOnly(this.ui.btnTab, this.mTab);
  }

  private PartUI_List(): void {
    // Sorts anew, with claimable goals on top, and scrolls both lists to the start so that these
    // are seen.
    this.list.source = entriesOf(this.mTab);
    const { DataList, DataList0 } = this.ui;
    DataList.scrollV = DataList0.scrollV = 0;
  }

  private OnFlag(): void {
    const { FlagDailyTab, FlagAchiTab } = AchieveFlag.Ins;
    const { flag_tab } = this.ui;
    visible(flag_tab[DAILY], FlagDailyTab);
    visible(flag_tab[ACHIEVEMENTS], FlagAchiTab);
  }

  private PartUI_Box(): void {
    const { ui } = this;
    const box = dailyBox();
    const isClaimable = box?.state === AchiState.claimable;
    // The effect is taken away before each drawing and added again at the end only if the box is
    // claimable.
    UIEffect.DelSeqAni(ui.itemDaily, WAITS);
    visible(ui.getDaily, box?.state === AchiState.claimed);
    const { points, group } = achieveTabs[DAILY];
    // The dot is not tied to the shown box alone: while that one is still running, other goals of
    // the daily points that can be claimed light it too.
    visible(ui.flagDaily, isClaimable || (box?.state === AchiState.running && !!s_achieve.Ins.QueryCanGetAchs(points, group).length));
    ui.CurPrg.textColor = isClaimable ? GREEN : WHITE;
    // With no box, the claimed mark and the dot are hidden by now, and there is no goal to take a
    // reward or a text from.
    if (!box) return;

    const { goal } = box;
    const reward = s_gift.Ins.QueryFirstItem(goal.sk_achieveItem);
    if (reward) item.SetType(ui.itemDaily, reward.itemType, reward.itemNum);
    // A running box with 30 points and a goal of 60 reads "30/60"; a claimable one shows a text in
    // green instead.
    ui.CurPrg.text = isClaimable ? strGet(CAN_BE_CLAIMED) : `${goal.GetCurVal()}/${goal.sk_goalVal}`;
    if (isClaimable) UIEffect.AddEffectFront(ui.itemDaily, tmpEft.get().SetEft(WAITS));
  }

  private get achieveBox(): s_achieve_item | undefined {
    const { points, group } = achieveTabs[ACHIEVEMENTS];
    return s_achieve.Ins.QueryCurAchieve(points, group);
  }

  private PartUI_AchieveBox(): void {
    const { ui, achieveBox: goal } = this;
    if (!goal) return;
    const reward = s_gift.Ins.QueryFirstItem(goal.sk_achieveItem);
    if (reward) item.SetType(ui.btnAchiBox, reward.itemType, reward.itemNum);
    const isClaimable = GetAchiState(goal.sk_id, false) === AchiState.claimable;
    visible(ui.flag, isClaimable);
    loopWhile(isClaimable, ui.BoxEft7, WAITS);

    // The bar starts at the points claimed last, not at 0. With 12 points, 10 claimed and a goal
    // of 20 it stands at 100 * 2 / 10 = 20. The check below also keeps the divisor above 0.
    const [now, claimed] = [goal.GetCurVal(), goal.GetGetVal()];
    ui.CurPrg0.text = String(now);
    ui.CurPrg1.text = `${now}/${goal.sk_goalVal}`;
    // All goals are behind the player when the last one was claimed.
    ui.ProBar0.value = goal.sk_goalVal > claimed ? (100 * (now - claimed)) / (goal.sk_goalVal - claimed) : 100;
  }

  // ---- taps

  OnBtnTab(tab: number): void {
    // Only the achievements have to be open for the player. If the tab does not change, PartUI_Tab
    // sets the buttons back to mTab, so that the selected one still matches the list.
    if (tab !== this.mTab && (tab === DAILY || FuncOpen(Func.achievements, true))) {
      this.mTab = tab;
      this.OnUpdateUI();
    } else this.PartUI_Tab();
  }

  OnBtnAchieveBox(): void {
    const { achieveBox: goal } = this;
    if (!goal) return;
    // The state is asked for at the tap, not remembered from the last drawing. A box that cannot
    // be claimed yet tells the points it needs.
    if (GetAchiState(goal.sk_id, false) === AchiState.claimable) askAboutHonour([goal], () => MsgAchieve2.CreateGet(goal.sk_id).send());
    else errorTip_strFormat(BOX_OPENS_AT, goal.sk_goalVal);
  }

  /** The rewards lie below the tasks and the activities. These make room, and what was in front comes back when the rewards are closed. */
  OnBtnDaily(): void {
    const { Wnd_En_ActMainEnter: activities, WndAchieve: tasks } = WND;
    const front = UIMgr.Ins.IsOpen(activities) ? activities : tasks;
    leadTo(() => getWnd('WndClearanceReward').Open(achieveTabs[DAILY].points, undefined, front));
  }

  OnBtnGetAll(): void {
    // A second round now would overwrite the count of answers that the first one still waits for.
    if (this.mGetAllNum > 0) {
      errorTip_strGet(STILL_ANSWERING);
      return;
    }
    // Claims only from the tab that is open. The box is added separately, because entriesOf leaves
    // the points type out of the list; so it cannot appear twice.
    const listed = this.list.source.filter(({ state }) => state === AchiState.claimable).map(({ info }) => info);
    const box = s_achieve.Ins.QueryCanGet(achieveTabs[this.mTab].points);
    const goals = box ? [box, ...listed] : listed;
    if (!goals.length) errorTip_strGet(NOTHING_TO_CLAIM);
    else askAboutHonour(goals, () => this.claim(goals));
  }

  /** The lists are not redrawn with each answer, only after the last one. */
  private claim(goals: readonly s_achieve_item[]): void {
    // These requests name the type and not the single goal. The list must not be empty, which
    // OnBtnGetAll checks before it asks.
    const [first, ...others] = goals.map(({ sk_achieveType }) => MsgAchieve2.CreateGetAll(sk_achieveType));
    // Has to come before the listening stops and the count is set. If the first request is not
    // sent, the window stays as it was and the button can be tapped again.
    if (!this.claiming.send(first)) return;
    this.groups.end();
    // One answer is expected per request: with a box and three rows the count starts at 4.
    this.mGetAllNum = goals.length;
    for (const request of others) request.send();
  }

  private OnGetAllRet(): void {
    // Counts down and goes on only at the last answer: from 2 the first gives 1 and returns, the
    // second gives 0 and redraws. An answer with the count already at 0 is ignored and does not
    // make it negative.
    if (!this.mGetAllNum || --this.mGetAllNum) return;
    this.listen();
    this.OnUpdateUI();
  }

  /** The answers that are still missing will not arrive any more. */
  private OnLinkLost(): void {
    // Without this the count would stay above 0, and "claim all" would answer every tap with the
    // tip about waiting.
    this.mGetAllNum = 0;
    this.listen();
  }
}

registerWindow('WndAchieve', WndAchieve, parts, DIALOG);
registerEntrance(Func.dailyTasks, { open: () => WndAchieve.Ins.Open(DAILY) });
registerEntrance(Func.achievements, { open: () => WndAchieve.Ins.Open(ACHIEVEMENTS) });
registerActs(LocalAct.dailyTasks, {
  // From an activity the window opens on the daily tab unless a tab is named; the choice by red
  // dot in Open does not apply here.
  ownWindow: (actId, tab) => WndAchieve.Ins.OpenWnd(actId, Number(tab ?? DAILY)),
  onlyDot: () => FuncOpen(Func.dailyTasks) && AchieveFlag.Ins.FlagWndAchi,
});
