import { join } from 'node:path';
import { renderAsync } from '@resvg/resvg-js';
import { encode } from 'jpeg-js';

const FONTS = 'node_modules/@expo-google-fonts';

/** The letters of the logo and of numbers that are pictures. Those of the machine are not used: every build draws the same. */
const font = {
  loadSystemFonts: false,
  fontFiles: [
    join(FONTS, 'lilita-one/400Regular/LilitaOne_400Regular.ttf'),
    join(FONTS, 'cinzel-decorative/900Black/CinzelDecorative_900Black.ttf'),
  ],
  defaultFontFamily: 'Lilita One',
};

const JPEG_QUALITY = 88;

/** Turns a drawing into pixels of its own size. */
export async function toPng(svg: string): Promise<Uint8Array> {
  return (await renderAsync(svg, { font })).asPng();
}

/** For pictures that fill the screen: a tenth of the size, without transparency. */
export async function toJpeg(svg: string): Promise<Uint8Array> {
  const { pixels, width, height } = await renderAsync(svg, { font });
  return encode({ data: pixels, width, height }, JPEG_QUALITY).data;
}
