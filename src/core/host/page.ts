import { onReset } from '#platform/reset';
import type { AllSdk } from './AllSdk';

/** Loads scripts one after another, each checked against its digest before it runs. */
export interface ScriptLoader {
  /** `done` hears false when the loader has given up; `progress` hears the number of scripts loaded so far. */
  loadScripts(list: readonly string[], done: (ok: boolean) => void, progress?: (loaded: number) => void): void;
}

/** What the boot script has put up before the client starts. */
export interface BootPage {
  /** The page's own record; not empty where errors are reported. */
  ZXGGameCfg: { errorLogFlag?: string };
  /** The address query, raw. */
  $_GET: Record<string, string | undefined>;
  /** Reports a step of the start-up; each name goes out once a run. */
  PrintPT(step: string): void;
  ZXError(error: { message: string }): void;
  /** Ends the page's own loading screen. */
  removeLoading(): void;
  /** The game module's scripts. */
  main_jss: readonly string[];
  /** Sub-packages of mini-game builds, which bring them along. */
  main_subpackages: readonly string[];
  /** Each user makes a loader of its own: the failures of a loader add up. */
  loadLib: new () => ScriptLoader;
  /** True once the channel adapter has loaded and been set up; undefined on a page that knows no adapters. */
  zxAllSDKState: boolean | undefined;
  /** The channel adapter; none on channels that need none. */
  zx_allsdk: AllSdk | undefined;
  /** Reports things that the bag holds twice. */
  CHECK_ITEM_ID: unknown;
  /** Font families that texts name, to be drawn with the loaded font. */
  ZXFontMap: readonly string[];
  /** The font that measured texts are drawn in. */
  ZX_FONT: string;
  /** Where lines may break, in place of the client's own rule. */
  ZX_WORD_WARP_REG: RegExp | undefined;
  /** Lines break between words only. */
  ZX_WORD_WRAP: boolean;
  /** What the game's script has put up: its entry, which takes over from the launcher. */
  zxgame: { g_OnMainJSLoaded(): void } | undefined;
  /** A host's own way into the game, in place of that entry. */
  g_OnMainJSLoaded: (() => void) | undefined;
  /** The query that the QQ host has launched the game with. */
  qqQuery: Readonly<Record<string, string | undefined>> | undefined;
}

const absent: BootPage = {
  ZXGGameCfg: {},
  $_GET: {},
  PrintPT: () => {},
  ZXError: () => {},
  removeLoading: () => {},
  main_jss: [],
  main_subpackages: [],
  loadLib: class {
    loadScripts(list: readonly string[], done: (ok: boolean) => void): void {
      done(!list.length);
    }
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

/** Stands in for what a boot script would have put up; for tests. */
export function usePage(services: Partial<BootPage>): void {
  provided = { ...provided, ...services };
}

onReset(() => {
  provided = {};
});

/** The page as it is now: each member is read afresh, since the boot script and the channel adapter go on changing them. */
export const page = Object.defineProperties(
  {},
  Object.fromEntries(
    (Object.keys(absent) as (keyof BootPage)[]).map((name) => [
      name,
      { get: () => provided[name] ?? (globalThis as Partial<BootPage>)[name] ?? absent[name] },
    ]),
  ),
) as Readonly<BootPage>;

/** A key of the address query that is there and not empty. */
export const queryText = (name: string): string => page.$_GET[name] ?? '';
