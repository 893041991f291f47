import { SECOND_MS } from '#platform/time/durations';
import type { GameServer } from '#world/game/GameServer';
import { type Appointment, every } from '#world/game/schedule';

/** If a run is later than this, the world's clock has been moved forward, and the run is skipped. */
const LATE_S = 2;

/**
 * An appointment for things that residents do only to look alive. It runs only while a player is online, and missed runs are not made up
 * for.
 */
export function meanwhile(seconds: number, run: (server: GameServer) => void): Appointment {
  return every(seconds, (server) => {
    if (server.playing.length && server.world.clock() / SECOND_MS - server.now <= LATE_S) run(server);
  });
}
