import { SECOND_MS } from '#platform/time/durations';
import type { GameServer } from '#world/game/GameServer';
import { type Appointment, every } from '#world/game/schedule';

/** A turn that is later than this was missed: the world's clock has been moved on. */
const LATE_S = 2;

/** For what residents do only to be seen doing it: runs while somebody is logged in, and is never made up for. */
export function meanwhile(seconds: number, run: (server: GameServer) => void): Appointment {
  return every(seconds, (server) => {
    if (server.playing.length && server.world.clock() / SECOND_MS - server.now <= LATE_S) run(server);
  });
}
