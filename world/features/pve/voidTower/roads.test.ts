import { expect } from 'vitest';
import { VOID_COINS, VOID_POINTS, ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { lineUpFields, winFields } from '../parts/testing';
import { voidFloor } from './content';
import { enterVoid } from './testing';

const STONE = 104;
const third = ['WndVoidTower', 'DataList', (mapId: number) => mapId === voidFloor(3)] as const;
const energy = () => ZxVoidMgr.Ins.GetCurZxNum();

async function openTower(player: Gamer): Promise<void> {
  await enterVoid(player);
  await player.tap('WndBarrageTalkBattle', 'btnCombat');
}

road(
  'a floor of two fields is won and swept, for energy that returns with time',
  { veteran: true, prepare: (actor) => lineUpFields(actor, FormType.voidTower1, 2) },
  async (player) => {
    await openTower(player);
    await player.tap(...third, 'btnTab2');
    expect(player.shows(...third, 'btnTab3')).toBe(false);
    await player.tap(...third, 'btnChallenge');
    await winFields(player, 'WndForm5v5', 2);
    expect([player.gains(), energy()]).toEqual([{ [VOID_POINTS]: 200, [VOID_COINS]: 150, [Attr.diamonds]: 50 }, 90]);

    await player.relogin();
    await openTower(player);
    await player.tap(...third, 'btnSweep');
    expect([player.gains(), energy()]).toEqual([{ [VOID_POINTS]: 50, [VOID_COINS]: 15, [STONE]: 10 }, 80]);
    await player.relogin({ hours: 1 });
    expect(energy()).toBe(90);
  },
);

road('a sweep warns of points that would be lost at the cap', { veteran: true, items: { [VOID_POINTS]: 1961 } }, async (player) => {
  await openTower(player);
  await player.tap('WndVoidTower', 'DataList', (mapId: number) => mapId === voidFloor(2), 'btnSweep');
  expect(await player.confirm()).toMatch(/1961 of 2000 void charts, so 1 would be lost/);
  expect(player.has(VOID_POINTS)).toBe(2000);
});
