/*
 * Plays the sample battles 1 to 40 and compares what stands on the field with what the server's
 * fight says. One test runs each fight to its end in a single call, the other plays each battle in
 * one of the WAYS and expects an empty list back.
 */
import { expect, it } from 'vitest';
import { fightBattle } from '#world/battle/battleReport';
import { sampleBattle } from '#world/battle/samples';
import { newBattle, read } from '../report/testing/reports';
import { RoleMgr } from '../role/RoleMgr';
import { battlefield, known, seen } from './testing/battlefield';
import { playBattle, WAYS } from './testing/playBattle';

const seeds = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i);

it('a battle ends as the server says when all of it is played at once', async () => {
  await battlefield();
  for (const seed of seeds(1, 40)) {
    const report = fightBattle(sampleBattle(seed));
    const battle = newBattle();
    read(report, battle);
    for (const fight of report.fights) {
      RoleMgr.Ins.InitBattle(battle, true);
      battle.GetPhaFight().EvtMgr.Start();
      battle.GetPhaFight().EvtMgr.PlayToTurnIndex(-1);
      expect([seed, ...seen(fight)]).toEqual([seed, ...known(fight)]);
      battle.Data.Info.NextUnit();
    }
  }
});

// The remainder of the seed picks the way, so the ways take turns over the 40 battles.
it.each(seeds(1, 40).map((seed) => [seed, WAYS[seed % WAYS.length]] as const))('battle %i ends so when it plays %s', async (seed, way) => {
  expect(await playBattle(seed, way)).toEqual([]);
});
