import { type EffectBase, effectsOf } from '../EffectBase';

/** Rows with attributes in the columns `sk_attr_type1`, `sk_attr_val1` and so on. */
export abstract class EffectRow {
  private effects?: EffectBase[];

  get arrEft(): EffectBase[] {
    return (this.effects ??= effectsOf(this));
  }
}
