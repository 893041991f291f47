import { expect } from 'vitest';
import type { StarUpCandidate } from '#game/ui/hero/fusion/starUpRules';
import { Item } from '#wire/Item';
import { changeHero } from '#world/game/power';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openHero } from '../main/testing';
import { enterBuilding, heroesOfType, heroRow, withHeroes } from '../recruit/testing';

const TEMPLE = 'WndFusionTemple2';
const ROOK = 101001;
const NERIDA = 101004;
const CORVIN = 101005;
const PIP = 102201;
const SYLVA = 103100;
const ZEPHYR = 103101;
const ELOWEN = 103102;
const RAIKO = 104101;
const THORA = 104102;
const ANY_SPIRIT = 100900;
const THUNDER_SPIRIT = 100954;

road(
  'spare heroes light the temple, and rise by hand, automatically and by one key',
  { level: 30, items: { [Item.breakthroughStone]: 500 }, prepare: withHeroes([ROOK, 3], [PIP, 7], [NERIDA, 4]) },
  async (player) => {
    await player.tap('WndBattle', 'btnMap');
    await player.until(() => player.shows('WndMapEntrance', 'fusionFlag'));
    await player.tap('WndMapEntrance', 'btnFusion');
    await player.tap(TEMPLE, 'DataList', ({ item }: { item: StarUpCandidate }) => item.cardtype === ROOK);
    await player.tap(TEMPLE, 'btnMix');
    expect(player.tips()).toEqual(['Not enough heroes chosen.']);
    await player.tap(TEMPLE, 'g_material1');
    for (const row of [0, 1]) await player.tap('WndChoiceCard', 'DataList', row);
    await player.tap('WndChoiceCard', 'btnConfirm');
    await player.picture('ready to fuse');
    await player.tap(TEMPLE, 'btnMix');
    await player.settle('WndStarUpSucce');
    const [RAYS_X, RAYS_Y] = [360, 150];
    await player.tapAt(RAYS_X, RAYS_Y);
    await player.until(() => !player.windows.includes('WndStarUpSucce'));
    expect(player.gains()).toEqual({ [ROOK]: -2, [Item.breakthroughStone]: -20 });

    await player.tap(TEMPLE, 'btnAutoUpStar');
    await player.tap('WndAutoComposeGet', 'btnYes');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [PIP]: -4, [Item.breakthroughStone]: -40 });

    await player.tap(TEMPLE, 'btnAutoUpStar');
    await player.tap('WndRecGet3', 'btnYes');
    expect(await player.closeRewards()).toContain('Nerida');
    expect(player.gains()).toEqual({ [NERIDA]: -2, [Item.breakthroughStone]: -60 });
    await player.until(() => !player.shows('WndMapEntrance', 'fusionFlag'));

    await player.relogin();
    expect([ROOK, PIP, NERIDA].map((type) => heroesOfType(player, type).map(([star]) => star))).toEqual([[4], [4, 4, 3], [6, 5]]);
  },
);

/** Fills these slots with the last heroes that fit, who are in no formation. */
async function fill(player: Gamer, window: string, slots: readonly number[]): Promise<void> {
  for (const slot of slots) {
    const missing = Number(player.text(window, `materialNum${slot}`).split('/')[1]);
    await player.tap(window, `g_material${slot}`);
    for (let n = 1; n <= missing; n++) await player.tap('WndChoiceCard', 'DataList', -n);
    await player.tap('WndChoiceCard', 'btnConfirm');
  }
}

