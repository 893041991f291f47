import type { Page } from 'playwright-core';
import type { UISkinBase } from '#core/window/UISkinBase';
import { baseWindows } from '#core/window/WND_BASEID';
import { WND } from '#game/ui/windows';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { bundleAlone } from '#tools/build/bundle';
import type { LocalWorld } from '#tools/build/localWorld';

const LOGIN = baseWindows.WND_NONE_LOGIN.gameId;
const SERVER = baseWindows.WND_LOGIN.gameId;

/** The milliseconds of game time for each frame while time is sped up. Below 15 frames a second the game would ask whether to show less. */
const FLYING_MS = 50;

type Steps = readonly (string | number)[];

const nameOf = (window: number) => Object.entries(WND).find(([, id]) => id === window)?.[0] ?? String(window);

/**
 * Plays the game on a page. It finds windows by their ids, and reads and taps their parts. Steps lead to a part of a window, or on to rows
 * of lists and their parts: `tap(WND.WndMail, 'list', 2, 'btnTake')`.
 */
export class Player {
  private constructor(readonly page: Page) {}

  /** Opens the game in a page whose time can be sped up. The page can be the world's own, or have an address elsewhere. */
  static async open(page: Page, { server, origin }: LocalWorld, path = ''): Promise<Player> {
    server.socket('/echo', (socket) => socket.on('message', (data) => socket.send(data)));
    await page.addInitScript(`globalThis.echoAddress = '${origin.replace('http', 'ws')}/echo';`);
    await page.addInitScript((await bundleAlone('pageClock', 'tests/browser/roads/pageClock.ts')).code);
    await page.goto(new URL(path, `${origin}/`).href);
    return new Player(page);
  }

  /** Waits until a window is open and shows this part. */
  async sees(window: number, ...part: Steps): Promise<void> {
    await this.watchFor(
      ([id, steps]) => {
        const windows = globalThis.zx?.core.UIMgr.Ins;
        if (!windows?.IsWndVisible(id)) return false;
        if (!steps.length) return true;
        let control: DisplayObject | undefined = windows.QuerySkin(id)?.mControl.GetTouchCtrl(...steps);
        while (control?.visible && control !== control.stage) control = control.parent;
        return !!control?.visible;
      },
      [window, part] as const,
    );
  }

  /** Waits until a window is closed. */
  async seesNo(window: number): Promise<void> {
    await this.watchFor((id) => !globalThis.zx?.core.UIMgr.Ins.IsWndVisible(id), window);
  }

  /** Taps a part of a window, as soon as it exists, has stopped moving and is not covered. */
  async tap(window: number, ...part: Steps): Promise<void> {
    const looking = this.page.waitForFunction(
      ([id, steps]) => {
        const windows = globalThis.zx?.core.UIMgr.Ins;
        const skin = windows?.IsWndVisible(id) ? windows.QuerySkin(id) : undefined;
        const control = skin?.mControl.GetTouchCtrl(...steps);
        const canvas = document.querySelector('canvas')?.getBoundingClientRect();
        // While a window is still growing, its parts would move away before the finger touches them.
        if (!control?.stage || !canvas || skin?.scaleX !== 1) return undefined;
        const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
        let hit = control.stage.hitTest(x, y);
        while (hit && hit !== control) hit = hit.parent;
        const { stageWidth, stageHeight } = control.stage;
        return hit && { x: canvas.left + (x / stageWidth) * canvas.width, y: canvas.top + (y / stageHeight) * canvas.height };
      },
      [window, part] as const,
    );
    const found = await looking.catch((error) => this.giveUp(`cannot tap ${nameOf(window)} ${part.join(' ')}`, error));
    const place = await found.jsonValue();
    if (place) await this.page.mouse.click(place.x, place.y);
  }

  /** Waits until a part of a window has a text that contains `wanted`. Returns the whole text. */
  async reads(window: number, part: string | Steps, wanted = ''): Promise<string> {
    return this.watchFor(
      ([id, steps, words]) => {
        const control = globalThis.zx?.core.UIMgr.Ins.QuerySkin(id)?.mControl.GetTouchCtrl(...steps);
        const { text, label } = (control ?? {}) as { text?: string; label?: string };
        const said = text || label;
        return said?.includes(words) ? said : '';
      },
      [window, typeof part === 'string' ? [part] : part, wanted] as const,
    );
  }

  /** Waits until `look` returns something true in the page. It is called after every frame, even while time is sped up. */
  private watchFor<A, T>(look: (args: A) => T, args: A): Promise<T> {
    const wanted = JSON.stringify(args);
    return this.page.evaluate<T>(`watchFor(() => (${look})(${wanted}))`).catch((error) => this.giveUp(`never saw ${wanted}`, error));
  }

  /** Fails with a list of the open windows, because usually one of them is in the way. */
  private async giveUp(what: string, cause: unknown): Promise<never> {
    const open = await this.page.evaluate(() => {
      const windows = globalThis.zx?.core.UIMgr.Ins;
      return windows?.children.map((host) => (host as UISkinBase).ID).filter((id) => windows.IsWndVisible(id)) ?? [];
    });
    throw new Error(`${what}; open, the topmost first: ${open.reverse().map(nameOf).join(', ')}`, { cause });
  }

  /** Waits for a line in the game's log. */
  async hears(line: string): Promise<void> {
    await this.page.waitForEvent('console', (message) => message.text().includes(line));
  }

  /** Speeds up time until something has happened that only takes time. */
  async waitsFor(happening: Promise<unknown>): Promise<void> {
    await this.page.evaluate((ms) => hurry(ms), FLYING_MS);
    await happening;
    await this.page.evaluate(() => hurry(0));
  }

  /** Goes from the login window into the game. */
  async enter(name: string): Promise<void> {
    await this.tap(LOGIN, 'idtext');
    // The field may still contain the name of an earlier player.
    await this.page.fill('input', name);
    await this.tap(LOGIN, 'Btn_Yes2');
    await this.reads(SERVER, 'Name');
    await Promise.all([this.hears('enter game successed'), this.tap(SERVER, 'btnBegin')]);
  }
}
