/** The events of `BattleEventMgr`. */
export enum E_BATTLE_EVENT_EVENT {
  /** Comes with the new round. */
  ROUND_BEGIN = 0,
  /** Comes with the old round. */
  ROUND_END = 1,
  TURN_BEGIN = 2,
  TURN_END = 3,
  BEGIN = 4,
  /** The fight has been played to its end. */
  END = 5,
  /** The next fight begins. */
  UNIT_NEXT = 6,
}
