/*
 * Checks how stars, master ranks and the light add up to the attributes that `ZxGodAreaMgr`
 * reports, and how amounts become text. The tables are filled with small round numbers before each
 * test, and the owned saints arrive through the same parser as a server message. Each expected
 * value can thus be worked out by hand.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_effect } from '#game/data/tables/s_effect';
import { s_saint_rank } from '#game/data/tables/s_saint_rank';
import { s_saint_skin } from '#game/data/tables/s_saint_skin';
import { s_saint_skin_theme } from '#game/data/tables/s_saint_skin_theme';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive } from '#game/msg/testing/TestLink';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgCommon';
import { saintAmountText } from './saintRules';
import { ZxGodAreaMgr } from './ZxGodAreaMgr';

const [THEME, ATTACK, CRITICAL_RATE] = [1, 2, 6];
const model = () => ZxGodAreaMgr.Ins;
/**
 * The position gives the id: `own(2, 0)` means saint 1 with two stars and saint 2 with none.
 */
const own = (...stars: number[]) =>
  receive(
    wire.parseGodAreaList,
    stars.map((nStar, i) => ({ nSkinType: i + 1, nStar })),
  );

beforeEach(() => {
  const effects = { sk_active_attr_type1: ATTACK, sk_active_attr_val1: 100, sk_wear_attr_type1: ATTACK, sk_wear_attr_val1: 1000 };
  fillTable(
    s_saint_skin.Ins,
    [1, 2].map((sk_id) => ({ sk_id, sk_theme_type: THEME, ...effects })),
    'sk_id',
  );
  // Makes two ranks: rank 0 needs no stars and adds 10 percent, rank 1 needs 2 and adds 20
  // percent.
  fillTable(
    s_saint_skin_theme.Ins,
    [0, 2].map((star, rank) => ({
      sk_id: rank + 1,
      sk_type: THEME,
      sk_rank: rank,
      sk_need_skin_star: star,
      sk_attr_add: 1000 * (rank + 1),
    })),
    'sk_id',
  );
  fillTable(s_saint_rank.Ins, [{ sk_ID: 1, sk_wear_attr_add: 5000, sk_attr_type1: ATTACK, sk_attr_val1: 7 }], 'sk_ID');
});

// One saint of two gives a plain 100. Stars 2 and 0 complete the theme at level 0, so 200 grows by
// 10 percent to 220, though their sum already satisfies rank 1. Stars 2 and 2 reach level 1, and
// 200 grows by 20 percent to 240.
it.each([
  ['an incomplete theme has no bonus', [3], 0, false, 100],
  ['the level follows the lowest star, the mark their sum', [2, 0], 0, true, 220],
  ['a higher level raises all its saints', [2, 2], 1, true, 240],
])('%s', (_, stars, level, isMarked, attack) => {
  own(...stars);
  expect([model().MasterLev(THEME), model().IsActMaster(THEME, 1), model().AllActAttrObj()]).toEqual([
    level,
    isMarked,
    [{ eType: ATTACK, val: attack }],
  ]);
});

it('adds the light to all heroes, and raises what a wearer gets', () => {
  own(0);
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.saintLightRank, 1);
  // One saint leaves the theme incomplete, so there is no theme bonus: 100 + 7 from the light is
  // 107. The 1000 for wearing grows by 5000 ten-thousandths, or half, to 1500.
  expect([model().AllActAttrObj()[0].val, model().CurWearAttrObj(1)[0].val]).toEqual([107, 1500]);
});

it('has no wearer for the id of a preview', () => {
  // `own` counts ids from 1, so id 0 belongs to no owned saint.
  own(0);
  expect(model().IsWearSaint(0)).toBe(false);
});

it('shows the gain of a rate as percent', () => {
  // The row marks just the critical rate as a rate, so its 500 reads as 5 percent while the same
  // amount of attack stays 500. A negative amount gives an empty text.
  fillTable(s_effect.Ins, [{ sk_id: CRITICAL_RATE, sk_israte: 1 }], 'sk_id');
  expect([saintAmountText(CRITICAL_RATE, 500, '+'), saintAmountText(ATTACK, 500, '+'), saintAmountText(ATTACK, -5)]).toEqual([
    '+5%',
    '+500',
    '',
  ]);
});
