/** Turns hexadecimal text into bytes: "6F 1B 00 x 3" is 6F 1B 00 00 00. */
export function hex(text: string): Uint8Array {
  const bytes: number[] = [];
  for (const [, byte, times] of text.matchAll(/([0-9A-Fa-f]{2})(?: x (\d+))?/g))
    for (let i = 0; i < Number(times ?? 1); i++) bytes.push(Number.parseInt(byte, 16));
  return Uint8Array.from(bytes);
}
