import { OFFER_KINDS } from '#game/ui/activity/offers/offerKinds';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { catalogue } from './catalogue';

/** Marks an offer of each kind as seen. The player still gets offers, but none pops up. */
export function markOffersSeen({ player: { userData } }: Actor): void {
  const lastOfHero = new Map(catalogue.flatMap(({ id, occasion }) => ('hero' in occasion ? [[occasion.hero, id] as const] : [])));
  for (const { flag } of OFFER_KINDS) if (flag) userData[flag] = 1;
  for (const [slot, id] of [...lastOfHero.values()].entries()) userData[UserData.breachOfferFirst + slot] = id;
  userData[UserData.bossDamageShown] = 1;
}
