/** How far the player is in one difficulty of the expedition. Maps are counted from 0. */
export interface UserMsExpeditionInfo {
  /** The opponent on each map. */
  readonly nMatchedUser: readonly number[];
  /** Card types of the present opponent's monsters. */
  readonly idMonster: readonly number[];
  readonly curMap: number;
  /** All maps are behind the player. */
  readonly bPass: boolean;

  GetMapId(index: number): number;
  IsThroughMap(index: number): boolean;
  GetFormationID(index: number): number;
  GetTargetHP(): number;
  GetTargetMaxHP(): number;
}
