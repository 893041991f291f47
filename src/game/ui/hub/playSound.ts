import { UISoundNotStopEftMgr } from '#game/sound/UISoundNotStopEftMgr';
import { resources } from '#platform/resource/ResourceManager';

/** Plays a sound as soon as it is loaded. Other sounds do not cut it off. */
export function playSound(key: string): void {
  resources.load(key, () => UISoundNotStopEftMgr.Ins.PlayEft(key));
}
