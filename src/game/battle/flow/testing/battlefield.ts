import { vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { useTestSkins } from '#core/window/testing/testWindows';
import { startMap } from '#game/map/testing/startMap';
import { InitNet } from '#game/msg/InitNet';
import { TestLink } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
// biome-ignore lint/style/noRestrictedImports: tests may use the local world
import type { Fight } from '#world/battle/Fight';
// biome-ignore lint/style/noRestrictedImports: tests may use the local world
import { CARD_TYPES, EUDEMON_TYPES } from '#world/battle/samples';
import type { BuffParam } from '../../buff/BuffParam';
import { ZXBuffMgr } from '../../buff/ZXBuffMgr';
import { campOf, slotOf } from '../../report/places';
import { RoleAttr } from '../../role/RoleAttr';
import { RoleMgr } from '../../role/RoleMgr';
import { publishLooks } from '../../role/testing/looks';

const buffs = new WeakMap<ZXBuffMgr, Map<number, number>>();

/** Counts a buff in place of showing it. */
function count(mgr: ZXBuffMgr, type: number, change: number): void {
  const worn = buffs.get(mgr) ?? new Map<number, number>();
  buffs.set(mgr, worn);
  const left = (worn.get(type) ?? 0) + change;
  if (left) worn.set(type, left);
  else worn.delete(type);
}

/** A map, the looks of everybody whom sample battles know, and the server's end of the link. */
export async function battlefield(): Promise<TestLink> {
  startMap();
  useTestSkins();
  await publishLooks(...CARD_TYPES, ...EUDEMON_TYPES);
  vi.spyOn(ZXBuffMgr.prototype, 'AddBuff').mockImplementation(function (this: ZXBuffMgr, buff: BuffParam) {
    count(this, buff.idBuff, 1);
  });
  vi.spyOn(ZXBuffMgr.prototype, 'DelBuff').mockImplementation(function (this: ZXBuffMgr, id: number) {
    count(this, Math.floor(id / 1000), -1);
  });
  const { SetOwner } = ZXBuffMgr.prototype;
  vi.spyOn(ZXBuffMgr.prototype, 'SetOwner').mockImplementation(function (this: ZXBuffMgr, role) {
    if (!role) buffs.delete(this);
    SetOwner.call(this, role);
  });
  // Channels are spared the complaints about shows that the tables don't have.
  gGameCfg.sdkType = 1;
  InitNet();
  return TestLink.open();
}

const told = (pos: number, hp: number, stands: boolean, worn: Iterable<readonly [number, number]>): string =>
  `${pos}: ${stands ? hp : 'dead'} ${[...worn].map((buff) => buff.join('x')).sort()}`;

/** Everybody's HP and buffs, as the server knows them at the end. */
export function known(fight: Fight): string[] {
  return fight.all.map(({ pos, hp, stands, buffs: worn }) =>
    told(
      pos,
      hp,
      stands,
      [...worn].map(([type, { stacks }]) => [type, stacks]),
    ),
  );
}

/** The same as the roles on screen have it. */
export function seen(fight: Fight): string[] {
  return fight.all.map(({ pos }) => {
    const role = RoleMgr.Ins.GetRole(campOf(pos), slotOf(pos), false);
    if (!role) return `${pos}: nobody`;
    return told(pos, role.AttrMgr.GetAttr(RoleAttr.hp), !role.IsDead(), buffs.get(role.BuffMgr) ?? []);
  });
}

/** Lets time pass until something has happened; a battle that stands still fails the test. */
export function until(done: () => boolean, minutes = 30): void {
  for (let n = 0; !done(); n++) {
    if (n > minutes * 600) throw new Error('the battle stands still');
    testHost.advance(100, 100 / 3);
  }
}
