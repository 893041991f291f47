import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { middleOf } from '#world/game/testing/aim';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { stage } from '#world/game/testing/screen';
import { enterVoid } from '../voidTower/testing';
import { boards } from './rules';

const [VOYAGES, CREW] = ['Wnd_VoidVoyage', 'WndVoidVoyageDetail'];
const [RUIN, NEBULA, MOON, COMET] = [1, 2, 3, 4];

function offering(actor: Actor): void {
  boards.of(actor.player).offer = [RUIN, RUIN, NEBULA, MOON, NEBULA, COMET];
}

async function openVoyages(player: Gamer): Promise<void> {
  await enterVoid(player);
  await player.tap('WndBarrageTalkBattle', 'btnExpedition');
}

// He has just enough diamonds.
const start = { veteran: true, prepare: offering, items: { [Item.diamonds]: 145 } };
road('a hero is sent into the void, and called back early for diamonds', start, async (player) => {
  await openVoyages(player);
  await player.tap(VOYAGES, 'void_G', 'imgRank1');
  await player.tap(CREW, 'btnAutoSet');
  await player.tap(CREW, 'btnDispatch');
  expect(player.gains()).toEqual({ [Item.voidCharts]: -60 });

  await player.relogin();
  await openVoyages(player);
  await player.tap(VOYAGES, 'btnTab1');
  await player.picture('a mission');
  await player.tap(VOYAGES, 'list', 0, 'btnSpeed');
  await player.sees('WndSpeedConfirm', /145 diamonds/);
  await player.tap('WndSpeedConfirm', 'Btn_Yes');
  expect(player.gains()).toEqual({ [Item.diamonds]: -145, [Item.voidCoins]: 20 });

  await player.tap(VOYAGES, 'btnTab0');
  await player.tap(VOYAGES, 'void_G', 'imgRank2');
  await player.tap(CREW, 'btnAutoSet');
  await player.tap(CREW, 'btnDispatch');
  expect(player.shows(VOYAGES, 'flag1')).toBe(false);
  await player.pass({ days: 1 });
  await player.sees(VOYAGES, 'flag1');
  await player.tap(VOYAGES, 'btnTab1');
  await player.picture('a mission that is over');
  await player.tap(VOYAGES, 'btnRefresh');
  expect([player.gains(), player.shows(VOYAGES, 'flag1')]).toEqual([{ [Item.voidCharts]: -60, [Item.voidCoins]: 20 }, false]);
});

road(
  'a refresh asks only while the chosen quality is on offer, and the third costs diamonds',
  { veteran: true, prepare: offering },
  async (player) => {
    await openVoyages(player);
    await player.tap(VOYAGES, 'btnTab2');
    await player.tap(VOYAGES, 'void_L', 'btnCheck4');
    await player.picture('the level');
    await player.tap(VOYAGES, 'btnTab0');
    await player.tap(VOYAGES, 'btnRefresh');
    expect(await player.confirm()).toMatch(/Heroic/);
    await player.tap(VOYAGES, 'btnTab2');
    await player.tap(VOYAGES, 'void_L', 'btnCheck4');
    await player.tap(VOYAGES, 'btnTab0');
    // The first tap uses up the last free refresh. The others follow before he can have read the price.
    const { x, y } = middleOf(player.control(VOYAGES, 'btnRefresh'));
    for (const _ of [1, 2, 3]) {
      stage().touch.begin(x, y);
      stage().touch.end(x, y);
      await player.wait(150);
    }
    expect(player.gains()).toEqual({});
    await player.wait(500);
    await player.tap(VOYAGES, 'btnRefresh');
    expect(player.gains()).toEqual({ [Item.diamonds]: -20 });
  },
);

road(
  'at midnight a hero is not sent to an event that has left the board',
  { veteran: true, time: '23:59', prepare: offering },
  async (player) => {
    await openVoyages(player);
    await player.tap(VOYAGES, 'void_G', 'imgRank4');
    await player.tap(CREW, 'btnAutoSet');
    player.tips();
    await player.pass({ minutes: 2 });
    await player.until(() => !player.windows.includes(CREW));
    expect(player.tips()).toContain('This voyage is no longer on offer.');
  },
);
