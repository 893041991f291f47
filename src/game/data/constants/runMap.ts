/** The running map: the team runs in place while the background scrolls, and enemies come and drop loot. Times are in milliseconds. */
export const runMapConstants = {
  // The background's layers, the nearest first, with pictures named "main<map>_<n>_png". The third is the sky, which always drifts.
  RUNMAP_LAYERCOMPONENT_COUNT: 3,
  RUNMAP_LAYERCOMPONENT_RCS: [1, 2, 3] as readonly (number | string)[],
  /** Each layer's speed relative to the ground. */
  RUNMAP_LAYERCOMPONENT_RATES: [1, 0.4, 0.15] as readonly number[],
  /** Each layer's distance from the bottom of the screen, in pixels. */
  RUNMAP_LAYERCOMPONENT_OFFB: [0, 740, 960] as readonly number[],
  /** The ground's speed in pixels per millisecond. */
  RUNMAP_COMPONENT_MOVE_SPD: 0.12,

  /** How many pixels beside its battle positions the running team stands. */
  RUNMAP_TEAM_OFFX: -10,
  RUNMAP_STAR_EFFECT_OX: 0,
  RUNMAP_STAR_EFFECT_OY: 0,
  ZX_RUNLEADER_SCALE: 0.8,
  ZX_RUNANEMY_SCALE: 0.8,
  // Running speeds of enemies and of other players, relative to `BTL_STD_SPD`.
  runmapSPD: 1.6,
  runmapSPDRole: 1.2,
  RUNMAP_DRAGON_TYPE: 0,

  // Other players who run along: the chance in percent that some are from the top of the rankings, and how many of each kind appear.
  RAND_RUNMAP_TOPTEN_ROLES_RATE: 30,
  RAND_RUNMAP_TOPTEN_ROLES_AMOUNT: 2,
  RAND_RUNMAP_NORMAL_ROLES_AMOUNT: 3,

  // Loot that flies from an enemy into the chest.
  RMDITEM_StartScale: 0.5,
  RMDITEM_EndScale: 0.3,
  RMDITEM_StartAlpha: 1,
  RMDITEM_EndAlpha: 0.6,
  RMDITEM_WAIT_ITEM: 250,
  // The chest's distance from the middle of the screen and from its bottom.
  RMDITEM_COLLECTOX_OFF: 0,
  RMDITEM_COLLECTOFF: 250,
  /** How fast loot accelerates, by the position that it comes from, in 1/5000 px/ms². The back columns have further to go. */
  RUNMAP_ITEM_ACC: [10, 10, 10, 10, 12, 12, 12, 14, 14, 14] as readonly number[],
  RUNMAP_ITEMCOLLET_POS: { x: 360, y: 1030 },
  /** The y position from which an enemy's loot flies, by the enemy's row (from 1). */
  RUNMAP_ITEMCOLLECT_ROWY: [0, 610, 700, 790] as readonly number[],

  // How the figure on the world map walks to the next map.
  START_SHOW_TIME: 800,
  RUNMAP_MOVE_TIME: 600,
  RUNMAP_MOVE_WTIME1: 300,
  RUNMAP_MOVE_WTIME2: 300,
  RUN_TO_LINK: 700,
  ARROW_DELAY_TIME: 300,

  MAP_BG_VOLUME_TIME: 1500,
};
