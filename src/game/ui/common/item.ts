/**
 * How items look everywhere: slots, heads, names, costs.
 *
 * ```ts
 * item.SetBase(this.ui.slot, reward);
 * ```
 *
 * A window that lists items names their rows while it is loaded: `rows(ItemTbl)`, from `./items/ItemTbl`.
 */
export * as item from './items/index';
