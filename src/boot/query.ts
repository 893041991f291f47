/** Address query keys and their raw values. A key written without "=" is there, but has no value. */
export type Query = Record<string, string | undefined>;

/**
 * The text between the first "?" of an address and the next one, as pairs. Nothing is decoded, and a "#…" stays in the last value:
 * channels sign these values as they are written.
 */
export function parseQuery(address: string): Query {
  // Without a prototype, since a key may be called __proto__.
  const query: Query = Object.create(null);
  for (const pair of (address.split('?')[1] ?? '').split('&')) {
    const [key, value] = pair.split('=');
    if (pair) query[key] = value;
  }
  return query;
}

/** What the page adds to its address, under what the address itself says. */
export function GetLocationGetParams(address: string, added: Query | undefined): Query {
  return Object.assign(Object.create(null), added, parseQuery(address));
}

/** An address with one more query pair at its end. */
export function withPair(address: string, pair: string): string {
  return `${address}${address.includes('?') ? '&' : '?'}${pair}`;
}
