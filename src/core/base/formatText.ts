/** Replaces the placeholders by values. Placeholders within a value are not replaced, and those without a value stay. */
export function formatText(text: string, values: readonly unknown[]): string {
  return text.replace(/\{(\d+)\}/g, (place, n) => (Number(n) < values.length ? String(values[Number(n)]) : place));
}
