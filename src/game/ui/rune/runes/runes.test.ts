/*
 * Drives ZXRuneMgr with server messages and checks what its queries and events then report. Before
 * each test the tables are filled with a few small rows, because quality, bonds and ratings are
 * looked up there and not stored in the rune. Rules that need no store are checked on runes built
 * by hand.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_rune } from '#game/data/tables/s_rune';
import { s_rune_quality_cost } from '#game/data/tables/s_rune_quality_cost';
import { s_rune_skill_group } from '#game/data/tables/s_rune_skill_group';
import { RuneFlag } from '#game/flag/rune/RuneFlag';
import { hearing } from '#game/msg/testing/hearing';
import { receive } from '#game/msg/testing/TestLink';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgVD';
import { RuneInfo } from './RuneInfo';
import { ZXRuneMgr } from './ZXRuneMgr';

const [GREY, RED, GOLDEN, COLOURFUL, ESSENCE] = [30001, 30006, 30007, 30008, 31002];
const [PLAIN, BEST] = [1, 2];

const store = () => ZXRuneMgr.Ins;
const ids = (runes: readonly RuneInfo[]) => runes.map(({ idRune }) => idRune);
const runeWith = (values: Partial<RuneInfo>) => Object.assign(new RuneInfo(), values);

beforeEach(() => {
  // The last digit of each id becomes its quality: 30006 gives 6.
  fillTable(
    s_rune.Ins,
    [GREY, RED, GOLDEN, COLOURFUL].map((sk_id) => ({ sk_id, sk_quality: sk_id % 10 })),
    'sk_id',
  );
  fillTable(s_config.Ins, [{ sk_id: 'RUNE_GAY_MIN_QUALITY', sk_val: 8 }], 'sk_id');
  fillTable(
    s_rune_skill_group.Ins,
    [
      { sk_id: PLAIN, sk_evaluate: 0 },
      { sk_id: BEST, sk_evaluate: 3 },
    ],
    'sk_id',
  );
});

it('keeps worn and starred runes out of the lists of material, and changes a rune in place', () => {
  const counts = hearing(Evt.runeCountChanged);
  receive(wire.parseUserRuneList, [
    { idRune: 1, itemType: RED, idOwner: 7, equipPos: 2 },
    { idRune: 2, itemType: RED, starLev: 1 },
    { idRune: 3, itemType: RED },
  ]);
  const worn = store().GetCardRune(7).get(2);
  // Rune 2 has a star, so it drops out only when a type or quality is given.
  expect([store().GetFreeRuneList(), store().GetFreeRuneList(RED), store().GetFreeRuneByQua(6)].map(ids)).toEqual([[2, 3], [3], [3]]);
  expect([worn?.idRune, store().GetRuneNum(RED), store().GetCardRune(0).size]).toEqual([1, 3, 0]);

  // The message fills the object that `worn` already points to, so its quality turns from 6 to 7.
  // It names no owner, which makes rune 1 free.
  receive(wire.parseUserRuneUpdate, { idRune: 1, itemType: GOLDEN, idSoul: [0, 9] });
  // Rune 99 was never owned, yet the reported change is the length of the list: -3.
  receive(wire.parseUserRuneDel, { idRunes: [2, 3, 99] });
  expect([worn?.qua, store().GetSoulPos(1, 9), ids(store().GetFreeRuneList()), counts]).toEqual([7, 1, [1], [3, -3]]);
});

it.each([
  ['two colourful runes', COLOURFUL, 3],
  ['one of them too plain', GOLDEN, -1],
])('takes the lower star for the rune master: %s', (_case, second, level) => {
  receive(wire.parseUserRuneList, [
    { idRune: 1, itemType: COLOURFUL, idOwner: 7, equipPos: 1, starLev: 5 },
    { idRune: 2, itemType: second, idOwner: 7, equipPos: 2, starLev: 3 },
  ]);
  // With a golden second rune, quality 7 is below the minimum of 8. One rune is left: too few for
  // a level, but enough to show the master.
  expect([store().GetLowRuneLev(7), store().GetIsShowMaster(7)]).toEqual([level, true]);
});

it('offers a raise on the material runes alone', () => {
  fillTable(s_rune_quality_cost.Ins, [{ sk_id: 8, sk_rune_type: ESSENCE, sk_rune_num: 2, sk_item_type: 5, sk_item_num: 9 }], 'sk_id');
  const answers = [1, 2].map((idRune) => {
    // Lists add to the store, so the second round has two free runes, the number needed.
    receive(wire.parseUserRuneList, [{ idRune, itemType: ESSENCE }]);
    return store().GetRuneCanUpQua(runeWith({ itemType: GOLDEN }));
  });
  expect(answers).toEqual([false, true]);
});

it('finds a rated skill behind an empty slot', () => {
  expect(runeWith({ skillArr: [PLAIN, 0, 0, BEST, 0] }).hasSkillEvaluate(3)).toBe(true);
});

// In the second row three places are filled, and one later 7 equals the first: 1 + 1 = 2.
it.each([
  [[7, 7, 0, 7], 3, 3],
  [[7, 8, 7, 0], 3, 2],
  [[0, 0, 0, 0], false, false],
])('counts the rolled attributes %j, and the equal ones', (recastCampAttrArr, rolled, equal) => {
  const rune = runeWith({ recastCampAttrArr });
  expect([rune.GetRecastNoZero, rune.GetRecastAllSameNum]).toEqual([rolled, equal]);
});

it('leaves the dots marked when only the number of runes is worked out', () => {
  RuneFlag.Ins.Init();
  receive(wire.parseUserRuneUpdate, { idRune: 1, itemType: GREY, idOwner: 7, equipPos: 1 });
  // A deletion calls only NotifyNum, which must not undo the mark that Notify left after the
  // update.
  receive(wire.parseUserRuneDel, { idRunes: [2] });
  RuneFlag.Ins.NotifyItem({ data: Item.smeltPoints });
  expect(RuneFlag.Ins.IsNeedUpdate()).toBe(true);
});
