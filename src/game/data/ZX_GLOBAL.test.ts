/*
 * Checks the look-ups of `ZX_GLOBAL` mostly at the edges of their tables and ranges, where a valid
 * key sits next to one that must give the empty answer. Single answers share one table of title,
 * answer and expected value. The tests after it cover results that must first be gathered over
 * several calls, and keys that no table holds.
 */
import { expect, it, test } from 'vitest';
import { ZX_GLOBAL as G } from './ZX_GLOBAL';

// The answers are worked out while this table is built, before a case runs, so a look-up that
// throws stops the whole file and not just its own case. For the tags, day 28 gives ceil(28 / 7) =
// 4, which fits week 3 counted from 0; day 7 gives 1 and does not fit week 1.
test.each([
  ['gift of day 22 in the fourth week', G.GetActDayItemGiftID(3, 22), 6091000],
  ['gift of a day of another week', G.GetActDayItemGiftID(0, 8), 0],
  ['preview of a day of another week', G.GetActDayPreviewGift(2, 22, 0), 0],
  ['third preview of the first day', G.GetActDayPreviewGift(0, 1, 2), 6031003],
  ['tag of the first week', G.GetActDayTag(0, 2, 3), 'Fast Reward'],
  ['tag of a later week', G.GetActDayTag(3, 28, 4), 'Benefit Pack'],
  ['tag of a day of another week', G.GetActDayTag(1, 7, 1), ''],
  ['targets without a caster', G.GetSkillTargetShow(226, 1), [2]],
  ['the row of a caster behind', G.GetSkillTargetShow(1105, 1, 9), [3, 6, 9]],
  ['the back of the caster', G.GetSkillTargetShow(415, 1, 4), [7]],
  ['a number of targets that there is not', G.GetSkillTargetShow(305, 5), undefined],
  ['bond of a god king and nobody else', G.GET_FORM_GAY_ICON(1, 0, 0, 1), 'ywbg181_17_png'],
  ['bond of a god king and one hero', G.GET_FORM_GAY_ICON(1, 1, 0, 1), 'ywbg181_1_png'],
  ['bond of three and two', G.GET_FORM_GAY_ICON(0, 3, 2, 0), 'ywbg181_10_png'],
  ['bond of five god kings', G.GET_FORM_GAY_ICON(5, 0, 0, 5), 'ywbg181_21_png'],
  ['auction, on the minute', G.GetAuctionBroadcastTime(1, 1, 11, 59, 0), undefined],
  ['auction, a second later', G.GetAuctionBroadcastTime(1, 1, 11, 59, 1), { leftTime: 59, srcType: 1 }],
  ['auction of other days', G.GetAuctionBroadcastTime(1, 4, 18, 54, 30), undefined],
  ['nine mines side by side', G.getScoreAddtionByNum(9), 5000],
  ['mine of no guild', G.getKuangInitArea(0), 1],
  ['mine of a great guild', G.getKuangInitArea(30), 9],
  ['entrance icon by its number', G.GetMapEntranceRightIcon(2101), 'ywwd170_8_1_png'],
  ['entrance icon by its place', G.GetMapEntranceRightIcon(255), 'ywwd170_8_3_png'],
  ['entrance icon of its own', G.GetMapEntranceRightIcon(101000063), 'ywwd170_44_png'],
  ['protection of a power skill', G.GetEudemonUpSkillCostProtectNum(2, 7), { itemType: 298, itemNum: 1 }],
  ['protection past the last level', G.GetEudemonUpSkillCostProtectNum(2, 8), undefined],
  ['second day', G.GET_DAY_DESC(2), 'time'],
  ['no day', G.GET_DAY_DESC(), '0'],
  ['day 100', G.GET_DAY_DESC(100), '1百0十0'],
  ['guild battle map', G.GetGuildBattleScroll(102, 10200025), 0],
  ['last guild battle map', G.GetGuildBattleScroll(102, 10200026), 257],
  ['temple chapter 9', G.GetAncientTempleScroll(9), 1500],
  ['sold-out box', G.GetMSBoxSrc(2, 4, true), 'ufbg025_053_png'],
])('%s', (_what, answer, expected) => {
  // Lists and objects are compared by content, as `toBe` would demand the same instance.
  // `toMatchObject` also lets an answer have more properties than the case names. The expected 0,
  // '' and undefined need the strict comparison.
  if (expected && typeof expected === 'object') expect(answer).toMatchObject(expected);
  else expect(answer).toBe(expected);
});

it('counts the stars of equipment anew in each quality', () => {
  const stars = [1, 2, 3, 7, 21, 28, 29, 30].map((level) => [G.GetEquipQua(level), G.GetEquipShowStar(level)]);
  // Up to quality 7, the expected values fit as many levels in a quality as its number: quality 6
  // ends at 1 + 2 + ... + 6 = 21 and quality 7 at 28. Quality 8 starts with star 0 instead of 1.
  expect(stars.map(([quality, star]) => `${quality}-${star}`)).toEqual(['1-1', '2-1', '2-2', '4-1', '6-6', '7-7', '8-0', '8-1']);
});

it('turns the battle speed in a circle', () => {
  // Element 3 of an entry is its own index. From 4, the next is 4 % 4 + 1 = 1, which closes the
  // circle.
  const round = [1, 2, 3, 4].map((index) => G.SwitchSpd(index)?.[3]);
  expect([round, G.GetSwtSpdInfoByIndex(9)]).toEqual([[2, 3, 4, 1], undefined]);
});

it('takes nothing from a table that was not put there', () => {
  // 'constructor' is inherited by ordinary objects, so a look-up that did not check for own keys
  // would return a function here instead of 0.
  expect([G.GetTalentExp('constructor' as never), G.GetRewardOrder(9).name]).toEqual([0, '']);
});
