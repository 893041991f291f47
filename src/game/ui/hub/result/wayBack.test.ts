/*
 * Checks where goBack sends the player after a battle. The methods that would open places are
 * replaced by ones that push their arguments into steps, so each case compares the recorded calls,
 * in order, with the expected ones.
 */
import { beforeEach, expect, it } from 'vitest';
import { startScene } from '#core/window/testing/testWindows';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_sgmap_type } from '#game/data/tables/s_sgmap_type';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { WndForm3v3 } from '#game/ui/formation/fields/WndForm3v3';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { ended, fillModeTables, mapOf, type Occasion, pretend } from './testing/madeUpResults';
import { goBack } from './wayBack';

let steps: unknown[];

beforeEach(() => {
  startScene();
  fillModeTables();
  // Only the trial tower gets a way in this table, which the second case reaches through the
  // default branch.
  fillTable(s_sgmap_type.Ins, [{ sk_type: MapType.trialTower, sk_getway: Func.trialTower }]);
  steps = [];
  pretend(ZXGoFuncMgr.Ins, { OnGoFunc: (way: number) => steps.push(way) });
  pretend(WndForm3v3.Ins, { Open: (...place: number[]) => steps.push(place) });
});

const temple = { mapType: MapType.ancientTemple };

it.each<[string, Occasion, exitReason: number, unknown[]]>([
  ['the arena', { ranking: Ranking.arena }, 0, [Func.arena]],
  ['a mode that its table names', { mapType: MapType.trialTower }, 0, [Func.trialTower]],
  ['the field of a temple', temple, 2, [Func.ancientTemple, [mapOf(MapType.ancientTemple), 1]]],
  ['no temple that was given up', temple, 1, []],
])('leads back to %s', (_where, occasion, exitReason, expected) => {
  const [battle] = ended(occasion);
  // The slot counts fields from 1, so the 2 stored here arrives at the formation window as 1.
  battle.Data.SetData(Slot.field, 2);
  battle.Data.SetData(Slot.exitReason, exitReason);
  expect([goBack(battle), steps]).toEqual([true, expected]);
});
