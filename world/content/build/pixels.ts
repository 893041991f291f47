import { join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import sharp from 'sharp';

const FONTS = 'node_modules/@expo-google-fonts';

/** The typefaces of drawings. Those of the machine are not used: every build draws the same. */
const font = {
  loadSystemFonts: false,
  fontFiles: [
    join(FONTS, 'lilita-one/400Regular/LilitaOne_400Regular.ttf'),
    join(FONTS, 'baloo-2/600SemiBold/Baloo2_600SemiBold.ttf'),
    join(FONTS, 'cinzel-decorative/900Black/CinzelDecorative_900Black.ttf'),
  ],
  defaultFontFamily: 'Lilita One',
};

const ROOM = 1024;

function sizeOf(svg: string): { width: number; height: number } {
  const [, width, height] = /width="([\d.]+)" height="([\d.]+)"/.exec(svg) ?? [];
  return { width: Math.round(Number(width)), height: Math.round(Number(height)) };
}

/** The renderer ends the whole process over a blur that lies far outside a small canvas, as in a cut from a large scene. */
function withRoom(svg: string): string {
  if (!svg.includes(' filter=')) return svg;
  const { width, height } = sizeOf(svg);
  return svg.replace(
    /^<svg[^>]*>/,
    `<svg xmlns="http://www.w3.org/2000/svg" width="${Math.max(width, ROOM)}" height="${Math.max(height, ROOM)}">`,
  );
}

/** What a colour was before it was multiplied by its opacity. The index is opacity * 256 + colour. */
const PLAIN = Uint8ClampedArray.from({ length: 256 * 256 }, (_, i) => Math.round((i % 256) / (Math.floor(i / 256) / 255)));

/** Changes the pixels in place: the renderer multiplies each colour by its opacity, and picture files hold it plain. */
function makePlain(pixels: Uint8Array): Uint8Array {
  for (let i = 0; i < pixels.length; i += 4) {
    const opacity = pixels[i + 3];
    if (opacity === 0 || opacity === 255) continue;
    for (let j = i; j < i + 3; j++) pixels[j] = PLAIN[opacity * 256 + pixels[j]];
  }
  return pixels;
}

/** Turns a drawing into pixels of its own size: a "webp", a "jpg", or a "png" of 256 colours. The effort makes the file smaller, not worse. */
export async function encode(svg: string, format: string): Promise<Uint8Array> {
  const { width, height } = sizeOf(svg);
  const { pixels } = await renderAsync(withRoom(svg), { font, crop: { left: 0, top: 0, right: width, bottom: height } });
  const picture = sharp(makePlain(pixels), { raw: { width, height, channels: 4 } });
  if (format === 'jpg') return picture.jpeg({ quality: 76, mozjpeg: true }).toBuffer();
  if (format === 'png') return picture.png({ palette: true }).toBuffer();
  return picture.webp({ quality: 80, alphaQuality: 73, smartSubsample: true, effort: 6 }).toBuffer();
}

/** The beginning of a PNG file of the drawing's size, which is all that the host of tests reads of a picture. */
export function headerOf(svg: string): Uint8Array {
  const { width, height } = sizeOf(svg);
  const header = new DataView(new ArrayBuffer(24));
  header.setUint32(0, 0x89504e47);
  header.setUint32(16, width);
  header.setUint32(20, height);
  return new Uint8Array(header.buffer);
}
