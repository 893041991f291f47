/*
 * Plays through the hero window as a player would, by touching controls, and compares what the
 * windows show with the record that the server keeps. Each road begins with a player of his own,
 * with the given level, goods and commands, and its steps build on one another, so their order
 * matters. Where a road logs in again, it checks that the result was kept and not just shown.
 */
import { expect } from 'vitest';
import { FlyAttr } from '#game/ui/hero/common/FlyAttr';
import { WndHeroMain } from '#game/ui/hero/main/WndHeroMain';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openHero } from './testing';

const ARDEN = 101000;
const LYRA = 100110;
const GORM = 101003;
const JUNO = 104201;
const ISOLDE = 101100;
const AUREL = 108100;

/**
 * A player can have several heroes of one type. They are listed by ascending id, because the
 * record has whole numbers as keys, so `[0]` is the one with the lowest id.
 */
const heroesOf = (player: Gamer, cardType: number) =>
  Object.values(player.record.heroes).filter(({ idCardType }) => idCardType === cardType);
const powerOf = (player: Gamer) => player.record.attributes[Attr.battlePower];

road(
  'a hero is found in the bag, brings his handbook reward, and is raised by a tap, by holding and through a breakthrough',
  { level: 5, items: { [Item.gold]: 100_000, [Item.heroExperience]: 100_000, [Item.breakthroughStone]: 200 } },
  async (player) => {
    await player.tap('WndBattle', 'btnCard');
    await player.until(() => player.hasDot('WndHeroList', 'flag_hero'));
    await player.picture('of a beginner');
    await openHero(player, LYRA);
    await player.tap('WndHeroMain', 'btnStory');
    await player.tap('WndCardResume', 'g_award');
    expect([player.gains(), player.shows('WndCardResume', 'g_award')]).toEqual([{ [Item.diamonds]: 50 }, false]);
    await player.close('WndCardResume');

    // The first step is nine levels. Below team level 30, all later steps are one level.
    const power = powerOf(player);
    // One tap takes her from level 1 to 10. Gold costs one and a half times the experience: 2940
    // and 4410.
    await player.tap('WndHeroMain', 'btnUp');
    expect([player.text('WndHeroMain', 'card_lev'), player.gains()]).toEqual(['10', { [Item.heroExperience]: -2940, [Item.gold]: -4410 }]);
    expect(player.text('WndHeroMain', 'btnUp')).toBe('Level +1');
    await player.picture('just raised');

    // Holding the button raises the hero until the question about the breakthrough.
    await player.hold(6000, 'WndHeroMain', 'btnUp');
    // The button is held long enough for ten more levels, but the question stops it at level 20.
    // No level beyond that is paid for before the answer.
    await player.sees('WndSkillUp_Conf', 'BtnOK1');
    expect([heroesOf(player, LYRA)[0].u8Lev, player.gains()]).toEqual([20, { [Item.heroExperience]: -14_540, [Item.gold]: -21_810 }]);
    await player.tap('WndSkillUp_Conf', 'BtnOK1');
    await player.sees('WndSkillUp_Show', 'txt_close');
    // The breakthrough itself is the step from level 20 to 21. It costs stones in place of gold,
    // and uses up all 200 of them.
    expect([player.text('WndSkillUp_Show', 'r_lev'), player.gains()]).toEqual([
      'LV21',
      { [Item.heroExperience]: -2400, [Item.breakthroughStone]: -200 },
    ]);
    await player.tap('WndSkillUp_Show', 'g_all');
    await player.settle('WndSkillUpUnlock');
    expect(player.text('WndSkillUpUnlock', 'lev_skill2')).toBe('2');
    await player.tap('WndSkillUpUnlock', 'g_all');
    expect(powerOf(player)).toBeGreaterThan(power);

    // The handbook reward was taken before, so its dot must not come back with the new login, and
    // nothing may be paid a second time.
    await player.relogin();
    await openHero(player, LYRA);
    expect([player.text('WndHeroMain', 'card_lev'), player.hasDot('WndHeroMain', 'StoryFlag'), player.gains()]).toEqual(['21', false, {}]);
  },
);

