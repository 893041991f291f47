import { expect } from 'vitest';
import { AchieveType } from '#wire/AchieveType';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { progressOf } from '#world/game/goals';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { lineUpFields, winFields } from '../parts/testing';
import { templeMap } from './content';

const [MAIN, WAY, WARDENS] = ['WndAncientTempleMain', 'WndAncientTempleChose', 'WndAncientTempleBattle'];

async function openTemple(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnAncientTemple');
}

const start = { veteran: true, prepare: (actor: Actor) => lineUpFields(actor, 12, 3) };

road('three fields clear a map and move the arrow on; it is swept, and its step claimed', start, async (player) => {
  const spoils = { [Item.breakthroughStone]: 25, [Item.heroExperience]: 2500, [Item.gold]: 6000 };
  await player.tap('WndBattle', 'btnMap');
  expect(player.hasDot('WndMapEntrance', 'btnAncientTemple')).toBe(true);
  await player.tap('WndMapEntrance', 'btnAncientTemple');
  await player.tap(MAIN, 'comp1');
  await player.tap(WAY, 'mapdata', 'm4');
  await player.tap(WARDENS, 'btnTab2');
  await player.tap(WARDENS, 'btnFight');
  await winFields(player, 'WndForm3v3', 3);
  expect(player.gains()).toEqual(spoils);

  await player.relogin();
  await openTemple(player);
  await player.tap(MAIN, 'btnSweep');
  expect(player.gains()).toEqual(spoils);
  await player.tap(MAIN, 'btnSweep');
  expect(player.gains()).toEqual({ ...spoils, [Item.diamonds]: -80 });
  await player.tap(MAIN, 'g_Spe');
  await player.tap('WndClearanceReward', 'list', 0, 'btnGet');
  expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 2, [Item.diamonds]: 100 });
  await player.closeAll();
  await player.tap('WndBattle', 'btnMap');
  expect(player.hasDot('WndMapEntrance', 'btnAncientTemple')).toBe(false);
  await player.tap('WndMapEntrance', 'btnAncientTemple');
  await player.tap(MAIN, 'btnFight');
  await player.sees(WAY, 'mapdata', 'm5', 'sel');
  await player.sees(WAY, 'mapdata', 'm4', 'pass');
});

road("the third field of a resident's record is replayed, and leads back to its tab", { veteran: true }, async (player) => {
  await openTemple(player);
  await player.tap(MAIN, 'btnFight');
  await player.tap(WAY, 'btnFight');
  await player.tap(WARDENS, 'btnReport');
  await player.tap('WndWarReportField', 'btnTab2');
  await player.tap('WndWarReportField', 'btnReplay');
  await player.sees('WndBattleLineUp');
  for (let second = 0; second < 120 && !player.windows.includes('WndWarReportField'); second++) await player.wait(1000);
  expect(player.control('WndWarReportField', 'btnTab2')).toMatchObject({ selected: true });
});

road('the ninth chapter stands on the second page', { level: 40, commands: [`passed ${templeMap(120)}`] }, async (player) => {
  await openTemple(player);
  await player.sees(MAIN, 'comp1', /The Steps Below/);
  expect([player.shows(MAIN, 'img_loop'), player.shows(MAIN, 'imgRank')]).toEqual([true, false]);
});

const allDone = {
  level: 40,
  commands: [`passed ${templeMap(135)}`],
  prepare: (actor: Actor) => (progressOf(actor, AchieveType.ancientTempleRewards).claimed = templeMap(135)),
};

road('after the last map and its gift, none is promised, and the player hears that all are passed', allDone, async (player) => {
  await openTemple(player);
  expect(player.shows(MAIN, 'g_Spe')).toBe(false);
  await player.tap(MAIN, 'btnFight');
  await player.tap(WAY, 'btnFight');
  expect([player.tips(), player.shows(WARDENS)]).toEqual([['You have passed all maps.'], false]);
});
