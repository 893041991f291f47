import { expect } from 'vitest';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { runesOwnedBy } from '../runes/runes';
import { addWornRune, mainHeroOf, tapRuneSlot, tickRune } from '../runes/testing';
import { COLOURFUL_RUNE, RED_RUNE, runeOfQuality } from '../runes/things';

const [BLUE, VIOLET] = [runeOfQuality(3), runeOfQuality(4)];

const powerOf = (player: Gamer) => mainHeroOf(player.session).nBattlePower ?? 0;
const shownPower = (player: Gamer) => ZxCardMgr.Ins.GetCInfo(mainHeroOf(player.session).idCard)?.nBattlePower;

road('a rune is worn, replaced and taken off', { level: 50, items: { [BLUE]: 1, [RED_RUNE]: 1 } }, async (player) => {
  const bare = powerOf(player);
  await tapRuneSlot(player, 1);
  expect(player.hasDot('WndHeroMain', 'g_rune1')).toBe(true);
  await player.tap('WndRuneList', 'list', { itemType: BLUE }, 'btnEquip');
  const withBlue = powerOf(player);
  expect([player.gains(), withBlue > bare]).toEqual([{ [BLUE]: -1 }, true]);

  await tapRuneSlot(player, 1);
  expect(player.shows('WndTipRune', 'flagExchange')).toBe(true);
  await player.tap('WndTipRune', 'btnIdx2');
  await player.tap('WndRuneList', 'list', { itemType: RED_RUNE }, 'item');
  await player.tap('WndTipRune', 'btnIdx2');
  const withRed = powerOf(player);
  expect([player.gains(), withRed > withBlue]).toEqual([{ [BLUE]: 1, [RED_RUNE]: -1 }, true]);
  await player.until(() => !player.hasDot('WndHeroMain', 'g_rune1'));

  await player.relogin();
  expect(shownPower(player)).toBe(withRed);
  await tapRuneSlot(player, 1);
  await player.tap('WndTipRune', 'btnIdx2');
  await player.tap('WndRuneList', 'list', { itemType: BLUE }, 'btnEquip');
  expect(player.text('WndTipPower')).toBe(`-${withRed - withBlue}`);

  await tapRuneSlot(player, 1);
  await player.tap('WndTipRune', 'btnIdx0');
  expect([player.gains(), shownPower(player), player.shows('WndHeroMain', 'Rune1')]).toEqual([{ [RED_RUNE]: 1 }, bare, false]);
});

road(
  'a rune gains stars for dust and picked runes, and a reset gives back what its preview shows',
  { level: 50, items: { [Item.runeDust]: 200, [VIOLET]: 3, [Item.diamonds]: 60 }, prepare: (actor) => addWornRune(actor, RED_RUNE, 1) },
  async (player) => {
    const before = powerOf(player);
    await tapRuneSlot(player, 1);
    await player.tap('WndTipRune', 'btnStar');
    await player.tap('WndRuneStarUp', 'btnOk');
    expect(player.gains()).toEqual({ [Item.runeDust]: -50 });
    await player.close('WndSoulStoneUpStarShow');

    await player.tap('WndRuneStarUp', 'btnOk');
    expect([player.gains(), player.tips()]).toEqual([{}, ['Choose the material runes first.']]);
    // The choice stays when the list is closed without confirming.
    await player.tap('WndRuneStarUp', 'cost_item2');
    for (const row of [0, 1, 2]) await tickRune(player, 'WndRuneCompFilter', 'list', row);
    expect(player.tips()).toContain('You can choose at most 2 runes.');
    await player.close('WndRuneCompFilter');
    await player.wait(500);
    expect([player.text('WndRuneStarUp', 'cost_num2'), player.shows('WndRuneStarUp', 'flag2')]).toEqual(['2/2', false]);
    player.world.gameLine.delay = 1000;
    await player.tap('WndRuneStarUp', 'btnOk');
    // What is being used up cannot be chosen again.
    await player.tap('WndRuneStarUp', 'cost_item2');
    expect(player.windows).not.toContain('WndRuneCompFilter');
    player.world.gameLine.delay = 5;
    await player.wait(5000);
    expect([player.gains(), powerOf(player) > before]).toEqual([{ [Item.runeDust]: -100, [VIOLET]: -2 }, true]);
    expect(player.texts('WndSoulStoneUpStarShow', 'group1')).toEqual(['Health:', '846', '923']);

    await player.relogin();
    await tapRuneSlot(player, 1);
    await player.tap('WndTipRune', 'btnReset');
    await player.sees('WndRecGet2', 'list', 0);
    expect(player.items('WndRecGet2', 'list')).toMatchObject([
      { itemType: Item.runeDust, itemNum: 120 },
      { itemType: VIOLET, itemNum: 1 },
    ]);
    await player.tap('WndRecGet2', 'btnYes');
    expect([player.gains(), shownPower(player)]).toEqual([{ [Item.diamonds]: -50, [Item.runeDust]: 120, [VIOLET]: 1 }, before]);
  },
);

road(
  'a colourful rune is sold from the bag, once for two taps',
  { level: 50, commands: [`addrune ${COLOURFUL_RUNE} 1`] },
  async (player) => {
    await player.tap('WndBattle', 'btnBagNew');
    await player.tap('WndBagNew', /Runes/);
    await player.tap('WndBagNew', 'list', 0);
    await player.tap('WndTipsRuneUp', 'btnIdx1');
    player.world.gameLine.delay = 500;
    await player.tap('WndRecGet2', 'btnYes');
    await player.tap('WndRecGet2', 'btnYes');
    await player.wait(2000);
    expect([player.gains(), player.tips()]).toEqual([{ [Item.gold]: 400000, [Item.runeDust]: 40 }, ['Rune sold.']]);
    await player.closeRewards();
    expect([runesOwnedBy(player.session), player.windows.includes('WndTipsRuneUp')]).toEqual([[], false]);
  },
);
