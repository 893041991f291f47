import { expect } from 'vitest';
import { WndForm3v3 } from '#game/ui/formation/fields/WndForm3v3';
import { WndForm5v5 } from '#game/ui/formation/fields/WndForm5v5';
import { FormType } from '#wire/FormType';
import { lineUpFields, winFields } from '#world/features/pve/parts/testing';
import { voidFloor } from '#world/features/pve/voidTower/content';
import { enterVoid } from '#world/features/pve/voidTower/testing';
import type { Actor } from '#world/game/Actor';
import { opener, road } from '#world/game/testing/road';
import { savedHeroes, tapHeroes } from '../editor/testing';

const ROOK = 101001;
const KAEDE = 102100;
const IGNIS = 102101;
/** All maps have guards for every field. */
const MAP = 100020;

const start = { level: 40, commands: [ROOK, KAEDE, IGNIS].map((cardType) => `addcard ${cardType} 20`) };

road('the fields of a map are lined up one after the other and saved together', start, async (player) => {
  WndForm3v3.Ins.Open(MAP);
  await tapHeroes(player, 'WndForm3v3', ROOK, KAEDE);
  await player.drag(['WndForm3v3', 'card12'], ['WndForm3v3', 'gCard4']);
  await player.tap('WndForm3v3', 'btnTab1');
  await tapHeroes(player, 'WndForm3v3', KAEDE, IGNIS);
  await player.tap('WndForm3v3', 'btnStyle');
  await player.tap('WndFormStyle', 'list_style', /Square/);
  await player.tap('WndFormStyle', 'btnYes');
  await player.tap('WndForm3v3', 'btnSave');
  await player.picture('the second field');
  expect(player.tips()).toEqual(['Already placed in team 1.', 'Line-up saved.']);
  expect(Number(player.text('WndForm3v3', 'power2'))).toBeGreaterThan(0);

  await player.relogin();
  const saved = [FormType.ancientTemple1, FormType.ancientTemple2, FormType.ancientTemple3].map((form) => savedHeroes(player, form));
  expect(saved).toEqual([{ 4: ROOK, 5: KAEDE }, { 7: IGNIS }, {}]);
});

const twoFields = { veteran: true, prepare: (actor: Actor) => lineUpFields(actor, FormType.voidTower1, 2) };

road('a field of the void tower that is won keeps its heroes, and none of them wins another', twoFields, async (player) => {
  const saved = () => [FormType.voidTower1, FormType.voidTower2].map((form) => savedHeroes(player, form));
  const before = saved();
  const [winner] = Object.values(before[0]);
  await enterVoid(player);
  await player.tap('WndBarrageTalkBattle', 'btnCombat');
  await player.tap('WndVoidTower', 'DataList', (mapId: number) => mapId === voidFloor(3), 'btnChallenge');
  await winFields(player, 'WndForm5v5', 1);

  await player.relogin();
  await enterVoid(player);
  await player.tap('WndBarrageTalkBattle', 'btnTeam');
  const KEPT = 'This team has won its fight, and stays as it is.';
  const refuses = async (act: () => Promise<void>) => {
    await player.wait(3000);
    player.tips();
    await act();
    expect(player.tips()).toEqual([KEPT]);
  };
  await refuses(() => player.tap('WndForm', 'btnTeamSwitch01'));
  await refuses(() => tapHeroes(player, 'WndForm', winner));
  await refuses(() => player.drag(['WndForm', 'contest_comp1', 'pos0'], ['WndForm', 'contest_comp0', 'g_pos1']));
  await refuses(() => player.tap('WndForm', 'contest_comp0', 'btnStyle'));
  await player.tap('WndForm', 'btnSaveContest');
  expect([saved(), player.tips()]).toEqual([before, ['Line-up saved.']]);
});

opener('WndForm5v5', async (player) => {
  WndForm5v5.Ins.Open(MAP);
  await player.tap('WndForm5v5', 'btnEudemon');
});