/**
 * Nine levels from 15 end at 24. They pass level 20, where the road above meets the question, so
 * here it comes before a whole step of nine.
 */
const withGormAt15 = {
  level: 25,
  items: { [Item.gold]: 100_000, [Item.heroExperience]: 100_000, [Item.breakthroughStone]: 200 },
  commands: [`addcard ${GORM} 15`],
};

road('the question before nine levels shows what they bring together', withGormAt15, async (player) => {
  await openHero(player, GORM);
  await player.tap('WndHeroMain', 'btnUp');
  await player.settle('WndSkillUp_Conf');
  // Read while the question is open, for comparison with the values that the next window shows
  // once the levels are paid.
  const promised = [0, 1, 2, 3].map((n) => player.text('WndSkillUp_Conf', `r_val${n}`));
  await player.tap('WndSkillUp_Conf', 'BtnOK1');
  await player.sees('WndSkillUp_Show', 'txt_close');
  expect(player.text('WndSkillUp_Show', 'r_lev')).toBe('LV24');
  expect([0, 1, 2, 3].map((n) => player.text('WndSkillUp_Show', `r_val${n}`))).toEqual(promised);
});

// The first level costs 44 experience and 66 gold, as the next road shows. The experience would
// do, so it is the gold alone that is lacking, and nothing at all may be taken.
road('a level that cannot be paid leads to where gold is', { items: { [Item.gold]: 0, [Item.heroExperience]: 500 } }, async (player) => {
  await openHero(player, ARDEN);
  await player.tap('WndHeroMain', 'btnUp');
  await player.sees('WndTipItemGetway');
  expect([heroesOf(player, ARDEN)[0].u8Lev, player.gains()]).toEqual([1, {}]);
});

road('a refused level-up leaves the button working', { items: { [Item.heroExperience]: 44 } }, async (player) => {
  await openHero(player, ARDEN);
  const [arden] = heroesOf(player, ARDEN);
  // This changes the record behind the window's back. The window still offers the step from level
  // 1, and it is the server that refuses it.
  arden.u8Lev = 100;
  await player.tap('WndHeroMain', 'btnUp');
  expect(player.gains()).toEqual({});
  // With the old level back, the same button has to work at once. The 44 experience pay for
  // exactly one level, after which the dot goes out.
  heroesOf(player, ARDEN)[0].u8Lev = 1;
  expect(player.hasDot('WndHeroMain', 'f_levUp')).toBe(true);
  await player.tap('WndHeroMain', 'btnUp');
  expect([player.text('WndHeroMain', 'card_lev'), player.gains()]).toEqual(['2', { [Item.heroExperience]: -44, [Item.gold]: -66 }]);
  expect(player.hasDot('WndHeroMain', 'f_levUp')).toBe(false);
});

