import { log } from '#core/host/log';

/** Parses JSON. Returns undefined if the text is not valid. */
export function ParseJSON(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    log.PrintError(error);
    return undefined;
  }
}

/** Percent-encodes a text for a form or a query. Incomplete surrogate pairs become U+FFFD. */
export function EncodeURIComponent(text: string): string {
  return encodeURIComponent(String(text).replace(/[\ud800-\udfff]/gu, '\ufffd'));
}

/** Copies a tree of plain records and lists. Null and undefined members become empty records. */
export function DeepCopy<T>(value: T): T {
  if (Array.isArray(value)) return value.map(copyMember) as T;
  return Object.fromEntries(Object.entries((value ?? {}) as object).map(([key, member]) => [key, copyMember(member)])) as T;
}

const copyMember = (member: unknown): unknown => (member == null || typeof member === 'object' ? DeepCopy(member) : member);

/** Sorts a list in place and keeps the order of equal elements. `comparator` returns 1 if its first argument belongs after the second. */
export function arrStableSort<T>(list: T[], comparator: (a: T, b: T) => number): void {
  for (let pass = 0; pass < list.length; pass++)
    for (let j = 1; j < list.length - pass; j++)
      if (comparator(list[j - 1], list[j]) === 1) [list[j - 1], list[j]] = [list[j], list[j - 1]];
}
