import '#core/base/census';
import type { census } from '#core/base/census';
import type { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import type { UIBase } from '#core/window/UIBase';
import type { UIMgr } from '#core/window/UIMgr';
import type { WND_INFO } from '#core/window/WND_INFO';
import { allDefinitions } from '#platform/registry';

declare global {
  /** Only where the page's record asks for it. */
  var zx:
    | {
        core: { UIMgr: typeof UIMgr; UIFlyWndMgr: typeof UIFlyWndMgr; WND_INFO: typeof WND_INFO; census: typeof census };
        game: Record<string, { Ins: UIBase } | undefined>;
      }
    | undefined;
}

type Names = { [name: string]: Names };

/**
 * Puts every registered class where the browser's console finds it, under its qualified name, so that a developer or a test can do
 * there what a guide does. A name without a namespace belongs to `zx.game`.
 *
 * ```ts
 * zx.core.UIMgr.Ins.OpenWindow(829);
 * zx.game.WndBagNew.Ins.TouchCtrl('list', 2);
 * ```
 */
export function putNamesInConsole(): void {
  const page = globalThis as unknown as Names;
  for (const [name, definition] of allDefinitions()) {
    const path = (name.includes('.') ? name : `zx.game.${name}`).split('.');
    const last = path.pop() ?? '';
    if (path[0] !== 'zx') continue;
    let space = page;
    for (const step of path) space = space[step] ??= {};
    space[last] ??= definition as Names;
  }
}
