/** The reward of the current mode, visible while it can be claimed. */

import { strGet } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { ReportType } from '#game/battle/report/ReportType';
import { AchieveState, s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { FuncOpen } from '#game/flag/check';
import { ChapterFlag } from '#game/flag/hub/ChapterFlag';
import { TrialTowerAwardFlag } from '#game/flag/pve/TrialTowerAwardFlag';
import { VoidTowerAwardFlag } from '#game/flag/pve/VoidTowerAwardFlag';
import { loopWhile } from '#game/ui/common/loopWhile';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { item } from '../../common/item';
import type { LineUpUi } from './lineUpParts';

const BIOGRAPHIES = 143000;
const CLAIMABLE = 0x4dff1d;
const WHITE = 0xffffff;
const CLAIM = 30000276;

/**
 * What rewardOf finds for a mode. `type` later selects how progress is written, `goal` is the
 * achievement to show, and `isClaimable` speaks for the mode and decides whether the panel
 * appears.
 */
interface Reward {
  readonly type: number;
  readonly goal?: s_achieve_item;
  readonly isClaimable: boolean;
}

const isElementTower = (mapType: number) => mapType >= MapType.elementTower1 && mapType <= MapType.elementTower4;

function rewardOf(mapType: number): Reward | undefined {
  // When no third argument is given, the goal itself decides through CanGet, and a missing goal
  // counts as not claimable. The two towers and the chapters pass a flag of their own instead.
  const of = (type: number, goal: s_achieve_item | undefined, isClaimable = !!goal?.CanGet()): Reward => ({ type, goal, isClaimable });
  const current = (type: number) => of(type, s_achieve.Ins.QueryCurAchieve(type));
  // Element towers are a range of map types and get their achievement type from their own window,
  // so they are handled before the switch.
  if (isElementTower(mapType)) return current(getWnd('WndElementTower').GetCurAchiType(mapType));
  switch (mapType) {
    case MapType.trialTower:
      return of(AchieveType.trialTowerRewards, TrialTowerAwardFlag.Ins.GetShowAchi(), TrialTowerAwardFlag.Ins.FlagAll);
    case MapType.voidTower:
      return of(AchieveType.voidTowerRewards, VoidTowerAwardFlag.Ins.GetShowAchi(), VoidTowerAwardFlag.Ins.FlagAll);
    case MapType.familyKingLadder:
      return current(AchieveType.familyKingRewards);
    case MapType.heroicBiography:
      return of(BIOGRAPHIES, s_achieve.Ins.QueryCurAchieveByTypeID(AchieveGroup.biography));
    case MapType.mainLine:
      return haveFirstChaptersPassed()
        ? of(AchieveType.chapterRewards, ChapterFlag.Ins.GetShowAchi(), ChapterFlag.Ins.GetFlag())
        : undefined;
    default:
      return undefined;
  }
}

/** Until then, the rewards of the first chapters are shown in their own panel of the HUD. */
function haveFirstChaptersPassed(): boolean {
  const type = ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND;
  return s_achieve.Ins.AchieveTypeIsDone(type) || s_achieve.Ins.QueryGetVal(type) >= ZX_GLOBAL.SPE_CHAPTER_SHOW_VAL;
}

export function showReward(ui: LineUpUi, battle: BtlTypeBase | undefined, mapType: number | undefined): void {
  // Hiding the panel first means that each early return below leaves it hidden; only fill can show
  // it again.
  visible(ui.g_Spe, false);
  if (!battle || battle.Type === BtlKind.report) return;
  if (mapType === undefined) {
    if (battle.Data.GetData(Slot.type) === ReportType.arena) UpdatePkReward(ui);
    return;
  }
  const reward = rewardOf(mapType);
  // This flag speaks for the mode, while the state read below belongs to the goal on display. The
  // two can differ, and then the panel shows progress instead of the claim text.
  if (!reward?.goal || !reward.isClaimable) return;
  const { goal, type } = reward;
  const isClaimable = GetAchiState(goal.sk_id) === AchiState.claimable;
  fill(ui, goal, isClaimable, isClaimable ? strGet(CLAIM) : progressText(type, goal, mapType));
  visible(ui.img_flag, true);
}

function UpdatePkReward(ui: LineUpUi): void {
  // Takes the last goal in the list. An empty list gives undefined, and the panel stays hidden.
  const goal = s_achieve.Ins.QueryAllAchiData(AchieveType.arenaWins).at(-1);
  if (!goal) return;
  const { sk_goalVal: total } = goal;
  const isClaimable = s_achieve.Ins.GetEasyState(total, goal.GetGetVal(), goal.GetCurVal()) === AchieveState.claimable;
  // Progress is capped at the goal, so 12 wins of 10 read "10/10". Passing white here overrides
  // the colour that fill would choose for a claimable goal.
  fill(ui, goal, isClaimable, `${Math.min(total, goal.GetCurVal())}/${total}`, WHITE);
  // The flag asks about the whole achievement type, so it can be visible while the last goal is
  // still in progress.
  visible(ui.img_flag, !!s_achieve.Ins.QueryCanGet(AchieveType.arenaWins));
}

/**
 * Shared by map and arena rewards. Without a gift the panel is hidden, though its effect and text
 * are still updated. The default colour depends on `isClaimable`, an earlier parameter, so the
 * order of the two matters.
 */
function fill(ui: LineUpUi, goal: s_achieve_item, isClaimable: boolean, text: string, colour = isClaimable ? CLAIMABLE : WHITE): void {
  const gift = s_gift.Ins.QueryFirstItem(goal.sk_achieveItem);
  visible(ui.g_Spe, !!gift);
  if (gift) item.SetType(ui.itemSpe, gift.itemType, gift.itemNum);
  loopWhile(isClaimable, ui.eftSpe, 'ui_lingqu');
  Object.assign(ui.awardPro, { text, textColor: colour });
}

/** The progress as text, such as "3/5". `first` is the first map of the mode or of the group. */
export function mapProgress(passed: number, goal: number, first: number, last = goal): string {
  // Both ends count: maps 101 to 105 make 5, and having passed 103 gives "3/5". Passing 110 is
  // capped to "5/5", and a `passed` of 0 means that no map is done. A last map before the first
  // gives a total of 0 rather than a negative one.
  const total = Math.max(0, last - first + 1);
  return `${passed ? Math.min(total, Math.max(0, passed - first + 1)) : 0}/${total}`;
}

function progressText(type: number, goal: s_achieve_item, mapType: number): string {
  // Biographies count the achievement's own value, whereas the modes below work out progress from
  // map ids, with the goal value as the id of a map.
  if (type === BIOGRAPHIES) return `${goal.GetCurVal()}/${goal.sk_goalVal}`;
  const passed = ZXActivityMapMgr.Ins.GetPassMapbyAType(mapType);
  if (type !== AchieveType.familyKingRewards) return mapProgress(passed, goal.sk_goalVal, s_sgmap.Ins.GetBeginMapId(mapType));
  // Integer keys of an object are listed in ascending order, so the first one is the lowest map of
  // the group. For a missing group, Math.max without arguments gives -Infinity, which mapProgress
  // turns into "0/0".
  const group = Object.keys(s_sgmap.Ins.QueryMapGroup(mapType, goal.sk_goalVal) ?? {}).map(Number);
  return mapProgress(passed, goal.sk_goalVal, group[0] ?? 0, Math.max(...group));
}

/** Opens the window in which the reward is claimed. */
export function openReward(battle: BtlTypeBase | undefined, mapType: number | undefined): void {
  const windows = getWnd('WndClearanceReward');
  // A battle without a map can only lead to the arena rewards. With a map, a mode that matches no
  // branch below opens nothing.
  if (mapType === undefined) {
    if (battle?.Data.GetData(Slot.type) === ReportType.arena) windows.Open(AchieveType.arenaWins);
  } else if (isElementTower(mapType)) windows.Open(getWnd('WndElementTower').GetCurAchiType(mapType));
  else if (mapType === MapType.trialTower) windows.Open(AchieveType.trialTowerRewards);
  else if (mapType === MapType.familyKingLadder) windows.Open(AchieveType.familyKingRewards);
  else if (mapType === MapType.heroicBiography) windows.Open(BIOGRAPHIES);
  else if (mapType === MapType.mainLine && FuncOpen(Func.chapterRewards, true)) windows.Open(AchieveType.chapterRewards);
}
