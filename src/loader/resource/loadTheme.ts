import { fields, list } from '#platform/resource/checked';
import { compileSkins } from './ExtThemProcessor';
import { ThemeAdapter } from './ThemeAdapter';

/**
 * The skins that the launcher cannot do without, in one file: `{ "exmls": [{ "content": "<s:Skin class=…" }], "vcs": {…} }`.
 * Calls back once they are compiled; a failure is told to the boot sequence.
 */
export function loadTheme(address: string, done: () => void): void {
  const compile = async (document: unknown) => {
    const { preexmls, exmls } = fields(document);
    await compileSkins([...list(preexmls), ...list(exmls)], address);
    done();
  };
  new ThemeAdapter().load(address, compile, () => {});
}
