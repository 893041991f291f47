import type { Page } from 'playwright-core';
import { baseWindows } from '#core/window/WND_BASEID';

const LOGIN = baseWindows.WND_NONE_LOGIN.gameId;
const SERVER = baseWindows.WND_LOGIN.gameId;

/** Of the game's time for each frame, while time flies. */
const FLYING_MS = 50;

type Steps = readonly (string | number)[];

/** What a test needs of the game's window manager and of the controls in a window, as they are in the page. */
interface GameControl {
  readonly width: number;
  readonly height: number;
  readonly visible: boolean;
  readonly text?: string;
  readonly label?: string;
  readonly parent?: GameControl;
  readonly stage?: GameControl & { readonly stageWidth: number; readonly stageHeight: number };
  localToGlobal(x: number, y: number): { x: number; y: number };
  hitTest(x: number, y: number): GameControl | undefined;
}
interface GamePage {
  zxgame?: {
    UIMgr: {
      Ins: {
        IsWndVisible(id: number): boolean;
        QuerySkin(id: number): { mControl: { GetTouchCtrl(...steps: Steps): GameControl | undefined } } | undefined;
      };
    };
  };
}

/**
 * Somebody who sits before the page: sees windows by their ids, and reads and taps what is in them.
 * Steps lead to a part of a window, or on to rows of lists and their parts: `tap(WND.WndMail, 'list', 2, 'btnTake')`.
 */
export class Player {
  constructor(readonly page: Page) {}

  /** Waits until a window is open, and a part of it is shown. */
  async sees(window: number, ...part: Steps): Promise<void> {
    await this.page.waitForFunction(
      ([id, steps]) => {
        const { zxgame } = globalThis as GamePage;
        if (!zxgame?.UIMgr.Ins.IsWndVisible(id)) return false;
        if (!steps.length) return true;
        let control = zxgame.UIMgr.Ins.QuerySkin(id)?.mControl.GetTouchCtrl(...steps);
        while (control?.visible && control !== control.stage) control = control.parent;
        return !!control?.visible;
      },
      [window, part] as const,
    );
  }

  /** Taps a part of a window, as soon as it is there and nothing covers it. */
  async tap(window: number, ...part: Steps): Promise<void> {
    const found = await this.page.waitForFunction(
      ([id, steps]) => {
        const { zxgame } = globalThis as GamePage;
        const skin = zxgame?.UIMgr.Ins.IsWndVisible(id) ? zxgame.UIMgr.Ins.QuerySkin(id) : undefined;
        const control = skin?.mControl.GetTouchCtrl(...steps);
        const canvas = document.querySelector('canvas')?.getBoundingClientRect();
        if (!control?.stage || !canvas) return undefined;
        const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
        let hit = control.stage.hitTest(x, y);
        while (hit && hit !== control) hit = hit.parent;
        const { stageWidth, stageHeight } = control.stage;
        return hit && { x: canvas.left + (x / stageWidth) * canvas.width, y: canvas.top + (y / stageHeight) * canvas.height };
      },
      [window, part] as const,
    );
    const place = await found.jsonValue();
    if (place) await this.page.mouse.click(place.x, place.y);
  }

  /** Waits until a part of a window says something, or just this among other things. Answers all that it says. */
  async reads(window: number, part: string, wanted = ''): Promise<string> {
    const text = await this.page.waitForFunction(
      ([id, name, words]) => {
        const control = (globalThis as GamePage).zxgame?.UIMgr.Ins.QuerySkin(id)?.mControl.GetTouchCtrl(name);
        const said = control?.text || control?.label;
        return said?.includes(words) && said;
      },
      [window, part, wanted] as const,
    );
    return (await text.jsonValue()) || '';
  }

  /** Waits for a line of the game's log. */
  async hears(line: string): Promise<void> {
    await this.page.waitForEvent('console', (message) => message.text().includes(line));
  }

  /** Lets time fly until something has happened that only takes time. */
  async waitsFor(happening: Promise<unknown>): Promise<void> {
    await this.page.evaluate((ms) => hurry(ms), FLYING_MS);
    await happening;
    await this.page.evaluate(() => hurry(0));
  }

  /** From the login window into the game. */
  async enter(name: string): Promise<void> {
    await this.tap(LOGIN, 'idtext');
    await this.page.keyboard.type(name);
    await this.tap(LOGIN, 'Btn_Yes2');
    await this.reads(SERVER, 'Name');
    await Promise.all([this.hears('enter game successed'), this.tap(SERVER, 'btnBegin')]);
  }
}
