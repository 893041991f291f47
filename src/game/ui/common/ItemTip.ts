/** What a tap on a slot opens. Callers may also pass false for `none` and true for `ofKind`. */
export enum ItemTip {
  none = 0,
  /** The usual tip of this kind of item. */
  ofKind = 1,
  getWay = 2,
  rune = 3,
  talent = 4,
  eudemon = 5,
}
