/** A server error as the player is told of it: its number, which he can pass on. */
export function ErrorCode2Str(code: number): string {
  return String(code);
}
