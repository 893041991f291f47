/** The two tabs of the adventures. */
export enum E_BATTLE_TYPE {
  none = 0,
  DailyBattle = 1,
  TrialBattle = 2,
}
