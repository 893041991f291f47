/*
 * Draws the player's glory level with its bonuses, the reward for glory levels and the tasks, and
 * sends the requests for upgrading and claiming. OnUpdateUI draws three independent sections, and
 * OnInit ties each of them to its own event or achievement group, so that a change redraws just
 * the section concerned. Both kinds of reward share stateOf for their look and OnGoal for their
 * taps. The only state kept between draws is the rank shown last, which decides whether the effect
 * for a new rank plays.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { AchieveState, s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve_getway } from '#game/data/tables/s_achieve_getway';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { s_gift } from '#game/data/tables/s_gift';
import { s_league_glory, type s_league_glory_item } from '#game/data/tables/s_league_glory';
import { LeagueFlag } from '#game/flag/family/LeagueFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { openRules } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { AnyClass } from '#platform/ui/properties';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { GLORY_TASKS, GLORY_UPGRADES } from './gloryGoals';

const RULES = 10000307;
/** The text on a task's button has this id plus the task's state. */
const TASK_LABELS = 10000303;

/**
 * Places of tasks count from 1 to 4, while GLORY_TASKS counts from 0. That is why taskAt subtracts
 * 1: place 1 reads entry 0, and place 4 reads entry 3.
 */
const tasks = <T extends object>(cls: AnyClass<T>) => each(cls, 1, GLORY_TASKS.length);
const bonuses = <T extends object>(cls: AnyClass<T>) => each(cls, 0, 2);

const parts = {
  gloryLevFont: BitmapLabel,
  gloryLev: Label,
  gloryEft: Group,
  activePointBar: ProgressBar,
  activePoint: Label,
  btnRule: Button,
  typeIcon0_: bonuses(Image),
  typeStr0_: bonuses(Label),
  typeValue0_: bonuses(Label),
  typeValue1_: bonuses(Label),
  g_max: Group,
  maxlevUp: UIComponent,
  btnUpgrade: Button,
  flagBtnUpgrade: UIComponent,
  g_upgradeAward: Group,
  upgradeAward: each(Component, 0, 1),
  btnUpgradeAward: Button,
  flagUpgradeAward: UIComponent,
  maxlev: UIComponent,
  taskDesc: tasks(Label),
  btnAchieve: tasks(Button),
  imgDone: tasks(UIComponent),
  flagBtnAch: tasks(UIComponent),
};

/**
 * Drawing and tapping both take the state from here, so a button that looks claimable also claims
 * when tapped.
 */
const stateOf = (goal: s_achieve_item): AchieveState => s_achieve.Ins.GetEasyState(goal.sk_goalVal, goal.GetGetVal(), goal.GetCurVal());
const taskAt = (place: number) => s_achieve.Ins.QueryCurAchieve(GLORY_TASKS[place - 1]);

