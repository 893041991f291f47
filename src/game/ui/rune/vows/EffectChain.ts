import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';

export interface ChainLink {
  readonly holder: DisplayObject;
  readonly effect: string;
  readonly action?: string;
  /** After this time the next effect starts, even if this one has not ended or could not be loaded. */
  readonly limitMs: number;
}

/** Plays several effects one after the other, each of them once. */
export class EffectChain {
  private playing?: { readonly link: ChainLink; readonly timer: number };

  play([link, ...rest]: readonly ChainLink[], onEnd: () => void): void {
    this.stop();
    if (!link) {
      onEnd();
      return;
    }
    const next = () => this.playing?.link === link && this.play(rest, onEnd);
    this.playing = { link, timer: setTimeOut(next, this, link.limitMs) };
    const once = tmpEft.get().SetEft(link.effect).SetPlayCount(1).SetCB(next);
    UIEffect.AddEffectFront(link.holder, once.SetAction(link.action ?? ''));
  }

  /** Ends the chain. `onEnd` is not called. */
  stop(): void {
    if (!this.playing) return;
    const { link, timer } = this.playing;
    this.playing = undefined;
    clearTimeOut(timer);
    UIEffect.DelSeqAni(link.holder, link.effect);
  }
}
