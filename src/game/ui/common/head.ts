/**
 * Players' heads.
 *
 * ```ts
 * head.SetHead(this.ui.head, tmpHeadParam.get().SetRankInfo(entry));
 * ```
 */
export * as head from './playerHeads';
