import type { Browser } from 'playwright-core';

export interface Picture {
  readonly title: string;
  readonly jpeg: Buffer;
  /** Something is wrong with what it shows. */
  readonly marked: boolean;
}

const ROWS = 2;

const escapeHtml = (text: string) => text.replace(/[&<]/g, (c) => `&#${c.charCodeAt(0)};`);

const figure = ({ title, jpeg, marked }: Picture) =>
  `<figure><img src="data:image/jpeg;base64,${jpeg.toString('base64')}"><figcaption${marked ? ' class=marked' : ''}>${escapeHtml(title)}</figcaption></figure>`;

const sheet = (pictures: readonly Picture[], columns: number) => `<!DOCTYPE html><style>
body { margin: 0; padding: 8px; display: grid; grid-template-columns: repeat(${columns}, max-content); gap: 8px; width: max-content; background: #222 }
figure { margin: 0 } img { display: block }
figcaption { font: bold 18px sans-serif; color: #fff; padding: 4px } .marked { background: #c22 }
</style>${pictures.map(figure).join('')}`;

/** Puts labelled pictures together, two rows a sheet. */
export async function drawSheets(browser: Browser, pictures: readonly Picture[], columns: number): Promise<Buffer[]> {
  const page = await browser.newPage();
  const sheets: Buffer[] = [];
  for (let i = 0; i < pictures.length; i += ROWS * columns) {
    await page.setContent(sheet(pictures.slice(i, i + ROWS * columns), columns));
    sheets.push(await page.locator('body').screenshot());
  }
  await page.close();
  return sheets;
}
