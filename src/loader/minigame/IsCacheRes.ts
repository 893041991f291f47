import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { onReset } from '#platform/reset';
import type { ResourceItem } from '#platform/resource/ResourceItem';
import { resources } from '#platform/resource/ResourceManager';
import { gGameLogic } from '../start/GameLogic';
import { FSDIR } from './FSBase';

/** `MaxCacheM` of the hosts with room for the further groups too. */
const LARGE_CACHE = 2;

/** Names of all items in the cached groups; made once, as soon as there are groups. */
let cachedNames: ReadonlySet<string> | undefined;

onReset(() => {
  cachedNames = undefined;
});

function namesInCachedGroups(): ReadonlySet<string> {
  if (cachedNames) return cachedNames;
  if (!resources.groupNames().length) return new Set();
  if (gPlatform.MaxCacheM === LARGE_CACHE) gGameCfg.cacheGroups.push(...gGameCfg.extCacheGroups);
  cachedNames = new Set(gGameCfg.cacheGroups.flatMap((group) => resources.group(group).map((item) => item.name)));
  return cachedNames;
}

const IsThmFile = (address: string) => address.includes('.thm') && address.includes('.json');
const IsResourceFile = (address: string) => address.includes('resource') && address.includes('.json');

/** Whether an item is kept in the file cache. */
export function IsCacheRes(item: ResourceItem): boolean {
  // All that the launcher loads before the player begins, it keeps in a folder of its own.
  if (gGameLogic.FSDIR === FSDIR.loader) return true;
  const { url, root, extra, name, ZXSheetFile } = item;
  if (!url) return false;
  if (IsThmFile(url) || IsResourceFile(url) || url.includes('.exml')) return true;
  if (extra === 1 && !root && !url.includes('resource/')) return false;
  if (gPlatform.MaxCacheM === LARGE_CACHE && gRemoteGameCfg.cache_all) return true;
  if (url.includes('cache')) return true;
  const names = namesInCachedGroups();
  return names.has(name) || names.has(ZXSheetFile ?? '');
}
