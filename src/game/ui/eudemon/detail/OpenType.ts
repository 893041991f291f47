/** Where the details of a eudemon are opened from. All but the first show a preview. */
export enum OpenType {
  owned = 1,
  handbook = 2,
  shop = 4,
  activity = 5,
}
