import '#game/ui/hub/overlay/WndBattleBegin';
import '#game/ui/hub/overlay/WndBattleRage';
import { gGameCfg } from '#core/host/GameCfg';
import { useTestSkins } from '#core/window/testing/testWindows';
import { startMap } from '#game/map/testing/startMap';
import { InitNet } from '#game/msg/InitNet';
import { TestLink } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
import type { Fight } from '#world/battle/Fight';
import { CARD_TYPES, EUDEMON_TYPES, TRIO_TYPES } from '#world/battle/samples';
import { campOf, slotOf } from '../../report/places';
import { RoleAttr } from '../../role/RoleAttr';
import { RoleMgr } from '../../role/RoleMgr';
import { publishLooks } from '../../role/testing/looks';

/** A map, the looks of everybody whom sample battles know, and the server's end of the link. */
export async function battlefield(): Promise<TestLink> {
  startMap();
  useTestSkins();
  await publishLooks(...CARD_TYPES, ...TRIO_TYPES, ...EUDEMON_TYPES);
  // On a channel, shows that are missing in the tables are not reported.
  gGameCfg.sdkType = 1;
  InitNet();
  return TestLink.open();
}

/** The state of one fighter, such as "52: 631 100011x1" (position, HP and buffs) or "52: dead". */
function told(pos: number, hp: number, stands: boolean, worn: Iterable<readonly [type: number, stacks: number]>): string {
  return `${pos}: ${stands ? [hp, ...[...worn].map((buff) => buff.join('x')).sort()].join(' ') : 'dead'}`;
}

/** Everybody's HP and buffs, as the server knows them at the end. */
export function known(fight: Fight): string[] {
  return fight.all.map(({ pos, hp, stands, buffs }) =>
    told(
      pos,
      hp,
      stands,
      [...buffs].map(([type, { stacks }]) => [type, stacks]),
    ),
  );
}

/** Reads the same values from the roles on screen. */
export function seen(fight: Fight): string[] {
  return fight.all.map(({ pos }) => {
    const role = RoleMgr.Ins.GetRole(campOf(pos), slotOf(pos), false);
    // A summoned role that came and left in the skipped part was never created.
    return told(pos, role?.AttrMgr.GetAttr(RoleAttr.hp) ?? 0, !!role && !role.IsDead(), role?.BuffMgr.Stacks ?? []);
  });
}

/** Lets time pass until something has happened; a battle that stands still fails the test. */
export function until(done: () => boolean, minutes = 30): void {
  for (let n = 0; !done(); n++) {
    if (n > minutes * 600) throw new Error('the battle stands still');
    testHost.advance(100, 100 / 3);
  }
}
