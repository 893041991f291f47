import { inProcesses } from './shared/inProcesses';

/**
 * Lets players tap everything that can be tapped, sometimes twice at once, while days pass. Every second player loses the connection at
 * some requests. Each begins at the end of a feature's road, so that together they reach every area. Nothing may fail, stay locked or be
 * paid twice, and at the end the client must have the same data as the server.
 */
export async function soak(players = 250, first = 1, processes?: number): Promise<string> {
  const seeds = Array.from({ length: players }, (_, n) => first + n);
  const reached = [...(await inProcesses('taps', seeds, processes))];
  const windows = reached.filter((name) => name.startsWith('Wnd')).length;
  return `${players} players from seed ${first}: ${windows} windows, ${reached.length - windows} kinds of request`;
}
