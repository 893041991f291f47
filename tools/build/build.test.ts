import { describe, expect, it } from 'vitest';
import { findBrokenBases } from './brokenBases';
import { findCodeFromText } from './codeFromText';

describe('code from text', () => {
  it.each([
    ['eval("1")', 1],
    ['new Function("a", "return a")', 1],
    ['Function("return this")()', 1],
    ['x instanceof Function; Function.prototype.call; "eval(1)"; a.eval(1)', 0],
  ])('%s', (code, count) => {
    expect(findCodeFromText('a.js', code)).toHaveLength(count);
  });
});

describe('base classes', () => {
  const find = (files: Record<string, string>) => findBrokenBases(new Map(Object.entries(files)));
  const base = "import { helper } from './helper'; export class Base { run() { helper(); } }";

  it('must not be loaded in a circle with what extends them, also through files that pass names on', () => {
    const files = {
      'src/game/Base.ts': base,
      'src/game/helper.ts': "import { Wnd } from '#game/Wnd'; export const helper = () => Wnd;",
      'src/game/all.ts': "export * from './Base';",
      'src/game/Wnd.ts': "import { Base } from './all'; export class Wnd extends Base {}",
    };
    expect(find(files)).toEqual([
      'src/game/Wnd.ts: Wnd extends Base, which is loaded with it in a circle: src/game/Base.ts → src/game/helper.ts → src/game/Wnd.ts',
    ]);
  });

  it('may stand below, and types make no circle', () => {
    expect(
      find({
        'src/game/Base.ts': base,
        'src/game/helper.ts': "import type { Wnd } from './Wnd'; export const helper = (): Wnd | undefined => undefined;",
        'src/game/Wnd.ts': "import { Base } from './Base'; export class Wnd extends Base {}",
      }),
    ).toEqual([]);
  });
});
