import { report } from '#platform/log';
import { getDefinitionByName } from '#platform/registry';
import type { WindowClasses } from './WindowClasses';

interface Controller {
  readonly Ins: object;
}

const controllers = new Map<string, Controller>();

/**
 * Returns a window's controller by the name that its class is registered under. This is how managers, rows, helpers and the
 * windows of other areas reach a window. `WindowClasses` lists the names.
 *
 * ```ts
 * getWnd('WndShop').OpenWindow();
 * ```
 *
 * The game has all windows. A unit test has those that it imports, and calls to any other do nothing.
 */
export function getWnd<Name extends keyof WindowClasses>(name: Name): InstanceType<WindowClasses[Name]> {
  return getWndAs(name);
}

/** The same for a name that is computed. The caller knows what the windows that it can name have in common. */
export function getWndAs<W extends object>(name: string): W {
  const cls = find(name);
  return (cls ? cls.Ins : absent(name)) as W;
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
