import { beforeEach, describe, expect, it, vi } from 'vitest';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { enterWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_rank } from '#game/data/tables/s_card_rank';
import { s_card_skill } from '#game/data/tables/s_card_skill';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_effect } from '#game/data/tables/s_effect';
import { s_skill } from '#game/data/tables/s_skill';
import { s_skill_convert } from '#game/data/tables/s_skill_convert';
import { s_skill_convert_show } from '#game/data/tables/s_skill_convert_show';
import { CardInfo } from '#game/model/CardInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { readSkins } from '#world/content/skins/skins';
import { WND } from '../../windows';
import { combinationOf, heroSkill } from './heroSkills';
import { bitsOf, cooldownText, levelsAhead } from './skillTexts';
import { WndTipSkill } from './WndTipSkill';
import { WndTips_HeroInfo } from './WndTips_HeroInfo';
import { WndTipsHeroAttrbute } from './WndTipsHeroAttrbute';

const ADA = 100110;
const BEN = 100200;
const CLEO = 100300;
const [BLOW, STORM, TRIO] = [1001, 1002, 1041];

beforeEach(() => {
  new TestPlayer();
  startScene();
  useTestSkins(readSkins('hub'));
  for (const name of ['WndTipSkill', 'WndTips_HeroInfo', 'WndTipsHeroAttrbute'] as const) enterWindow(WND[name], name);
  fillTable(
    s_skill.Ins,
    [BLOW, STORM, TRIO].flatMap((type) =>
      [1, 2, 3, 4, 5].map((lev) => ({
        sk_id: type * 1000 + lev,
        sk_name: `skill ${type}`,
        sk_type: 1,
        sk_unlock_lv: 20 * lev - 19,
        sk_desc: '',
        sk_common_desc: '',
        sk_png: String(type),
      })),
    ),
  );
  // Every ten levels a rank; the second skill comes with rank 3.
  fillTable(
    s_card_lev.Ins,
    Array.from({ length: 100 }, (_, i) => ({ sk_id: i + 1, sk_rank: 1 + Math.floor(i / 10) })),
  );
  fillTable(
    s_card_skill.Ins,
    [ADA, BEN].flatMap((sk_card_type) => [
      { sk_card_type, sk_rank: 1, sk_skill1: BLOW * 1000 + 1 },
      { sk_card_type, sk_rank: 3, sk_skill1: BLOW * 1000 + 2, sk_skill2: STORM * 1000 + 1 },
      { sk_card_type, sk_rank: 4, sk_skill1: BLOW * 1000 + 3, sk_skill2: STORM * 1000 + 2 },
    ]),
    'sk_card_type',
    'sk_rank',
  );
  fillTable(
    s_card.Ins,
    [ADA, BEN, CLEO].map((sk_id, i) => ({ sk_id, sk_name: ['Ada', 'Ben', 'Cleo'][i], sk_star: 5, sk_camp: 1 })),
  );
});

it('a hero has the skills of his rank, and is shown those that he will learn', () => {
  const skills = [10, 25, 35, 55].map((lev) => heroSkill(ADA, lev, 1));
  const storm = (lev: number, isLearned: boolean) => ({ skill: STORM * 1000 + lev, first: STORM * 1000 + 1, isLearned });
  expect(skills).toEqual([storm(1, false), storm(1, true), storm(2, true), storm(1, true)]);
  expect([heroSkill(ADA, 35, 0)?.skill, heroSkill(ADA, 35, 2)]).toEqual([BLOW * 1000 + 3, undefined]);
});

it('the next level and the last one are told in advance', () => {
  const ahead = (lev: number) => levelsAhead(BLOW * 1000 + 1, ADA, lev).map(({ text }) => text.trim());
  expect([ahead(30), ahead(70), ahead(90)]).toEqual([
    ['#320000227 3#510000810 41', '#320000227 5#510000810 81'],
    ['#320000227 5#510000810 81'],
    [],
  ]);
  fillTable(s_skill_convert.Ins, [{ sk_id: 1, sk_skill: BLOW * 1000 + 5, sk_comb_card1: BEN, sk_comb_card2: ADA }]);
  expect(ahead(70)).toEqual(['#320000227 5#510000811 Ben 81']);
});

