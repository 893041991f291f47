import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { fightThrough } from '../bosses/testing';
import { WEEKS } from '../carnival/weeks';
import { tapEntrance } from '../frame/testing';

const LIST = ['WndOpenServiceCarnival', 'Comp_Hero_challenge', 'list'] as const;

async function openChallenge(player: Gamer): Promise<void> {
  await tapEntrance(player, 'sk_get_way', WEEKS[0].func);
  await player.tap('WndOpenServiceCarnival', 'btn2');
}

const stagesOf = (player: Gamer) => player.items(...LIST).map((_, row) => player.text(...LIST, row, 'curstone_des'));

road('a won stage of the hero challenge pays, and moves to the end', { veteran: true, serverAge: 2 }, async (player) => {
  await openChallenge(player);
  player.gains();
  await player.tap(...LIST, 0, 'btnChallenge');
  await fightThrough(player);
  await player.sees(...LIST, 0, /^2$/);
  expect([player.gains(), stagesOf(player)]).toEqual([
    { [Item.diamonds]: 50, [Item.recruitmentScroll]: 1, [Item.breakthroughStone]: 20 },
    ['2', '3', '4', '5', '6', '1'],
  ]);

  await player.relogin();
  await openChallenge(player);
  await player.picture('the hero challenge');
  expect([0, 1, 5].map((row) => player.control(...LIST, row, 'btnChallenge').enabled)).toEqual([true, false, false]);
});

road('a stage that was won as the link broke is passed', { veteran: true, serverAge: 2 }, async (player) => {
  await openChallenge(player);
  await player.tap(...LIST, 0, 'btnChallenge');
  await player.tap('WndForm', 'btnSave');
  await player.sees('WndBattleLineUp');
  player.cutLink();
  await player.reconnect();
  await player.sees(...LIST, 0, /^2$/);
});
