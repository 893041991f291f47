import { onReset } from '#platform/reset';
import { Component } from '#platform/ui/Component';
import { defineProperties, describeProperties, registerComponent } from '#platform/ui/properties';

/** A playing effect, as far as the place that it plays in needs to know it. */
export interface RectEffect {
  visible: boolean;
  Stop(): void;
}

/** The effects of windows. They know animations and tables, so they are handed in from above. */
export interface RectEffects {
  /** Plays an effect in front of the control's children; none when it cannot. `done` is called when it has played to its end. */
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
  /** Empty for none. What is set here counts from the next `UpdateEft` or return to the stage. */
  declare EftName: string;
  /** Empty for the effect's own. */
  declare EftAction: string;
  declare EftVisible: boolean;
  declare ForceBones: boolean;

  private plays = -1;
  private waitsForSize = false;
  seq?: RectEffect;
  /** Called once, when the effect is gone. */
  cbFunc?: () => void;
  cbThis?: unknown;

  /** −1 plays without end. */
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

  /** The effect has ended, or must. Who hears of it may start another one at once. */
  OnRemoveEft(): void {
    const { seq, cbFunc, cbThis } = this;
    this.seq = this.cbFunc = this.cbThis = undefined;
    seq?.Stop();
    cbFunc?.call(cbThis);
  }

  protected override addedToStage(): void {
    super.addedToStage();
    // The effect stands in the middle, which is not known before the first layout.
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
