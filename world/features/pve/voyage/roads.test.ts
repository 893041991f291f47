import { expect } from 'vitest';
import { refreshThreshold } from '#game/ui/pve/voyage/voyageRules';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openActivity } from '../../activity/frame/testing';
import { VOYAGERS } from '../../activity/rankings/activities';
import { boards } from './rules';

const [BOARD, CREW] = ['WndVoyageList', 'WndVoyageDetail'];
const [HERRING, TWIN_REEFS, PEARLS] = [1, 6, 7];

const openBoard = (player: Gamer) => player.tap('WndBarrageTalkBattle', 'btnVoyage');

function offering(actor: Actor): void {
  boards.of(actor.player).offer = [HERRING, HERRING, HERRING, TWIN_REEFS, PEARLS, HERRING];
}

async function send(player: Gamer, name: RegExp): Promise<number> {
  await player.tap(BOARD, 'list', name, 'btnDispatch');
  await player.tap(CREW, 'btnAutoSet');
  const atHome = player.items(CREW, 'list').length;
  await player.picture('a crew');
  await player.tap(CREW, 'btnDispatch');
  return atHome;
}

road(
  'two crews sail; one is hurried, the other collected when due, and both bring the points that the board names',
  { veteran: true, serverAge: 77, items: { [Item.bottledWind]: 0 }, prepare: offering },
  async (player) => {
    await openBoard(player);
    const all = await send(player, /Twin Reefs.*points: 3/);
    expect(await send(player, /Herring.*points: 1/)).toBe(all - 2);
    expect(player.gains()).toEqual({ [Item.information]: -640 });

    await player.relogin();
    await openBoard(player);
    await player.tap(BOARD, 'btnTab1');
    await player.picture('at sea');
    expect(player.control(BOARD, 'btnRefresh').enabled).toBe(false);
    await player.tap(BOARD, 'list', /Twin Reefs/, 'btnSpeed');
    expect(await player.confirm()).toMatch(/120 diamonds/);
    expect(player.gains()).toEqual({ [Item.diamonds]: -120, [Item.harbourTicket]: 1 });
    await player.pass({ hours: 1 });
    await player.sees(BOARD, 'flag1');
    await player.tap(BOARD, 'list', /Herring/, 'btnComplete');
    expect(player.gains()).toEqual({ [Item.gold]: 8000 });
    await player.until(() => !player.shows(BOARD, 'flag1'));
    await player.tap(BOARD, 'btnTab0');
    expect(await send(player, /Pearl/)).toBe(all);

    await player.relogin();
    await openActivity(player, VOYAGERS);
    await player.sees('WndAct_LoopRank', /points so far: 4/);
  },
);

road(
  'in the voyage week hurrying costs half, as the button says',
  { veteran: true, serverAge: 84, items: { [Item.bottledWind]: 0 }, prepare: offering },
  async (player) => {
    await openBoard(player);
    await send(player, /Twin Reefs/);
    player.gains();
    await player.tap(BOARD, 'btnTab1');
    await player.tap(BOARD, 'list', /Twin Reefs/, 'btnSpeed');
    expect(await player.confirm()).toMatch(/ 60 diamonds/);
    expect(player.gains()).toEqual({ [Item.diamonds]: -60, [Item.harbourTicket]: 1 });
    await player.tap(BOARD, 'btnAct');
    await player.sees('WndAct_LoopWelfare', /Voyage Week/);
  },
);

road(
  'nobody can agree to half the price any more when the voyage week is over',
  { veteran: true, serverAge: 90, time: 'Sun 23:58', items: { [Item.bottledWind]: 0 }, prepare: offering },
  async (player) => {
    await openBoard(player);
    await send(player, /Twin Reefs/);
    await player.tap(BOARD, 'btnTab1');
    await player.tap(BOARD, 'list', /Twin Reefs/, 'btnSpeed');
    expect(player.text('WndConfirm2')).toMatch(/ 60 diamonds/);
    player.gains();
    await player.pass('Mon 00:00');
    expect([await player.confirm(), player.gains()]).toEqual([expect.stringMatching(/Something has changed/), {}]);
    await player.tap(BOARD, 'list', /Twin Reefs/, 'btnSpeed');
    expect(await player.decline()).toMatch(/ 119 diamonds/);
  },
);

road(
  'a refresh asks before a good event is lost; it is free, then a ticket, then diamonds',
  { veteran: true, items: { [Item.harbourTicket]: 1 }, prepare: offering },
  async (player) => {
    const refresh = async () => {
      await player.wait(500);
      await player.tap(BOARD, 'btnRefresh');
      if (player.popups[0] !== BOARD) await player.confirm();
      return player.gains();
    };
    await openBoard(player);
    await player.tap(BOARD, 'btnRefresh');
    expect(await player.decline()).toMatch(/Heroic quality or better/);
    expect([await refresh(), await refresh(), await refresh()]).toEqual([{}, { [Item.harbourTicket]: -1 }, { [Item.diamonds]: -10 }]);

    await player.tap(BOARD, 'btnvoyagelev');
    await player.tap('WndVoyageLev', 'btnCheck7');
    expect([player.text('WndVoyageLev', 'team_need'), refreshThreshold()]).toEqual(['60/70', 7]);
    await player.close('WndVoyageLev');
    await player.tap(BOARD, 'btnTip');
    await player.tap('WndVoyagePrivilegeTips', 'btnGo1');
    await player.sees('WndRmbPrivilege', /Voyage Card/);
  },
);

road(
  'at midnight the crew of an event that has left the board is told so',
  { veteran: true, time: '23:59', prepare: offering },
  async (player) => {
    await openBoard(player);
    await player.tap(BOARD, 'list', /Twin Reefs/, 'btnDispatch');
    await player.tap(CREW, 'btnAutoSet');
    player.tips();
    await player.pass({ minutes: 2 });
    await player.until(() => !player.windows.includes(CREW));
    expect(player.tips()).toContain('This voyage is no longer on offer.');
  },
);
