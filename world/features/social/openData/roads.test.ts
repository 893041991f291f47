import { expect } from 'vitest';
import { road } from '#world/game/testing/road';

const RANKING = 'WndXYXRank';

road('the host draws the friend ranking and turns its pages', { level: 20, host: 'qq' }, async (player) => {
  const { openData } = player.channel.host;
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnXYXRank');
  await player.tap(RANKING, 'down_page');
  expect([openData.shown, openData.canvas.width, openData.canvas.height]).toEqual([['Hugo', 'Ines', 'Jonas'], 660, 890]);
  await player.tap(RANKING, 'up_page');
  expect(openData.shown).toHaveLength(7);
  await player.close(RANKING);
  expect(openData.messages.map(({ command }) => command)).toEqual(['type', 'open', 'nextpage', 'prepage', 'close']);
});
