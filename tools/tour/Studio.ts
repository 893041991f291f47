import type { Browser, Page } from 'playwright-core';
import type { TextFace } from '#platform/host/Host';
import { hanCharacters } from '#world/content/build/hanFont';
import { startBrowser } from '../../tests/browser/findBrowser';
import { bundleAlone } from '../build/bundle';
import type { easel } from './easel';
import type { Still, Typeface } from './Still';

type Easel = typeof easel;

/** Without hinting, a text at twice the size is exactly twice as wide. */
const NO_HINTING = '--font-render-hinting=none';
const MANIFESTS = /\.res\.json$/;
const FONT_FILE = /\.(woff2?|ttf|otf)$/;

const base64 = (bytes: Uint8Array) => Buffer.from(bytes).toString('base64');

/** The browser of the tour. It measures the game's letters and draws the stills. */
export class Studio {
  /** The warnings of the renderer since this list was last emptied. */
  readonly complaints: string[] = [];
  private readonly typefaces = new Map<string, Typeface>();
  private readonly sent = new Set<string>();

  private constructor(
    readonly browser: Browser,
    private readonly page: Page,
    private readonly content: ReadonlyMap<string, Uint8Array>,
  ) {
    page.on('pageerror', (error) => this.complaints.push(error.message));
    page.on('console', (message) => message.type() === 'error' && this.complaints.push(message.text()));
  }

  /** Opens the browser. `content` contains the pictures and the fonts. */
  static async open(content: ReadonlyMap<string, Uint8Array>): Promise<Studio> {
    const script = await bundleAlone('easel', 'tools/tour/easel.ts');
    const browser = await startBrowser(NO_HINTING);
    const studio = new Studio(browser, await browser.newPage(), content);
    await studio.page.addScriptTag({ content: script.code });
    const rare = hanCharacters();
    for (const [family, file] of fontsOf(content)) studio.typefaces.set(family, await studio.ask('addFont', family, base64(file), rare));
    return studio;
  }

  /** The width of a text, as in a page. A character that the fonts lack counts as wide as it is high. */
  widthOf(text: string, face: TextFace): number {
    const widths = [...text].map((letter, i, all) => {
      const typeface = this.typefaceOf(letter, face);
      return (typeface?.widths[letter] ?? 1) + (typeface?.kerning[letter + all[i + 1]] ?? 0);
    });
    return face.size * widths.reduce((sum, width) => sum + width, 0);
  }

  hasGlyph(character: string, face: TextFace): boolean {
    return !!this.typefaceOf(character, face);
  }

  /** The first font of the face that has the character. Other fonts than the game's own are measured like the game's. */
  private typefaceOf(character: string, { family }: TextFace): Typeface | undefined {
    const named = family.split(', ').flatMap((name) => this.typefaces.get(name) ?? []);
    return [...named, ...this.typefaces.values()].find(({ widths }) => character in widths);
  }

  /** Draws a still, and returns a PNG file. */
  async draw(still: Still, scale: number): Promise<Buffer> {
    for (const path of still.files) {
      const file = this.content.get(path);
      if (file && !this.sent.has(path)) await this.ask('addPicture', path, base64(file));
      this.sent.add(path);
    }
    return Buffer.from(await this.ask('draw', still, scale), 'base64');
  }

  /** The faults of some objects of a still that only their picture shows. */
  async judge(still: Still, ids: readonly number[]): Promise<string[]> {
    return (await this.ask('faintWords', still, ids)).map((words) => `hard to read: ${JSON.stringify(words)}`);
  }

  private ask<N extends keyof Easel>(operation: N, ...values: Parameters<Easel[N]>): Promise<Awaited<ReturnType<Easel[N]>>> {
    return this.page.evaluate(`easel.${operation}(...${JSON.stringify(values)})`);
  }
}

function fontsOf(content: ReadonlyMap<string, Uint8Array>): [family: string, file: Uint8Array][] {
  const manifests = [...content].filter(([path]) => MANIFESTS.test(path)).map(([, file]) => JSON.parse(Buffer.from(file).toString()));
  return (manifests as { items: { name: string; url: string }[] }[])
    .flatMap(({ items }) => items)
    .flatMap(({ name, url }) => {
      const file = FONT_FILE.test(url) && content.get(`resource/${url}`);
      return file ? [[name, file] as [string, Uint8Array]] : [];
    });
}
