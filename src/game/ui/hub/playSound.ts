import type { UIBase } from '#core/window/UIBase';
import { UISoundNotStopEftMgr } from '#game/sound/UISoundNotStopEftMgr';
import { onReset } from '#platform/reset';
import { resources } from '#platform/resource/ResourceManager';

/** The sounds that are being loaded, each with what the last one who has asked for it wants to do then. */
const loading = new Map<string, () => void>();

/**
 * Plays a sound as soon as it is loaded, but only once, however often it was asked for until then. Other sounds do not cut it off. The sound
 * of a `window` is not played after the window is closed.
 */
export function playSound(key: string, window?: Pick<UIBase, 'whileShown'>): void {
  const play = () => UISoundNotStopEftMgr.Ins.PlayEft(key);
  const isLoading = loading.has(key);
  loading.set(key, window?.whileShown(play) ?? play);
  if (isLoading) return;
  resources.load(key, () => {
    const wanted = loading.get(key);
    loading.delete(key);
    wanted?.();
  });
}

onReset(() => loading.clear());
