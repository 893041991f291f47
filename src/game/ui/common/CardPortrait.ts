/**
 * The large portraits of heroes.
 *
 * ```ts
 * CardPortrait.SetParam(this.ui.portrait, tmpCardParam.get().SetCInfo(card));
 * ```
 */
export * as CardPortrait from './cardPortraits';
