/*
 * Plays through the totem tab: raising level and rank, switching camp and branch, being refused,
 * and viewing a totem that is far along. The expected numbers follow from the tables in
 * content.ts, so a change to costs, values or ranks there has to be carried over here.
 */
import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { tapInVain } from '#world/game/testing/tapInVain';
import { upTo } from '../common/gifts';

const ISOLDE = 101100;
const ROOK = 101001;

/**
 * Rook is added twice because rank 1 takes two heroes; void drops the array that map returns.
 */
const prepare = (actor: Actor) => void [ISOLDE, ROOK, ROOK].map((type) => addHero(actor, type));

async function openTotems(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'btnEnt2');
}

road(
  'a totem is raised until its rank unlocks a skill',
  { level: 30, prepare, items: { [Item.totemDust]: 35, [Item.waterFeather]: 5 } },
  async (player) => {
    const attack = () => Object.values(player.record.heroes).find(({ idCardType }) => idCardType === ISOLDE)?.nAtk ?? 0;
    const before = attack();
    await openTotems(player);
    expect(player.hasDot('WndHeroList', 'flag_totem')).toBe(true);
    await player.picture('the first level');
    await player.tap('WndHerototem', 'btnUpLev');
    await player.tap('WndHerototem', 'btnUpLev');
    // Levels 1 and 2 cost 10 and 20 dust. The attack grows by the 40 of level 2 alone, as the
    // values of level 1 are replaced and not added up.
    expect([player.gains(), attack()]).toEqual([{ [Item.totemDust]: -30 }, before + 40]);

    await player.tap('WndHerototem', 'btnUpRank');
    expect(player.tips()).toContain('Choose the heroes that this rank takes.');
    await player.tap('WndHerototem', 'gCost1');
    const choose = async () => {
      for (const row of [0, 1]) await player.tap('WndChoiceCard', 'DataList', row);
      await player.tap('WndChoiceCard', 'btnConfirm');
    };
    await choose();
    await player.wait(3000);
    await player.picture('the first rank');
    await tapInVain(player, player.record, { items: {} }, 'WndHerototem', 'btnUpRank');
    expect([player.gains(), player.tips().at(-1)]).toEqual([{}, "The totem's rank could not be raised."]);
    // The refusal takes nothing but clears the choice, so the two heroes have to be chosen again.
    expect(player.text('WndHerototem', 'costNum1')).toBe('0/2');
    await player.tap('WndHerototem', 'gCost1');
    await choose();
    await player.tap('WndHerototem', 'btnUpRank');
    // Level 2 brings 40 and rank 1 brings 60, then the skill of rank 1 adds 3 percent to the sum,
    // rounded down.
    expect([player.gains(), attack()]).toEqual([{ [Item.waterFeather]: -5, [ROOK]: -2 }, Math.floor((before + 100) * 1.03)]);
    expect(player.tips()).toContain('A totem skill is unlocked!');
    // Five dust are left and level 3 costs 30, so nothing more can be raised and the dot goes out.
    await player.until(() => !player.hasDot('WndHeroList', 'flag_totem'));

    await player.relogin();
    await openTotems(player);
    expect([player.text('WndHerototem', 'lbl_L'), player.shows('WndHerototem', 'gLock0')]).toEqual(['Level 2', false]);
  },
);

road('the totem tab returns to the camp and the page at which it was left, until the next login', { level: 30 }, async (player) => {
  await openTotems(player);
  await player.tap('WndHerototem', 'btnCamp4');
  await player.tap('WndHerototem', 'btnGod');
  await player.tap('WndHeroList', 'btnEnt0');
  await player.tap('WndHeroList', 'btnEnt2');
  const picture = () => player.control('WndHerototem', 'imgTotem');
  expect(picture()).toMatchObject({ source: 'ywbg633_2_4_png' });

  await player.relogin();
  await openTotems(player);
  expect(picture()).toMatchObject({ source: 'ywbg633_1_1_png' });
});

road('a refusal leaves the totem working', { level: 30, items: { [Item.totemDust]: 10 } }, async (player) => {
  await openTotems(player);
  await tapInVain(player, player.record, { items: {} }, 'WndHerototem', 'btnUpLev');
  expect(player.tips()).toEqual(["The totem's level could not be raised."]);
  await player.command(`additem ${Item.totemDust} 2`);
  // The 10 dust of the refused attempt are still there, so 2 more make 12 against a cost of 10.
  expect(player.text('WndHerototem', 'levCostNum')).toBe('12/10');
  await player.tap('WndHerototem', 'btnUpLev');
  expect(player.text('WndHerototem', 'lbl_L')).toBe('Level 1');
});

road('each branch of a totem has eight skills, and a long-time player has some of them', { upToDate: true }, async (player) => {
  await openTotems(player);
  const waiting = () => upTo(7, 0).map((slot) => player.text('WndHerototem', `skillDesc${slot}`));
  await player.picture('of a long-time player');
  // Level 12 comes with rank 4. Heroes have skills at ranks 1, 2, 4, 5, 6, 8, 9 and 11, so three
  // slots are filled and rank 5 is next.
  expect(waiting()).toEqual(['', '', '', 'Next rank', 'Rank 6', 'Rank 8', 'Rank 9', 'Rank 11']);
  await player.tap('WndHerototem', 'btnGod');
  await player.picture('for god kings');
  // God kings have theirs at ranks 2, 3, 4, 6, 7, 8, 10 and 11. Rank 5 brings them none, so the
  // first open slot names rank 6.
  expect(waiting()).toEqual(['', '', '', 'Rank 6', 'Rank 7', 'Rank 8', 'Rank 10', 'Rank 11']);
});
