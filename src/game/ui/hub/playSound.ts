import { UISoundNotStopEftMgr } from '#game/sound/UISoundNotStopEftMgr';
import { resources } from '#platform/resource/ResourceManager';

/** Plays a sound that no other cuts off, as soon as it is there. */
export function playSound(key: string): void {
  resources.load(key, () => UISoundNotStopEftMgr.Ins.PlayEft(key));
}
