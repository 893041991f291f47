/** A vector drawing to be put on a sheet. */
export interface Drawing {
  /** The area of the drawing, in its own coordinates: left, top, right, bottom. */
  box: readonly [number, number, number, number];
  svg: string;
}

export interface PackedSheet {
  /** The area of each drawing on the sheet, in pixels. */
  frames: Record<string, { x: number; y: number; w: number; h: number }>;
  /** The whole sheet as SVG. The picture is made from it, at the SVG's own size. */
  svg: string;
}

/** The pixels between two drawings, so that none bleeds into its neighbour. */
const GAP = 2;

/** Arranges drawings in rows on one sheet, `scale` times as large as they are drawn. */
export function packSheet(drawings: Record<string, Drawing>, scale = 1, width = 512): PackedSheet {
  const frames: PackedSheet['frames'] = {};
  const pieces: string[] = [];
  let [x, y, rowHeight] = [GAP, GAP, 0];
  // Tall drawings come first, so that the rows are filled well.
  const byHeight = Object.entries(drawings).sort(([, a], [, b]) => b.box[3] - b.box[1] - (a.box[3] - a.box[1]));
  for (const [name, { box, svg }] of byHeight) {
    const [left, top, right, bottom] = box.map((edge) => edge * scale);
    const [w, h] = [Math.ceil(right - left), Math.ceil(bottom - top)];
    if (x + w + GAP > width) [x, y, rowHeight] = [GAP, y + rowHeight + GAP, 0];
    frames[name] = { x, y, w, h };
    pieces.push(`<g transform="translate(${x - left} ${y - top}) scale(${scale})">${svg}</g>`);
    x += w + GAP;
    rowHeight = Math.max(rowHeight, h);
  }
  const height = y + rowHeight + GAP;
  return { frames, svg: `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${pieces.join('')}</svg>` };
}
