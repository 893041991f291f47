/*
 * Describes the movements of a fighter as tables of keys, by bone and frame. `turning` joins the
 * turns of the bones with moves of the hip or root and picture changes of the eyes, and `actions`
 * offers the results under the names used in battle. `collapse` is exported separately and is not
 * in that table. The actions share a pose, the one at frame 0 of `stand`: attack, leap, cast, hit
 * and win start and end in it, appear ends in it, and die and collapse start from it. A change to
 * that pose must therefore be repeated in all of them, or fighters jump between actions.
 */
import type { AnimationSource, Keys } from '../writeSkeleton';

/**
 * The turns of each bone by its name. In the keys, the property is the frame and the value the
 * turn at that frame, either as a plain number or in an array with `'in'` or `'out'`, such as `9:
 * [-16, 'in']`. Frames are integer properties, so JavaScript lists them in ascending order however
 * they are written.
 */
type Turns = Record<string, Keys>;

/** Writes an action that mostly consists of turning bones. */
const turning = (frames: number, turns: Turns, more: Partial<AnimationSource> = {}): AnimationSource => {
  // A copy, so that adding turns does not write into the caller's object. Without `more.bones` it
  // starts empty.
  const bones = { ...more.bones };
  // Adds the turn to what the bone already has instead of replacing it. In `die`, `root` comes
  // with a `move` from `more` and gets its `turn` here, so it ends up with both. The hip has no
  // entry in `turns` and keeps its `move` alone.
  for (const [bone, turn] of Object.entries(turns)) bones[bone] = { ...bones[bone], turn };
  // `bones` has to come after `...more`, or the bones without turns would overwrite the merged
  // ones.
  return { frames, ...more, bones };
};

/**
 * Shows picture 1 of the eyes for five frames, and picture 0 before and after. `blink(44)` gives
 * `{ 0: 0, 44: 1, 49: 0 }`, which fits into the 64 frames of `stand`. `at` should be above 0,
 * because `blink(0)` would replace the first key and begin with picture 1.
 */
const blink = (at: number): Keys => ({ 0: 0, [at]: 1, [at + 5]: 0 });

/**
 * Quiet breathing. Each bone has the same value at 0 and 64, so the action can repeat without a
 * jump. The turning points are spread out, with the torso at 32, the head at 36 and the hair at 20
 * and 52, so that the body does not move like one stiff piece. The hip sinks by 3 at the middle,
 * from 1 to 4, since a larger y is further down.
 */
const stand = turning(
  64,
  {
    torso: { 0: 3, 32: 5, 64: 3 },
    head: { 0: -2, 36: -5, 64: -2 },
    hair: { 0: 0, 20: 5, 52: -4, 64: 0 },
    cape: { 0: 2, 24: 8, 56: -1, 64: 2 },
    armFront: { 0: 26, 34: 21, 64: 26 },
    handFront: { 0: -58, 34: -52, 64: -58 },
    armBack: { 0: -14, 30: -8, 64: -14 },
    handBack: { 0: -34, 30: -42, 64: -34 },
    legFront: { 0: 12, 32: 15, 64: 12 },
    footFront: { 0: -6, 32: -2, 64: -6 },
    legBack: { 0: -14, 32: -18, 64: -14 },
    footBack: { 0: 12, 32: 19, 64: 12 },
  },
  { bones: { hip: { move: { 0: [0, 1], 32: [0, 4], 64: [0, 1] } } }, slots: { eyes: { item: blink(44) } } },
);

/**
 * Two steps of 14 frames each. The legs swing in opposition: at frame 0 the front one is at -46
 * and the back one at 42, and at 14 they have changed places. `footBack` has the values of
 * `footFront` half a cycle later, so the 84 at frame 21 of one is at frame 7 of the other. A
 * change to one leg needs the same change in the other, 14 frames apart. The hip rises and falls
 * once per step, thus twice per cycle.
 */
