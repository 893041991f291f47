import { expect } from 'vitest';
import { KeyManage } from '#game/entry/KeyManage';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { attributeOf } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';

const PM = 'WndPM';
const UP = 38;

async function enter(player: Gamer, line: string): Promise<void> {
  if (!player.shows(PM, 'gPM')) await player.tap(PM, 'btnPM');
  await player.type(line, PM, 'txt_cmd');
  await player.tap(PM, 'btn_sendX');
}

const commandLine = (player: Gamer) => (player.control(PM, 'txt_cmd') as unknown as { text: string }).text;

road('an operator adds an item, raises his level and calls a line back', { map: 100005, level: 6 }, async (player) => {
  await player.drag([PM, 'btnPM'], { dx: 200, dy: 40 });
  expect(player.shows(PM, 'gPM')).toBe(false);
  await player.tap(PM, 'btnPM');
  await player.tap(PM, 'LeftList', /additem/);
  await player.type('RQ', PM, 'cmd_condition');
  await player.tap(PM, 'filter');
  expect((player.items(PM, 'RightList') as { desc: string }[]).every(({ desc }) => /[RQ]/.test(desc))).toBe(true);
  await player.tap(PM, 'RightList', { desc: 'Rename Card' });
  await player.picture('items');
  await player.tap(PM, 'btn_sendX');
  expect(player.gains()).toEqual({ [Item.renameCard]: 1 });

  await enter(player, 'nonsense');
  await enter(player, '#lev 30');
  expect(attributeOf(player.record, Attr.teamLevel)).toBe(30);
  KeyManage.OnKeyUp({ keyCode: UP });
  expect(commandLine(player)).toBe('nonsense');
  await player.tap(PM, 'LeftList', 0);
  expect(player.items(PM, 'RightList')).toMatchObject([{ param: '#lev 30' }, { param: '#additem 514 ' }]);
});

road('an operator opens a window, jumps to a function, captures a skin and fights a map', { veteran: true }, async (player) => {
  await enter(player, '/OpenWnd 158');
  await enter(player, `/go ${Func.rankings}`);
  await player.sees('WndToptenzAll');
  await enter(player, '/closewnd 412');
  expect(player.popups).not.toContain('WndToptenzAll');

  await enter(player, '/cutExml');
  await player.tap(PM, 'btnClose');
  testHost.chosen = [{ name: 'pm_tblSkin.exml', bytes: new Uint8Array() }];
  await player.tap('WndShowAllExmls', 'btnUpRank');
  await player.until(() => testHost.saved.length > 0);
  expect(testHost.saved).toMatchObject([{ name: 'pm_tblSkin.png', type: 'image/png' }]);
  await player.tap('WndShowAllExmls', 'close');

  await player.closeAll();
  await player.tap('WndBattle', 'btnFight');
  await enter(player, '#fightmap 100002');
  await player.tap(PM, 'btnClose');
  await player.watchBattle();
});
