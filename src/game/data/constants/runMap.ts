/** The running map: the team runs in place, the ground flows by, enemies come and drop things. Times are in milliseconds. */
export const runMapConstants = {
  // Strips of ground, the nearest first: pictures "main<map>_<n>_png". The third, the sky, also drifts while the team stands.
  RUNMAP_LAYERCOMPONENT_COUNT: 3,
  RUNMAP_LAYERCOMPONENT_RCS: [1, 2, 3] as readonly (number | string)[],
  /** How fast each moves, as a part of the ground's speed. */
  RUNMAP_LAYERCOMPONENT_RATES: [1, 0.4, 0.15] as readonly number[],
  /** Pixels between the lower edge of the strip and that of the screen. */
  RUNMAP_LAYERCOMPONENT_OFFB: [0, 740, 960] as readonly number[],
  /** Pixels a millisecond. */
  RUNMAP_COMPONENT_MOVE_SPD: 0.12,

  /** From the battle places to those of the running team. */
  RUNMAP_TEAM_OFFX: -10,
  RUNMAP_STAR_EFFECT_OX: 0,
  RUNMAP_STAR_EFFECT_OY: 0,
  ZX_RUNLEADER_SCALE: 0.8,
  ZX_RUNANEMY_SCALE: 0.8,
  /** Run speeds of enemies and of other players, as factors of the standard speed. */
  runmapSPD: 1.6,
  runmapSPDRole: 1.2,
  RUNMAP_DRAGON_TYPE: 0,

  // Other players who run along: the chance of seeing the best, in percent, and how many of either kind.
  RAND_RUNMAP_TOPTEN_ROLES_RATE: 30,
  RAND_RUNMAP_TOPTEN_ROLES_AMOUNT: 2,
  RAND_RUNMAP_NORMAL_ROLES_AMOUNT: 3,

  // Things that fly from a struck enemy into the chest.
  RMDITEM_StartScale: 0.5,
  RMDITEM_EndScale: 0.3,
  RMDITEM_StartAlpha: 1,
  RMDITEM_EndAlpha: 0.6,
  RMDITEM_WAIT_ITEM: 250,
  /** The chest, from the middle of the screen and from its lower edge. */
  RMDITEM_COLLECTOX_OFF: 0,
  RMDITEM_COLLECTOFF: 250,
  /** Acceleration by the place of the row's leader, in 5000ths of a pixel a square millisecond; the back rows have farther to go. */
  RUNMAP_ITEM_ACC: [10, 10, 10, 10, 12, 12, 12, 14, 14, 14] as readonly number[],
  RUNMAP_ITEMCOLLET_POS: { x: 360, y: 1030 },
  /** The height from which the things of an enemy fly, by row from 1. */
  RUNMAP_ITEMCOLLECT_ROWY: [0, 610, 700, 790] as readonly number[],

  // The world map's figure on its way to the next map.
  START_SHOW_TIME: 800,
  RUNMAP_MOVE_TIME: 600,
  RUNMAP_MOVE_WTIME1: 300,
  RUNMAP_MOVE_WTIME2: 300,
  RUN_TO_LINK: 700,
  ARROW_DELAY_TIME: 300,

  MAP_BG_VOLUME_TIME: 1500,
};
