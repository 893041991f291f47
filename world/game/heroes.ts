/** Functions for giving heroes away, for example for stars, titles, totems, souls and recovery. `power.ts` changes heroes who stay. */
import type { NeedCost } from '#game/data/bases/NeedCost';
import { FormType } from '#wire/FormType';
import { GainGroup } from '#wire/GainGroup';
import { parseCardInfoDel } from '#wire/MsgCard2';
import { parseFormInfo } from '#wire/Msgh5new';
import type { Actor } from './Actor';
import { Signal } from './additions';
import { refuseUnless } from './Feature';
import { inGroup } from './goods';
import type { Hero } from './Player';
import { powerOfFormation, refreshFormations } from './power';

/** Special card types in costs: any hero of the owner's camp, and any hero. */
const [SAME_CAMP, ANY_HERO] = [1, 2];

/** Raised before the hero is removed, so that features can take off his equipment or free his place. */
export const heroSpent = new Signal<[hero: Hero]>('spent hero');

/** The player's hero with this id. Refuses if he does not have him. */
export function ownHero({ player }: Actor, idCard: number): Hero {
  refuseUnless(player.heroes[idCard], `no hero ${idCard}`);
  return player.heroes[idCard];
}

export const campOf = ({ server }: Actor, { idCardType }: Hero): number => server.tables.row('s_card', { sk_id: idCardType })?.sk_camp ?? 0;

/** Removes heroes for good, also from formations. The main formation must keep at least one hero. */
export function spendHeroes(actor: Actor, ids: readonly number[]): void {
  const { heroes, formations } = actor.player;
  refuseUnless(new Set(ids).size === ids.length, 'a hero twice');
  const spent = ids.map((id) => ownHero(actor, id));
  refuseUnless(
    formations[FormType.main].posObj.some((id) => id && !ids.includes(id)),
    'nobody left to fight',
  );
  // What comes back for several heroes is shown together.
  inGroup(actor, GainGroup.itemUse, () => {
    for (const hero of spent) {
      heroSpent.raise(actor, hero);
      // Whoever hears of the next one does not count this one any more.
      delete heroes[hero.idCard];
    }
  });
  for (const form of Object.values(formations)) {
    if (!form.posObj.some((id) => ids.includes(id))) continue;
    form.posObj = form.posObj.map((id) => (ids.includes(id) ? 0 : id));
    form.nBattlePower = powerOfFormation(actor, form);
    actor.send(parseFormInfo, form);
  }
  for (const idCard of ids) actor.send(parseCardInfoDel, { idCard });
  refreshFormations(actor);
}

/**
 * Removes the heroes of `ids` if they match the costs exactly, in any order. `payer` is the hero who is improved, who cannot be his own
 * material, or the camp for which the player pays.
 */
export function payWithHeroes(actor: Actor, costs: readonly NeedCost[], ids: readonly number[], payer: Hero | number = 0): void {
  refuseUnless(typeof payer === 'number' || !ids.includes(payer.idCard), 'his own material');
  const camp = typeof payer === 'number' ? payer : campOf(actor, payer);
  const fits = (hero: Hero, { type, star }: NeedCost) =>
    hero.u32Star === star && (type === SAME_CAMP ? campOf(actor, hero) === camp : type === ANY_HERO || hero.idCardType === type);
  // The most specific costs choose first.
  const width = ({ type }: NeedCost) => (type === SAME_CAMP || type === ANY_HERO ? type : 0);
  let left = ids.map((id) => ownHero(actor, id));
  for (const cost of [...costs].sort((a, b) => width(a) - width(b))) {
    const taken = left.filter((hero) => fits(hero, cost)).slice(0, cost.num);
    refuseUnless(taken.length === cost.num, `too few heroes for ${cost.type} at star ${cost.star}`);
    left = left.filter((hero) => !taken.includes(hero));
  }
  refuseUnless(!left.length, 'more heroes than it costs');
  spendHeroes(actor, ids);
}