const run = turning(
  28,
  {
    torso: { 0: 14, 7: 17, 14: 14, 21: 17, 28: 14 },
    head: { 0: -10, 7: -13, 14: -10, 21: -13, 28: -10 },
    hair: { 0: 24, 7: 34, 14: 24, 21: 34, 28: 24 },
    cape: { 0: 34, 7: 46, 14: 36, 21: 48, 28: 34 },
    legFront: { 0: -46, 14: 42, 28: -46 },
    footFront: { 0: 14, 7: 26, 14: 34, 21: 84, 28: 14 },
    legBack: { 0: 42, 14: -46, 28: 42 },
    footBack: { 0: 34, 7: 84, 14: 14, 21: 26, 28: 34 },
    armFront: { 0: 48, 14: -8, 28: 48 },
    handFront: { 0: -62, 14: -78, 28: -62 },
    weapon: { 0: -8, 14: 46, 28: -8 },
    armBack: { 0: -50, 14: 38, 28: -50 },
    handBack: { 0: -70, 14: -40, 28: -70 },
  },
  { bones: { hip: { move: { 0: [0, 5], 6: [0, -5], 14: [0, 5], 20: [0, -5], 28: [0, 5] } } } },
);

/** The blade swings from behind the head to the ground in front. */
const attack = turning(
  30,
  {
    torso: { 0: 3, 9: [-16, 'in'], 13: [26, 'out'], 20: 22, 30: 3 },
    head: { 0: -2, 9: 10, 13: -16, 20: -14, 30: -2 },
    hair: { 0: 0, 10: -10, 16: 26, 30: 0 },
    cape: { 0: 2, 10: -4, 15: 36, 30: 2 },
    armFront: { 0: 26, 9: [-168, 'in'], 13: [-58, 'out'], 20: -50, 30: 26 },
    handFront: { 0: -58, 9: [-44, 'in'], 13: -8, 20: -14, 30: -58 },
    weapon: { 0: 0, 9: [40, 'in'], 13: 44, 20: 38, 30: 0 },
    armBack: { 0: -14, 9: -60, 13: 46, 20: 40, 30: -14 },
    handBack: { 0: -34, 9: -40, 13: -50, 30: -34 },
    legFront: { 0: 12, 9: 24, 13: 40, 20: 38, 30: 12 },
    footFront: { 0: -6, 9: 4, 13: 8, 20: 8, 30: -6 },
    legBack: { 0: -14, 9: -8, 13: -52, 20: -50, 30: -14 },
    footBack: { 0: 12, 9: 14, 13: 46, 20: 44, 30: 12 },
  },
  { plays: 1, bones: { hip: { move: { 0: [0, 1], 9: [-8, 2, 'in'], 13: [22, 11, 'out'], 20: [20, 10], 30: [0, 1] } } } },
);

/** The special attack: a leap in which the blade swings round. */
const leap = turning(
  44,
  {
    torso: { 0: 3, 9: 26, 16: -18, 22: [-22, 'in'], 27: [38, 'out'], 35: 32, 44: 3 },
    head: { 0: -2, 9: -18, 22: 12, 27: -24, 35: -20, 44: -2 },
    hair: { 0: 0, 16: 40, 22: 10, 29: -24, 44: 0 },
    cape: { 0: 2, 16: 6, 22: 30, 30: 62, 44: 2 },
    armFront: { 0: 26, 9: 50, 22: [-174, 'in'], 27: [-52, 'out'], 35: -46, 44: 26 },
    handFront: { 0: -58, 22: [-48, 'in'], 27: -6, 35: -12, 44: -58 },
    weapon: { 0: 0, 9: -30, 22: [34, 'in'], 27: 46, 35: 42, 44: 0 },
    armBack: { 0: -14, 9: 40, 22: [-150, 'in'], 27: 50, 35: 46, 44: -14 },
    handBack: { 0: -34, 22: -20, 27: -60, 44: -34 },
    legFront: { 0: 12, 9: 40, 16: 30, 22: 48, 27: 44, 35: 42, 44: 12 },
    footFront: { 0: -6, 9: 20, 16: 20, 22: 70, 27: 16, 35: 16, 44: -6 },
    legBack: { 0: -14, 9: -50, 16: -20, 22: -70, 27: -60, 35: -58, 44: -14 },
    footBack: { 0: 12, 9: 66, 16: 20, 22: 90, 27: 58, 35: 56, 44: 12 },
  },
  {
    plays: 1,
    bones: {
      hip: { move: { 0: [0, 1], 9: [0, 16, 'out'], 20: [16, -64], 23: [20, -62, 'in'], 27: [34, 16, 'out'], 35: [32, 14], 44: [0, 1] } },
    },
  },
);

