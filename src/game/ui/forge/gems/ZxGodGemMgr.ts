import { singleton } from '#core/host/singleton';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { ZXGodWeaponMgr } from '../godWeapon/ZXGodWeaponMgr';

/** From this star on a gem glows, and counts on the badge of its suit. Such a gem is called full. */
export const FULL_GEM_STAR = 6;

/** The suits that the gems of a god weapon form. */
export class ZxGodGemMgr {
  static get Ins(): ZxGodGemMgr {
    return singleton(this);
  }

  /** For each type of suit how many of its tiers are fulfilled, in ascending order of the types. Suits without such a tier are left out. */
  GetActArrByWeaPon(godWeapon: number): Map<number, number> {
    const fulfilled = s_gem_suit.Ins.Alllist().filter((tier) => s_gem_suit.Ins.CheckisAct(tier, godWeapon));
    const tiers = new Map<number, number>();
    for (const { sk_type } of fulfilled.sort((a, b) => a.sk_type - b.sk_type)) tiers.set(sk_type, (tiers.get(sk_type) ?? 0) + 1);
    return tiers;
  }

  /** How many full gems of a type a god weapon holds. */
  GetNumBytype(godWeapon: number, gemType: number): number {
    const gems = ZXGodWeaponMgr.Ins.QueryGodWeapon(godWeapon)?.WearGemArr ?? [];
    return gems.filter(
      (gem) => s_gem_star.Ins.Query(gem) && s_gem_star.GetTypeID(gem) === gemType && s_gem_star.GetStar(gem) >= FULL_GEM_STAR,
    ).length;
  }
}
