/*
 * Fills the ladder's reward area in one of two ways: with the reward of a chapter's goal, or with
 * the daily gift of the player's position. Both ways write the same parts, so each sets every one
 * of them and nothing stays behind from the other. They end in showGift, which also handles gift
 * 0.
 */
import { strFormat, strGet } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { item } from '#game/ui/common/item';
import type { Component } from '#platform/ui/Component';
import { MapType } from '#wire/MapType';
import type { LadderUi } from './ladderParts';
import { dailyGiftOf, lastGuardBeaten, ownPosition } from './ladderRules';

const PAID_DAILY = 320000151;
const CHAPTER_PROGRESS = 320000152;

/** The reward area of the ladder. */
interface Ladder {
  readonly ui: LadderUi;
  readonly curSkin: Component | undefined;
}

export function showChapterReward(ladder: Ladder, goal: s_achieve_item | undefined): void {
  const { ui } = ladder;
  const state = goal && GetAchiState(goal.sk_id, false);
  visible(ui.g_reward, !!goal);
  visible(ui.btnRewardGet, state === AchiState.claimable);
  visible(ui.img_reward_get, state === AchiState.claimed);
  // Progress is shown just while the goal is neither claimable nor claimed. Its sk_goalVal is used
  // as the chapter number.
  ui.reward_desc.text = !goal || state === AchiState.claimable || state === AchiState.claimed ? '' : progressIn(goal.sk_goalVal);
  showGift(ladder, goal?.sk_achieveItem ?? 0);
}

export function showRungReward(ladder: Ladder): void {
  const { ui } = ladder;
  visible(ui.g_reward, true);
  visible(ui.btnRewardGet, false);
  visible(ui.img_reward_get, false);
  ui.reward_desc.text = strGet(PAID_DAILY);
  showGift(ladder, dailyGiftOf(ownPosition()));
}

function showGift({ ui, curSkin }: Ladder, gift: number): void {
  item.SetGifts(gift, 'reward_item', 3, curSkin);
  visible(ui.no_reward, !s_gift.Ins.Query(gift).length);
}

/**
 * Map ids in a chapter are taken as consecutive. With maps 11 to 20 and guard 14 beaten, it shows
 * 4 of 10. The clamps give 0 before the chapter and 10 after it.
 */
function progressIn(chapter: number): string {
  const first = s_sgmap.Ins.GetChapterBegin(MapType.familyKingLadder, chapter);
  const last = s_sgmap.Ins.GetChapterEnd(MapType.familyKingLadder, chapter);
  const total = Math.max(0, last - first + 1);
  const beaten = Math.min(total, Math.max(0, lastGuardBeaten() - first + 1));
  return strFormat(CHAPTER_PROGRESS, s_sgmap.Ins.Query(last)?.sk_name ?? '', beaten, total);
}
