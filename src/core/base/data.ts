import { log } from '#core/host/log';

/** None when the text is not JSON. */
export function ParseJSON(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    log.PrintError(error);
    return undefined;
  }
}

/** Percent-encoded, so that the text stays one value of a form or query. Halves of characters become U+FFFD. */
export function EncodeURIComponent(text: string): string {
  return encodeURIComponent(String(text).replace(/\p{Surrogate}/gu, '\ufffd'));
}

/** Copies a tree of plain records and lists; a member that is none becomes an empty record. */
export function DeepCopy<T>(value: T): T {
  if (Array.isArray(value)) return value.map(copyMember) as T;
  return Object.fromEntries(Object.entries((value ?? {}) as object).map(([key, member]) => [key, copyMember(member)])) as T;
}

const copyMember = (member: unknown): unknown => (member == null || typeof member === 'object' ? DeepCopy(member) : member);

/** Sorts in place and keeps equal elements in their order; `comparator` answers 1 when its first argument belongs behind the second. */
export function arrStableSort<T>(list: T[], comparator: (a: T, b: T) => number): void {
  for (let pass = 0; pass < list.length; pass++)
    for (let j = 1; j < list.length - pass; j++)
      if (comparator(list[j - 1], list[j]) === 1) [list[j - 1], list[j]] = [list[j], list[j - 1]];
}
