import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { parseActivityMapDetail } from '#wire/Msgh5new';
import { parseMapRecordInfo, QueryMapRecored } from '#wire/MsgT7VQ2';
import { Create_BattleReq, CreateBattleAwardReq } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { enterMode } from '../adventure/testing';
import { passMap } from '../progress/modes';
import { mapsOfMode } from '../progress/progress';
import { earnStars } from './stars';

const [LIST, LEVEL, READY] = ['WndHeroicBiography', 'WndHeroicBiographyLevel', 'WndHeroicBiographyLevelReady'];

const openList = (player: Gamer) => enterMode(player, 'btnTrialBattle', Func.heroicBiography);

/** For `prepare`: gives the first maps three stars each, or another number to the very first. All are passed today. */
const starred =
  (count: number, ofFirst = 3) =>
  (actor: Actor) => {
    for (const [n, map] of mapsOfMode(actor.server, MapType.heroicBiography).slice(0, count).entries()) {
      passMap(actor, map);
      earnStars(actor, map.sk_id, n ? 3 : ofFirst);
    }
  };

road(
  'the fourth map brings the last stars of a tale, and its boxes open in their order',
  { veteran: true, prepare: starred(3) },
  async (player) => {
    await openList(player);
    await player.tap(LIST, 'DataList', 1, 'img_bg');
    expect(player.tips()).toEqual(['This tale is not open yet.']);
    await player.tap(LIST, 'DataList', 0, 'img_bg');
    await player.tap(LEVEL, 'g_boss3');
    await player.tap(READY, 'btnForm');
    await player.tap('WndForm', 'btnSave');
    await player.watchBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
    expect(player.gains()).toEqual({ [Item.diamonds]: 30, [Item.breakthroughStone]: 35, [Item.heroExperience]: 4000 });
    await player.tap(LEVEL, 'btnRight');
    await player.sees(LEVEL, /Nine Lives/);
    await player.picture('a new tale');
    await player.tap(LEVEL, 'g_boss1');
    expect(player.tips().at(-1)).toBe('Win the fight before this one first.');

    await player.tap(LEVEL, 'btnLeft');
    await player.tap(LEVEL, 'boxEft2');
    expect(player.gains()).toEqual({});
    await player.tap(LEVEL, 'boxEft0');
    expect(player.gains()).toEqual({ [Item.diamonds]: 50, [Item.recruitmentScroll]: 1 });

    await player.relogin();
    await openList(player);
    await player.sees(LIST, 'DataList', 0, 'img_pass');
    expect([0, 1].map((n) => player.shows(LIST, 'DataList', 0, `btnBox${n}`))).toEqual([true, false]);
  },
);

road('the next configured chapter counts down to midnight, and then opens', { veteran: true, prepare: starred(8) }, async (player) => {
  await openList(player);
  await player.sees(LIST, 'DataList', 2, /Opens in 0?5:59/);
  await player.picture('a countdown');
  await player.pass({ hours: 6 });
  await player.wait(1000);
  await player.tap(LIST, 'DataList', 2, 'img_bg');
  await player.sees(LEVEL, /Where Spring Walks/);
});

road('the dot of the tales goes out with the last box, until a chapter opens', { veteran: true, prepare: starred(8) }, async (player) => {
  const hasDot = () => player.hasDot('WndAdventure', 'list', { sk_getway: Func.heroicBiography }, 'flagAdventure');
  await player.tap('WndBattle', 'btnTrialBattle');
  expect(hasDot()).toBe(true);
  await openList(player);
  for (const tale of [0, 1]) for (const box of [0, 1, 2]) await player.tap(LIST, 'DataList', tale, `boxEft${box}`);
  expect(player.gains()).toEqual({ [Item.diamonds]: 300, [Item.recruitmentScroll]: 12 });
  await player.tap('WndBattle', 'btnTrialBattle');
  await player.until(() => !hasDot());

  await player.relogin({ days: 1 });
  await player.decline();
  await player.tap('WndBattle', 'btnTrialBattle');
  expect(hasDot()).toBe(true);
});

road('a fight whose last stars somebody else has won meanwhile is not begun', { veteran: true, prepare: starred(3) }, async (player) => {
  await openList(player);
  await player.tap(LIST, 'DataList', 0, 'img_bg');
  await player.tap(LEVEL, 'g_boss3');
  await player.tap(READY, 'btnSeek');
  await player.tap(READY, 'btnForm');
  await player.pass({ minutes: 1 });
  await player.until(() => player.tips().some((tip) => /Diamonds/.test(tip)));
  await player.tap('WndForm', 'btnSave');
  expect(player.tips()).toEqual(['You have all three stars here.']);
});

road(
  'a fight for the last star does not lead on to one that has all of them',
  { veteran: true, prepare: starred(2, 2) },
  async (player) => {
    await openList(player);
    await player.tap(LIST, 'DataList', 0, 'img_bg');
    await player.tap(LEVEL, 'g_boss0');
    await player.tap(READY, 'btnSave');
    await player.watchBattle();
    await player.sees('WndBattleRes', 'btnConfirm');
    expect(player.shows('WndBattleRes', 'btnNext')).toBe(false);
  },
);

road('a fight becomes the record of its map only if it has brought all three stars', {}, async (player) => {
  const bob = player.meet('bob', { map: 100005 });
  const { heroes, awards } = player.recordOf('bob');
  const [{ sk_id: mapId }] = mapsOfMode(player.server, MapType.heroicBiography);
  const [front, ...others] = Object.values(heroes);
  for (const hero of others) Object.assign(hero, { nHp: 5000, nAtk: 500 });
  const win = (nHp: number) => {
    front.nHp = nHp;
    bob.say(Create_BattleReq, { mapId });
    for (const idAward of Object.keys(awards).map(Number)) bob.say(CreateBattleAwardReq, { idAward });
    const stars = bob.heard(parseActivityMapDetail).flat().at(-1)?.nStar;
    const [records] = bob.say(QueryMapRecored, { firstMap: mapId, lastMap: mapId }).heard(parseMapRecordInfo);
    return [stars, records.map(({ szName }) => szName)];
  };
  expect([win(1), win(5000)]).toEqual([
    [2, []],
    [3, ['bob']],
  ]);
});