/** Raises both hands, waits a moment, and thrusts them forward. */
const cast = turning(
  46,
  {
    torso: { 0: 3, 12: -10, 26: [-13, 'in'], 31: [14, 'out'], 38: 12, 46: 3 },
    head: { 0: -2, 12: -8, 26: -10, 31: -6, 46: -2 },
    hair: { 0: 0, 14: 14, 20: 6, 26: 16, 33: -8, 46: 0 },
    cape: { 0: 2, 14: 26, 20: 16, 26: 30, 33: 40, 46: 2 },
    armFront: { 0: 26, 12: -98, 26: [-106, 'in'], 31: [-84, 'out'], 38: -82, 46: 26 },
    handFront: { 0: -58, 12: -24, 26: -30, 31: -4, 38: -6, 46: -58 },
    weapon: { 0: 0, 12: 24, 26: [30, 'in'], 31: 62, 38: 60, 46: 0 },
    armBack: { 0: -14, 12: -118, 26: [-128, 'in'], 31: [-88, 'out'], 38: -86, 46: -14 },
    handBack: { 0: -34, 12: -40, 26: -44, 31: -4, 46: -34 },
    legFront: { 0: 12, 12: 6, 31: 24, 38: 24, 46: 12 },
    legBack: { 0: -14, 12: -8, 31: -30, 38: -30, 46: -14 },
    footBack: { 0: 12, 12: 8, 31: 26, 38: 26, 46: 12 },
  },
  { plays: 1, bones: { hip: { move: { 0: [0, 1], 12: [0, -3], 26: [-2, -4, 'in'], 31: [8, 4, 'out'], 38: [8, 4], 46: [0, 1] } } } },
);

/**
 * The blow lands at once: by frame 4 the torso is thrown back from 3 to -24 and the hip pushed
 * back by 12, and the remaining 14 frames lead back to the pose of `stand`. Hair and cape reach
 * their furthest point one frame later, at 5, so they seem to trail behind, and the hair swings
 * past its rest to 16 before it settles. The eyes show picture 1 until frame 14.
 */
const hit = turning(
  18,
  {
    torso: { 0: [3, 'out'], 4: -24, 9: -18, 18: 3 },
    head: { 0: [-2, 'out'], 4: -20, 9: -10, 18: -2 },
    hair: { 0: 0, 5: -30, 11: 16, 18: 0 },
    cape: { 0: 2, 5: -14, 18: 2 },
    armFront: { 0: 26, 4: -24, 18: 26 },
    handFront: { 0: -58, 4: -30, 18: -58 },
    armBack: { 0: -14, 4: -62, 18: -14 },
    handBack: { 0: -34, 4: -20, 18: -34 },
    legFront: { 0: 12, 4: 2, 18: 12 },
    legBack: { 0: -14, 4: -30, 18: -14 },
    footBack: { 0: 12, 4: 20, 18: 12 },
  },
  { plays: 1, bones: { hip: { move: { 0: [0, 1, 'out'], 4: [-12, 3], 18: [0, 1] } } }, slots: { eyes: { item: { 0: 1, 14: 0 } } } },
);

/** Falls on the back and stays there. */
const die = turning(
  40,
  {
    root: { 0: [0, 'in'], 10: [-16, 'in'], 24: [-84, 'out'], 28: -80, 32: -84 },
    torso: { 0: 3, 8: -20, 24: 2 },
    head: { 0: -2, 8: -22, 24: 4, 28: -6, 32: 2 },
    hair: { 0: 0, 12: 30, 26: -10, 34: 4 },
    cape: { 0: 2, 14: 24, 26: 6 },
    armFront: { 0: 26, 10: -50, 24: -20, 32: 22 },
    handFront: { 0: -58, 10: -20, 24: -10 },
    weapon: { 0: 0, 24: 60 },
    armBack: { 0: -14, 10: -90, 26: -150 },
    handBack: { 0: -34, 24: -10 },
    legFront: { 0: 12, 10: -10, 24: -26, 32: -6 },
    footFront: { 0: -6, 24: 34, 32: 8 },
    legBack: { 0: -14, 10: -40, 24: -52, 32: -30 },
    footBack: { 0: 12, 24: 66, 32: 50 },
  },
  { plays: 1, bones: { root: { move: { 0: [0, 0], 24: [26, -14] } } }, slots: { eyes: { item: { 0: 1 } } } },
);

