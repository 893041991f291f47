/** The kinds of things that can gain a star. Their numbers are those of the bag's pages. */
export enum StarUpPackage {
  equipment = 3,
  rune = 5,
  gem = 9,
  none = 99,
}
