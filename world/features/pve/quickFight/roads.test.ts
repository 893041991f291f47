import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { road } from '#world/game/testing/road';

const [HERO_EXP, INFORMATION] = [300, 24];
/** The income of two hours on the first map. */
const INCOME = { [Attr.gold]: 7200, [HERO_EXP]: 2400, [INFORMATION]: 120 };

road('two quick fights are free, three more are bought', { level: 60, items: { [Attr.diamonds]: 1000 } }, async (player) => {
  const fight = async () => {
    await player.tap('WndRapidFight', 'btnOk');
    await player.close('WndOfflineIncome');
    const { [Attr.teamExp]: _exp, ...gains } = player.gains();
    return gains;
  };
  expect(player.shows('WndBarrageTalkBattle', 'flagFree')).toBe(true);
  await player.tap('WndBarrageTalkBattle', 'btnQuickFight');
  await player.picture('free');
  expect([await fight(), await fight()]).toEqual([INCOME, INCOME]);
  expect([player.text('WndRapidFight', 'btnOk'), player.text('WndRapidFight', 'num_desc')]).toEqual(['50', 'Left to buy today: 3']);
  await player.picture('for sale');
  for (const price of [50, 100, 100]) expect(await fight()).toEqual({ ...INCOME, [Attr.diamonds]: -price });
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
