/** Actions of a body. */
export const ActionTag = {
  stand: 'stand',
  attack: 'attack',
  mgattack: 'attack8',
  spattack: 'attack1',
  run: 'run',
  die: 'die',
  hit: 'hit',
  show: 'show',
  appear: 'appear',
} as const;

/** What a role is doing. */
export enum RoleAct {
  stand = 0,
  run = 2,
  /** Also the state of a role that has just been created. */
  die = 3,
  /** Any action by its name, such as those of skills. */
  named = 4,
  hit = 5,
  appear = 6,
}

/** The action that each kind plays by itself; an empty one has none. */
export const ROLE_ACT_MAP: readonly string[] = [ActionTag.stand, '', ActionTag.run, ActionTag.die, '', ActionTag.hit, ActionTag.appear];

/** The animations that a role is made of: there is one. */
export enum ROLE_ACTION_PART {
  main = 0,
  end = 1,
}

/** The layers of a role from the back to the front. */
export enum ROLE_LAYERS {
  back_effect = 0,
  /** The body. The only one that is mirrored, so that bars and numbers never are. */
  action = 1,
  /** Before the body, under all other effects. */
  front_role_eff = 2,
  front_effect = 3,
  /** Bars, icons and the like. */
  ui = 4,
  /** Over everything, the bars included. */
  frontest_effect = 5,
  end = 6,
}

export enum RoleStatus {
  /** The death is being shown. */
  dying = 0,
  dead = 1,
  /** The role is released when its skill has ended. */
  leaving = 2,
  /** Dead, and about to come back. */
  reborn = 3,
  /** An event of a skill moves it. */
  moved = 6,
  protecting = 7,
}

/** Direction codes. Camp 1 stands on the left. */
export enum RoleDir {
  left = 1,
  right = 2,
  /** In a window. */
  window = 34,
}

/** Each camp faces the other. */
export const BATTLE_CAMP_DIR: Readonly<Record<number, RoleDir>> = { 1: RoleDir.right, 2: RoleDir.left };

/** The room that a fighter takes up unless its actions say otherwise. */
export const ROLE_COMMON_W = 100;
export const ROLE_COMMON_H = 170;

// Formation positions of eudemons; heroes have 1 to 9.
const FIRST_EUDEMON_POS = 22;
const LAST_EUDEMON_POS = 26;
export const IsEudemonPos = (pos: number): boolean => pos >= FIRST_EUDEMON_POS && pos <= LAST_EUDEMON_POS;
