/*
 * Covers the rules for figures and texts on the pages of packs: when a pack is sold out, what full
 * price a discount implies, and how a line's title is filled in.
 */
import { expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ActInfo } from '#game/model/ActInfo';
import { ActItem } from '#game/model/ActItem';
import { titleOfLine } from '../frame/page/lineTitles';
import { fullPriceOfPack } from '../frame/page/offers';
import { diamondPackPrice } from '../specialPacks/DiamondPackPage';
import { fullPrice } from '../tieredPacks/tiers';
import { BuyLimit, limitedByGoal, limitedByLines } from './listedPacks';

const line = (values: Partial<ActItem>) => Object.assign(new ActItem(1), values);

it.each([
  ['a goal without a limit', limitedByGoal, BuyLimit.none, 5, false],
  ['a goal that is reached', limitedByGoal, BuyLimit.day, 3, true],
  ['a goal that is not', limitedByGoal, BuyLimit.cycle, 2, false],
  ['lines that are through, whatever the limit', limitedByLines, BuyLimit.none, 2, true],
  ['a line that is left', limitedByLines, BuyLimit.day, 1, false],
])('tells whether a pack with %s is sold out', (_, packOf, u32Param3, curPrg, IsSellAll) => {
  // With `curPrg` at 2 the readings part: the goal of 3 is not reached, yet both lines are
  // through.
  const info = Object.assign(new ActInfo(2670), { u32Param3, curPrg, ArrActItem: [line({ maxPrg: 3 }), line({})] });
  expect(packOf(info).IsSellAll).toBe(IsSellAll);
});

it('rounds full prices down, and shows none for what is free', () => {
  // The package must be in the table, so that its empty full price comes from the discount of 100
  // and not from a missing row.
  fillTable(s_rmbpackage_lev.Ins, [{ sk_lev_id: 7, sk_rmb: 600 }], 'sk_lev_id');
  expect([fullPrice(80, 20), fullPrice(405, 19), fullPrice(80, 100), fullPriceOfPack(7, 100)]).toEqual(['100', '499', '', '']);
  // `toEqual` tells NaN from 0, so a division of zero by zero would fail here.
  expect(diamondPackPrice(74, 0)).toEqual({ price: 0, tenths: 0 });
});

it("leaves the unit of money out of a title, and the model's line as it is", () => {
  const AItem = line({ title: '{0}元 for 6元', maxPrg: 30, u32Param2: 12 });
  // All three calls share one `AItem`. If the first wrote its result back, the placeholder would
  // be gone and the later ones would fail. Activity 650 fills in `maxPrg`, 30, and 10660 fills in
  // `u32Param2`, 12; only the unit right after the placeholder goes.
  expect([650, 650, 10660].map((ActID) => titleOfLine({ ActID, AItem }))).toEqual(['30 for 6元', '30 for 6元', '12 for 6元']);
});