road(
  'a common hero whom the temple has raised by itself gains his last star, and then pays for that of another; spirits stay as they are',
  {
    level: 30,
    items: { [Item.breakthroughStone]: 300, [Item.gold]: 60_000 },
    prepare: withHeroes([ROOK, 3, 5], [ROOK, 1], [NERIDA, 1, 10], [NERIDA, 1], [CORVIN, 1], [ANY_SPIRIT, 3, 5]),
  },
  async (player) => {
    await enterBuilding(player, 'btnFusion');
    await player.tap(TEMPLE, 'btnAutoUpStar');
    expect(player.items('WndRecGet3', 'list')).toEqual([{ cardType: ROOK }]);
    await player.tap('WndRecGet3', 'btnYes');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [ROOK]: -2, [Item.breakthroughStone]: -60 });
    await player.tap(TEMPLE, 'btnAutoUpStar');
    expect(player.tips()).toEqual(['You have no three spare heroes to fuse.']);

    const raise = async (cardtype: number, star: number) => {
      await player.tap(TEMPLE, 'DataList', ({ item }: { item: StarUpCandidate }) => item.cardtype === cardtype && item.star === star);
      await fill(player, TEMPLE, [2, 3]);
      await player.tap(TEMPLE, 'btnMix');
      await player.tap('WndStarUpSucce', 'g_all');
      return player.gains();
    };
    expect(await raise(ROOK, 6)).toEqual({
      [ROOK]: -1,
      [CORVIN]: -1,
      [ANY_SPIRIT]: -1,
      [Item.breakthroughStone]: -80,
      [Item.gold]: -10_000,
    });
    expect(await raise(NERIDA, 10)).toEqual({
      [NERIDA]: -1,
      [ROOK]: -1,
      [ANY_SPIRIT]: -1,
      [Item.breakthroughStone]: -160,
      [Item.gold]: -50_000,
    });
  },
);

road(
  'with too few stones only those who have risen are shown, and then the way to more',
  { level: 30, items: { [Item.breakthroughStone]: 20 }, prepare: withHeroes([PIP, 6], [NERIDA, 3]) },
  async (player) => {
    await enterBuilding(player, 'btnFusion');
    await player.tap(TEMPLE, 'btnAutoUpStar');
    await player.tap('WndAutoComposeGet', 'btnYes');
    expect(player.tips()).toEqual(['Some heroes have not risen. Check your stones.']);
    expect((await player.closeRewards()).match(/Pip/g)).toHaveLength(1);
    expect(player.gains()).toEqual({ [PIP]: -2, [Item.breakthroughStone]: -20 });

    const leadsToStones = async (question: string) => {
      await player.tap(TEMPLE, 'btnAutoUpStar');
      await player.tap(question, 'btnYes');
      expect(player.text('WndTipItemGetway')).toContain('Breakthrough Stone');
      for (const window of ['WndTipItemGetway', question]) await player.close(window);
    };
    await leadsToStones('WndAutoComposeGet');
    await player.command(`additem ${Item.breakthroughStone} 20`);
    await player.tap(TEMPLE, 'btnAutoUpStar');
    await player.tap('WndAutoComposeGet', 'btnYes');
    await player.closeRewards();
    await leadsToStones('WndRecGet3');
    expect(player.gains()).toEqual({ [PIP]: -2, [Item.breakthroughStone]: -20 });
  },
);

road(
  'a chosen hero who takes the place of a fused one is not his own material',
  { level: 30, items: { [Item.breakthroughStone]: 100 }, prepare: withHeroes([PIP, 5]) },
  async (player) => {
    await enterBuilding(player, 'btnFusion');
    await player.tap(TEMPLE, 'DataList', ({ item }: { item: StarUpCandidate }) => item.cardtype === PIP);
    await player.tap(TEMPLE, 'g_material1');
    for (const row of [2, 3]) await player.tap('WndChoiceCard', 'DataList', row);
    await player.tap('WndChoiceCard', 'btnConfirm');
    expect(player.text(TEMPLE, 'materialNum1')).toBe('2/2');
    await player.tap(TEMPLE, 'btnAutoUpStar');
    await player.tap('WndAutoComposeGet', 'btnYes');
    await player.closeRewards();
    expect(player.text(TEMPLE, 'materialNum1')).toBe('1/2');
  },
);

