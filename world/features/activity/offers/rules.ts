import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { deedDone } from '#world/game/deeds';
import type { Feature } from '#world/game/Feature';
import { attributeChanged, attributeOf } from '#world/game/goods';
import { hasPassed } from '../../pve/progress/progress';
import { actHooks, isThere, setOff, wasSetOff } from '../frame/server';
import { countsPurchases } from '../packs/selling';
import { catalogue, type Occasion } from './catalogue';
import { markOffersSeen } from './seen';

/** The offers that a long-time player has. There is one for each page. */
const LONG_TIME_OFFERS = [700, 3001, 3002, 3400, 3600, 3700];

/** Time-limited offers. Each is made only once to a player, when its occasion comes. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    for (const id of LONG_TIME_OFFERS) setOff(actor, id);
    markOffersSeen(actor);
  },
  adds: [
    actHooks.add(
      catalogue.map(({ id }) => id),
      countsPurchases,
    ),
    attributeChanged.on((actor, attribute, value, before) => {
      if (attribute === Attr.teamLevel) offer(actor, (on) => 'teamLevel' in on && before < on.teamLevel && on.teamLevel <= value);
    }),
    deedDone.on((actor, deed, _, detail) => {
      if (deed === 'bossBeaten') offer(actor, (on) => 'map' in on && on.map === attributeOf(actor.player, Attr.highestMap));
      else if (deed === 'battleWon') offer(actor, (on) => 'floor' in on && hasPassed(actor, on.floor));
      else if (deed === 'battleFought') offer(actor, (on) => 'battle' in on && on.battle === detail);
      else if (deed === 'heroStarredUp') offer(actor, (on) => 'star' in on && on.star === detail);
      else if (deed === 'heroLevelled') offer(actor, (on) => 'hero' in on && hasHero(actor, on.hero, on.level));
    }),
  ],
});

function offer(actor: Actor, hasCome: (occasion: Occasion) => boolean): void {
  if (!isThere(actor)) return;
  for (const { id, occasion } of catalogue) if (!wasSetOff(actor, id) && hasCome(occasion)) setOff(actor, id);
}

const hasHero = ({ player }: Actor, cardType: number, level: number): boolean =>
  Object.values(player.heroes).some(({ idCardType, u8Lev = 1 }) => idCardType === cardType && u8Lev >= level);
