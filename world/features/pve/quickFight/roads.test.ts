import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { equipType } from '#world/content/tables/equipment';
import { road } from '#world/game/testing/road';

/** The income of two hours on the eleventh map, which is the next one, and the drops of the first chapter. */
const INCOME = {
  [Item.gold]: 10_800,
  [Item.heroExperience]: 8400,
  [Item.information]: 120,
  [equipType(1, 1, 1)]: 1,
  [Item.breakthroughStone]: 2,
};
const start = { level: 60, map: 100010, items: { [Item.diamonds]: 1000 } };

road('two quick fights are free, and one more is bought', start, async (player) => {
  const fight = async () => {
    await player.tap('WndRapidFight', 'btnOk');
    await player.close('WndOfflineIncome');
    const { [Item.teamExperience]: _exp, ...gains } = player.gains();
    return gains;
  };
  expect(player.shows('WndBarrageTalkBattle', 'flagFree')).toBe(true);
  await player.tap('WndBarrageTalkBattle', 'btnQuickFight');
  await player.picture('free');
  expect([await fight(), await fight()]).toEqual([INCOME, INCOME]);
  expect([player.text('WndRapidFight', 'btnOk'), player.text('WndRapidFight', 'num_desc')]).toEqual(['20', 'Left to buy today: 1']);
  await player.picture('for sale');
  expect(await fight()).toEqual({ ...INCOME, [Item.diamonds]: -20 });
  expect(player.shows('WndBarrageTalkBattle', 'flagFree')).toBe(false);

  await player.relogin();
  await player.tap('WndBarrageTalkBattle', 'btnQuickFight');
  expect(player.text('WndRapidFight', 'btnOk')).toBe('Get more');
  await player.close('WndRapidFight');
  await player.pass({ days: 1 });
  expect(player.shows('WndBarrageTalkBattle', 'flagFree')).toBe(true);
  await player.tap('WndBarrageTalkBattle', 'btnQuickFight');
  expect(player.shows('WndRapidFight', 'flagFree')).toBe(true);
});
