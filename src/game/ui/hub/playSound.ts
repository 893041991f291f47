import type { UIBase } from '#core/window/UIBase';
import { UISoundNotStopEftMgr } from '#game/sound/UISoundNotStopEftMgr';
import { onReset } from '#platform/reset';
import { resources } from '#platform/resource/ResourceManager';

type Owner = Pick<UIBase, 'curSkin'>;

/** The sounds that are being loaded, each with the last window that has asked for it. */
const loading = new Map<string, Owner | undefined>();

/**
 * Plays a sound as soon as it is loaded, but only once, however often it was asked for until then. Other sounds do not cut it off. The sound
 * of a `window` is not played after the window is closed.
 */
export function playSound(key: string, window?: Owner): void {
  const isLoading = loading.has(key);
  loading.set(key, window);
  if (isLoading) return;
  resources.load(key, () => {
    const owner = loading.get(key);
    loading.delete(key);
    if (!owner || owner.curSkin) UISoundNotStopEftMgr.Ins.PlayEft(key);
  });
}

onReset(() => loading.clear());
