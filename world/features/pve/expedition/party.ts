/** The heroes of the expedition: lending, hiring, starting and reviving. */

import { EASY, MS_EXPEDITION_MAX_CARD } from '#game/ui/pve/expedition/difficulties';
import { Item } from '#wire/Item';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import type * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import { residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { copyOf, journeys, type Loan, openRoad, tellLent, tellTeam } from './journey';

/** The number of residents' heroes that can be hired. There is one more, which is too strong. */
const RESIDENT_LOANS = 4;
/** The greatest number of players' heroes in the list. */
const MOST_LOANS = 30;
const WHOLE = 10_000;

const powerOf = (hero: Hero): number => hero.nBattlePower ?? 0;
const strongestOf = ({ player }: Actor): Hero | undefined => Object.values(player.heroes).sort((a, b) => powerOf(b) - powerOf(a))[0];

function hireLimitOf(actor: Actor): number {
  const strongest = strongestOf(actor);
  return strongest ? (powerOf(strongest) * actor.server.tables.setting('MS_EXPEDITION_HELP_BP_LIMIT')) / WHOLE : 0;
}

export function loansFor(actor: Actor): Loan[] {
  const { server, player } = actor;
  const offers = residentsOf(server).flatMap((resident) => {
    const hero = strongestOf(resident);
    return hero ? [{ idOwner: resident.player.id, hero: copyOf(resident, hero) }] : [];
  });
  offers.sort((a, b) => powerOf(a.hero) - powerOf(b.hero));
  const limit = hireLimitOf(actor);
  const within = offers.filter(({ hero }) => powerOf(hero) <= limit);
  // If nobody is stronger than the player, the best resident's hero is shown with a higher power.
  const best = offers[within.length] ?? within.pop();
  const tooStrong = best ? [{ ...best, hero: { ...best.hero, nBattlePower: Math.max(powerOf(best.hero), Math.ceil(limit) + 1) } }] : [];
  const ofPlayers = server.players.flatMap((other) => (other === player ? [] : (journeys.of(other).lent ?? [])));
  return [...within.slice(-RESIDENT_LOANS), ...tooStrong, ...ofPlayers.slice(0, MOST_LOANS)];
}

export function lend(session: Session, { idCard }: RequestOf<typeof wire.CreateLoanCard>): void {
  const { player } = session;
  const [journey, hero] = [journeys.of(player), player.heroes[idCard]];
  openRoad(session, EASY);
  refuseUnless(hero && !journey.lent, 'not his hero, or one is lent already');
  journey.lent = { idOwner: player.id, hero: copyOf(session, hero) };
  tellLent(session);
}

/** If the expedition has started, the hired hero joins it, provided that there is a place for him. */
export function hire(session: Session, { idUser, idCard }: RequestOf<typeof wire.CreateHireCard>): void {
  const journey = journeys.of(session.player);
  openRoad(session, EASY);
  const loan = loansFor(session).find(({ idOwner, hero }) => idOwner === idUser && hero.idCard === idCard);
  refuseUnless(loan && powerOf(loan.hero) <= hireLimitOf(session), 'not for hire, or too strong');
  refuseUnless(!journey.hired && journey.party.length < MS_EXPEDITION_MAX_CARD, 'there is no room for him');
  journey.hired = structuredClone(loan);
  if (journey.party.length) journey.party.push(journey.hired.hero);
  tellTeam(session);
}

/** Starts the expedition. A hired hero who is not chosen returns to his owner. */
export function setOut(session: Session, { idCards }: { idCards: readonly number[] }): void {
  const { player } = session;
  const journey = journeys.of(player);
  const hired = journey.hired?.hero;
  openRoad(session, EASY);
  refuseUnless(!journey.party.length, 'the party has set out');
  const party = [...new Set(idCards)].flatMap((id) =>
    id === hired?.idCard ? hired : player.heroes[id] ? copyOf(session, player.heroes[id]) : [],
  );
  refuseUnless(party.length && party.length === idCards.length && party.length <= MS_EXPEDITION_MAX_CARD, 'no party of his heroes');
  journey.party = party;
  if (hired && !party.includes(hired)) journey.hired = null;
  tellTeam(session);
}

export function revive(session: Session): void {
  const journey = journeys.of(session.player);
  const standing = Object.entries(journey.health).filter(([, hp]) => hp > 0);
  refuseUnless(standing.length < Object.keys(journey.health).length, 'nobody has fallen');
  take(session, [{ itemType: Item.phoenixFeather, amount: 1 }]);
  journey.health = Object.fromEntries(standing);
  tellTeam(session);
  session.send(OnUSEITEMRet, { itemType: Item.phoenixFeather, count: 1, suc: 1 });
}
