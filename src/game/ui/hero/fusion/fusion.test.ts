/*
 * Checks how heroes are counted for a star-up and which ones may pay for a swap. Small tables are
 * filled before each test, and the player's heroes arrive as a parsed server message, so the rules
 * run on real model objects.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_card_star } from '#game/data/tables/s_card_star';
import { receive } from '#game/msg/testing/TestLink';
import { parseCardInfoList } from '#wire/MsgCard2';
import { SAME_CAMP } from '../choose/heroCosts';
import { ownHeroes } from '../picking/PickList';
import { starUpCandidates } from './starUpRules';
import { swapMaterials } from './swapKinds';

const ADA = 101001;
const BEN = 101002;
const CLEO = 102001;

/**
 * Ids follow the order of the arguments, starting at 1, and the level is 1 unless given. The swap
 * test relies on both.
 */
const own = (...heroes: (readonly [idCardType: number, u32Star: number, u8Lev?: number])[]) =>
  receive(
    parseCardInfoList,
    heroes.map(([idCardType, u32Star, u8Lev = 1], i) => ({ idCard: i + 1, idCardType, u32Star, u8Lev })),
  );

beforeEach(() => {
  fillTable(
    s_card.Ins,
    [ADA, BEN, CLEO].map((sk_id) => ({ sk_id, sk_star: 5, sk_camp: sk_id === CLEO ? 2 : 1 })),
    'sk_id',
  );
  // Together with the camp cost below, the total is 4: the raised hero, one more ADA and two
  // heroes of her camp.
  const ofHerType = { sk_need_card_type1: ADA, sk_need_card_num1: 1, sk_need_card_star1: 5 };
  const ofHerCamp = { sk_need_card_type2: SAME_CAMP, sk_need_card_num2: 2, sk_need_card_star2: 5 };
  fillTable(s_card_star.Ins, [{ sk_card_type: ADA, sk_star: 6, ...ofHerType, ...ofHerCamp }], 'sk_card_type', 'sk_star');
});

// In the third case the second ADA fills the type slot and BEN one camp slot, while CLEO is of
// another camp, which makes 3 of 4. In the last case counting stops at 4 although five heroes are
// owned.
it.each([
  ['nobody: she is only shown', [], [0, 1]],
  ['herself, who is not her own material', [ADA], [1, 4]],
  ['a copy, who counts for one slot only', [ADA, ADA, BEN, CLEO], [3, 4]],
  ['more than enough', [ADA, ADA, ADA, ADA, BEN], [4, 4]],
])('counts the heroes for a star when the player has %s', (_, types, counts) => {
  own(...types.map((type) => [type, 5] as const));
  expect(starUpCandidates(ownHeroes(), 0).map(({ hasNum, needNum }) => [hasNum, needNum])).toEqual([counts]);
});

it('offers neither the swapped hero nor a levelled one as the cost of his swap', () => {
  // Hero 1 is being swapped, hero 3 has level 2 and hero 4 has star 7, so only hero 2 is left.
  own([ADA, 8], [ADA, 8], [ADA, 8, 2], [ADA, 7]);
  expect(swapMaterials({ type: ADA, star: 8, num: 1 }, 1).map(({ idCard }) => idCard)).toEqual([2]);
});
