const letters = (text: string) => [...text];

/**
 * Breaks a text into lines and leaves out empty ones. `overflow` returns by how much a line is too long; negative values mean that there is
 * space left. `split` returns the units that are not broken. Without it, lines can break at every letter.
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
    // A word that is longer than a line is broken.
    for (const piece of split(paragraph)) for (const fitting of overflow(piece) > 0 ? piece : [piece]) add(fitting);
    end();
  }
  return lines;
}
