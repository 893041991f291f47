import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

type Tier = (typeof ZX_GLOBAL.ReturnGiftByVip)[number];

/** The highest tier that a VIP level reaches, and the lowest for one below all. */
export function rebateFor(vip: number): Tier | undefined {
  const tiers = Object.values(ZX_GLOBAL.ReturnGiftByVip);
  return tiers.findLast((tier) => tier.vip <= vip) ?? tiers.at(0);
}
