/*
 * Lists the steps of one kind of progress and lets the player claim a reward or go to the game
 * mode where a step can be reached. Open stores the type, group and window to return to, then
 * opens the window under the subclass's id, and OnUpdateUI builds the list from them. Each entry
 * carries this window as its actions, so a row can reach Claim and Go. A successful claim comes
 * back as an event, which rebuilds the list and briefly holds off Go.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { TrialTowerAwardFlag } from '#game/flag/pve/TrialTowerAwardFlag';
import { VoidTowerAwardFlag } from '#game/flag/pve/VoidTowerAwardFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { askAboutHonour } from '#game/ui/hub/achieve/askAboutHonour';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { GetTime } from '#platform/time/clock';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import { OnGetRet } from '#wire/MsgAchieve2';
import { towerOfGoals } from '../elementTower/towers';
import { BIOGRAPHY_STARS, isBiographyGoal, isHolyLandGoal, stepsToList } from './steps';
import type { ListedStep, StepActions } from './WndClearanceReward_tbl';
import { WndClearanceReward_tbl } from './WndClearanceReward_tbl';

const CLEARANCE_REWARDS = 320000160;
const ARENA_REWARDS = 320000161;
const DAILY_REWARDS = 320000164;
const CLAIM_EARLIER_FIRST = 310000100;

/** How long a finger needs to notice that something else lies under it. */
const FINGER_MS = 700;

const TOWER_TASK = 110202;

/**
 * An entry without a title takes the general CLEARANCE_REWARDS text. Types that are missing here
 * get their picture from headingOf.
 */
const HEADINGS: Readonly<Record<number, readonly [picture: string, title?: number] | undefined>> = {
  [AchieveType.trialTowerRewards]: ['yw074_2_jpg'],
  [AchieveType.voidTowerRewards]: ['yw074_2_jpg'],
  [AchieveType.arenaWins]: ['yw074_3_jpg', ARENA_REWARDS],
  [AchieveType.dailyPoints]: ['yw074_5_jpg', DAILY_REWARDS],
  [AchieveType.familyKingRewards]: ['yw074_9_jpg'],
  [AchieveType.ancientTempleRewards]: ['yw074_12_png'],
};

export const clearanceParts = { img_title: Image, title: Label, list: rows(WndClearanceReward_tbl) };

/** The steps of one kind of progress, with their rewards. It is the base of two windows. */
export abstract class ClearanceWindow extends UIBase<typeof clearanceParts> implements StepActions {
  /**
   * Each subclass names its own window here, and Open uses it to decide which one appears.
   */
  protected abstract readonly id: number;
  private achieveType = 0;
  private group = -1;
  private back = 0;
  /** When the steps have last changed their places. */
  private movedAt = Number.NEGATIVE_INFINITY;
  private readonly steps = new ArrayCollection<ListedStep>();
  private readonly claiming = new ClaimGuard(Evt.achievementClaimed, OnGetRet);

  /** `back`: a window that has made room for this one. It opens again when the player closes the rewards. */
  Open(achieveType: number, group = -1, back = 0): void {
    // Type 0 stands for no progress at all, so nothing opens and the values of an earlier call
    // stay.
    if (!achieveType) return;
    this.back = back;
    this.achieveType = achieveType;
    this.group = group;
    UIMgr.Ins.OpenWindow(this.id);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.steps;
  }

  override OnInit(): void {
    this.AddObserver(Evt.achievementClaimed, this.OnClaimed);
  }

  override OnUpdateUI(): void {
    const { ui, achieveType: type } = this;
    const [picture, title = CLEARANCE_REWARDS] = headingOf(type);
    ui.img_title.source = picture;
    ui.title.text = strGet(title);
    this.steps.source = stepsToList(type, this.group).map((step) => ({ step, actions: this }));
    MoveListFocus(ui.list, 0, 0);
  }

  private OnClaimed(): void {
    // The time is taken before the list is rebuilt, so the pause in Go already covers the moment
    // at which the steps change places.
    this.movedAt = GetTime();
    this.OnUpdateUI();
  }

  override SimpleClose(): void {
    // Has to be read before closing, because OnHideWindow sets the field to 0.
    const { back } = this;
    super.SimpleClose();
    if (back) UIMgr.Ins.OpenWindow(back);
  }

  /**
   * Clearing back keeps a window from being reopened by a later, unrelated closing. Both tower
   * flags are told to update, as rewards may have been claimed here.
   */
  override OnHideWindow(): void {
    this.back = 0;
    this.steps.removeAll();
    TrialTowerAwardFlag.Ins.Notify();
    VoidTowerAwardFlag.Ins.Notify();
  }

  ReloginClearData(): void {
    this.achieveType = this.back = 0;
    this.group = -1;
  }

  Claim(step: s_achieve_item): void {
    // A blocked step only gives the tip that earlier rewards come first. Otherwise the request is
    // sent from the callback, so nothing goes out before askAboutHonour calls it.
    if (GetAchiState(step.sk_id) === AchiState.blocked) errorTip_strGet(CLAIM_EARLIER_FIRST);
    else askAboutHonour([step], () => this.claiming.send(MsgAchieve2.CreateGet(step.sk_id)));
  }

  /**
   * Opens the game mode in which the step can be reached. A claimed step makes room for the next one, whose button comes to lie under a
   * finger that meant to claim.
   */
  Go({ sk_achieveType: type }: s_achieve_item): void {
    // After a claim at 1000 ms a tap at 1500 is ignored, as 500 is below 700, while one at 1700
    // goes through. Before the first claim movedAt is negative infinity, so no tap is held back.
    if (GetTime() - this.movedAt < FINGER_MS) return;
    // Going to a game mode is not a return, so back is cleared first. SimpleClose would otherwise
    // open that window as well.
    this.back = 0;
    this.SimpleClose();
    const tower = towerOfGoals(type);
    const tabBar = getWnd('WndBattle');
    // The first match wins, and the element towers are tried before the rest. A type that matches
    // nothing just closes the window.
    if (tower) getWnd('WndElementTower').OpenWindow(tower.mapType);
    else if (isBiographyGoal(type)) getWnd('WndHeroicBiography').Open();
    else if (type === AchieveType.chapterRewards) tabBar.OnBtnTab(TabNo.fight);
    else if (type === TOWER_TASK) tabBar.OnBtnTab(TabNo.adventure, undefined, Func.trialTower);
    else if (type === AchieveType.arenaWins) ZXGoFuncMgr.Ins.OnGoFunc(Func.arena);
    else if (type === AchieveType.ancientTempleRewards) ZXGoFuncMgr.Ins.OnGoFunc(Func.ancientTemple);
    else if (type === AchieveType.dailyPoints) getWnd('WndActMain').OpenForAct(LocalAct.dailyTasks, 0);
  }
}

/**
 * BIOGRAPHY_STARS is tested first, then the table, and the last line supplies a picture for
 * whatever is left, so the result is never undefined.
 */
function headingOf(type: number): readonly [picture: string, title?: number] {
  if (type === BIOGRAPHY_STARS) return ['yw074_10_jpg'];
  return HEADINGS[type] ?? [isHolyLandGoal(type) ? 'yw074_8_jpg' : 'yw074_1_jpg'];
}
