import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { road } from '#world/game/testing/road';

const [CHEST_OF_CHOICE, STONE] = [57001, 104];

road('a chest of choice gives what was chosen, once', { level: 20, items: { [CHEST_OF_CHOICE]: 1 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab0');
  expect(player.hasDot('WndBagNew', 'list', { TypeID: CHEST_OF_CHOICE })).toBe(true);
  await player.tap('WndBagNew', 'list', { TypeID: CHEST_OF_CHOICE });
  await player.tap('WndOpenBox4in1', 'btn_yes');
  expect([player.tips(), player.gains()]).toEqual([['Please choose something.'], {}]);

  await player.tap('WndOpenBox4in1', 'list', 0, 'cbSel');
  await player.tap('WndOpenBox4in1', 'btn_yes');
  expect(player.tips()).toEqual(['Breakthrough Stone x50']);
  expect(player.gains()).toEqual({ [CHEST_OF_CHOICE]: -1, [STONE]: 50 });

  await player.relogin();
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab0');
  expect(player.shows('WndBagNew', 'list', { TypeID: CHEST_OF_CHOICE })).toBe(false);
});

road('more room for gear costs more each time', { level: 20, items: { [Attr.diamonds]: 150 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /Gear/);
  for (const price of [50, 100]) {
    const room = player.text('WndBagNew', 'bagNum');
    await player.tap('WndBagNew', 'btnAdd');
    expect(await player.confirm()).toContain(String(price));
    expect(player.gains()).toEqual({ [Attr.diamonds]: -price });
    expect(player.text('WndBagNew', 'bagNum')).not.toBe(room);
  }
});
