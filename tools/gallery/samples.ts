/** Pictures, figures and effects for the pages. They are drawn here, so that the gallery needs no files. */

import { MovieClipFactory } from '#platform/anim/MovieClipData';
import { skeletons } from '#platform/anim/skeleton/SkeletonFactory';
import { Rectangle } from '#platform/display/geometry';
import { BitmapData, Texture } from '#platform/display/Texture';
import { BitmapFont } from '#platform/resource/BitmapFont';
import { heroFiles } from '#world/anim/body/heroFiles';
import { clipFiles } from '#world/anim/clipFiles';
import { hitBurst, shine, slash } from '#world/anim/effects';
import type { FontLook } from '#world/content/art/fontLooks';

type Draw = (context: CanvasRenderingContext2D) => void;

/**
 * Runs draw at once, before it returns, and wraps the canvas itself as the texture's source.
 * Without a 2D context draw is skipped and the picture stays empty.
 */
export function picture(width: number, height: number, draw: Draw): Texture {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const context = canvas.getContext('2d');
  if (context) draw(context);
  return new Texture(new BitmapData({ width, height, source: canvas }));
}

/**
 * Turns SVG text into a texture of the SVG's own size. The text must be encoded, because a bare #
 * from a colour would cut the data URL short. Awaiting decode matters as well: before it, the
 * image has no size and nothing to draw. A broken SVG rejects the promise.
 */
async function svgPicture(svg: string): Promise<Texture> {
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  await image.decode();
  return picture(image.naturalWidth, image.naturalHeight, (c) => c.drawImage(image, 0, 0));
}

/**
 * Takes x and y in turn. The first lineTo after beginPath only sets the starting point, so no
 * moveTo is needed.
 */
const polygon = (c: CanvasRenderingContext2D, points: number[], fill: string) => {
  c.beginPath();
  for (let i = 0; i < points.length; i += 2) c.lineTo(points[i], points[i + 1]);
  c.closePath();
  c.fillStyle = fill;
  c.fill();
};

/** A cut stone with light from the upper left. */
const gem = (hue: number) =>
  picture(96, 96, (c) => {
    const tone = (light: number) => `hsl(${hue} 75% ${light}%)`;
    // The dark outline comes first. The facets on top stop up to 2 pixels short of it, which
    // leaves a thin rim.
    polygon(c, [28, 12, 68, 12, 90, 38, 48, 88, 6, 38], tone(30));
    polygon(c, [28, 12, 68, 12, 64, 36, 32, 36], tone(72));
    polygon(c, [28, 12, 32, 36, 8, 38], tone(62));
    polygon(c, [68, 12, 64, 36, 88, 38], tone(50));
    polygon(c, [32, 36, 64, 36, 48, 86], tone(56));
    polygon(c, [8, 38, 32, 36, 48, 86], tone(46));
    polygon(c, [88, 38, 64, 36, 48, 86], tone(38));
  });

/**
 * Pages pick gems by index and wrap by the length, so a new hue changes which stones they show.
 */
export const gems = [0, 40, 130, 195, 270, 320].map(gem);

/** An ornate frame. Its corners must keep their size. */
export const frame = picture(60, 60, (c) => {
  c.fillStyle = '#3a4560';
  c.fillRect(4, 4, 52, 52);
  c.strokeStyle = '#f2b544';
  c.lineWidth = 4;
  // The line is centred on its path, so a width of 4 around 6 covers 4 to 8 and ends flush with
  // the filled square.
  c.strokeRect(6, 6, 48, 48);
  for (const [x, y] of [
    [8, 8],
    [52, 8],
    [8, 52],
    [52, 52],
  ])
    polygon(c, [x, y - 8, x + 8, y, x, y + 8, x - 8, y], '#e0605e');
});
// Leaves corners of 20 by 20. The diamonds reach 16 pixels inwards, so they lie wholly in the
// corners and aren't stretched.
frame.scale9Grid = new Rectangle(20, 20, 20, 20);

/**
 * The diamond touches the middle of each edge, so the pattern joins up when the tile is repeated.
 */
export const tile = picture(40, 40, (c) => {
  polygon(c, [0, 0, 40, 0, 40, 40, 0, 40], '#2d3950');
  polygon(c, [20, 0, 40, 20, 20, 40, 0, 20], '#3d6db5');
  polygon(c, [20, 8, 32, 20, 20, 32, 8, 20], '#8fb7f2');
});

