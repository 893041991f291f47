/** The keys of an address query and their raw values. A key without "=" exists, but its value is undefined. */
export type Query = Record<string, string | undefined>;

/**
 * Reads the pairs between the first "?" of an address and the next one. Nothing is decoded, and a "#…" stays in the last value, because
 * channels sign the raw values.
 */
export function parseQuery(address: string): Query {
  // The object has no prototype, because a key may be called __proto__.
  const query: Query = Object.create(null);
  for (const pair of (address.split('?')[1] ?? '').split('&')) {
    const [key, value] = pair.split('=');
    if (pair) query[key] = value;
  }
  return query;
}

/** The page's additional pairs and those of the address, which have priority. */
export function GetLocationGetParams(address: string, added: Query | undefined): Query {
  return Object.assign(Object.create(null), added, parseQuery(address));
}

/** An address with one more query pair at its end. */
export function withPair(address: string, pair: string): string {
  return `${address}${address.includes('?') ? '&' : '?'}${pair}`;
}
