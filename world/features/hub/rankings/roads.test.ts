import { expect } from 'vitest';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { Ranking } from '#wire/Ranking';
import { bring, named, openDetail, PYRELORD } from '#world/features/eudemon/store/testing';
import { openInFamily } from '#world/features/family/league/testing';
import { openHero } from '#world/features/hero/main/testing';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { attributeOf } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import { road } from '#world/game/testing/road';
import { HALL, openRankings, rankedPlayers } from './testing';

const DAMAGE = 'WndToptenzHurt';

road('the rankings of players, and that of the guilds', { veteran: true }, async (player) => {
  await openRankings(player);
  expect(player.rows(HALL, 'listButton').join()).toBe('Power,Level,Arena,Guilds,Helps');
  expect(rankedPlayers(player)).toHaveLength(20);
  await player.tap(HALL, 'listData', 2, 'Desc0');
  // The arrival of another ranking changes nothing.
  ZXToptenzMgr.Ins.UpdateData(Ranking.level, 0, 0, true);
  await player.wait(500);
  await player.tap(HALL, 'btnInfo');
  expect(player.text('WndPlayerInfo', 'Name')).toBe(rankedPlayers(player)[2].name);
  await player.close('WndPlayerInfo');

  await player.tap(HALL, 'listButton', 1, 'btn');
  expect(player.text(HALL, 'lev')).toBe(String(attributeOf(player.record, Attr.teamLevel)));
  await player.tap(HALL, 'listButton', 2, 'btn');
  await player.picture('arena');
  expect([player.text(HALL, 'listData', 0, 'Desc0'), player.shows(HALL, 'listData', 0, 'g_Item')]).toEqual([
    `${rankedPlayers(player)[0].val} points`,
    true,
  ]);

  await player.tap(HALL, 'listButton', 3, 'btn');
  await player.picture('guilds');
  expect(player.text(HALL, 'listData', 0, 'leaderName')).toBe(`Leader: ${player.text(HALL, 'Name')}`);
  await player.tap(HALL, 'btnTab1');
  expect(player.rows(HALL, 'listButton')).not.toContain('Guilds');
  await player.tap(HALL, 'btnTab0');
  expect(player.items(HALL, 'listButton')).toContain(Ranking.power);
  await player.tap(HALL, 'listButton', /Helps/, 'btn');
  await player.sees(DAMAGE, /Helps/);
  await player.picture('helpers');
});

road('the rankings of heroes and eudemons lead to their tips', { veteran: true }, async (player) => {
  const chooseRival = () => player.tap(HALL, 'listData', rankedPlayers(player)[0].idRole === player.record.id ? 1 : 0, 'Desc0');
  await openRankings(player);
  await player.tap(HALL, 'btnTab1');
  const water = player.items(HALL, 'listButton');
  await player.tap(HALL, 'btnCamp2');
  await player.picture('heroes');
  expect(player.items(HALL, 'listButton')).not.toContain(water[0]);
  expect([rankedPlayers(player).length, player.text(HALL, 'listData', 0, 'ItemNum0')]).toEqual([20, '40']);
  await chooseRival();
  await player.tap(HALL, 'btnInfo');
  await player.close('WndTips_HeroInfo');

  await player.tap(HALL, 'btnTab2');
  await player.tap(HALL, 'btnEudType2');
  await player.picture('eudemons');
  await chooseRival();
  await player.tap(HALL, 'btnInfo');
  await player.sees('WndTipEudemonInfo');
});

const [NERIDA, CORVIN] = [101004, 101005];
const LEADER = { level: 30, map: 100015, commands: [NERIDA, CORVIN].map((hero) => `addcard ${hero} 200`) };
const bringLeader = (actor: Actor) => void bring(actor, 'Ash', PYRELORD, [900, 900, 900, 900, 900]);

road('the six best of a type wear laurels, which lead to their ranking and follow it', LEADER, async (player) => {
  const corvins = () => player.server.everybody.flatMap(({ player: { heroes } }) => Object.values(heroes)).filter(isCorvin);
  const isCorvin = ({ idCardType }: Hero) => idCardType === CORVIN;
  const corvin = Object.values(player.record.heroes).find(isCorvin);
  const placeShown = () => ZxCardMgr.Ins.GetCInfo(corvin?.idCard ?? 0)?.nTopTenz;
  await openHero(player, CORVIN);
  await player.picture('laurels');
  await player.tap('WndHeroMain', 'hero_rank_btn');
  await player.sees(HALL, 'listData', 0);
  expect([placeShown(), rankedPlayers(player)[0].extData]).toEqual([1, corvin?.idCard]);

  player.meet('rival', { ...LEADER, commands: [`addcard ${CORVIN} 220`] });
  await player.until(() => placeShown() === 2);
  expect(
    corvins()
      .flatMap(({ nTopTenz }) => nTopTenz || [])
      .sort(),
  ).toEqual([1, 2, 3, 4, 5, 6]);
  await player.relogin();
  await openRankings(player);
  await player.tap(HALL, 'btnTab1');
  await player.tap(HALL, 'listButton', /Corvin/, 'btn');
  await player.sees(HALL, 'listData', 1);
  expect([placeShown(), rankedPlayers(player)[1].extData]).toEqual([2, corvin?.idCard]);
});

road('the best eudemons wear laurels, too', { veteran: true, prepare: bringLeader }, async (player) => {
  await openDetail(player, 'Ash');
  await player.sees('WndEudemonsMain', 'Eudemons_rank');
  await player.picture('laurels');
  expect(named(player, 'Ash').u16ToptenzPos).toBe(1);
});

road('what the hall promises for several places comes in one mail on Monday', { ...LEADER, time: 'Sun 23:50' }, async (player) => {
  await openRankings(player);
  await player.tap(HALL, 'btnTab1');
  expect([rankedPlayers(player)[0].idRole, player.text(HALL, 'listData', 0, 'ItemNum0')]).toEqual([player.record.id, '40']);
  await player.close(HALL);
  await player.pass('Mon 00:01');
  await takeMail(player, /Rankings/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 80, [Item.gold]: 8000 });
});

road("a player is liked once in the damage ranking of the family's boss", { veteran: true }, async (player) => {
  const LIKE = [DAMAGE, 'list', 0, 'btnLike'] as const;
  const openDamage = async () => {
    await openInFamily(player, 'btnBoss');
    await player.tap('WndLeagueBoss', 'btnDtl');
    await player.sees(...LIKE);
    await player.settle(DAMAGE);
  };
  await openDamage();
  await player.tap(DAMAGE, 'btnTab1');
  await player.sees(DAMAGE, 'list', 0, 'item0');
  await player.tap(DAMAGE, 'btnTab0');
  expect(player.control(...LIKE)).toMatchObject({ label: '0', enabled: true });
  await player.tap(...LIKE);
  await player.picture('liked');
  expect(player.text(DAMAGE, 'list', 0, 'point')).toMatch(/^[1-9]/);
  expect(player.control(...LIKE)).toMatchObject({ label: '1', enabled: false });

  await player.relogin();
  await openDamage();
  expect(player.control(...LIKE)).toMatchObject({ label: '1', enabled: false });
});
