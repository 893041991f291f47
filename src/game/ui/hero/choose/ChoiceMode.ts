/** What heroes are chosen for in `WndChoiceCard`. */
export enum ChoiceMode {
  clergy = 0,
  totem = 1,
  starUp = 2,
}