/** A member's glory, which he raises with the points that he has earned for the family, and four tasks beside it. */
export class WndFamilyHonor extends UIBase<typeof parts> {
  static get Ins(): WndFamilyHonor {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  private readonly upgrading = new RequestGuard(Evt.leagueGloryAnswered);
  private readonly claiming = new ClaimGuard(OnGetRet);
  /** The rank as it was shown last. */
  private mLastStr = '';

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndFamilyHonor);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnUpgrade, () => this.upgrading.send(MsgVD.CreateLeagueGloryUpgradeReq()));
    this.tap(ui.btnUpgradeAward, () => this.OnGoal(s_achieve.Ins.QueryCurAchieve(GLORY_UPGRADES)));
    this.tap(ui.btnAchieve, (place) => this.OnGoal(taskAt(place)));
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.leagueOwnRecordChanged, this.PartUI_Glory);
    this.subscriptions.onGroup(AchieveGroup.gloryUpgrade, this.PartUI_UpgradeAward);
    this.subscriptions.onGroup(AchieveGroup.gloryTasks, this.PartUI_Tasks);
  }

  override OnUpdateUI(): void {
    this.PartUI_Glory();
    this.PartUI_UpgradeAward();
    this.PartUI_Tasks();
  }

  override OnHideWindow(): void {
    // Forgetting the rank lets the next opening show it without the effect, even if it has changed
    // in the meantime.
    this.mLastStr = '';
  }

  private PartUI_Glory(): void {
    const { ui } = this;
    const own = ZXLeagueMgr.Ins.GetLeagueUserInfo();
    const current = own && s_league_glory.Ins.Query(own.nGloryLev);
    // Without the own record, or without a row for its level, nothing can be compared, and the
    // section stays as it is.
    if (!own || !current) return;
    const next = s_league_glory.Ins.Query(own.nGloryLev + 1);
    // The points needed and the coming bonuses belong to the next level: at level 7 they come from
    // row 8. At the highest level there is no next row, so the current one stands in and both
    // columns of values show the same.
    const { sk_point: needed, arrEft: coming } = next ?? current;
    this.showRank(current);
    // The fallback to 1 avoids a division by zero when the row asks for no points. With 150 of 200
    // points the bar gets 75. The result is not capped here, so 250 of 200 gives 125.
    ui.activePointBar.value = Math.floor((100 * own.nTotalPoint) / (needed || 1));
    ui.activePoint.text = `${own.nTotalPoint}/${needed}`;
    for (const [i, icon] of ui.typeIcon0_.entries()) {
      const bonus = current.arrEft.at(i);
      if (!bonus) continue;
      icon.source = s_effect.Ins.QueryIcon(bonus.eType);
      ui.typeStr0_[i].text = s_effect.Ins.QueryDesc(bonus.eType);
      ui.typeValue0_[i].text = GetEffectVal(bonus.eType, bonus.val, '+', -1, false, true);
      // The coming value is found by its place, not by its type. Rows of neighbouring levels must
      // therefore list their bonuses in the same order, or a value would appear beside the wrong
      // description. A place that the next row lacks counts as 0.
      ui.typeValue1_[i].text = GetEffectVal(bonus.eType, coming.at(i)?.val ?? 0, '+', -1, false, true);
    }
    // The test for a next row is needed because at the highest level the points are compared with
    // the current row, which may well be met. The flag below copies the result.
    ui.btnUpgrade.enabled = !!next && own.nTotalPoint >= needed;
    visible(ui.flagBtnUpgrade, ui.btnUpgrade.enabled);
    visible(ui.btnUpgrade, !!next);
    visible(ui.g_max, !!next);
    visible(ui.maxlevUp, !next);
  }

  private showRank({ sk_id, sk_lev, font }: s_league_glory_item): void {
    const { ui } = this;
    const rank = String(sk_lev);
    // The comparison must come before mLastStr is overwritten below. An empty mLastStr means the
    // first draw since the window was hidden, which plays nothing. Since sk_lev is compared and
    // not sk_id, a new level with the same sk_lev plays nothing either.
    if (this.mLastStr && this.mLastStr !== rank) playOnce(ui.gloryEft, 'ui_pjts');
    ui.gloryLevFont.font = font;
    ui.gloryLevFont.text = this.mLastStr = rank;
    ui.gloryLev.text = `Lv${sk_id}`;
  }

  private PartUI_UpgradeAward(): void {
    const { ui } = this;
    const goal = s_achieve.Ins.QueryCurAchieve(GLORY_UPGRADES);
    visible(ui.g_upgradeAward, !!goal);
    if (!goal) return;
    const state = stateOf(goal);
    item.SetGifts(goal.sk_achieveItem, 'upgradeAward', 2, this.curSkin);
    ui.btnUpgradeAward.enabled = state === AchieveState.claimable;
    visible(ui.btnUpgradeAward, state !== AchieveState.claimed);
    visible(ui.maxlev, state === AchieveState.claimed);
    visible(ui.flagUpgradeAward, state === AchieveState.claimable);
    LeagueFlag.Ins.SetFlagGlory();
  }

  private PartUI_Tasks(): void {
    const { ui } = this;
    for (const [place, button] of ui.btnAchieve.entries()) {
      const task = taskAt(place);
      // A place without a current task, or whose task has an empty gift, is passed over and keeps
      // its look.
      if (!task || !s_gift.Ins.Query(task.sk_achieveItem).length) continue;
      const state = stateOf(task);
      ui.taskDesc[place].text = `${task.desc}(${task.GetCurVal()}/${task.sk_goalVal})`;
      item.SetGifts(task.sk_achieveItem, `awdItem${place}`, 2, this.curSkin);
      button.skinName = state === AchieveState.claimable ? 'Button_uf_redwSkin' : 'Button_wd_yellowSkin';
      // The numeric value of the state picks the text: a state of 1 reads 10000304. The texts must
      // therefore follow the order of AchieveState.
      button.label = strGet(TASK_LABELS + state);
      visible(button, state !== AchieveState.claimed);
      visible(ui.imgDone[place], state === AchieveState.claimed);
      visible(ui.flagBtnAch[place], state === AchieveState.claimable);
    }
  }

  /**
   * The state is worked out afresh at the tap. A claimable goal is claimed, and any other leads
   * the player to where its type is pursued. The second way serves the tasks, because the button
   * of the upgrade reward is enabled only while that is claimable.
   */
  private OnGoal(goal: s_achieve_item | undefined): void {
    if (!goal) return;
    if (stateOf(goal) === AchieveState.claimable) this.claiming.send(MsgAchieve2.CreateGet(goal.sk_id));
    else ZXGoFuncMgr.Ins.OnGoFunc(s_achieve_getway.Ins.Query(goal.sk_achieveType), [WND.WndFamilyHonor]);
  }
}

// PartUI_Tasks switches the task buttons between these two skins while the window is open, so a
// further skin used there belongs in this list too.
registerWindow('WndFamilyHonor', WndFamilyHonor, parts, { needSkins: ['Button_uf_redwSkin', 'Button_wd_yellowSkin'] });
