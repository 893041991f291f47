import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { onReset } from '#platform/reset';
import type { ResourceItem } from '#platform/resource/ResourceItem';
import { resources } from '#platform/resource/ResourceManager';
import { gGameLogic } from '../start/GameLogic';
import { FSDIR } from './FSBase';

/** The value of `MaxCacheM` for hosts that can also cache the additional groups. */
const LARGE_CACHE = 2;

/** The names of all items in the cached groups. They are collected once, when the groups are known. */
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

/** Whether an item is stored in the file cache. */
export function IsCacheRes(item: ResourceItem): boolean {
  // Everything that the launcher loads before the player begins is stored in the loader folder.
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
