/*
 * Tests the import rules on small projects written as strings, from reading the source to the
 * finished message. Each case maps paths to code, builds a graph from it without touching the disk
 * and runs all rules together, so an accepted case must satisfy every one of them. The cases go
 * from layers to storeys and areas within the game, and end with base classes in circles.
 */
import { describe, expect, it } from 'vitest';
import { findCircles, readGraph } from './graph';
import { checkImports } from './importRules';

const graphOf = (files: Record<string, string>) => readGraph(new Map(Object.entries(files)));
const check = (files: Record<string, string>) => checkImports(graphOf(files));
/**
 * Source of a file that defines a window and registers it. The line break at the start lets it be
 * appended to an import.
 */
const windowFile = (name: string) => `\nexport class ${name} {}\nregisterWindow('${name}', ${name}, {});`;

describe('layers', () => {
  // The number is the count of expected violations. Type imports, re-exports and dynamic imports
  // count like plain ones. The imported files are not in the graph, since the layer rule judges by
  // paths alone.
  it.each([
    ['src/core/ui/a.ts', "import { WND } from '../../game/ui/windows';", 1],
    ['src/core/a.ts', "import type { B } from '#loader/B';", 1],
    ['src/core/a.ts', "export * from '#wire/Evt';", 1],
    ['src/game/a.ts', "const load = () => import('../../world/b');", 1],
    ['src/game/a.ts', "import { Sprite } from 'pixi.js';", 1],
    ['src/platform/render/a.ts', "import { Sprite } from 'pixi.js';", 0],
    ['src/game/testing/a.ts', "import { b } from '#world/b';", 0],
    ['src/game/a.ts', "import { b } from '#core/b'; import { c } from '../wire/c';", 0],
  ])('%s: %s', (file, code, count) => {
    expect(check({ [file]: code })).toHaveLength(count);
  });
});

describe('storeys and areas', () => {
  // The project that each case below is added to. It has two windows in different areas, a class
  // registered as a controller and one registered as a view.
  const game = {
    'src/game/ui/shop/market/WndShop.ts': windowFile('WndShop'),
    'src/game/ui/hub/tips/WndTip.ts': windowFile('WndTip'),
    'src/game/ui/pve/mine/WndMine.ts': "export class WndMine { static get Ins() {} }\nregisterController('WndMine', WndMine);",
    'src/game/ui/shop/market/WndShop_Tbl.ts': "export class WndShop_Tbl {}\nregisterView('WndShop_Tbl', WndShop_Tbl, {});",
  };
  const shop = "import { WndShop } from '#game/ui/shop/market/WndShop';";
  // Appended to a case, this makes its file a window too. The same import of WndShop is then
  // refused for its area and no longer because the importer isn't a window.
  const own = windowFile('WndOwn');
  // Writes one entry of the window list. Joined twice, it declares the interface twice in one
  // file.
  const listed = (name: string, path: string) => `interface WindowClasses {\n  ${name}: typeof import('./${path}').${name};\n}\n`;

  it.each([
    ['model/Bag', shop, /Only a window imports a window.*getWnd\('WndShop'\)/],
    ['ui/shop/market/ShopMgr', shop, /Only a window/],
    ['ui/pve/mine/MineMgr', "import { WndMine } from './WndMine';", /Only a window/],
    ['ui/hero/list/WndOwn', shop + own, /another area/],
    ['ui/hub/city/WndOwn', shop + own, /another area/],
    ['ui/common/WndOwn', `import { WndTip } from '../hub/tips/WndTip';${own}`, /another area/],
    ['msg/a', "import { InitGame } from '../entry/InitGame';", /above the whole game/],
    ['flag/a', "import { hubRoutes } from '../ui/hub/hubRoutes';", /the hub's/],
    ['ui/WindowClasses', listed('WndTip', 'hub/tips/WndTip') + listed('WndMine', 'hub/tips/WndTip'), /WndMine is not registered/],
    ['ui/hero/list/WndOwn', 'export class WndOwn { static get Ins() {} }', /not registered/],
    ['ui/hero/list/WndMine', windowFile('WndMine'), /Keep one/],
  ])('refuses in %s: %s', (file, code, message) => {
    // The list must hold exactly this one message, so a case that also breaks a second rule fails.
    expect(check({ ...game, [`src/game/${file}.ts`]: code })).toEqual([expect.stringMatching(message)]);
  });

  it.each([
    ['model/Bag', "import type { WndShop } from '#game/ui/shop/market/WndShop';"],
    ['ui/shop/vip/WndOwn', shop + own],
    ['ui/hero/list/WndOwn', `import { WndTip } from '../../hub/tips/WndTip';${own}`],
    ['ui/hero/list/Row', "import { WndShop_Tbl } from '#game/ui/shop/market/WndShop_Tbl'; class Row extends WndShop_Tbl {}"],
    ['entry/a', shop],
  ])('allows in %s: %s', (file, code) => {
    expect(check({ ...game, [`src/game/${file}.ts`]: code })).toEqual([]);
  });
});

describe('base classes', () => {
  // Base needs helper only when run is called, yet the import alone is enough to load helper
  // first.
  const base = "import { helper } from './helper'; export class Base { run() { helper(); } }";

  it('must not be loaded in a circle with what extends them, also through files that pass names on', () => {
    const files = {
      'src/game/Base.ts': base,
      'src/game/helper.ts': "import { Wnd } from '#game/Wnd'; export const helper = () => Wnd;",
      'src/game/all.ts': "export * from './Base';",
      'src/game/Wnd.ts': "import { Base } from './all'; export class Wnd extends Base {}",
    };
    expect(check(files)).toEqual([
      expect.stringContaining(
        'src/game/Wnd.ts: Wnd extends Base, which is loaded with it in a circle: src/game/Base.ts → src/game/helper.ts → src/game/Wnd.ts',
      ),
    ]);
    // The circle has four files although the message names three: Wnd reaches Base through all.ts,
    // which lies on the way back. The message shows only the way from the base class to its
    // subclass.
    expect(findCircles(graphOf(files)).map((circle) => circle.length)).toEqual([4]);
  });

  // Here helper imports Wnd as a type, which loads nothing, so the chain from Wnd to Base to
  // helper ends there.
  it('may stand below, and types make no circle', () => {
    expect(
      check({
        'src/game/Base.ts': base,
        'src/game/helper.ts': "import type { Wnd } from './Wnd'; export const helper = (): Wnd | undefined => undefined;",
        'src/game/Wnd.ts': "import { Base } from './Base'; export class Wnd extends Base {}",
      }),
    ).toEqual([]);
  });
});
