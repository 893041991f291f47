import { singleton } from '#core/host/singleton';

/**
 * What opens by itself when the player has come in. The HUD opens one after the other: each waits until the player has closed the one before,
 * and nothing else keeps him busy.
 *
 * ```ts
 * Greetings.Ins.Add(() => isClaimable(gift) && this.Open());
 * ```
 */
export class Greetings {
  static get Ins(): Greetings {
    return singleton(this);
  }

  private waiting: (() => void)[] = [];

  /** `greet` is called when it is its turn. It may find that there is nothing to say any more. */
  Add(...greet: (() => void)[]): void {
    this.waiting.push(...greet);
  }

  Next(): void {
    this.waiting.shift()?.();
  }

  get Count(): number {
    return this.waiting.length;
  }

  ReloginClearData(): void {
    this.waiting = [];
  }
}
