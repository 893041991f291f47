import type { UserGodWeaponInfo } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { parseUserGodWeaponList } from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { playerPart } from '#world/game/parts';
import { changeHero } from '#world/game/power';

/** The activated weapons, by type. */
export const weaponsOf = playerPart('forge/godWeapons', (): Record<number, UserGodWeaponInfo> => ({}));

export function ownWeapon({ player }: Actor, type: number): UserGodWeaponInfo {
  const weapon = weaponsOf.of(player)[type];
  refuseUnless(weapon, `god weapon ${type} is not activated`);
  return weapon;
}

export const weaponWornBy = ({ player }: Actor, idCard: number): UserGodWeaponInfo | undefined =>
  Object.values(weaponsOf.of(player)).find(({ idWearCard }) => idWearCard === idCard);

export function addWeapon({ player }: Actor, nType: number, nStar: number): UserGodWeaponInfo {
  return (weaponsOf.of(player)[nType] = { nType, nStar, idWearCard: 0, WearGemArr: [0, 0, 0, 0, 0, 0], idGodWeaponHeart: 0 });
}

/** Sends weapons that have changed. Their wearers are changed before that, and the heroes who have lost a weapon. */
export function tellWeapons(actor: Actor, changed: readonly UserGodWeaponInfo[], formerWearers: readonly number[] = []): void {
  for (const idCard of new Set([...formerWearers, ...changed.map(({ idWearCard }) => idWearCard)])) {
    const worn = weaponWornBy(actor, idCard);
    if (actor.player.heroes[idCard]) changeHero(actor, idCard, { u32GodWeaponType: worn?.nType ?? 0, u16GodWeaponStar: worn?.nStar ?? 0 });
  }
  actor.send(parseUserGodWeaponList, [...changed]);
}
