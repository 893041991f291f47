import { inProcesses } from './shared/inProcesses';

/**
 * Players who tap whatever there is to tap, some of it twice at once, while days pass. Every other one loses his link at some requests.
 * Each begins where a road of some feature ends, so that together they reach every area. Nothing may fail, stay locked or be paid twice,
 * and at the end the client must know what the server knows.
 */
export async function soak(players = 250, first = 1, processes?: number): Promise<string> {
  const seeds = Array.from({ length: players }, (_, n) => first + n);
  const reached = [...(await inProcesses('taps', seeds, processes))];
  const windows = reached.filter((name) => name.startsWith('Wnd')).length;
  return `${players} players from seed ${first}: ${windows} windows, ${reached.length - windows} kinds of request`;
}
