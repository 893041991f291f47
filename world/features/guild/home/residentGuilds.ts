/** The guilds that a server has from the start. */

import { GuildJob } from '#wire/GuildJob';
import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import { addResident, residentsOf } from '#world/game/residents';
import { addMember, foundGuild, type Guild, guildOf, hasRoom, levelRowOf, rankedGuilds } from './guilds';

interface Plan extends Partial<Guild> {
  readonly name: string;
  readonly level: number;
  readonly size: number;
}

/** The best guild first. A long-time player is a member of that one. */
const PLANS: readonly Plan[] = [
  { name: 'Dawnguard', level: 5, size: 19, needsApproval: true, announcement: 'Build every day, and help where you can. We meet at dusk!' },
  { name: 'IronPact', level: 4, size: 6, neededPower: 30_000, announcement: 'Only the strong.' },
  { name: 'Moonlit', level: 4, size: 5, neededPower: 20_000 },
  { name: 'Wayfarers', level: 3, size: 7, announcement: 'There is a seat by the fire for everybody.' },
  { name: 'RavenCourt', level: 3, size: 5, needsApproval: true },
  { name: 'Emberfall', level: 3, size: 5, neededPower: 10_000 },
  { name: 'Stormborn', level: 2, size: 5 },
  { name: 'SilverHand', level: 2, size: 5, needsApproval: true },
  { name: 'Thornwood', level: 2, size: 5 },
  { name: 'OldFriends', level: 1, size: 10, announcement: 'We are full, sorry!' },
  { name: 'Seafarers', level: 1, size: 5 },
  { name: 'Greenhorns', level: 1, size: 5 },
];

export const residentGuilds: readonly string[] = PLANS.map(({ name }) => name);

/** Every fourth of the server's usual residents has no guild. */
const FREE_EVERY = 4;
/** The strength of the residents who are added to fill the guilds, as a part of a strong player's strength. */
const [WEAKEST, STRONGEST] = [0.12, 0.3];
const FIRST_JOBS = [GuildJob.deputy, GuildJob.official, GuildJob.elite, GuildJob.elite];

export function settleResidents(server: GameServer): void {
  const people = residentsOf(server)
    .filter((_, i) => i % FREE_EVERY !== 0)
    .reverse();
  const lacking = PLANS.reduce((sum, { size }) => sum + size, 0) - people.length;
  for (let i = 0; i < lacking; i++) people.push(addResident(server, STRONGEST - ((STRONGEST - WEAKEST) * i) / lacking));

  // The strongest residents are leaders. The others are distributed in rounds, so that every guild gets some good players.
  const leaders = people.splice(0, PLANS.length);
  const guilds = PLANS.map(({ size: _size, name, ...plan }, i) => {
    const points = (levelRowOf(server, plan.level)?.sk_up_point ?? 0) + 10 * (PLANS.length - i);
    return foundGuild(leaders[i], name, { ...plan, points });
  });
  for (let round = 0; people.length; round++) {
    for (const guild of guilds.filter(({ members }, i) => members.length < PLANS[i].size)) {
      const next = people.shift();
      if (next) addMember(guild, next, FIRST_JOBS[round]);
    }
  }
}

/** The residents without a guild, the strongest first. */
export const freeResidents = (server: GameServer): Actor[] =>
  residentsOf(server)
    .filter((resident) => !guildOf(resident))
    .reverse();

/** Adds a player to the best guild that has a free place, whatever its conditions are. This is for start states, so nobody is told. */
export function joinResidents(actor: Actor, job = GuildJob.member): Guild | undefined {
  const guild = guildOf(actor) ?? rankedGuilds(actor.server).find((one) => hasRoom(actor.server, one));
  if (guild && !guildOf(actor)) addMember(guild, actor, job);
  return guild;
}
