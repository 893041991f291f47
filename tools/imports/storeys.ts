import { posix } from 'node:path';
import type { Graph, Module, Problem } from './graph';

const MAIN_SCREENS = ['hub', 'bag', 'reports', 'worldMap'];

/** Matches `registerWindow('WndMail', …` and similar calls at the start of a line. */
const REGISTRATION = /^register(?:Window|View|Controller|Definition)\(\s*'(\w+)'/gm;
/** The names that `getWnd` knows, and a line of their list: `WndMail: typeof import('./social/mail/WndMail').WndMail;`. */
const WINDOW_CLASSES = 'src/game/ui/WindowClasses.ts';
const WINDOW_CLASS = /^ {2}(\w+): typeof import\('(.+)'\)\.(\w+);$/gm;

const nameOf = (file: string) => posix.basename(file, '.ts');
const areaOf = (file: string) => /^src\/game\/ui\/(\w+)\//.exec(file)?.[1] ?? '';
const isEntry = (file: string) => file.startsWith('src/game/entry/') || file === 'src/game/main.ts';
const isRouteTable = (file: string) => areaOf(file) === 'hub' && file.endsWith('Routes.ts');
const registeredIn = ({ code }: Module) => [...code.matchAll(REGISTRATION)].map(([, name]) => name);

/**
 * Whether a file contains a window. Such a file is in an area, and either calls `registerWindow`, or is named `Wnd…` and has a class with
 * `Ins`.
 */
function isWindowFile(file: string, graph: Graph): boolean {
  const code = graph.get(file)?.code;
  if (!code || !areaOf(file)) return false;
  return /^registerWindow\(/m.test(code) || (nameOf(file).startsWith('Wnd') && code.includes('static get Ins()'));
}

/**
 * Finds imports of windows that break the rule: only windows may import windows, and only those of their own area and of the main screens.
 */
export function* brokenStoreys(graph: Graph): Iterable<Problem> {
  yield* namesGivenTwice(graph);
  yield* wrongWindowClasses(graph);
  for (const [file, module] of graph) {
    if (!file.startsWith('src/game/') || file.includes('/testing/')) continue;
    for (const target of module.imports) {
      const reason = objection(file, target, graph);
      if (reason) yield { file, text: `imports ${target}. ${reason}` };
    }
    if (isWindowFile(file, graph) && !registeredIn(module).length)
      yield {
        file,
        text: 'is not registered. End it with registerWindow(…); without a skin of its own, with registerController(…) of #game/ui/getWnd.',
      };
  }
}

function objection(file: string, target: string, graph: Graph): string | undefined {
  if (isEntry(file)) return undefined;
  if (isEntry(target) || target === 'src/game/ui/allWindows.ts')
    return 'That stands above the whole game: raise an event that it listens for, or move what you need out of it.';
  if (isRouteTable(target) && areaOf(file) !== 'hub') return "The routes are the hub's: call ZXGoFuncMgr.Ins.OnGoFunc.";
  if (!isWindowFile(target, graph)) return undefined;

  const name = nameOf(target);
  const advice =
    `Call getWnd('${name}') of #game/ui/getWnd. ` +
    'An enum, a function or a base class that you need from that file moves to a file of its own.';
  if (!isWindowFile(file, graph)) return `Only a window imports a window. ${advice}`;
  const [from, to] = [areaOf(file), areaOf(target)];
  const isAllowed = from === to || to === 'common' || (MAIN_SCREENS.includes(to) && from !== 'common');
  return isAllowed ? undefined : `That window is of another area. ${advice}`;
}

/** Finds names of `WindowClasses` under which another class is registered, or none. */
function* wrongWindowClasses(graph: Graph): Iterable<Problem> {
  for (const [, name, path, type] of graph.get(WINDOW_CLASSES)?.code.matchAll(WINDOW_CLASS) ?? []) {
    const home = graph.get(posix.join(posix.dirname(WINDOW_CLASSES), `${path}.ts`));
    if (type !== name || !home || !registeredIn(home).includes(name))
      yield { file: WINDOW_CLASSES, text: `${name} is not registered under this name in ${path}. Register it at the end of its file.` };
  }
}

function* namesGivenTwice(graph: Graph): Iterable<Problem> {
  const homes = new Map<string, string>();
  for (const [file, module] of graph)
    for (const name of registeredIn(module)) {
      const home = homes.get(name);
      if (home) yield { file, text: `registers ${name}, and so does ${home}. Keep one.` };
      else homes.set(name, file);
    }
}
