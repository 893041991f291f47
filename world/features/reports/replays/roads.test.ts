import { expect } from 'vitest';
import { dark, lit } from '#world/features/hub/dots/testing';
import { road } from '#world/game/testing/road';

const [CITY, LIST] = ['WndMapEntrance', 'WndVideoList'];

road('the duels of others have their dots until all are liked', { level: 30, map: 100025 }, async (player) => {
  await player.tap('WndBattle', 'btnMap');
  await player.tap(CITY, 'btnVideo');
  for (const tab of [1, 2]) {
    await player.tap(LIST, `btnTab${tab}`);
    await lit(player, [LIST, `img_flag${tab}`], [CITY, 'flagLike']);
    const duels = player.rows(LIST, 'DataList');
    for (const row of duels.keys()) await player.tap(LIST, 'DataList', row, 'btnLike');
    await dark(player, [LIST, `img_flag${tab}`]);
  }
  expect(player.text(LIST, 'lbl_like')).toContain('6/');
  await player.close(LIST);
  await dark(player, [CITY, 'flagLike']);
  await player.relogin();
  await player.tap('WndBattle', 'btnMap');
  await dark(player, [CITY, 'flagLike']);
});