// The star is set before the second Gorm comes, since `cardstar` takes the first hero of a type
// that it finds. So one Gorm has six stars and level 30, and the other is there as material. Gold
// is one short of the 10 000 that the seventh star costs.
road(
  'a star is raised with one slot filled by itself and two by hand, one with a hero out of the formation',
  {
    level: 20,
    items: { [Item.breakthroughStone]: 100, [Item.gold]: 9999 },
    commands: [`addcard ${GORM} 30`, `cardstar ${GORM} 6`, `addcard ${GORM}`, `addcard ${JUNO} 10`],
  },
  async (player) => {
    await player.tap('WndBattle', 'btnCard');
    await openHero(player, GORM);
    await player.tap('WndHeroMain', 'tab2');
    expect([1, 2, 3, 4, 5].map((slot) => player.text('WndHeroMain', `materialNum${slot}`))).toEqual([
      '1/1',
      '0/1',
      '0/1',
      '100/80',
      '9999/10000',
    ]);
    // Now the goods suffice, and the tip that follows can only be about the two empty slots.
    await player.command(`additem ${Item.gold} 1`);
    await player.picture('the next star');
    await player.tap('WndHeroMain', 'btnStarUp_tab');
    expect(player.tips()).toEqual(['Not enough heroes chosen.']);

    // The list for this slot has a single row. It is Juno, as the gains at the end show, because
    // Lyra goes into the next slot.
    await player.tap('WndHeroMain', 'g_material2');
    await player.tap('WndChoiceCard', 'DataList', 0);
    expect(player.rows('WndChoiceCard', 'DataList')).toHaveLength(1);
    await player.tap('WndChoiceCard', 'btnConfirm');
    await player.tap('WndHeroMain', 'g_material3');
    await player.tap('WndChoiceCard', 'DataList', ({ item }: { item: { idCardType: number } }) => item.idCardType === LYRA);
    // Lyra stands in the formation, so choosing her has to be confirmed first.
    await player.confirm();
    await player.until(() => player.text('WndChoiceCard', 'ratio') === '1/1');
    await player.wait(2500);
    await player.picture('with a choice');
    await player.tap('WndChoiceCard', 'btnConfirm');
    // A new day begins while the choice is made. The dots show that the chosen heroes are still in
    // their slots and the star can be raised.
    await player.pass('Tue 00:00');
    await player.wait(2000);
    const dots = () => ['flagBtnStarUp', 'flagTab2'].map((dot) => player.hasDot('WndHeroMain', dot));
    expect(dots()).toEqual([true, true]);
    await player.tap('WndHeroMain', 'btnStarUp_tab');
    await player.settle('WndStarUpSucce');
    expect(['preLev', 'nowLev'].map((part) => player.text('WndStarUpSucce', part))).toEqual(['100', '120']);
    // The price of 10 000 gold less the 4410 that come back makes 5590. The one gold from the
    // command is not among the gains.
    await player.tap('WndStarUpSucce', 'g_all');
    // Juno's nine levels have cost 4410 gold.
    expect(player.gains()).toEqual({
      [Item.breakthroughStone]: -80,
      [Item.gold]: 4410 - 10_000,
      [Item.heroExperience]: 2940,
      [GORM]: -1,
      [JUNO]: -1,
      [LYRA]: -1,
    });
    expect(dots()).toEqual([false, false]);

    // Five heroes, the two of a new player and the three added ones, less three materials leave
    // two in the bag.
    await player.relogin();
    await player.tap('WndBattle', 'btnCard');
    await player.sees('WndHeroList', 'bagNum');
    expect([player.text('WndHeroList', 'bagNum'), heroesOf(player, GORM)[0].u32Star]).toEqual([expect.stringMatching(/^2\//), 7]);
  },
);

// `setEquipment` refuses two pieces for one position, so four worn pieces mean that all four
// places are filled. Taking them off has to bring the power back to exactly what it was, at no
// cost.
road('one tap puts on the best equipment, and another takes it off', {}, async (player) => {
  const worn = () => Object.values(player.record.equipment).flatMap(({ owner, TypeID }) => (owner ? [TypeID] : []));
  const bare = { power: powerOf(player), attack: heroesOf(player, ARDEN)[0].nAtk ?? 0 };
  await openHero(player, ARDEN);
  const dots = () => [player.hasDot('WndHeroList', 'flag_hero'), player.hasDot('WndHeroMain', 'AutoEquipFlag')];
  expect(dots()).toEqual([true, true]);
  await player.tap('WndHeroMain', 'btnAutoEquip');
  expect(worn().sort()).toEqual([21003, 21004, 21102, 21201]);
  await player.until(() => !dots().includes(true));
  expect(Number(player.text('WndHeroMain', 'card_atk'))).toBeGreaterThan(bare.attack);
  await player.picture('equipped');

  await player.relogin();
  await openHero(player, ARDEN);
  expect(player.text('WndHeroMain', 'btnAutoEquip')).toBe('Take all off');
  await player.tap('WndHeroMain', 'btnAutoEquip');
  expect([worn(), powerOf(player), player.gains()]).toEqual([[], bare.power, {}]);
});

road('arrows wait for a breakthrough, and take no gains', { veteran: true, items: { [Item.breakthroughStone]: 1000 } }, async (player) => {
  await openHero(player, AUREL);
  await player.tap('WndHeroMain', 'btnAutoEquip');
  // An object has a `stage` only while it is on display. The flying numbers belong to Aurel's
  // equipment, so they must be gone as soon as Isolde is shown.
  expect(FlyAttr.Ins.stage).toBeDefined();
  await player.tap('WndHeroMain', 'btnChgRight');
  expect([player.text('WndHeroMain', 'card_name'), FlyAttr.Ins.stage]).toEqual(['Isolde', undefined]);

  // Two fingers: the question has not opened yet when the arrow is touched.
  WndHeroMain.Ins.TouchCtrl('levelPanel', 'btnUp');
  // There is no waiting between the two touches. If the arrow worked now, the question about
  // Isolde would open over another hero.
  WndHeroMain.Ins.TouchCtrl('btnChgRight');
  await player.sees('WndSkillUp_Conf', 'BtnOK1');
  expect(player.text('WndHeroMain', 'card_name')).toBe('Isolde');
  await player.close('WndSkillUp_Conf');
  await player.tap('WndHeroMain', 'btnChgRight');
  expect(player.text('WndHeroMain', 'card_name')).toBe('Arden');
});

road('the arrows walk the bag without wrapping, and the handbook shows heroes at their best', { veteran: true }, async (player) => {
  const arrows = () => ['btnChgLeft', 'btnChgRight'].map((arrow) => player.shows('WndHeroMain', arrow));
  await openHero(player, AUREL);
  await player.picture('a god king');
  await player.tap('WndHeroMain', 'tab1');
  await player.picture('talents');
  await player.tap('WndHeroMain', 'tab0');
  await player.tap('WndHeroMain', 'btnTips');
  await player.close('WndTipHeroAttr');
  await player.tap('WndHeroMain', 'btnGo');
  await player.tap('WndStrongerGetWay', 'List', /Star Up/, 'btnGo');
  await player.until(() => !player.windows.includes('WndHeroMain'));

  // From here on the window shows heroes of the handbook. They are not the player's own, so the
  // parts that raise or equip a hero are hidden.
  await player.tap('WndHeroList', 'btnEnt1');
  await player.picture('the handbook');
  await player.tap('WndHeroList', 'list', 0, 'g0');
  await player.sees('WndHeroMain', 'card_lev');
  expect([player.text('WndHeroMain', 'card_name'), player.text('WndHeroMain', 'card_lev'), arrows()]).toEqual([
    'Rook',
    '40',
    [false, true],
  ]);
  expect(['btnUp', 'tab2', 'btnAutoEquip'].filter((part) => player.shows('WndHeroMain', part))).toEqual([]);
  // Rook is the first in the handbook and has no left arrow. One step further, both arrows are
  // there.
  await player.tap('WndHeroMain', 'btnChgRight');
  expect([player.text('WndHeroMain', 'card_name'), arrows()]).toEqual(['Nerida', [true, true]]);
  await player.picture('a preview');
  await player.close('WndHeroMain');

  await player.tap('WndHeroList', 'btnEnt0');
  // In the whole bag Aurel comes before Isolde. Among the heroes of this camp she is the first, so
  // the missing left arrow shows that the arrows follow the filtered list.
  await player.tap('WndHeroList', 'btnCamp1');
  await openHero(player, ISOLDE);
  expect(arrows()).toEqual([false, true]);
});
