/** The text that a player sees for a server error. It is the error's number, which he can report. */
export function ErrorCode2Str(code: number): string {
  return String(code);
}
