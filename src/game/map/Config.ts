/** How the map is shown on a screen. */
export const Config = {
  /** Camera width while the stage has none. */
  GAME_W: 600,
  GAME_H: 948,
  GAME_H_MAX: 1200,
  MAP_DEF_SCALE: 1,
  /** Vertical offset of the map; the camera's own is its negative. */
  CAMERA_OFFY: 0,
  CAMERA_DEF_W: 600,
  /** Camera height while the stage has none. */
  CAMERA_DEF_H: 660,
  CAMERA_DEF_H_FULL: 942,
  /** By how much the camera is less high than the stage. */
  CAMERA_OFF_H: 0,
  CAMERA_CENTER_OFF_H: 0,
  /** The ground that is shown while that of a map is loading. */
  DefaultMapRes: 'mainmap0_jpg',
} as const;
