import type { Browser } from 'playwright-core';

export interface Picture {
  readonly title: string;
  readonly png: Buffer;
  /** The faults of the window in the picture. */
  readonly faults: readonly string[];
}

const ROWS = 2;
/** The width of a contact sheet in pixels. It fits on a large screen, and small texts are still readable. */
const SHEET_WIDTH = 1640;
const MOST_FAULTS = 3;

const escapeHtml = (text: string) => text.replace(/[&<]/g, (c) => `&#${c.charCodeAt(0)};`);

const figure = ({ title, png, faults }: Picture) => `<figure><img src="data:image/png;base64,${png.toString('base64')}">
<figcaption${faults.length ? ' class=marked' : ''}><b>${escapeHtml(title)}</b>
${faults.slice(0, MOST_FAULTS).map(escapeHtml).join('<br>')}</figcaption></figure>`;

const sheet = (pictures: readonly Picture[], columns: number) => `<!DOCTYPE html><meta charset="utf-8"><style>
body { margin: 0; padding: 6px; display: grid; gap: 6px; width: max-content; background: #222 }
body { grid-template-columns: repeat(${Math.min(columns, pictures.length)}, ${Math.floor(SHEET_WIDTH / columns)}px) }
figure { margin: 0 } img { display: block; width: 100% } b { display: block; font-size: 17px }
figcaption { font: 14px sans-serif; color: #fff; padding: 3px } .marked { background: #c22 }
</style>${pictures.map(figure).join('')}`;

/** Arranges labelled pictures on contact sheets, with two rows on each. */
export async function drawSheets(browser: Browser, pictures: readonly Picture[], columns: number): Promise<Buffer[]> {
  const page = await browser.newPage();
  // On a busy machine a sheet takes its time. To give up would lose all pictures of the tour.
  page.setDefaultTimeout(0);
  const sheets: Buffer[] = [];
  for (let i = 0; i < pictures.length; i += ROWS * columns) {
    await page.setContent(sheet(pictures.slice(i, i + ROWS * columns), columns));
    sheets.push(await page.locator('body').screenshot());
  }
  await page.close();
  return sheets;
}
