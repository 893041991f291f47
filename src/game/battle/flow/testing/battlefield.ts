import '#game/ui/hub/overlay/WndBattleBegin';
import '#game/ui/hub/overlay/WndBattleRage';
import { gGameCfg } from '#core/host/GameCfg';
import { useTestSkins } from '#core/window/testing/testWindows';
import { buff_special_type } from '#game/data/tables/buff_special_type';
import { s_colla } from '#game/data/tables/s_colla';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { startMap } from '#game/map/testing/startMap';
import { InitNet } from '#game/msg/InitNet';
import { TestLink } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
import type { Fields } from '#platform/resource/checked';
import type { Fight } from '#world/battle/Fight';
import { CARD_TYPES, EUDEMON_TYPES, TRIO_TYPES, TWINS_TYPE } from '#world/battle/samples';
import { buffTables } from '#world/content/tables/buffs';
import { shapeContent } from '#world/content/tables/shapes';
import { campOf, slotOf } from '../../report/places';
import { RoleAttr } from '../../role/RoleAttr';
import { RoleInfoMgr } from '../../role/RoleInfoMgr';
import { RoleMgr } from '../../role/RoleMgr';
import { publishLooks } from '../../role/testing/looks';

/** A map, the looks of everybody whom sample battles know, who can change his shape, and the server's end of the link. */
export async function battlefield(): Promise<TestLink> {
  startMap();
  useTestSkins();
  const cards = [...CARD_TYPES, ...TRIO_TYPES];
  const bodies = Object.keys(shapeContent.looks ?? {}).map(Number);
  await publishLooks(...cards, ...cards.map((type) => type + ZX_GLOBAL.DESTROY_CARD_TYPE), ...EUDEMON_TYPES, ...bodies);
  RoleInfoMgr.Ins.Init('', { roles: { [TWINS_TYPE]: { collab: true } } });
  s_colla.Ins.Init('s_colla_json', Object.assign({}, ...(shapeContent.tables ?? [])).s_colla_json as Fields);
  buff_special_type.Ins.Init('buff_special_type_json', buffTables.buff_special_type_json as Fields);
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
