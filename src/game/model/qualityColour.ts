/** Colours of names and of their outlines, by quality. */
const colours: Readonly<Record<number, readonly [text: number, stroke: number]>> = {
  1: [0xffffff, 0x000000],
  2: [0x4efe00, 0x233000],
  3: [0x00ddfe, 0x00375a],
  4: [0xfe25ec, 0x510065],
  5: [0xff8400, 0x651500],
  6: [0xff4431, 0x560000],
  7: [0xf6ff00, 0x680704],
  8: [0xff71b4, 0x4b002c],
  9: [0xa3ffca, 0x034445],
  10: [0xfff8c2, 0x4e3318],
};

export function GetColorByQua(quality: number): number {
  return (colours[quality] ?? colours[1])[0];
}

export function GetStrokeColorByQua(quality: number): number {
  return (colours[quality] ?? colours[1])[1];
}

/** The quality that a card's frame uses for an item of this quality. */
export function GetColorChange(quality: number): number {
  return quality >= 5 && quality <= 8 ? 2 * quality - 3 : 0;
}
