import { singleton } from '#core/host/singleton';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { ZXGodWeaponMgr } from '../godWeapon/ZXGodWeaponMgr';

/** From this star on a gem is a full one: it glows, and counts on the badge of its suit. */
export const FULL_GEM_STAR = 6;

/** The suits that the gems of a god weapon form. */
export class ZxGodGemMgr {
  static get Ins(): ZxGodGemMgr {
    return singleton(this);
  }

  /** Suit type → how many of its tiers are fulfilled, for those that have any, in ascending order. */
  GetActArrByWeaPon(godWeapon: number): Map<number, number> {
    const fulfilled = s_gem_suit.Ins.Alllist().filter((tier) => s_gem_suit.Ins.CheckisAct(tier, godWeapon));
    const tiers = new Map<number, number>();
    for (const { sk_type } of fulfilled.sort((a, b) => a.sk_type - b.sk_type)) tiers.set(sk_type, (tiers.get(sk_type) ?? 0) + 1);
    return tiers;
  }

  /** The full gems of a type. */
  GetNumBytype(godWeapon: number, gemType: number): number {
    const gems = ZXGodWeaponMgr.Ins.QueryGodWeapon(godWeapon)?.WearGemArr ?? [];
    return gems.filter(
      (gem) => s_gem_star.Ins.Query(gem) && s_gem_star.GetTypeID(gem) === gemType && s_gem_star.GetStar(gem) >= FULL_GEM_STAR,
    ).length;
  }
}
