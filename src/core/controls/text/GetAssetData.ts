import type { ResourceCallback } from '#platform/resource/ResourceManager';
import { getAsset } from '#platform/ui/assets';

/** Gets a picture or another resource by key. The callback is called at once or later. */
export function GetAssetData(key: string, callback: ResourceCallback, owner?: unknown): void {
  getAsset(key, callback, owner);
}
