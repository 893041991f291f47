import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { deedsOf } from '#world/game/deeds';
import { addHero, setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openHero } from '../main/testing';
import { enterBuilding, heroRow, withHeroes } from '../recruit/testing';
import { crystals } from './crystal';

const CRYSTAL = 'WndCrystalSlot';
const ROOK = 101001;
const NERIDA = 101004;
const GUARDIANS = [101100, 102100, 103101, 105100, 106100];

const withGuardians = (level: number) => (actor: Actor) => {
  for (const type of GUARDIANS) addHero(actor, type, level, 9);
  addHero(actor, ROOK);
};

async function enterCrystal(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnGoddessBless');
  await player.settle(CRYSTAL);
}

const items = { [Item.crystalKey]: 15, [Item.diamonds]: 500 };

road(
  'a slot is bought, lends its level to a hero, and cools down when he leaves',
  { level: 40, prepare: withGuardians(40), items },
  async (player) => {
    const health = () => Object.values(player.record.heroes).find(({ idCardType }) => idCardType === ROOK)?.nHp ?? 0;
    const own = health();
    await enterCrystal(player);
    await player.tap(CRYSTAL, 'DataList', 6, 'imgLock');
    expect(player.tips()).toContain('Open the slots before this one first.');
    expect(player.hasDot(CRYSTAL, 'flagAddSlot')).toBe(true);
    await player.tap(CRYSTAL, 'DataList', 5, 'imgLock');
    await player.tap('WndKnapsack', 'Btn_Yes1');
    await player.until(() => !player.hasDot(CRYSTAL, 'flagAddSlot'));
    expect([player.gains(), player.text(CRYSTAL, 'slotNum')]).toEqual([{ [Item.crystalKey]: -10 }, '0/6']);

    await player.tap(CRYSTAL, 'DataList', 5, 'btnAdd');
    await player.tap('WndCrystalSlotInsert', 'DataList', { idCardType: ROOK });
    await player.tap('WndCrystalSlotInsert', 'btnConfirm');
    await player.sees('WndCrystalLevUp', 'newLev');
    expect([player.text('WndCrystalLevUp', 'oldLev'), player.text('WndCrystalLevUp', 'newLev')]).toEqual(['Lv.1', 'Lv.40']);
    await player.picture('a hero has entered');
    expect(health()).toBeGreaterThan(own);

    await player.relogin();
    await openHero(player, ROOK);
    await player.picture('a hero of the crystal');
    await player.close('WndHeroMain');
    await enterCrystal(player);
    await player.tap(CRYSTAL, 'DataList', 5, 'cardHead');
    await player.sees('WndCtystalUnload', 'btnConfirm');
    expect(player.control('WndCtystalUnload', 'btnConfirm').enabled).toBe(false);
    await player.tap('WndCtystalUnload', 'btnConfirm');
    expect(health()).toBe(own);
    await player.wait(3000);
    await player.picture('a slot cools down');
    await player.pass({ hours: 20, minutes: 30 });
    await player.tap(CRYSTAL, 'DataList', 5, 'gCool');
    await player.tap('WndKnapsack', 'Btn_Yes1');
    expect([player.gains(), player.shows(CRYSTAL, 'DataList', 5, 'btnAdd')]).toEqual([{ [Item.diamonds]: -40 }, true]);
  },
);

const withInSlot = (type: number, level: number) => (actor: Actor) => {
  const { idCard } = addHero(actor, type, level);
  crystals.of(actor.player).slots[6] = { nSlotPos: 6, idCard, nLeaveTimeStamp: 0 };
};

road('a slot cools down when its hero is reset, too', { level: 40, prepare: withInSlot(ROOK, 3), items }, async (player) => {
  await enterBuilding(player, 'btnRecover');
  await player.tap('WndRecMain', 'btnTab1');
  await player.tap('WndRecMain', 'list', heroRow(ROOK));
  await player.tap('WndRecMain', 'btnYes');
  await player.tap('WndRecGet', 'btnYes');
  await player.confirm();
  await player.closeRewards();
  await player.relogin();
  await enterCrystal(player);
  expect(['gCool', 'btnAdd'].map((part) => player.shows(CRYSTAL, 'DataList', 0, part))).toEqual([true, false]);
});

function withSlottedCopy(actor: Actor): void {
  withHeroes([NERIDA, 1, 0, 2], [NERIDA, 1])(actor);
  withInSlot(NERIDA, 1)(actor);
}

road(
  'a star takes nobody out of the crystal unless the player agrees',
  { level: 40, prepare: withSlottedCopy, items: { [Item.breakthroughStone]: 100 } },
  async (player) => {
    await openHero(player, NERIDA);
    await player.tap('WndHeroMain', 'tab2');
    await player.tap('WndHeroMain', 'btnStarUp_tab');
    expect(await player.decline()).toContain('is in the crystal');
    expect(player.gains()).toEqual({});
    await player.tap('WndHeroMain', 'btnStarUp_tab');
    await player.confirm();
    await player.settle('WndStarUpSucce');
    expect(player.gains()).toEqual({ [NERIDA]: -2, [Item.breakthroughStone]: -60 });
  },
);

function withSlottedRook(actor: Actor): void {
  withInSlot(ROOK, 1)(actor);
  withGuardians(60)(actor);
  addHero(actor, ROOK);
}

