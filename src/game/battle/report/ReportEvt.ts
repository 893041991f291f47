/** Events of a battle report, by their numbers. Only those are here whose changes are treated in their own way. */
export enum ReportEvt {
  hp = 5,
  /** HP that come back, perhaps from death. */
  restored = 8,
  mark = 10,
  /** HP that a buff costs, or brings, as long as it lasts. */
  lasting = 14,
  shield = 17,
  cureShield = 18,
  skillPoints = 19,
  power = 20,
  wound = 23,
  magicWave = 24,
  doubleCritical = 25,
  calleeOut = 28,
  calleeDown = 29,
}