/** Throws the blade up in joy, again and again. */
const win = turning(
  60,
  {
    torso: { 0: 3, 8: 12, 18: -8, 40: -6, 52: 6, 60: 3 },
    head: { 0: -2, 8: 6, 18: -12, 30: -6, 40: -12, 60: -2 },
    hair: { 0: 0, 12: 22, 18: -16, 26: 8, 60: 0 },
    cape: { 0: 2, 12: 10, 18: 34, 28: 4, 42: 12, 60: 2 },
    armFront: { 0: 26, 8: 40, 17: -196, 30: -190, 42: -198, 60: 26 },
    handFront: { 0: -58, 17: -10, 30: -24, 42: -10, 60: -58 },
    weapon: { 0: 0, 17: 100, 42: 104, 60: 0 },
    armBack: { 0: -14, 8: 20, 17: 34, 42: 30, 60: -14 },
    handBack: { 0: -34, 17: -110, 42: -106, 60: -34 },
    legFront: { 0: 12, 8: 24, 16: 30, 24: 12, 60: 12 },
    footFront: { 0: -6, 8: 10, 16: 50, 24: -6, 60: -6 },
    legBack: { 0: -14, 8: -36, 16: -30, 24: -14, 60: -14 },
    footBack: { 0: 12, 8: 50, 16: 60, 24: 12, 60: 12 },
  },
  {
    bones: { hip: { move: { 0: [0, 1], 8: [0, 10, 'out'], 16: [0, -26, 'in'], 24: [0, 5], 30: [0, 1], 60: [0, 1] } } },
    slots: { eyes: { item: { 0: 0, 16: 1, 46: 0 } } },
  },
);

/** Drops in from above. */
const appear = turning(
  34,
  {
    torso: { 0: -8, 12: [-8, 'out'], 16: 28, 34: 3 },
    head: { 0: 4, 16: -20, 34: -2 },
    hair: { 0: -40, 12: -46, 18: 26, 34: 0 },
    cape: { 0: 70, 12: 60, 20: -2, 34: 2 },
    armFront: { 0: 80, 12: 84, 18: 40, 34: 26 },
    handFront: { 0: -40, 34: -58 },
    armBack: { 0: -70, 12: -80, 18: 0, 34: -14 },
    handBack: { 0: -30, 34: -34 },
    legFront: { 0: 24, 12: 12, 16: 44, 34: 12 },
    footFront: { 0: 50, 12: 6, 16: 18, 34: -6 },
    legBack: { 0: -50, 12: -20, 16: -56, 34: -14 },
    footBack: { 0: 70, 12: 24, 16: 62, 34: 12 },
  },
  {
    plays: 1,
    bones: { root: { move: { 0: [0, -150, 'in'], 12: [0, 0] } }, hip: { move: { 0: [0, 0], 12: [0, 0, 'out'], 16: [0, 18], 34: [0, 1] } } },
  },
);

/** An animal sinks down on its belly. */
export const collapse = turning(
  40,
  {
    torso: { 0: 3, 8: -10, 24: 6, 40: 6 },
    head: { 0: -2, 8: -14, 26: 22, 40: 22 },
    cape: { 0: 2, 10: 30, 26: -30, 40: -30 },
    armFront: { 0: 26, 24: -50, 40: -50 },
    handFront: { 0: -58, 24: -70, 40: -70 },
    armBack: { 0: -14, 24: -90, 40: -90 },
    handBack: { 0: -34, 24: -44, 40: -44 },
    legFront: { 0: 12, 24: -44, 40: -44 },
    footFront: { 0: -6, 24: -24, 40: -24 },
    legBack: { 0: -14, 24: -70, 40: -70 },
    footBack: { 0: 12, 24: 0, 40: 0 },
  },
  {
    plays: 1,
    bones: { hip: { move: { 0: [0, 1], 8: [0, -6, 'in'], 24: [0, 28], 40: [0, 28] } } },
    slots: { eyes: { item: { 0: 0, 14: 1 } } },
  },
);

/** The actions by the names that battles ask for. */
export const actions: Record<string, AnimationSource> = {
  d_stand: stand,
  d_run: run,
  d_attack: attack,
  d_attack1: leap,
  d_attack8: cast,
  d_hit: hit,
  d_die: die,
  d_show: win,
  d_appear: appear,
};
