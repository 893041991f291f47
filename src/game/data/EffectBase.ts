import { numberedPairs } from './reader/columns';

/** What something adds to one attribute. Values of rates are hundredths of a percent. */
export class EffectBase {
  constructor(
    readonly eType: number,
    public val: number,
  ) {}
}

/** The effects that a row names in numbered pairs of columns. */
export function effectsOf(row: object, type = 'sk_attr_type', val = 'sk_attr_val'): EffectBase[] {
  return numberedPairs(row, type, val).map(([eType, value]) => new EffectBase(eType, value));
}
