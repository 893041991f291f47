import { gGameCfg } from '#core/host/GameCfg';
import { getDefinitionByName } from '#platform/registry';
import { onReset } from '#platform/reset';
import { guarded, onceWithin } from '#platform/time/Ticker';
import { type SkinClass, useSkinLoader } from '#platform/ui/Component';
import type { CompiledSkinClass } from './CompiledSkin';
import { ZXEXMLParser } from './ZXEXMLParser';

/** Loads the text of a theme or skin file. Exactly one of the callbacks is called. */
export interface ThemeAdapter {
  getTheme(address: string, onLoaded: (text: string) => void, onError: () => void, caller?: unknown): void;
}

type SkinCallback = (skin: SkinClass | undefined, problem?: string) => void;

/** How long a skin waits for those that its elements wear. Without them it can still be used. */
const USED_SKINS_LIMIT_MS = 10_000;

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

  /** Whether a skin is on its way. Its class may already have its name, while the skins of its elements are still missing. */
  isLoading(name: string): boolean {
    return this.waiting.has(addressOf(name));
  }

  /**
   * Loads a skin. If it is already compiled, the callback runs at once. After a failure, all waiting callbacks are told, and the next call
   * tries again.
   */
  load(name: string, done: SkinCallback): void {
    const path = this.isLoading(name) ? addressOf(name) : FrmEuiPath(name);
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
      if (skin) this.loadUsedSkins(skin, () => this.finish(path, skin));
      else this.finish(path, undefined, `skin ${path} is empty`);
    } catch (error) {
      this.finish(path, undefined, `skin ${path} cannot be compiled: ${error instanceof Error ? error.message : String(error)}`);
    }
  }

  /**
   * A view fills the parts of its buttons when it opens. If the skin of a button came later, its price and icon would stay empty, so all of
   * these skins are loaded first.
   */
  private loadUsedSkins({ usedSkins }: CompiledSkinClass, done: () => void): void {
    const isMissing = (name: string) => this.isLoading(name) || !(getDefinitionByName(name) || this.has(addressOf(name)));
    const missing = new Set(usedSkins.filter((name) => name && isMissing(name)));
    if (!missing.size) {
      done();
      return;
    }
    const end = onceWithin(USED_SKINS_LIMIT_MS, done);
    for (const name of [...missing])
      this.load(name, () => {
        missing.delete(name);
        if (!missing.size) end();
      });
  }

  private finish(path: string, skin: SkinClass | undefined, problem = ''): void {
    if (skin) this.compiled.set(path, skin);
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
  return !name || getDefinitionByName(name) ? name : addressOf(name);
}

const addressOf = (name: string): string => (name.endsWith('.exml') ? name : `${gGameCfg.thmRoot}${name}.exml`);
