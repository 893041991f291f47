import { onReset } from '#platform/reset';
import type { AllSdk } from './AllSdk';

/** Loads scripts one after the other. Each is verified by its digest before it runs. */
export interface ScriptLoader {
  /** `done` gets false if loading has failed for good. `progress` gets the number of scripts loaded so far. */
  loadScripts(list: readonly string[], done: (ok: boolean) => void, progress?: (loaded: number) => void): void;
  /** Begins to download scripts that will be loaded soon. */
  fetchAhead(list: readonly string[]): void;
}

/** The globals that the boot script sets before the client starts. */
export interface BootPage {
  /**
   * The page's record. `errorLogFlag` is set if errors are reported. `words` has the launcher's words in the page's language, for as long as
   * no translation file is loaded.
   */
  ZXGGameCfg: { errorLogFlag?: string; words?: Readonly<Record<string, string>> };
  /** The unprocessed values of the address query. */
  $_GET: Record<string, string | undefined>;
  /** Reports a step of the start-up. Each name is reported once in a run. */
  PrintPT(step: string): void;
  ZXError(error: { message: string }): void;
  /** Removes the loading screen of the page. */
  removeLoading(): void;
  /** Shows a button for a new start on the loading screen of the page. */
  loadingFailed(): void;
  /** The game module's scripts. */
  main_jss: readonly string[];
  /** The sub-packages of mini-game builds that contain these scripts. */
  main_subpackages: readonly string[];
  /** The class of the script loader. Each user needs a new instance, because a loader counts its failures. */
  loadLib: new () => ScriptLoader;
  /** Whether the channel adapter is loaded and initialised; undefined on pages without adapters. */
  zxAllSDKState: boolean | undefined;
  /** The channel adapter. Some channels need none. */
  zx_allsdk: AllSdk | undefined;
  /** Whether duplicate items in the bag are reported. */
  CHECK_ITEM_ID: unknown;
  /** The font families that are replaced by the loaded font. */
  ZXFontMap: readonly string[];
  /** The font for measured texts. */
  ZX_FONT: string;
  /** A rule for line breaks that replaces the client's own. */
  ZX_WORD_WARP_REG: RegExp | undefined;
  /** Whether lines only break between words. */
  ZX_WORD_WRAP: boolean;
  /** The global of the game's script, with the entry point that the launcher calls. */
  zxgame: { g_OnMainJSLoaded(): void } | undefined;
  /** A host's entry point to the game, which replaces the usual one. */
  g_OnMainJSLoaded: (() => void) | undefined;
  /** The query with which the QQ host has launched the game. */
  qqQuery: Readonly<Record<string, string | undefined>> | undefined;
}

const absent: BootPage = {
  ZXGGameCfg: {},
  $_GET: {},
  PrintPT: () => {},
  ZXError: () => {},
  removeLoading: () => {},
  loadingFailed: () => {},
  main_jss: [],
  main_subpackages: [],
  loadLib: class {
    loadScripts(list: readonly string[], done: (ok: boolean) => void): void {
      done(!list.length);
    }
    fetchAhead(): void {}
  },
  zxAllSDKState: undefined,
  zx_allsdk: undefined,
  CHECK_ITEM_ID: undefined,
  ZXFontMap: [],
  ZX_FONT: '',
  ZX_WORD_WARP_REG: undefined,
  ZX_WORD_WRAP: false,
  zxgame: undefined,
  g_OnMainJSLoaded: undefined,
  qqQuery: undefined,
};

let provided: Partial<BootPage> = {};

/** Replaces the boot script's globals in tests. */
export function usePage(services: Partial<BootPage>): void {
  provided = { ...provided, ...services };
}

onReset(() => {
  provided = {};
});

/** The current globals of the page. They are read again at each access, because the boot script and the channel adapter can change them. */
export const page = Object.defineProperties(
  {},
  Object.fromEntries(
    (Object.keys(absent) as (keyof BootPage)[]).map((name) => [
      name,
      { get: () => provided[name] ?? (globalThis as Partial<BootPage>)[name] ?? absent[name] },
    ]),
  ),
) as Readonly<BootPage>;

/** A value of the address query; empty if the key is missing. */
export const queryText = (name: string): string => page.$_GET[name] ?? '';
