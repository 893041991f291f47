import type { s_level_package_item } from '#game/data/tables/s_level_package';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { parseUserLevPackageInfo } from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { attributeOf, give, packageOf, setAttribute, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';

/** Gives the package of a level. Packages must be taken in the order of their levels. */
export function takeLevelPackage(session: Session, { lev }: { lev: number }): void {
  const { player, server } = session;
  const taken = attributeOf(player, Attr.levelPackageLevel);
  const left = server.tables.rows<s_level_package_item>('s_level_package').filter(({ sk_level }) => sk_level > taken);
  const [next] = left.sort((a, b) => a.sk_level - b.sk_level);
  refuseUnless(next?.sk_level === lev, `the package of level ${lev} is not the next one`);
  refuseUnless(attributeOf(player, Attr.teamLevel) >= lev && attributeOf(player, Attr.vipLevel) >= next.sk_vip_lev, 'a level is too low');
  take(session, [{ itemType: next.sk_item_type, amount: next.sk_item_num }]);
  give(session, packageOf(server, next.sk_gift), GainGroup.popup);
  setAttribute(session, Attr.levelPackageLevel, lev);
  tellLevelPackages(session);
}

export const tellLevelPackages = (actor: Actor): void => actor.send(parseUserLevPackageInfo, {});
