/** The layers of the map from the bottom up. */
export enum MapLayerName {
  /** The ground. */
  Groud = 0,
  /** Effects behind roles, and what darkens the ground. */
  Ground_BEft = 1,
  /** The heroes and enemies of the running map, by depth. Hidden while a battle has its own ground. */
  Ground_BaseObj = 2,
  Ground_Fade = 3,
  Ground_ObjDied = 4,
  /** The roles of a battle and the effects among them, by depth. */
  GroundObj = 5,
  GroundObj_Caster = 6,
  /** Effects in front of roles, and whatever flies. */
  Ground_FEft = 7,
  Ground_D = 8,
  Ground_M = 9,
  /** Numbers, words and banners. */
  Ground_F = 10,
}