road(
  'what a star brings to a hero in the crystal counts from its level, and the recovery does not choose him by itself',
  { level: 40, prepare: withSlottedRook, items: { [Item.breakthroughStone]: 100 } },
  async (player) => {
    await enterBuilding(player, 'btnRecover');
    await player.tap('WndRecMain', 'btnAuto');
    expect(player.text('WndRecMain', 'ratio')).toBe('2/50');
    await player.closeAll();

    await openHero(player, ROOK);
    const stats = (window: string, before: string, after = '') =>
      ['hp', 'atk', 'def', 'spe'].map((stat) => player.text(window, `${before}_${stat}${after}`));
    const own = stats('WndHeroMain', 'card');
    await player.tap('WndHeroMain', 'tab2');
    const promised = stats('WndHeroMain', 'star', '1');
    expect(stats('WndHeroMain', 'star', '0')).toEqual(own);
    await player.picture('a star for a hero of the crystal');
    await player.tap('WndHeroMain', 'g_material1');
    for (const row of [0, 1]) await player.tap('WndChoiceCard', 'DataList', row);
    await player.tap('WndChoiceCard', 'btnConfirm');
    await player.tap('WndHeroMain', 'btnStarUp_tab');
    await player.settle('WndStarUpSucce');
    await player.picture('the new star');
    expect(['preCard', 'nowCard'].map((side) => stats('WndStarUpSucce', side))).toEqual([own, promised]);
    const power = player.text('WndStarUpSucce', 'nowPower');
    await player.tap('WndStarUpSucce', 'g_all');
    await player.tap('WndHeroMain', 'tab0');
    expect([player.text('WndHeroMain', 'power'), stats('WndHeroMain', 'card')]).toEqual([power, promised]);
    expect(player.gains()).toEqual({ [ROOK]: -2, [Item.breakthroughStone]: -20 });
  },
);

const price = { [Item.gold]: 200_000, [Item.heroExperience]: 150_000, [Item.breakthroughStone]: 100 };

road(
  'the crystal is activated and raised, and its heroes can be chosen for red dots',
  { level: 60, prepare: withGuardians(100), items: price },
  async (player) => {
    await enterCrystal(player);
    const dots = () => ['flagWakeUp', 'flag_power'].map((dot) => player.hasDot(CRYSTAL, dot));
    expect(dots()).toEqual([true, false]);
    await player.picture('ready to be activated');
    await player.tap(CRYSTAL, 'btnActivate');
    await player.confirm();
    await player.wait(3000);
    await player.picture('activated');
    expect(dots()).toEqual([false, true]);
    await player.tap(CRYSTAL, 'btnLvUp');
    expect(player.gains()).toEqual({ [Item.gold]: -200_000, [Item.heroExperience]: -150_000, [Item.breakthroughStone]: -100 });
    await player.until(() => !dots().includes(true));

    await player.relogin();
    await enterCrystal(player);
    expect([player.text(CRYSTAL, 'crystalLev'), player.text(CRYSTAL, 'slotNum')]).toEqual(['101/160', '5/10']);
    await player.close(CRYSTAL);
    await player.tap('WndBattle', 'btnCard');
    await player.tap('WndHeroList', 'btnRedflag');
    await player.tap('WndChoiceHeroRedFlag', 'DataList', 0);
    expect(player.rows('WndChoiceHeroRedFlag', 'DataList')).toHaveLength(GUARDIANS.length);
    await player.tap('WndChoiceHeroRedFlag', 'btnConfirm');
    expect(player.record.userData[UserData.heroDotChoice1]).toBeGreaterThan(0);
  },
);

function raisedTo249(actor: Actor): void {
  for (const [i, type] of GUARDIANS.entries()) {
    const { idCard } = addHero(actor, type, 100, 13);
    crystals.of(actor.player).slots[i + 1] = { nSlotPos: i + 1, idCard, nLeaveTimeStamp: 0 };
  }
  crystals.of(actor.player).level = 249;
  setAttribute(actor, Attr.crystalLevel, 249);
}

const lastPrice = { [Item.gold]: 3_180_000, [Item.heroExperience]: 2_385_000, [Item.breakthroughStone]: 3080 };

road(
  'the crystal rises as high as stars allow, and each level is one for all its heroes',
  { level: 60, prepare: raisedTo249, items: lastPrice },
  async (player) => {
    await enterCrystal(player);
    await player.tap(CRYSTAL, 'btnLvUp');
    await player.until(() => player.text(CRYSTAL, 'crystalLev') === '250');
    await player.picture('at the highest level');
    expect([player.gains(), player.shows(CRYSTAL, 'btnLvUp')]).toEqual([
      Object.fromEntries(Object.entries(lastPrice).map(([type, amount]) => [type, -amount])),
      false,
    ]);
    expect(deedsOf(player.session, 'heroLevelled').today).toBe(GUARDIANS.length);
    await player.close(CRYSTAL);
    await openHero(player, GUARDIANS[0]);
    // The first skill has a level for each rank.
    expect(['card_lev', 'lbl_skill0'].map((part) => player.text('WndHeroMain', part))).toEqual(['250', '10']);
  },
);

road('the long-time player can activate the crystal at once', { veteran: true }, async (player) => {
  await enterCrystal(player);
  await player.tap(CRYSTAL, 'btnActivate');
  await player.confirm();
  await player.sees(CRYSTAL, 'btnLvUp');
  expect(player.text(CRYSTAL, 'slotNum')).toBe('5/10');
});

road('the crystal follows its weakest guardian', { level: 40, prepare: withGuardians(40) }, async (player) => {
  await player.command(`cardstar ${GUARDIANS[0]} 9 25`);
  expect(player.record.attributes[Attr.crystalLevel]).toBe(25);
});
