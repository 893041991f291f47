import { beforeEach, expect, it, vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_crystal_lev } from '#game/data/tables/s_crystal_lev';
import { s_league_lev } from '#game/data/tables/s_league_lev';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { UserData } from '#wire/UserData';
import { HeroInfo } from '../list/HeroInfo';
import { offeredStep, offerFor } from './levelSteps';

const ADA = 101001;

/** Forty levels at one star and sixty at two. Each costs 10 experience and 1 gold; the one from 20 to 21 is a breakthrough. */
beforeEach(() => {
  const levels = Array.from({ length: 60 }, (_, i) => ({
    sk_id: i + 1,
    sk_rank: i < 20 ? 1 : 2,
    sk_need_star: i < 40 ? 1 : 2,
    sk_cost_item1: 300,
    sk_cost_num1: 10,
    sk_cost_item2: i === 19 ? 104 : 101,
    sk_cost_num2: 1,
  }));
  fillTable(s_card_lev.Ins, levels, 'sk_id');
  const stars = [1, 2].map((sk_star) => ({ sk_card_type: ADA, sk_star }));
  fillTable(s_card_star.Ins, stars, 'sk_card_type', 'sk_star');
});

it.each([
  ['the first step is up to nine levels, across a breakthrough', { level: 15, isFirst: true, team: 1 }, [9, 90, 8, 1]],
  ['the first step ends with the purse', { level: 1, isFirst: true, exp: 35 }, [3, 30, 3, 0]],
  ['five levels for whoever could pay ten', { level: 1, exp: 100 }, [5, 50, 5, 0]],
  ['one level for whoever could pay nine', { level: 1, exp: 99 }, [1, 10, 1, 0]],
  ['one level below team level 30', { level: 1, team: 29 }, [1, 10, 1, 0]],
  ['a step stops before a breakthrough', { level: 18 }, [2, 20, 2, 0]],
  ['a breakthrough stands alone', { level: 20 }, [1, 10, 0, 1]],
  ['a level that cannot be paid is offered all the same', { level: 1, exp: 0 }, [1, 10, 1, 0]],
  ['nothing beyond the star', { level: 40 }, [0, 0, 0, 0]],
])('%s', (_name, state: { level: number; isFirst?: boolean; team?: number; exp?: number }, expected) => {
  const { level, isFirst, team = 30, exp = 1000 } = state;
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockImplementation((itemType) => (itemType === 300 ? exp : 1000));
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.teamLevel, team);
  UserDataMgr.Ins.SetData(UserData.heroLevelledUpDirectly, isFirst ? 0 : 1, false);
  const { add_lev, need_exp, need_money, need_stone } = offeredStep(HeroInfo.preview(ADA, 1).SetLev(level));
  expect([add_lev, need_exp, need_money, need_stone]).toEqual(expected);
});

it.each([
  ['levelUp', { level: 39, star: 1 }],
  ['starUp', { level: 40, star: 1 }],
  ['highest', { level: 60, star: 2, cap: 60 }],
  ['leagueCap', { level: 50, star: 2, cap: 50 }],
  ['crystal', { level: 50, star: 2, cap: 50, crystalFrom: 50 }],
])(
  'offers %s',
  (offer, { level, star, cap = 100, crystalFrom = 99 }: { level: number; star: number; cap?: number; crystalFrom?: number }) => {
    vi.spyOn(s_league_lev.Ins, 'QueryCardMaxLev').mockReturnValue(cap);
    fillTable(s_crystal_lev.Ins, [{ sk_id: crystalFrom }], 'sk_id');
    expect(offerFor(HeroInfo.preview(ADA, star).SetLev(level))).toBe(offer);
  },
);
