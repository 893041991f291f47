import type { IncomingMessage } from 'node:http';
import type { Socket } from 'node:net';
import { networkInterfaces } from 'node:os';

export const LOOPBACK = '127.0.0.1';
const EVERY_ADDRESS = '0.0.0.0';

/** The name under which a server is reached that listens on this address. */
export function nameOf(address: string): string {
  if (address === LOOPBACK) return 'localhost';
  if (address !== EVERY_ADDRESS) return address.includes(':') ? `[${address}]` : address;
  const cards = Object.values(networkInterfaces()).flat();
  return cards.find((card) => card?.family === 'IPv4' && !card.internal)?.address ?? 'localhost';
}

/**
 * Whether a request names this server and comes from one of its pages, or from no page at all. `hosts` are its names with the port,
 * such as "localhost:8080". Any site that the player has open can send requests here, and can point a name of its own at this machine.
 */
export function isOwn({ headers }: IncomingMessage, hosts: readonly string[]): boolean {
  if (!hosts.includes(headers.host?.toLowerCase() ?? '')) return false;
  return headers.origin === undefined || hosts.some((host) => headers.origin === `http://${host}`);
}

/** Pictures, scripts and links of another site name no origin, but the browser says where they stand. */
export function isFromOtherSite({ headers }: IncomingMessage): boolean {
  return headers.origin === undefined && ['cross-site', 'same-site'].includes(String(headers['sec-fetch-site']));
}

export function isThisMachine({ remoteAddress, localAddress }: Pick<Socket, 'remoteAddress' | 'localAddress'>): boolean {
  return remoteAddress !== undefined && (remoteAddress === localAddress || remoteAddress === LOOPBACK);
}
