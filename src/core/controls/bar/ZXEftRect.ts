import { onReset } from '#platform/reset';
import { Component } from '#platform/ui/Component';
import { defineProperties, describeProperties, registerComponent } from '#platform/ui/properties';

/** The part of a playing effect that `ZXEftRect` uses. */
export interface RectEffect {
  visible: boolean;
  Stop(): void;
}

/** Plays the effects of windows. The game sets the implementation, because it needs animations and tables. */
export interface RectEffects {
  /**
   * Plays an effect in front of the control's children. Returns undefined if this is not possible. `done` is called when the effect has
   * ended.
   */
  add(
    rect: ZXEftRect,
    effect: { name: string; action: string; playCount: number; bones: boolean },
    done: () => void,
  ): RectEffect | undefined;
  removeAll(rect: ZXEftRect): void;
}

const noEffects: RectEffects = { add: () => undefined, removeAll: () => {} };
let effects = noEffects;

export function useRectEffects(next: RectEffects): void {
  effects = next;
}

onReset(() => useRectEffects(noEffects));

/**
 * Marks a place in a skin where an effect plays while the skin is on the screen.
 *
 * ```xml
 * <ZXEftRect EftName="ui_lingqu" width="80" height="80"/>
 * ```
 *
 * Touches pass through it.
 */
export class ZXEftRect extends Component {
  /** The effect's name; empty for none. A change takes effect at the next `UpdateEft` or return to the stage. */
  declare EftName: string;
  /** The effect's action; empty for the default one. */
  declare EftAction: string;
  declare EftVisible: boolean;
  declare ForceBones: boolean;

  private plays = -1;
  private waitsForSize = false;
  seq?: RectEffect;
  /** Called once when the effect was removed. */
  cbFunc?: () => void;
  cbThis?: unknown;

  /** How often the effect is played; −1 means endlessly. */
  get EftPlayCount(): number {
    return this.plays || -1;
  }
  set EftPlayCount(count: number) {
    this.plays = count;
  }

  SetEft(name: string): void {
    this.EftName = name;
    this.EftVisible = true;
  }

  UpdateEft(): void {
    this.waitsForSize = false;
    if (!this.EftName) {
      effects.removeAll(this);
      this.seq = undefined;
      return;
    }
    const effect = { name: this.EftName, action: this.EftAction, playCount: this.EftPlayCount, bones: this.ForceBones };
    this.seq = effects.add(this, effect, () => this.OnRemoveEft());
    if (this.seq) this.seq.visible = this.EftVisible;
  }

  RemoveEft(): void {
    this.OnRemoveEft();
  }

  /** Stops and removes the effect. The callback may start another one at once. */
  OnRemoveEft(): void {
    const { seq, cbFunc, cbThis } = this;
    this.seq = this.cbFunc = this.cbThis = undefined;
    seq?.Stop();
    cbFunc?.call(cbThis);
  }

  protected override addedToStage(): void {
    super.addedToStage();
    // The effect is in the middle of the control, which is not known before the first layout.
    this.waitsForSize = !this.width && !this.height;
    if (this.waitsForSize) this.invalidateDisplayList();
    else this.UpdateEft();
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    if (this.waitsForSize) this.UpdateEft();
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.waitsForSize = false;
    this.RemoveEft();
  }

  override hitTest(): undefined {
    return undefined;
  }
}

defineProperties(ZXEftRect, () => {}, { EftName: '', EftAction: '', EftVisible: true, ForceBones: false });
describeProperties(ZXEftRect, { EftPlayCount: 'number' });
registerComponent('ZXEftRect', ZXEftRect);