/** A light that fades from its middle outwards. It is also used as a soft mask. */
export const glow = picture(200, 200, (c) => {
  // Full light up to radius 20, none at 100. The light ends at the picture's edges, so no square
  // shows.
  const light = c.createRadialGradient(100, 100, 20, 100, 100, 100);
  light.addColorStop(0, 'rgba(255,240,200,1)');
  light.addColorStop(1, 'rgba(255,190,90,0)');
  c.fillStyle = light;
  c.fillRect(0, 0, 200, 200);
});

export const heroes = ['knight', 'rogue', 'mage'];
/**
 * Matched with heroes by index: look 0 dresses the knight. Both lists must keep the same order and
 * length.
 */
const looks = [
  { skin: '#f6cfa8', hair: '#e0a030', eyes: '#2f7fc0', cloth: '#3f5fa8', trim: '#c8963c', metal: '#9fb0c4', glow: '#52e0ff' },
  { skin: '#d9a57c', hair: '#3a2a22', eyes: '#3f8f4f', cloth: '#4f7a45', trim: '#b0b070', metal: '#8a8f98', glow: '#9dff6a' },
  { skin: '#f3d9c4', hair: '#b04a8a', eyes: '#8040c0', cloth: '#6a3f9a', trim: '#e0c060', metal: '#b0a0d0', glow: '#ff8af0' },
];

export const effects = ['hit', 'slash', 'shine'];
let effectSheet: { description: unknown; texture: Texture };

/**
 * Reads the sheet that loadSamples fills, and throws if it is called earlier. The name must be one
 * of effects.
 */
export const effect = (name: string) => new MovieClipFactory().build(effectSheet.description, effectSheet.texture, name);

/**
 * Importers see the font once loadSamples has set it, since an exported variable is a live
 * binding.
 */
export let digits: BitmapFont;

/** Loads the samples. This must be complete before a page opens. */
export async function loadSamples(): Promise<void> {
  for (const [i, name] of heroes.entries()) {
    const { skeleton, sheet, svg } = heroFiles(looks[i]);
    skeletons.parseSkeleton(name, skeleton);
    skeletons.parseSheet(name, sheet, await svgPicture(svg));
  }
  // These keys become the clips' names and must match the entries of effects.
  const { description, svg } = clipFiles({ hit: hitBurst('#ff8a30'), slash: slash('#52c8ff'), shine: shine('#ffe070') });
  effectSheet = { description, texture: await svgPicture(svg) };
  digits = drawFont('0123456789+-', { fill: ['#fff3b0', '#ff9a2e'], line: '#7a2b00' });
}

/** Draws a font of pictures with the browser's own typeface. */
export function drawFont(text: string, { fill, line }: FontLook): BitmapFont {
  const [cell, height, edge] = [56, 66, 4];
  // A repeated character gets one cell: 1001 needs two.
  const letters = [...new Set(text)];
  const frames: Record<string, object> = {};
  const sheet = picture(letters.length * cell, height, (c) => {
    const shade = c.createLinearGradient(0, 8, 0, 48);
    // Spreads the colours evenly: three of them sit at 0, 0.5 and 1. At least two are needed,
    // because a single one would divide 0 by 0.
    for (const [i, colour] of fill.entries()) shade.addColorStop(i / (fill.length - 1), colour);
    // Half of the line falls inside the letter, where the fill covers it, so double the edge
    // leaves 4 pixels visible outside.
    Object.assign(c, { font: 'bold 48px sans-serif', lineWidth: 2 * edge, lineJoin: 'round', strokeStyle: line, fillStyle: shade });
    for (const [i, letter] of letters.entries()) {
      // The outline goes first; the other way round it would eat into the letter.
      c.strokeText(letter, i * cell + edge, 45);
      c.fillText(letter, i * cell + edge, 45);
      const width = Math.ceil(c.measureText(letter).width);
      // A letter 27 wide gets a frame of 35 but advances by 31, so neighbouring outlines overlap
      // by one edge. The frame never exceeds its cell, which would show part of the next letter.
      // The entries are complete once picture returns, in time for the JSON below.
      frames[letter] = { x: i * cell, y: 0, w: Math.min(cell, width + 2 * edge), h: height, xadvance: width + edge };
    }
  });
  return BitmapFont.read(JSON.stringify({ file: '', frames }), '', sheet, 'samples');
}
