import { expect, it, test, vi } from 'vitest';
import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { fillTable } from '../reader/testing/fillTable';
import { s_equip_sell_tips } from './s_equip_sell_tips';
import { s_gem_star } from './s_gem_star';
import { s_gem_suit } from './s_gem_suit';
import { s_god_weapon } from './s_god_weapon';
import { s_god_weapon_star } from './s_god_weapon_star';
import { s_godking } from './s_godking';
import { s_godking_compose } from './s_godking_compose';

it('offers equipment for sale by the range that begins first', () => {
  const range = (sk_id: number, sk_map_start: number, sk_map_end: number, sk_star: number) => ({
    sk_id,
    sk_map_start,
    sk_map_end,
    sk_star,
  });
  fillTable(s_equip_sell_tips.Ins, [range(1, 10, 20, 3), range(2, 5, 15, 2)]);
  expect([12, 16, 30].map((map) => s_equip_sell_tips.Ins.QueryStarNum(map))).toEqual([2, 3, 0]);
});

it('counts the gems of a suit', () => {
  fillTable(
    s_gem_star.Ins,
    [600101, 600105, 600206, 600304, 601105].map((sk_id) => ({ sk_id })),
  );
  expect(s_gem_star.Ins.QueryMaxBookByType(600)).toEqual({ 1: 600110, 2: 600210, 3: 600310 });
  expect(Object.keys(s_gem_star.Ins.AllBook())).toEqual(['600', '601']);

  const suit = { sk_id: 1, sk_type: 600, sk_need_num: 2, sk_need_star: 5, sk_effect_skill: 0, sk_gem_icon: 'a', sk_name: 'A' };
  fillTable(s_gem_suit.Ins, [{ ...suit, sk_id: 3, sk_name: 'C' }, suit]);
  expect([s_gem_suit.Ins.QueryNameByType(600), s_gem_suit.Ins.QueryNameByType(5), s_gem_suit.Ins.GetAllTypeList()]).toEqual([
    'A',
    '',
    [600],
  ]);

  const worn = vi.spyOn(ZXGodWeaponMgr.Ins, 'QueryGodWeapon');
  const isActive = (...WearGemArr: number[]) => {
    worn.mockReturnValue({ nType: 7, nStar: 1, idWearCard: 0, idGodWeaponHeart: 0, WearGemArr });
    return s_gem_suit.Ins.CheckisAct(suit, 7);
  };
  expect(isActive(600105, 600206, 0)).toBe(true);
  expect(isActive(600105, 600304, 601105, 600909)).toBe(false);
});

it('knows when god weapons unlock something', () => {
  const star = (sk_star: number, columns: object) => ({ sk_type: 1, sk_star, ...columns });
  fillTable(
    s_god_weapon_star.Ins,
    [star(0, { sk_skill2: 5 }), star(3, { sk_skill1: 5, sk_skill2: 5 }), star(1, { sk_skill1: 6 }), star(4, { sk_belong_attr_val2: 9 })],
    'sk_type',
    'sk_star',
  );
  expect(s_god_weapon_star.Ins.QuerySkillUnlock(1, false)).toEqual([1, 3]);
  expect([s_god_weapon_star.Ins.QueryAttrUnlock(1)[1], s_god_weapon_star.Ins.QueryStar(1)]).toEqual([4, 4]);

  fillTable(s_god_weapon.Ins, [{ sk_id: 1, sk_belong_card_type: 100110 }]);
  expect([8, 9, 10, 11, 12, 13].map((each) => s_god_weapon.Ins.QueryRank(100110, 1, each))).toEqual([1, 2, 2, 3, 3, 4]);
  expect(s_god_weapon.Ins.QueryRank(100111, 1, 13)).toBe(0);
});

test.each([
  ['both towers climbed', 5, [1, 5, 2, 5], true],
  ['the first missing', 4, [1, 5, 2, 4], false],
  ['no condition', 0, [0, 9, 0, 9], true],
])('god kings open: %s', (_what, nCurMap, [sk_unlock_type, sk_unlock_val, sk_unlock_type2, sk_unlock_val2], open) => {
  vi.spyOn(ZXActivityMapMgr.Ins, 'GetInfo').mockReturnValue({ nCurMap, nMaxMap: 0 } as ReturnType<ZXActivityMapMgr['GetInfo']>);
  fillTable(s_godking.Ins, [{ sk_id: 1, sk_godking_type: 2, sk_unlock_type, sk_unlock_val, sk_unlock_type2, sk_unlock_val2 }]);
  const king = s_godking.Ins.Query(2, 1);
  expect([king?.GetOpenState(), king?.LockDesc === '']).toEqual([open, open]);
});

it('makes god kings of two camps in either order', () => {
  fillTable(s_godking_compose.Ins, [{ sk_id: 1, sk_camp1: 1, sk_camp2: 3, sk_camp_rate1: 40, sk_camp_rate2: 60 }]);
  const found = s_godking_compose.Ins.Query(3, 1);
  expect([found?.GetRate(1), found?.GetRate(3), found?.GetRate(2), found?.GetCamp(1)]).toEqual([40, 60, 0, 3]);
});
