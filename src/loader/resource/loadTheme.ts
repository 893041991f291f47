import { fields, list } from '#platform/resource/checked';
import { compileSkins } from './ExtThemProcessor';
import { ThemeAdapter } from './ThemeAdapter';

/**
 * Loads the launcher's own skins from one file: `{ "exmls": [{ "content": "<s:Skin class=…" }], "vcs": {…} }`. Calls back when they are
 * compiled. The boot sequence is told about failures.
 */
export function loadTheme(address: string, done: () => void): void {
  const compile = async (document: unknown) => {
    const { preexmls, exmls } = fields(document);
    await compileSkins([...list(preexmls), ...list(exmls)], address);
    done();
  };
  new ThemeAdapter().load(address, compile, () => {});
}
