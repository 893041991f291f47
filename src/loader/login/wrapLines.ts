const letters = (text: string) => [...text];

/**
 * Breaks a text into lines wherever they are full, and leaves empty ones out. `overflow` tells how much too long a line is:
 * below 0 there is room left, at 0 it is just full. `split` tells what stays together; without it a line breaks at any letter.
 */
export function wrapLines(text: string, overflow: (line: string) => number, split = letters): string[] {
  const lines: string[] = [];
  let line = '';
  const end = () => {
    if (line) lines.push(line);
    line = '';
  };
  const add = (piece: string) => {
    const over = overflow(line + piece);
    if (over > 0) end();
    line += piece;
    if (over === 0) end();
  };
  for (const paragraph of text.split('\n')) {
    // A word that fits no line is broken after all.
    for (const piece of split(paragraph)) for (const fitting of overflow(piece) > 0 ? piece : [piece]) add(fitting);
    end();
  }
  return lines;
}
