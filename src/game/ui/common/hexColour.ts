/** Colours of tables and documents are six hexadecimal digits, with or without "0x". */
export function hexColour(digits: string, fallback = 0): number {
  const colour = Number.parseInt(digits.replace(/^(0x|#)/, ''), 16);
  return Number.isNaN(colour) ? fallback : colour;
}
