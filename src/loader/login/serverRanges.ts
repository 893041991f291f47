import { translated } from '#core/base/translated';
import type { s_serverIp } from '../account/s_serverIp';

/** A range of servers, by their positions in the list. */
export interface ServerRange {
  name: string;
  first: number;
  last: number;
}

/** A line with two servers. */
export interface ServerLine {
  info1: s_serverIp;
  info2: s_serverIp | null;
}

const allServers = (): ServerRange => ({ name: translated('星辉大区'), first: 0, last: Number.POSITIVE_INFINITY });

/**
 * Reads ranges such as "1-100@101-200" and their names, which are also separated by "@". The newest range comes first. Ranges beyond the
 * newest server are left out. If only later servers are offered, `offered` has these, and ranges without any of them are left out, too.
 */
export function readRanges(
  ranges: string,
  names: string,
  newestIndex = Number.POSITIVE_INFINITY,
  offered?: readonly s_serverIp[],
): ServerRange[] {
  const found: ServerRange[] = [];
  const named = names.split('@');
  for (const [i, piece] of ranges.split('@').entries()) {
    const ends = piece.split('-');
    if (ends.length < 2) break;
    const [first, last] = ends.map((n) => Number.parseInt(n, 10) || 0);
    if (first > newestIndex) break;
    const isOffered = !offered || offered.some(({ sk_index }) => sk_index >= first && sk_index <= last);
    if (isOffered) found.push({ name: named[i] ?? '', first, last });
  }
  return found.length ? found.reverse() : [allServers()];
}

/** The servers of a range. `servers` must be sorted by id. */
export function serversInRange(servers: readonly s_serverIp[], { first, last }: ServerRange): s_serverIp[] {
  const from = servers.filter((server) => server.sk_index >= first);
  const end = from.findIndex((server) => server.sk_index > last);
  return end < 0 ? from : from.slice(0, end);
}

/** Puts two servers into each line, starting with the last one. If their number is odd, the first server is alone in the last line. */
export function linesOf(servers: readonly s_serverIp[]): ServerLine[] {
  const lines: ServerLine[] = [];
  for (let i = servers.length - 1; i >= 0; i -= 2) lines.push({ info1: servers[i], info2: servers[i - 1] ?? null });
  return lines;
}
