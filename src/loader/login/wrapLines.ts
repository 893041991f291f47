/** Breaks a text into lines wherever they are full. `fits` measures: below 0 there is room left, at 0 the line is just full. */
export function wrapLines(text: string, overflow: (line: string) => number): string[] {
  const lines: string[] = [];
  let line = '';
  const end = () => {
    lines.push(line);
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
  if (line) end();
  return lines;
}
