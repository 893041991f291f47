import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';

export interface Letter {
  id: number;
  title: string;
  taken: boolean;
}

/** The game's events have numbers. This example uses a text, so that it does not take one of them. */
export const POSTBOX_CHANGED = 'postbox_changed';

/** The player's letters from the last message of the server. */
export class Postbox {
  static get Ins(): Postbox {
    return singleton(this);
  }

  letters: Letter[] = [];

  /** Whether the red dot shows. */
  get hasNew(): boolean {
    return this.letters.some((letter) => !letter.taken);
  }

  /** In the game this sends a request, and the answer changes the model. */
  Take(...ids: number[]): void {
    this.letters = this.letters.map((letter) => (ids.includes(letter.id) ? { ...letter, taken: true } : letter));
    Observer.dispatchEvent(POSTBOX_CHANGED);
  }
}
