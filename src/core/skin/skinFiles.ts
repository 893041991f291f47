import { gGameCfg } from '#core/host/GameCfg';
import { getDefinitionByName } from '#platform/registry';
import { onReset } from '#platform/reset';
import { guarded } from '#platform/time/Ticker';
import { type SkinClass, useSkinLoader } from '#platform/ui/Component';
import { ZXEXMLParser } from './ZXEXMLParser';

/** Loads the text of a theme or skin file. Exactly one of the callbacks is called. */
export interface ThemeAdapter {
  getTheme(address: string, onLoaded: (text: string) => void, onError: () => void, caller?: unknown): void;
}

type SkinCallback = (skin: SkinClass | undefined, problem?: string) => void;

const noTheme: ThemeAdapter = { getTheme: (_address, _onLoaded, onError) => onError() };

/** Loads and compiles skin files by their path, each only once. */
class SkinFiles {
  adapter = noTheme;
  private readonly compiled = new Map<string, SkinClass>();
  private readonly waiting = new Map<string, SkinCallback[]>();
  private readonly parser = new ZXEXMLParser();

  has(path: string): boolean {
    return this.compiled.has(path);
  }

  /**
   * Loads a skin. If it is already compiled, the callback runs at once. After a failure, all waiting callbacks are told, and the next call
   * tries again.
   */
  load(name: string, done: SkinCallback): void {
    const path = FrmEuiPath(name);
    const known = this.compiled.get(path);
    const waiting = this.waiting.get(path);
    if (known) done(known);
    else if (waiting) waiting.push(done);
    else {
      this.waiting.set(path, [done]);
      this.fetch(path);
    }
  }

  private fetch(path: string): void {
    this.adapter.getTheme(
      path,
      (text) => this.compile(path, text),
      () => this.finish(path, undefined, `skin ${path} cannot be loaded`),
      this,
    );
  }

  private compile(path: string, text: string): void {
    try {
      const skin = text ? this.parser.parse(text) : undefined;
      if (skin) this.compiled.set(path, skin);
      this.finish(path, skin, `skin ${path} is empty`);
    } catch (error) {
      this.finish(path, undefined, `skin ${path} cannot be compiled: ${error instanceof Error ? error.message : String(error)}`);
    }
  }

  private finish(path: string, skin: SkinClass | undefined, problem: string): void {
    const callbacks = this.waiting.get(path) ?? [];
    this.waiting.delete(path);
    for (const done of callbacks) guarded('skin', () => done(skin, skin ? undefined : problem));
  }

  clear(): void {
    this.adapter = noTheme;
    this.compiled.clear();
    this.waiting.clear();
  }
}

export const skinFiles = new SkinFiles();

useSkinLoader(skinFiles);
onReset(() => skinFiles.clear());

/** Sets the loader for skin files. The launcher calls this. */
export function useThemeAdapter(adapter: ThemeAdapter): void {
  skinFiles.adapter = adapter;
}

/** The value of `skinName` for a skin: its name if the class exists, or else the path of its file. */
export function FrmEuiPath(name: string): string {
  return !name || name.endsWith('.exml') || getDefinitionByName(name) ? name : `${gGameCfg.thmRoot}${name}.exml`;
}
