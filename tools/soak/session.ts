import { inProcesses } from './shared/inProcesses';

/**
 * Players stay in one session for eight hours, on a mobile link: for some seconds nothing gets through, answers come late, the phone is
 * locked, the page hidden. Nobody may be thrown out while the link works, pay twice or wait for ever, and the client must not lose track of
 * what the server knows. `npm run soak session 4 20` lets four players play, from seed 20 on.
 */
export async function soak(players = 10, first = 1, processes?: number): Promise<string> {
  const seeds = Array.from({ length: players }, (_, n) => first + n);
  await inProcesses('session', seeds, processes);
  return `${players} players from seed ${first} have played for eight hours each`;
}
