import { MapType } from '#wire/MapType';
import { lookup } from './lookup';

/** Rate of the battle, label of the speed button, (unused), the entry's own index, rate of animations, rate of power balls. */
export type SpeedEntry = readonly [rate: number, label: string, unused: number, index: number, aniRate: number, ballRate: number];

const speed = (index: number, rate: number): SpeedEntry => [rate, `X${index}`, 0, index, rate, rate];
const speeds: Record<number, SpeedEntry> = { 1: speed(1, 1), 2: speed(2, 1.3), 3: speed(3, 1.7), 4: speed(4, 2.2) };
const speedOf = lookup(speeds, undefined);

/** How a battle runs. Times are in milliseconds. */
export const battleConstants = {
  GetSwtSpdInfoByIndex: speedOf,
  /** The entry that follows one on the speed button. */
  SwitchSpd: (index: number): SpeedEntry | undefined => speedOf((index % 4) + 1),

  /** Of one step of the player of reports, and of the pause between two turns. */
  BTL_EVENT_INTERVAL: 60,
  BTL_EVENT_PASSTIME: 200,
  /** A battle that comes back to the front waits this long before it goes on. */
  BTL_TOFRONT_WAITTIME: 500,
  /** It first makes up for a turn when it was away for longer than this. */
  TURN_TOFRONT_NEXTTURN: 750,
  SKIP_BTL_DELAY_RES_TIME: 500,
  /** From the start of the run onto the battlefield to the opening banner. */
  RUNMAP_BTL_BEGIN_TIMESOW: 300,
  /** The round from which battles of a kind turn berserk; 0 for never. */
  GetBattleRageBeginRound: lookup({ [MapType.arena]: 10, [MapType.contest]: 10, [MapType.contest3v3]: 10 }, 0),

  /** Pixels a millisecond; every role has a factor of its own on top. */
  BTL_STD_SPD: 0.1,
  SKILLEVT_RUN_BACK_TO_STAND_DELAY: 150,

  BUFF_WORD_TOTAL_TIME: 1750,
  BUFF_WORD_DELAY_TIME: 250,
  BUFF_DELETE_DELAY_TIME: 300,
  /** From a hero's type to the look that it takes when a buff transforms it. */
  DESTROY_CARD_TYPE: 1_000_000,

  // The power of a eudemon counts up in steps.
  EUDEMON_POWER_SHOW_TIME: 30,
  EUDEMON_POWER_SHOW_TOTAL: 300,
  EUDEMON_POWER_BALL_TIME: 700,

  /** Scenes that a skill can put behind the fighters, by the key that its show names; any other key darkens the ground. */
  BgBattleMap: {} as Readonly<Record<string, { skinName: string; tweenGroup?: string }>>,
  /** The ground of battles that belong to no map. */
  PK_BTL_MAP: 'map1_jpg',
  /** Played in place of every other hit effect while the device is too slow. */
  LOWFRAME_HIT_EFT: 'bbb13',
  /** A skill's name as the banners of its cast show it. */
  GetNeedSwitchSkillNameForEn: (name: string): string => name,
};

/** Battle rates are multiples of this; the operator's console sets it. */
export const STANDARD_FRAME_RATE = 1;
