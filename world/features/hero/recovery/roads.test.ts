import { expect } from 'vitest';
import type { ItemBase } from '#game/data/ItemBase';
import { Item } from '#wire/Item';
import { CreateRecCard, OnRecCardRet } from '#wire/Msgh5new';
import { dark, lit } from '#world/features/hub/dots/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openHero } from '../main/testing';
import { enterBuilding, heroesOfType, heroRow, withHeroes } from '../recruit/testing';

const MAIN = 'WndRecMain';
const ROOK = 101001;
const FINN = 101002;
const NERIDA = 101004;
const ISOLDE = 101100;
const SYLVA = 103100;
const ANY_SPIRIT = 100900;
const WATER_SPIRIT = 100951;

/** Confirms the preview, and returns the items in it. */
async function confirm(player: Gamer): Promise<Record<number, number>> {
  await player.tap(MAIN, 'btnYes');
  await player.sees('WndRecGet', 'list', 0);
  const promised = (player.items('WndRecGet', 'list') as ItemBase[]).map(({ itemType, itemNum }) => [itemType, itemNum]);
  await player.tap('WndRecGet', 'btnYes');
  await player.closeRewards();
  return Object.fromEntries(promised);
}

road(
  'heroes are decomposed, reset and rolled back for exactly what the preview shows',
  {
    level: 30,
    items: { [Item.diamonds]: 600 },
    prepare: withHeroes([ROOK, 3], [ROOK, 1, 4], [NERIDA, 1, 5, 3], [ISOLDE, 1, 14], [SYLVA, 1]),
  },
  async (player) => {
    await enterBuilding(player, 'btnRecover');
    await player.tap(MAIN, 'btnAuto');
    await player.picture('three are chosen');
    const chosenForYou = async () => {
      await player.tap(MAIN, 'btnYes');
      const isSaid = player.shows('WndRecGet', 'tips');
      await player.close('WndRecGet');
      return isSaid;
    };
    expect(await chosenForYou()).toBe(true);
    await player.tap(MAIN, 'list', heroRow(SYLVA));
    expect(await chosenForYou()).toBe(false);
    await player.tap(MAIN, 'list', heroRow(SYLVA));
    expect(await confirm(player)).toEqual({ [Item.heroSoul]: 30, [Item.breakthroughStone]: 15 });
    expect(player.gains()).toEqual({ [ROOK]: -3, [Item.heroSoul]: 30, [Item.breakthroughStone]: 15 });
    await player.tap(MAIN, 'btnAuto');
    expect(player.tips()).toEqual(['You have no spare common heroes of level 1.']);

    await player.tap(MAIN, 'btnTab1');
    await player.tap(MAIN, 'list', heroRow(NERIDA));
    const levels = await confirm(player);
    expect(levels).toEqual({ [Item.heroExperience]: 140, [Item.gold]: 210 });
    expect(player.gains()).toEqual({ ...levels, [Item.diamonds]: -20 });

    await player.tap(MAIN, 'btnTab2');
    await player.tap(MAIN, 'list', heroRow(ISOLDE));
    const stars = await confirm(player);
    expect(stars).toEqual({ [ISOLDE]: 1, [WATER_SPIRIT]: 1, [ANY_SPIRIT]: 2, [Item.breakthroughStone]: 220, [Item.gold]: 80_000 });
    expect(player.gains()).toEqual({ ...stars, [Item.diamonds]: -500 });

    await player.relogin();
    expect([NERIDA, ISOLDE, WATER_SPIRIT].map((type) => heroesOfType(player, type))).toEqual([
      [[5, 1]],
      [
        [13, 1],
        [7, 1],
      ],
      [[7, 1]],
    ]);

    const bob = player.meet('bob', { items: { [Item.diamonds]: 20 } });
    const [novice] = Object.values(player.recordOf('bob').heroes);
    expect(bob.say(CreateRecCard, { idCards: [novice.idCard], reset: 1 }).heard(OnRecCardRet)).toEqual([{ ok: 0 }]);
  },
);

road(
  'many common heroes light the way to the recovery, until one of them is raised',
  // Finn has gained a star, so he cannot be decomposed.
  { level: 20, prepare: withHeroes([ROOK, 95], [FINN, 1, 4]), items: { [Item.heroExperience]: 10_000, [Item.gold]: 10_000 } },
  async (player) => {
    const dot = ['WndMapEntrance', 'RecoverFlag'] as const;
    await player.tap('WndBattle', 'btnMap');
    await lit(player, dot);
    await openHero(player, ROOK);
    await player.tap('WndHeroMain', 'btnUp');
    await player.closeAll();
    await player.tap('WndBattle', 'btnMap');
    await dark(player, dot);
  },
);