it.each([
  [1, 0, 0, ''],
  [2, 0, 2, '#510000701 3'],
  [2, 3, 1, '#510000700 4 2'],
  [3, 9, 9, '#510000702'],
])('a skill of kind %i waits %i and %i rounds: %s', (sk_type, sk_cd, sk_pre_cd, text) =>
  expect(cooldownText(Object.assign(s_skill.Ins.QueryItem(BLOW * 1000 + 1) ?? expect.fail(), { sk_type, sk_cd, sk_pre_cd }))).toBe(text),
);

it('finds the bits of a set', () => expect([bitsOf(5, 4), bitsOf(0b111111, 4), bitsOf(0, 4)]).toEqual([[1, 3], [1, 2, 3, 4], []]));

describe('a skill of several heroes', () => {
  const inForm = (...cards: number[]) => {
    const card = (type: number) => Object.assign(new CardInfo(type), { idCardType: type });
    vi.spyOn(ZxFormMgr.Ins, 'GetCardInfo').mockImplementation((type) => (cards.includes(type) ? card(type) : undefined));
  };

  it("has the level of the main hero's first skill, even the tenth", () => {
    fillTable(s_skill_convert_show.Ins, [{ sk_id: TRIO, sk_comb_card1: ADA, sk_comb_card_group: [BEN, CLEO], sk_comb_skill: TRIO }]);
    fillTable(s_card_skill.Ins, [{ sk_card_type: ADA, sk_rank: 1, sk_skill1: BLOW * 1000 + 10 }], 'sk_card_type', 'sk_rank');
    expect(combinationOf(Object.assign(new CardInfo(ADA), { idCardType: ADA }))).toMatchObject({ skill: TRIO * 1000 + 10, lev: 10 });
  });

  it.each([
    [[BEN, CLEO], 0xfff195, []],
    [[BEN], 0xbebebe, [3]],
  ])('needs all of them: %j', (cards, colour, missing) => {
    fillTable(s_skill_convert.Ins, [{ sk_id: 1, sk_skill: TRIO * 1000 + 1, sk_comb_card1: ADA, sk_comb_card2: BEN, sk_comb_card3: CLEO }]);
    fillTable(s_skill_convert_show.Ins, [{ sk_id: TRIO, sk_comb_card1: ADA, sk_comb_card_group: [BEN, CLEO], sk_comb_skill: TRIO }]);
    fillTable(s_card_star.Ins, [{ sk_card_type: ADA, sk_star: 5 }], 'sk_card_type', 'sk_star');
    fillTable(s_card_rank.Ins, [{ sk_card_type: ADA, sk_rank: 1 }], 'sk_card_type', 'sk_rank');
    inForm(...cards);
    WndTips_HeroInfo.Ins.OpenCardType(ADA);
    const tip = openTestWindow(WndTips_HeroInfo, readSkins('hub'));
    expect([tip.ui.g_skill_comb.visible, tip.ui.lbl_skill_comb.text]).toEqual([true, '1']);
    tapObject(tip.ui.g_skill_comb);
    testHost.frame();
    const { ui } = WndTipSkill.Ins;
    expect(ui.comb_desc.text).toBe('#510000804 Ada Ben Cleo Ada skill 1041');
    expect([ui.comb_desc.textColor, ui.img_btl.entries().flatMap(([n, lock]) => (lock.visible ? [n] : []))]).toEqual([colour, missing]);
  });
});

it('an attribute is explained where it was touched, but within the screen', () => {
  fillTable(s_effect.Ins, [{ sk_id: 1, sk_name: 'Health', sk_detail: 'What keeps one alive.' }]);
  const open = (x: number, y: number) => {
    WndTipsHeroAttrbute.Ins.Open(1, { x, y });
    const { curSkin, ui } = openTestWindow(WndTipsHeroAttrbute, readSkins('hub'));
    return [curSkin?.x, curSkin?.y, ui.g_main.width];
  };
  expect([open(10, 20), open(700, 20)]).toEqual([
    [10, 20, 380],
    [340, 20, 380],
  ]);
  WndTipsHeroAttrbute.Ins.SimpleClose();
  WndTipsHeroAttrbute.Ins.Open(0, { x: 1, y: 1 });
  testHost.frame();
  expect(WndTipsHeroAttrbute.Ins.curSkin).toBeUndefined();
});
