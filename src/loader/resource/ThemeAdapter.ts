/*
 * Fetches skins as text and themes as JSON through the shared resource manager, reducing its
 * answer callback and its error event to one outcome per request. `getTheme` wraps `load`, which
 * resolves the address, counts the request and listens for errors until either signal arrives. The
 * launcher's theme gets special handling: empty answers are requested again, and its version table
 * is stored before the caller continues.
 */
import { gGameCfg } from '#core/host/GameCfg';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import type { ThemeAdapter as SkinSource } from '#core/skin/skinFiles';
import type { GameEvent } from '#platform/events/GameEvent';
import { fields, text } from '#platform/resource/checked';
import type { ResourceItem } from '#platform/resource/ResourceItem';
import { ResourceEvents, resources } from '#platform/resource/ResourceManager';
import { gGameLogic } from '../start/GameLogic';
import { gGameVCL } from './gGameVCL';

/** How often the launcher's theme is requested again if it is empty. */
const THEME_RETRIES = 5;

/** Loads skin files and themes for the components. */
export class ThemeAdapter implements SkinSource {
  /** The number of waiting requests for each address. */
  private readonly waiting = new Map<string, number>();

  IsThemeUrl(address: string): boolean {
    return address.includes('.thm') && address.includes('.json');
  }

  getTheme(address: string, onLoaded: (text: string) => void, onError: () => void, caller?: unknown): void {
    const done = (skin: unknown) => onLoaded.call(caller, text(skin));
    this.load(address, done, () => onError.call(caller));
  }

  /** Loads a skin as text, or a theme as a JSON document. */
  load(address: string, done: (document: unknown) => void, failed: () => void, retries = THEME_RETRIES): void {
    const isLauncherTheme = address === gGameCfg.loaderThem;
    const url = this.addressOf(address);
    const giveUp = () => {
      if (isLauncherTheme) gGameLogic.OnLoaderThemFailed();
      failed();
    };
    // Whichever signal comes first closes the request, so a late answer after an error is ignored.
    let open = true;
    this.count(url, 1);
    // The event is raised for every item, so failures of other addresses must be filtered out.
    const onLoadError = ({ data }: GameEvent<ResourceItem>) => {
      if (data?.url !== url) return;
      stop();
      giveUp();
    };
    const stop = () => {
      open = false;
      this.count(url, -1);
      resources.removeEventListener(ResourceEvents.ITEM_LOAD_ERROR, onLoadError);
    };
    resources.addEventListener(ResourceEvents.ITEM_LOAD_ERROR, onLoadError);
    const arrived = (document: unknown) => {
      if (!open) return;
      stop();
      // The text is released after the last request, because only the compiled skin is needed.
      if (!this.waiting.has(url)) resources.destroy(url);
      if (isLauncherTheme && !document) {
        // With 5 retries an empty theme is requested 6 times in all. `stop` has already run, so
        // the new call counts and listens for itself.
        if (retries > 0) this.load(address, done, failed, retries - 1);
        else giveUp();
        return;
      }
      if (isLauncherTheme) gGameVCL.AddVCS(fields(document).vcs);
      done(document);
    };
    resources.loadByUrl(url, arrived, undefined, this.IsThemeUrl(address) ? 'json' : 'text');
  }

  private count(url: string, change: number): void {
    const requests = (this.waiting.get(url) ?? 0) + change;
    if (requests) this.waiting.set(url, requests);
    else this.waiting.delete(url);
  }

  private addressOf(address: string): string {
    // With the root `resource/eui_skins/ui_skins/`, `one.exml` becomes
    // `resource/eui_skins/ui_skins/one.exml`, and then gets `subeuiurl` in front because it has no
    // scheme.
    const path = this.IsThemeUrl(address) || address.includes(gGameCfg.thmRoot) ? address : gGameCfg.thmRoot + address;
    return path.includes('://') ? path : gRemoteGameCfg.subeuiurl + path;
  }
}
