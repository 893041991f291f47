import type { Page } from 'playwright-core';

/** The part of the game's window manager that a test needs, as it is in the page. */
interface GameWindow {
  readonly visible: boolean;
  readonly stage: { readonly stageWidth: number; readonly stageHeight: number };
  readonly mControl: { GetTouchCtrl(...steps: (string | number)[]): GameControl | undefined };
}
interface GameControl {
  readonly width: number;
  readonly height: number;
  localToGlobal(x: number, y: number): { x: number; y: number };
}
interface GamePage {
  zxgame?: { UIMgr: { Ins: { IsWndVisible(id: number): boolean; QuerySkin(id: number): GameWindow } } };
}

/** Somebody who sits before the page: sees windows by their ids, and taps what is in them. */
export class Player {
  constructor(readonly page: Page) {}

  async sees(window: number): Promise<void> {
    await this.page.waitForFunction((id) => (globalThis as GamePage).zxgame?.UIMgr.Ins.IsWndVisible(id), window);
  }

  /** Taps a part of a window; further steps lead to rows of lists and their parts. */
  async tap(window: number, ...part: (string | number)[]): Promise<void> {
    await this.sees(window);
    const { x, y } = await this.page.evaluate(
      ([id, steps]) => {
        const skin = (globalThis as GamePage).zxgame?.UIMgr.Ins.QuerySkin(id);
        const control = skin?.mControl.GetTouchCtrl(...steps);
        const canvas = document.querySelector('canvas')?.getBoundingClientRect();
        if (!skin || !control || !canvas) throw new Error(`window ${id} has no ${steps.join(' ')}`);
        const middle = control.localToGlobal(control.width / 2, control.height / 2);
        const { stageWidth, stageHeight } = skin.stage;
        return {
          x: canvas.left + (middle.x / stageWidth) * canvas.width,
          y: canvas.top + (middle.y / stageHeight) * canvas.height,
        };
      },
      [window, part] as const,
    );
    await this.page.mouse.click(x, y);
  }
}
