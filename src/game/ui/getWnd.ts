import { report } from '#platform/log';
import { getDefinitionByName } from '#platform/registry';

interface Controller {
  readonly Ins: object;
}

const controllers = new Map<string, Controller>();

/**
 * Returns a window's controller by the name that its class is registered under. This is how managers, rows, helpers and the
 * windows of other areas reach a window: they import its type only. `npm test` checks that name and type agree.
 *
 * ```ts
 * import type { WndShop } from '#game/ui/shop/general/WndShop';
 *
 * getWnd<WndShop>('WndShop').OpenWindow();
 * ```
 *
 * The game has all windows. A unit test has those that it imports, and calls to any other do nothing.
 */
export function getWnd<W extends object>(name: string): W {
  const cls = find(name);
  return (cls ? cls.Ins : absent(name)) as W;
}

/** The same for static members: `getWndClass<typeof WndName>('WndName').MaxUserNameLen`. */
export function getWndClass<C extends object>(name: string): C {
  return (find(name) ?? absent(name)) as C;
}

/** Makes a class known to `getWnd` that has no skin of its own: a part of a window, or the door to several. */
export function registerController(name: string, cls: Controller): void {
  controllers.set(name, cls);
}

const find = (name: string) => (getDefinitionByName(name) as Controller | undefined) ?? controllers.get(name);

function absent(name: string): object {
  report('debug', `${name} is not loaded: a test that counts on it imports its file`);
  return new Proxy({}, { get: () => () => {} });
}
