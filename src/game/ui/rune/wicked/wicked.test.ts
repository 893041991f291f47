import { beforeEach, expect, it, vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_config } from '#game/data/tables/s_config';
import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import { s_wicked_equip_recipe_gift } from '#game/data/tables/s_wicked_equip_recipe_gift';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { receive } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { HOUR_MS } from '#platform/time/durations';
import { parseCardInfoAdd } from '#wire/MsgCard2';
import { parseMakeInfoList, parseRecipeInfo } from '#wire/MsgCommon';
import { parseWickedEquipAdd, parseWickedEquipAddList } from '#wire/MsgRoleAttr';
import { WickedEquipMgr } from './WickedEquipMgr';

const SWORD = 92001160;
const MARK = 7;
const GOD_KING = 108100;
const HERO = 5;
const RECIPE = 7120011;
const store = () => WickedEquipMgr.Ins;

beforeEach(() => {
  fillTable(s_wicked_equip.Ins, [{ sk_id: SWORD, sk_lev: 200, sk_profession: 1, sk_pos: 1, sk_inscription_num: 3 }], 'sk_id');
  fillTable(s_inscription_attr.Ins, [{ sk_id: MARK, sk_score: 30, sk_levdecay: 25 }], 'sk_id');
  fillTable(s_config.Ins, [{ sk_id: 'WICKED_EQUIP_PACKAGE_NUM', sk_val: 2 }], 'sk_id');
});

it('counts inscriptions into score and level, anew with each record', () => {
  receive(parseWickedEquipAdd, { idEquip: 1, itemType: SWORD, idSuit: 1, realScore: 400, arrInscriptio: [MARK, 99, MARK] });
  const piece = store().GetWEInfo(1);
  expect([piece?.score, piece?.neededLev, piece?.inscriptionNum]).toEqual([460, 150, 5]);
  receive(parseWickedEquipAdd, { idEquip: 1, itemType: SWORD, realScore: 400 });
  expect([piece?.score, piece?.neededLev, piece?.inscriptionNum]).toEqual([400, 200, 3]);
});

it.each([
  ['the higher score', [{}, { realScore: 9 }, {}], 2],
  ['the later of equal ones', [{}, {}], 2],
  ['the worn one against an equal', [{ idOwner: HERO }, {}], 1],
  ['nothing worn by another, time-limited or too high', [{ idOwner: 6 }, { expireTime: 1 }, { realLevDecay: 99 }], undefined],
])('the best piece is %s', (_, pieces, best) => {
  fillTable(s_card.Ins, [{ sk_id: GOD_KING, sk_camp: 8, sk_profession: 1 }], 'sk_id');
  receive(parseCardInfoAdd, { idCard: HERO, idCardType: GOD_KING, u8Lev: 100 });
  receive(parseWickedEquipAddList, pieces.map((piece, i) => ({ idEquip: i + 1, itemType: SWORD, realLevDecay: 100, ...piece })).reverse());
  expect(store().GetBestObj(HERO).get(1)?.idEquip).toBe(best);
});

it('gives worn and time-limited pieces no place in the bag, and lists finds until they expire', () => {
  const now = TimeSeviceGet.Ins.NowSec;
  receive(
    parseWickedEquipAddList,
    [{}, { idOwner: HERO }, { expireTime: now }, { expireTime: now + 1 }].map((piece, i) => ({
      idEquip: i + 1,
      itemType: SWORD,
      ...piece,
    })),
  );
  expect([store().CheckBagBattle(1), store().CheckBagBattle(2), [...store().GetHistoryAllEquipDic()]]).toEqual([true, false, [4]]);
});

it('lights a finished make whatever the zone of the device, and a gift once it is reached', () => {
  const now = TimeSeviceGet.Ins.NowSec;
  const flag = WickedEquipFlag.Ins;
  vi.spyOn(TimeSeviceGet.Ins, 'NowRel2Show').mockImplementation((time) => time + HOUR_MS);
  fillTable(
    s_wicked_equip_recipe_gift.Ins,
    [4, 12].map((sk_val) => ({ sk_id: sk_val, sk_recipe_id: RECIPE, sk_val })),
    'sk_id',
  );
  receive(parseMakeInfoList, [{ pos: 1 }, { pos: 2, idRecipe: RECIPE, endTime: now }, { pos: 3, idRecipe: RECIPE, endTime: now - 1 }]);
  flag.NotifyMake();
  expect([0, 1, 2, 3].map((pos) => flag.GetMakeFlag(pos))).toEqual([true, false, false, true]);
  receive(parseRecipeInfo, { idRecipe: RECIPE, getVal: 4, curVal: 11 });
  expect([store().GetCurGift(RECIPE)?.step, store().GetCurGift(RECIPE, true)]).toEqual([2, undefined]);
});
