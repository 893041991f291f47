import { expect } from 'vitest';
import { PathNet } from '#game/ui/pve/roguelike/grid';
import type { ExportedMap } from '#game/ui/pve/roguelike/tool/MapToolMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { road } from '#world/game/testing/road';

const TOOL = 'WndMapTool';

road('an operator generates a map, removes a path, draws it again and exports it', { veteran: true }, async (player) => {
  const { saved } = testHost;
  const exported = (n: number): ExportedMap => JSON.parse(new TextDecoder().decode(saved[n].bytes));
  const edit = async (button: string, cells: readonly number[]) => {
    await player.tap(TOOL, 'btnEdit');
    await player.tap(TOOL, button);
    for (const cell of cells) await player.tap(TOOL, 'DataList', { cell }, 'rEdit');
    await player.picture(button);
    await player.tap(TOOL, 'btnEditSave');
    await player.tap(TOOL, 'btnSave');
  };
  await player.tap('WndPM', 'btnPM');
  await player.type('/mapTool', 'WndPM', 'txt_cmd');
  await player.tap('WndPM', 'btn_sendX');
  await player.tap('WndPM', 'btnClose');
  await player.tap(TOOL, 'btnEdit');
  await player.type('10', TOOL, 'maxCol');
  await player.tap(TOOL, 'btnRand');
  expect(player.tips()).toEqual(['Generate a map first.', 'Enter numbers. Rows and columns go from 1 to 9.']);

  await player.type('8', TOOL, 'maxCol');
  await player.tap(TOOL, 'btnRand');
  await player.tap(TOOL, 'btnSave');
  const [path] = Object.values(exported(0)).flatMap((paths) => (Object.keys(paths).length === 1 ? Object.values(paths) : []));
  await edit('btnSubpath', [path[0], ...path.slice(-1)]);
  expect([player.tips(), saved.length]).toEqual([['Not all points are joined by paths.'], 1]);

  const exits = new PathNet([path]);
  const isStraight = (cell: number) => [0, 1].some((to) => exits.exitsOf(cell)?.[to] && exits.exitsOf(cell)?.[to + 2]);
  await edit(
    'btnAddpath',
    path.filter((cell) => !isStraight(cell)),
  );
  expect(saved.map(({ name, type }) => [name, type])).toEqual([1, 2].map((n) => [`map_tool${n}.json`, 'text/plain']));
  expect(exported(1)).toEqual(exported(0));
});
