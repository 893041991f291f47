/**
 * Breaks a text into lines wherever they are full, and leaves empty ones out. `overflow` tells how much too long a line is:
 * below 0 there is room left, at 0 it is just full.
 */
export function wrapLines(text: string, overflow: (line: string) => number): string[] {
  const lines: string[] = [];
  let line = '';
  const end = () => {
    if (line) lines.push(line);
    line = '';
  };
  for (const letter of text) {
    if (letter === '\n') {
      end();
      continue;
    }
    const over = overflow(line + letter);
    if (over > 0) end();
    line += letter;
    if (over === 0) end();
  }
  end();
  return lines;
}