road(
  'a hero of eight stars is swapped, the gift for it claimed, and one of ten stars converted into a spirit, who pays for a high star',
  {
    level: 40,
    items: { [Item.swapStone]: 100, [Item.diamonds]: 1200, [Item.breakthroughStone]: 240, [Item.gold]: 90_000 },
    // Two titles cost 60 Incense, a seal and a copy of the hero. When he is used up, the copy comes back, and the player has as many as before.
    prepare: (actor) => {
      withHeroes([ZEPHYR, 1, 8, 30], [SYLVA, 1], [ELOWEN, 2], [RAIKO, 1, 10], [THORA, 1, 14], [THORA, 1], [NERIDA, 2])(actor);
      for (const { idCard, idCardType } of Object.values(actor.player.heroes))
        if ([ZEPHYR, RAIKO, NERIDA].includes(idCardType)) changeHero(actor, idCard, { u16ClergyLev: 2 });
    },
  },
  async (player) => {
    const becomes = async (type: number) => {
      await player.tap('WndFusionTempleSwap', 'DataList', { item: type });
      await player.tap('WndFusionTempleSwap', 'btnConfirm');
    };
    await enterBuilding(player, 'btnFusion');
    await player.tap(TEMPLE, 'btnTab1');
    await player.tap(TEMPLE, 'SwapList', heroRow(ZEPHYR));
    await player.tap(TEMPLE, 'btnSwapTarget');
    await becomes(SYLVA);
    // Sylva's copy was chosen as the cost, and must not stay there.
    await player.tap(TEMPLE, 'g_target');
    await becomes(ELOWEN);
    await player.tap(TEMPLE, 'gSwapCard');
    await player.tap('WndChoiceSwap', 'DataList', 1);
    expect(player.tips()).toEqual(['You have chosen enough heroes.']);
    await player.tap('WndChoiceSwap', 'btnConfirm');
    await player.picture('a swap');
    await player.tap(TEMPLE, 'btnSwap');
    await player.confirm();
    await player.closeRewards();
    expect([player.gains(), heroesOfType(player, ELOWEN)]).toEqual([
      { [ZEPHYR]: -1, [Item.swapStone]: -80 },
      [
        [7, 1],
        [8, 30],
      ],
    ]);
    const titled = Object.values(player.record.heroes).find(({ idCardType, u16ClergyLev }) => idCardType === ELOWEN && u16ClergyLev);
    expect(titled?.u16ClergyLev).toBe(2);

    await player.tap(TEMPLE, 'btnget');
    expect([player.gains(), player.shows(TEMPLE, 'flagget')]).toEqual([{ [Item.swapStone]: 50 }, false]);

    await player.tap(TEMPLE, 'btnTab2');
    await player.tap(TEMPLE, 'SwapList', heroRow(RAIKO));
    await player.picture('a conversion');
    await player.tap(TEMPLE, 'btnSwap');
    await player.confirm();
    await player.closeRewards();
    await player.relogin();
    expect([player.gains(), heroesOfType(player, THUNDER_SPIRIT)]).toEqual([
      { [THUNDER_SPIRIT]: 1, [Item.diamonds]: -1000, [Item.incense]: 60, [Item.holySeal]: 1 },
      [[10, 1]],
    ]);

    await openHero(player, THORA);
    await player.tap('WndHeroMain', 'tab2');
    await fill(player, 'WndHeroMain', [2, 3]);
    await player.tap('WndHeroMain', 'btnStarUp_tab');
    await player.settle('WndStarUpSucce');
    expect([player.gains(), heroesOfType(player, THORA)]).toEqual([
      {
        [THUNDER_SPIRIT]: -1,
        [THORA]: -1,
        [Item.breakthroughStone]: -240,
        [Item.gold]: -90_000,
        [Item.incense]: 120,
        [Item.holySeal]: 2,
      },
      [[15, 1]],
    ]);
  },
);
