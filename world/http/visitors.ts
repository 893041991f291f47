import type { IncomingMessage } from 'node:http';
import type { Socket } from 'node:net';
import { networkInterfaces } from 'node:os';

export const LOOPBACK = '127.0.0.1';
const EVERY_ADDRESS = '0.0.0.0';

/** The host name by which browsers reach a server that listens on this address. */
export function nameOf(address: string): string {
  if (address === LOOPBACK) return 'localhost';
  if (address !== EVERY_ADDRESS) return address.includes(':') ? `[${address}]` : address;
  const cards = Object.values(networkInterfaces()).flat();
  return cards.find((card) => card?.family === 'IPv4' && !card.internal)?.address ?? 'localhost';
}

/**
 * Whether a request is addressed to this server and comes from one of its own pages, or from no page at all. `hosts` are the server's names
 * with the port, such as "localhost:8080", and `origins` those of its pages, such as "http://localhost:8080". The check is needed because any
 * site in the player's browser can send requests here, and can make a domain of its own point to this machine.
 */
export function isOwn({ headers }: IncomingMessage, hosts: readonly string[], origins: readonly string[]): boolean {
  if (!hosts.includes(headers.host?.toLowerCase() ?? '')) return false;
  return headers.origin === undefined || origins.includes(headers.origin);
}

/**
 * Whether another site's page has asked for this, as a picture, a script or a link. Such requests have no origin, but the browser tells
 * where they come from.
 */
export function isFromOtherSite({ headers }: IncomingMessage): boolean {
  return headers.origin === undefined && ['cross-site', 'same-site'].includes(String(headers['sec-fetch-site']));
}

export function isThisMachine({ remoteAddress, localAddress }: Pick<Socket, 'remoteAddress' | 'localAddress'>): boolean {
  return remoteAddress !== undefined && (remoteAddress === localAddress || remoteAddress === LOOPBACK);
}
