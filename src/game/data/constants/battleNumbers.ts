import { MapType } from '#wire/MapType';
import { lookup } from './lookup';

/**
 * The steps of one animated property, numbered from 0, each with its duration: `{ u0: -50, ut0: 250, u1: -30, ut1: 550 }` moves up
 * by 50 pixels in 250 ms, then by 30 in 550 ms. The letters are `u` up, `l` left, `s` scale, `f` opacity.
 */
type Steps = Readonly<Record<string, number>>;

/** How a damage number moves, grows and fades. */
export interface DigitalActionCfg {
  scaleOrg: number;
  xOrg: number;
  yOrg: number;
  /** Vertical distance to the numbers that are already shown. */
  yEndOff: number;
  /** How much of its animation a number skips when the next one appears. */
  stay: number;
  up: Steps;
  left: Steps;
  scale: Steps;
  /** The number is removed when the last of these steps ends. */
  fade: Steps;
  /** Control points of a curved path. The first number works them out if they are missing. */
  biz?: { x0: number; y0: number; x1: number; y1: number };
}

const hit = { fnt: 'dmg_hit_fnt', space: -4 };
const skill = { fnt: 'dmg_skill_fnt', space: -4 };
const critical = { fnt: 'dmg_critical_fnt', space: -4 };
const heal = { fnt: 'dmg_heal_fnt', space: -4 };
const shield = { fnt: 'dmg_shield_fnt', space: -4 };
const miss = { fnt: 'dmg_miss_fnt', space: 0 };

/** Damage numbers above the fighters' heads. Times are in milliseconds; `_X` and `_Y` are pixels. */
export const battleNumbers = {
  /** Bitmap font and letter spacing, by the kind of damage. */
  GetDamageFnt: lookup(
    {
      0: hit, // an ordinary hit
      1: skill, // a hit by a skill
      2: heal,
      3: hit,
      4: miss,
      5: miss, // dodged
      6: miss, // resisted
      7: critical,
      8: heal, // a critical heal
      9: shield,
      10: shield, // a heal that a shield has absorbed
      11: skill, // lasting damage
      12: skill, // thorns
      13: skill, // a wound, a wave of magic
    },
    hit,
  ),

  DAMAGE_NUMBER_TIME: 900,
  DAMAGE_NUM_X: 20,
  DAMAGE_NUM_Y: 10,
  /** Where numbers start, relative to the fighter's height: 0 at his feet, 1 at his head. */
  DAMAGE_PER_Y: 1,
  DAMAGE_PER_Y_BOSS: 0.6,
  /** Map types with a boss so tall that numbers start at `DAMAGE_PER_Y_BOSS`. */
  DMG_BOSS_MAP: [
    MapType.guildBoss,
    MapType.leagueBoss,
    MapType.openServerBoss,
    MapType.weekendBoss,
    MapType.yearBoss,
    MapType.yearEudemonBoss,
  ] as readonly number[],
  // How far each new number pushes the older ones aside, and how long that takes.
  DAMAGE_NUM_COMB_X: 8,
  DAMAGE_NUM_COMB_Y: 32,
  DAMAGE_NUM_COMB_TIME: 120,
  /** How long a skill's total damage stays after its last hit. */
  DAMAGE_TOTAL_TIME: 1500,

  digitalActionCfg: {
    d_def: {
      scaleOrg: 0.6,
      xOrg: 0,
      yOrg: -20,
      yEndOff: 20,
      stay: 100,
      up: { u0: -50, ut0: 250, u1: -30, ut1: 550 },
      left: {},
      scale: { s0: 1.2, st0: 120, s1: 1, st1: 80 },
      fade: { f0: 1, ft0: 500, f1: 0, ft1: 300 },
    },
  } as Record<string, DigitalActionCfg> & { d_def: DigitalActionCfg },
};
