import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { EudemonBroadInfo } from '#game/ui/eudemon/store/EudemonBroadInfo';

export interface RadioItem {
  /** The text attribute with which the server has sent it. */
  readonly eType: number;
  /** The text, with markup. */
  readonly desc: string;
  readonly ext?: EudemonBroadInfo;
}

/** Separates the level from a broadcast such as "【level:2】Hear ye". Without the marker, the level is 0. */
export function splitLevel(text: string, marker: string): [level: number, desc: string] {
  const at = text.indexOf(marker);
  if (at < 0) return [0, text];
  const end = text.indexOf('】', at);
  return end < 0 ? [0, text] : [Number.parseInt(text.slice(at + marker.length, end), 10) || 0, text.slice(end + 1)];
}

/** The broadcasts that are still to be shown. There is a queue for each level, and the lowest level comes first. */
export class RadioQueue {
  private readonly mList = new Map<number, RadioItem[]>();

  /** If the queue is full, the new broadcast replaces the first one. */
  Add(level: number, item: RadioItem): void {
    const queue = this.mList.get(level) ?? [];
    queue[queue.length < ZX_GLOBAL.RADIO_MAX_SAVE ? queue.length : 0] = item;
    this.mList.set(level, queue);
  }

  Take(): RadioItem | undefined {
    const level = Math.min(...this.mList.keys());
    const queue = this.mList.get(level);
    if (queue?.length === 1) this.mList.delete(level);
    return queue?.shift();
  }

  Clear(): void {
    this.mList.clear();
  }
}
