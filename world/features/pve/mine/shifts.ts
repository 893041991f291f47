/** The residents in the mine. */

import { mineConstants } from '#game/data/constants/mine';
import { POSITIONS } from '#game/ui/pve/mine/veins';
import { HOUR_S } from '#platform/time/durations';
import { rankedGuilds, residentMembersOf } from '#world/features/guild/home/guilds';
import { startOfDay } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { veinIdOf } from './content';
import { closingOf, holdingAt, mine, miners, occupy } from './holdings';
import { tellVeins } from './telling';

/**
 * One guild holds a whole area. In the next one, a long-time player finds members of his guild, and rivals who are defended from the
 * middle.
 */
const CREWS = [
  { guild: 'OldFriends', area: 1, positions: POSITIONS },
  { guild: 'Dawnguard', area: 2, positions: [1, 2] },
  { guild: 'IronPact', area: 2, positions: [5, 4, 6] },
  { guild: 'Moonlit', area: 2, positions: [8] },
];
/** When players meet the residents, their shift has already lasted this long. */
const HEAD_START_S = 2 * HOUR_S;

/** When their last shift is over, the residents take those of their usual veins that are free, and all players are told. */
export function beginShift(server: GameServer): void {
  const [state, { now }] = [mine.of(server), server];
  if (now < state.nextShift || now >= closingOf(now)) return;
  // The hours of their last shift are not paid again.
  const since = Math.max(now - HEAD_START_S, startOfDay(now), state.nextShift);
  state.nextShift = since + mineConstants.ORE_LAST_TIME * HOUR_S;
  const guilds = rankedGuilds(server);
  const taken: number[] = [];
  for (const { guild: name, area, positions } of CREWS) {
    const guild = guilds.find((one) => one.name === name);
    const crew = guild ? residentMembersOf(server, guild) : [];
    for (const [n, member] of crew.slice(0, positions.length).entries()) {
      const idVein = veinIdOf(area, positions[n]);
      if (holdingAt(server, idVein)) continue;
      miners.of(member.player).stone = 0;
      occupy(member, idVein, since);
      taken.push(idVein);
    }
  }
  tellVeins(server, taken);
}
