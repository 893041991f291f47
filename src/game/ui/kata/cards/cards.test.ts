/*
 * Checks the card store, the bag order and the relation rules against small tables that are
 * refilled before each test. The store test feeds records in through `receive`, as messages from
 * the server. The others build records with `held` and pass them straight to the functions.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { s_kata_card_relation } from '#game/data/tables/s_kata_card_relation';
import { receive } from '#game/msg/testing/TestLink';
import { parseKataPkgInfo, parseKataPkgInfoList } from '#wire/MsgCommon';
import { byBagOrder } from './cardRules';
import { E_KATA_PKG_TYPE, KataInfo } from './KataInfo';
import { pipsOf, relationOf, relationsOf, tiersGained } from './relations';
import { ZXKataMgr } from './ZXKataMgr';

const { inpos, bag } = E_KATA_PKG_TYPE;
const RELATION = 101;
/** Cards of the kinds 1 to 5, each of quality 5 with one star. */
const [A, B, C, D, E] = [151, 251, 351, 451, 551];

const held = (equipped: number[], inBag: number[] = []) => [
  ...equipped.map((card, i) => new KataInfo(inpos, i + 1, card)),
  ...inBag.map((card, i) => new KataInfo(bag, i + 1, card)),
];

beforeEach(() => {
  fillTable(
    s_kata_card.Ins,
    [A, B, C, D, E, 152, 261].map((sk_id) => ({ sk_id, sk_tag1: RELATION })),
  );
  // The tiers need 2, 4 and 6 kinds. The expected pips and announcements below all follow from
  // these steps.
  const tiers = [2, 4, 6].map((sk_relation_num) => ({ sk_relation_type: RELATION, sk_relation_num }));
  fillTable(s_kata_card_relation.Ins, tiers, 'sk_relation_type', 'sk_relation_num');
});

it('keeps one record a position, in order whatever the order of arrival, and tells the main bag from the whole', () => {
  const { Ins: store } = ZXKataMgr;
  receive(parseKataPkgInfoList, held([A], [A, A, ...Array(22).fill(0)]).reverse());
  const first = store.GetKataInfo(bag, 1);
  expect(store.GetSameKataInfo(first)).toEqual([new KataInfo(inpos, 1, A), new KataInfo(bag, 2, A)]);
  // The bag has 24 positions, two of them filled. The main bag ends at position 20 and so has 20 -
  // 2 = 18 free; the whole has 24 - 2 = 22.
  expect([false, true].map((all) => [store.GetMaxPos(bag, all), store.GetFreePos(bag, all)])).toEqual([
    [20, 18],
    [24, 22],
  ]);
  // Item 0 lies outside the range of kata items, so 23 of it pass without a look at the bag. 22
  // cards just fill the free positions, and 23 are one too many.
  expect([store.CheckNeedBag(0, 23), store.CheckNeedBag(14_100_000, 22), store.CheckNeedBag(14_100_000, 23, false)]).toEqual([
    true,
    true,
    false,
  ]);
  receive(parseKataPkgInfo, { pkgType: bag, pos: 1, kataCard: B });
  // `first` was fetched before the message. The store changes a record in place, so references
  // that others hold stay current.
  expect(first?.kataCard).toBe(B);
});

it('sorts the bag by dot, quality, star and kind', () => {
  // E leads by its dot alone. Then come 261 with quality 6 and 152 with a second star; A and B tie
  // on both and fall back to their kind. The empty position goes last.
  const sorted = held([], [0, B, A, 152, E, 261]).sort(byBagOrder((card) => card === E));
  expect(sorted.map(({ kataCard }) => kataCard)).toEqual([E, 261, 152, A, B, 0]);
});

it('counts a kind once, as equipped if it is', () => {
  // A and 152 are one kind, so three kinds are equipped, and D adds one from the bag. Each tier
  // needs two more than the last, so the six pips are three equipped, one in the bag and two
  // missing.
  expect(pipsOf(relationOf(RELATION, held([A, 152, B, C], [A, D, D])))).toEqual([
    ['equipped', 'equipped'],
    ['equipped', 'inBag'],
    ['missing', 'missing'],
  ]);
});

// Going from one kind to five passes the tiers 2 and 4, but only the higher is announced. With
// nothing equipped before, the relation is not in the snapshot, so reaching 2 stays silent.
it.each([
  [[A], [A, B], [2]],
  [[A, B], [A, B, C], []],
  [[A], [A, B, C, D, E], [4]],
  [[], [A, B], []],
])('from %j to %j announces the tiers %j', (before, after, announced) => {
  const snapshot = new Map(relationsOf(held(before)).map((row) => [row.relationType, row]));
  expect(tiersGained(snapshot, relationsOf(held(after))).map((tier) => tier.sk_relation_num)).toEqual(announced);
});
