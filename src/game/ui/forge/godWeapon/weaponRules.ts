import { s_card } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_config } from '#game/data/tables/s_config';
import { s_god_weapon, type s_god_weapon_item } from '#game/data/tables/s_god_weapon';
import { s_god_weapon_star, type s_god_weapon_star_item } from '#game/data/tables/s_god_weapon_star';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { ZXGodWeaponMgr } from './ZXGodWeaponMgr';

/** God weapons open for a player with this many heroes of the configured star. */
export const UNLOCKING_HEROES = 5;

export function unlockingHeroes(): CardInfo[] {
  const star = s_config.Ins.QueryVal('GOD_WEAPON_OPEN_CARD_STAR');
  return [...ZxCardMgr.Ins.GetCInfoAll().values()]
    .filter(({ idCardType, u32Star }) => u32Star >= star && s_card.Ins.Query(idCardType))
    .sort((a, b) => b.u32Star - a.u32Star || b.nBattlePower - a.nBattlePower || a.idCardType - b.idCardType)
    .slice(0, UNLOCKING_HEROES);
}

/** The star of a god weapon. One that is not activated has the star that it will begin with. */
export function starOfWeapon(type: number): number {
  return ZXGodWeaponMgr.Ins.QueryGodWeapon(type)?.nStar ?? s_god_weapon.Ins.Query(type)?.sk_init_star ?? 0;
}

/** The row of the next star. Undefined at the last star, and for a weapon that is not activated. */
export function nextStarOfWeapon(type: number): s_god_weapon_star_item | undefined {
  const weapon = ZXGodWeaponMgr.Ins.QueryGodWeapon(type);
  return weapon && s_god_weapon_star.Ins.Query(type, weapon.nStar + 1);
}

export function canRaiseWeapon(type: number): boolean {
  const next = nextStarOfWeapon(type);
  return !!next && CheckItemNum(next.sk_cost_item_type1, next.sk_cost_item_num1);
}

export function canActivateWeapon(row: s_god_weapon_item): boolean {
  const isAffordable = [false, true].some((replace) => CheckItemNum(row.GetType(replace), row.GetNum(replace)));
  return isAffordable && !ZXGodWeaponMgr.Ins.QueryGodWeapon(row.sk_id) && ZXGodWeaponMgr.Ins.CheckGroup(row.sk_active_need_group);
}

/** The first skill slot that a new star has filled. Slots for the weapon's own hero are looked at first. */
export function unlockedSkill(
  before: s_god_weapon_star_item,
  after: s_god_weapon_star_item,
): { isBelong: boolean; slot: number } | undefined {
  return [true, false]
    .map((isBelong) => ({ isBelong, slot: after.Skills(isBelong).findIndex((skill, slot) => skill && !before.Skills(isBelong)[slot]) }))
    .find(({ slot }) => slot >= 0);
}

/** The picture with the name of a star's quality. */
export const qualityOfStar = (star = 0): string | undefined => s_card_frame.Ins.Query(star)?.sk_qua_img;
