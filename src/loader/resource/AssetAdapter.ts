import { translatedImage } from '#core/base/translated';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { type ResourceCallback, resources } from '#platform/resource/ResourceManager';
import type { AssetAdapter as AssetSource } from '#platform/ui/assets';

/** Loads pictures for the components, by key or address. The operator and the translation can replace pictures by others. */
export class AssetAdapter implements AssetSource {
  getAsset(key: string, callback: ResourceCallback, owner?: unknown): void {
    const shown = gRemoteGameCfg.pngs?.[key] || translatedImage(key);
    if (resources.has(shown)) resources.load(shown, callback, owner);
    else resources.loadByUrl(shown, callback, owner, 'image');
  }
}
