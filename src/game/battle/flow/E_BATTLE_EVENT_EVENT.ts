/** What the player of a report tells. */
export enum E_BATTLE_EVENT_EVENT {
  /** → the new round. */
  ROUND_BEGIN = 0,
  /** → the old one. */
  ROUND_END = 1,
  TURN_BEGIN = 2,
  TURN_END = 3,
  BEGIN = 4,
  /** The fight has been played to its end. */
  END = 5,
  /** On to the next fight. */
  UNIT_NEXT = 6,
}
