import { numberedPairs } from './reader/columns';

/** A bonus on one attribute. Values of percentages are hundredths of a percent. */
export class EffectBase {
  constructor(
    readonly eType: number,
    public val: number,
  ) {}
}

/** The attribute bonuses in a row's numbered pairs of columns. */
export function effectsOf(row: object, type = 'sk_attr_type', val = 'sk_attr_val'): EffectBase[] {
  return numberedPairs(row, type, val).map(([eType, value]) => new EffectBase(eType, value));
}
