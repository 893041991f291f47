/*
 * Checks the plain rules behind the battle overlay: who may skip, how a battle is left, how fast
 * it may run and when god kings are ready. The functions under test get all their facts as
 * arguments, so no window, scene or player data has to be set up. Tables of cases feed the skip
 * and exit rules, and pairs of related functions are checked on the same facts so that they cannot
 * drift apart.
 */
import { describe, expect, it } from 'vitest';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { ReportType } from '#game/battle/report/ReportType';
import { MapType } from '#wire/MapType';
import { readyRound } from './godKings';
import { canLeave, cappedSpeed, type ExitFacts, exitWay, SkipState, skipButton, skipCheck, skipRight } from './skipRules';

const { normal, pk, report, roguelike } = BtlKind;
/**
 * Lies inside the range of ten dragon maps but is not its first, so a rule that compared with the
 * first map alone would fail.
 */
const DRAGON = MapType.evilDragonFirst + 3;

describe('who may skip a battle', () => {
  it.each([
    ['a map of the main line', normal, 0, MapType.mainLine, 'hidden', undefined],
    ['a tower', normal, 0, MapType.trialTower, 'byRight', 'right'],
    ['a dragon', normal, 0, DRAGON, 'shown', { counter: 319 }],
    ['the arena', pk, ReportType.arena, undefined, 'shown', 'arena'],
    ['an expedition', pk, ReportType.expedition, undefined, 'byRight', 'right'],
    ['a fort', pk, ReportType.guildFort, undefined, 'shown', 'skip'],
    ['a dungeon', roguelike, 0, MapType.roguelike, 'byRight', 'right'],
    ['a replay', report, ReportType.arena, undefined, 'hidden', 'arena'],
    ['a replay between servers', report, ReportType.serverBattle, undefined, 'shown', 'skip'],
  ])('%s', (_what, kind, type, mapType, button, check) => {
    const facts = { kind, type, mapType, round: 1 };
    expect(skipButton(facts, false)).toBe(button);
    // An expected object names only the counter, so toMatchObject ignores the setting and the
    // refusal text. Strings and undefined are compared exactly.
    if (check && typeof check === 'object') expect(skipCheck(facts)).toMatchObject(check);
    else expect(skipCheck(facts)).toBe(check);
  });

  it('skips biographies from their second round on', () => {
    const seen = [1, 2].map((round) => skipButton({ kind: normal, mapType: MapType.heroicBiography, round }, true));
    expect(seen).toEqual(['hidden', 'shown']);
  });

  it('has the right by paying and by growing', () => {
    // Growth level 9 does not help without a recharge. After one, level 2 of 3 leaves the button
    // gray, and level 3 is just enough.
    expect([skipRight(false, 9, 3), skipRight(true, 2, 3), skipRight(true, 3, 3)]).toEqual([
      SkipState.NONE,
      SkipState.GRAY,
      SkipState.NORMAL,
    ]);
  });
});

it.each<[string, Partial<ExitFacts>, string | undefined]>([
  ['replays', { isReplay: true, mapType: MapType.trialTower }, 'replay'],
  ['the main line', { mapType: MapType.mainLine }, 'ask'],
  ['the tower', { mapType: MapType.trialTower }, 'ask'],
  ['the tower of somebody else', { mapType: MapType.trialTower, isHelping: true }, undefined],
  ['temples with all their fields', { mapType: MapType.ancientTemple }, 'fields'],
  ['dungeons of the day', { mapType: MapType.dailyDungeon1 }, 'ask'],
  ['the arena', { mapType: undefined }, undefined],
])('leaves %s', (_what, facts, way) => {
  // The facts of the row are spread last, so they override these defaults; a row lists only what
  // matters to it.
  const all = { isReplay: false, isHelping: false, dungeons: [MapType.dailyDungeon1], ...facts };
  // A way out by question or by fields must agree with canLeave. The replay row expects true as
  // well: canLeave knows nothing of replays, and its tower map may be left when nobody is being
  // helped.
  expect([exitWay(all), canLeave(all)]).toEqual([way, way === 'ask' || way === 'fields' || !!facts.isReplay]);
});

it('lets nobody watch faster than he may', () => {
  const caps = { newbie: 2, growthVip: 3 };
  // Index 4 falls to 2 without growth VIP and to 3 with it, and stays 4 after a recharge. Index 1
  // is below the cap, so it is not raised.
  const speeds = [
    cappedSpeed(4, false, 0, caps),
    cappedSpeed(4, false, 1, caps),
    cappedSpeed(4, true, 0, caps),
    cappedSpeed(1, false, 0, caps),
  ];
  expect(speeds).toEqual([2, 3, 4, 1]);
});

// With a first wait of 2 and a cooldown of 3, the ready rounds are 3, 7, 11 and 15. A round that
// is itself ready returns itself, as 3 and 7 do, while 8 moves on to 11.
it('knows the next round in which the god kings are ready', () => {
  // They are ready after two rounds, and again after a pause of three.
  expect([1, 3, 4, 7, 8, 12].map((round) => readyRound(round, 2, 3))).toEqual([3, 3, 7, 7, 11, 15]);
});
