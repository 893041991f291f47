import type { Page } from 'playwright-core';
import { bundleAlone } from '../build/bundle';
import type { TourWindow } from './findWindows';
import type { guide } from './guide';

type Guide = typeof guide;

/** Complaints of the graphics driver about reading pixels, which is what pictures of a page need. */
const isHarmless = (text: string) => text.includes('GPU stall due to ReadPixels');
const MISSING_PART = /: part ".*" is /;

const ANSWER_MS = 60_000;
const LOADING_MS = 300_000;

const firstLine = (error: Error) => error.message.split('\n')[0];

/** Somebody who enters the game in a page and looks at windows, one after the other. */
export class Visitor {
  private heard: string[] = [];
  /** The client goes on trying to load them while other windows are open. */
  private readonly missing = new Set<string>();
  /** A window has left the game in a state in which no other can be visited. */
  isLost = false;

  private constructor(readonly page: Page) {
    page.on('pageerror', (error) => this.heard.push(error.stack ?? error.message));
    page.on('console', (message) => {
      const { url } = message.location();
      // The browser does not name in the text what it could not load.
      const text = message.text().replace('load resource', `load ${url}`);
      if ((message.type() === 'error' && !isHarmless(text)) || MISSING_PART.test(text)) this.heard.push(text);
    });
  }

  /** The page shows the client's start. */
  static async enter(page: Page, name: string): Promise<Visitor> {
    const visitor = new Visitor(page);
    await page.addScriptTag({ content: (await bundleAlone('guide', 'tools/tour/guide.ts')).code });
    await visitor.ask('enter', [name], LOADING_MS);
    return visitor;
  }

  /** Opens a window, lets somebody take a picture of it, closes it, and answers what is wrong with it. */
  async visit({ name }: TourWindow, takePicture?: () => Promise<void>): Promise<string[]> {
    const problems = await this.ask('open', [name]).catch((error: Error) => [firstLine(error)]);
    if (takePicture) await this.ask('pose', []).then(takePicture, (error: Error) => problems.push(firstLine(error)));
    await this.ask('close', []).catch((error: Error) => {
      problems.push(firstLine(error));
      this.isLost = true;
    });
    const pictureIn = (line: string) => /\w+_(?:png|jpg)/.exec(line)?.[0] ?? '';
    const all = [...new Set([...this.heard.splice(0), ...problems])].filter((line) => !this.missing.has(pictureIn(line)));
    for (const line of all) if (pictureIn(line)) this.missing.add(pictureIn(line));
    return all;
  }

  private async ask<N extends keyof Guide>(
    operation: N,
    values: Parameters<Guide[N]>,
    patience = ANSWER_MS,
  ): Promise<Awaited<ReturnType<Guide[N]>>> {
    const answer = this.page.evaluate(`guide.${operation}(...${JSON.stringify(values)})`);
    let timer: NodeJS.Timeout | undefined;
    const silence = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('the page does not answer')), patience);
    });
    return Promise.race([answer, silence]).finally(() => clearTimeout(timer)) as Promise<Awaited<ReturnType<Guide[N]>>>;
  }
}
