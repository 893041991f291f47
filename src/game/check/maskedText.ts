/** One find of the word check: both ends belong to it. */
interface Find {
  readonly start: number;
  readonly end: number;
  /** Lies inside another one, or another one inside it that counts in its place. */
  ignored: boolean;
}

const inside = (a: Find, b: Find) => a.start >= b.start && a.end <= b.end;

/** Writes an "x" over every letter that a word check has found. Its answer has a key of two numbers for each find. */
export function maskedText(text: string, answer: object): string {
  const finds = findsIn(text, answer);
  const seen: Find[] = [];
  for (const find of finds.toReversed()) {
    const nested = seen.find((other) => inside(find, other) || inside(other, find));
    if (nested) (inside(find, nested) ? find : nested).ignored = true;
    seen.unshift(find);
  }
  let masked = '';
  let cursor = -1;
  for (const { start, end, ignored } of finds) {
    if (ignored || end <= cursor) continue;
    masked += text.slice(Math.max(cursor, 0), start) + 'x'.repeat(end - start + 1);
    cursor = end + 1;
  }
  return masked + text.slice(Math.max(cursor, 0));
}

function findsIn(text: string, answer: object): Find[] {
  return Object.entries(answer as Record<string, { startPos?: number; endPos?: number } | null>)
    .flatMap(([key, value]) => {
      const numbers = /^(\d+):(\d+)$/.exec(key);
      return numbers
        ? [{ order: Number(numbers[1]) * 10_000 + Number(numbers[2]), start: Number(value?.startPos), end: Number(value?.endPos) }]
        : [];
    })
    .filter(({ start, end }) => start >= 0 && start <= end && end < text.length)
    .sort((a, b) => a.order - b.order)
    .map(({ start, end }) => ({ start, end, ignored: false }));
}
