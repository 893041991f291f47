import { MapType } from '#wire/MapType';
import { lookup } from './lookup';

/** Distances (`u0`, `l0`), scales (`s0`) or transparencies (`f0`) with their times (`ut0`, `lt0`, `st0`, `ft0`), counted up from 0. */
type Steps = Readonly<Record<string, number>>;

/** The way of a floating number over the screen. */
export interface DigitalActionCfg {
  scaleOrg: number;
  xOrg: number;
  yOrg: number;
  /** How far it starts from those that are there already. */
  yEndOff: number;
  /** The beginning that it skips when the next one comes. */
  stay: number;
  up: Steps;
  left: Steps;
  scale: Steps;
  /** Its last step ends the number. */
  fade: Steps;
  /** Bends the way; written in by the first number when missing. */
  biz?: { x0: number; y0: number; x1: number; y1: number };
}

const hit = { fnt: 'dmg_hit_fnt', space: -4 };
const skill = { fnt: 'dmg_skill_fnt', space: -4 };
const critical = { fnt: 'dmg_critical_fnt', space: -4 };
const heal = { fnt: 'dmg_heal_fnt', space: -4 };
const shield = { fnt: 'dmg_shield_fnt', space: -4 };
const miss = { fnt: 'dmg_miss_fnt', space: 0 };

/** Numbers over the heads of fighters. Times are in milliseconds, `_X` and `_Y` are pixels. */
export const battleNumbers = {
  /** Bitmap font and letter spacing of each kind of number. */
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
      8: heal, // a critical one
      9: shield,
      10: shield, // that a heal met
      11: skill, // lasting damage
      12: skill, // thorns
      13: skill, // a wound, a wave of magic
    },
    hit,
  ),

  DAMAGE_NUMBER_TIME: 900,
  DAMAGE_NUM_X: 20,
  DAMAGE_NUM_Y: 10,
  /** Height over the feet as a part of the head's. */
  DAMAGE_PER_Y: 1,
  DAMAGE_PER_Y_BOSS: 0.6,
  /** Maps with a boss so tall that its numbers start lower. */
  DMG_BOSS_MAP: [
    MapType.guildBoss,
    MapType.leagueBoss,
    MapType.openServerBoss,
    MapType.weekendBoss,
    MapType.yearBoss,
    MapType.yearEudemonBoss,
  ] as readonly number[],
  // Each new number moves the older ones on.
  DAMAGE_NUM_COMB_X: 8,
  DAMAGE_NUM_COMB_Y: 32,
  DAMAGE_NUM_COMB_TIME: 120,
  /** How long the sum of a cast stays after its last hit. */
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
