import { MapType } from '#wire/MapType';
import { lookup } from './lookup';

/** One setting of the battle's speed button. The rates speed up the battle, its animations and the power balls. */
export type SpeedEntry = readonly [rate: number, label: string, unused: number, index: number, aniRate: number, ballRate: number];

const speed = (index: number, rate: number): SpeedEntry => [rate, `X${index}`, 0, index, rate, rate];
const speeds: Record<number, SpeedEntry> = { 1: speed(1, 1), 2: speed(2, 1.3), 3: speed(3, 1.7), 4: speed(4, 2.2) };
const speedOf = lookup(speeds, undefined);

/** Where players climb until somebody is a match for them. There a fight can last. */
const CLIMBS: readonly number[] = [
  MapType.mainLine,
  MapType.trialTower,
  MapType.elementTower1,
  MapType.elementTower2,
  MapType.elementTower3,
  MapType.elementTower4,
];

/** How a battle runs. Times are in milliseconds. */
export const battleConstants = {
  GetSwtSpdInfoByIndex: speedOf,
  /** The next setting when the player taps the speed button at `index`. */
  SwitchSpd: (index: number): SpeedEntry | undefined => speedOf((index % 4) + 1),

  // How long the playback waits after each event, and between two turns.
  BTL_EVENT_INTERVAL: 60,
  BTL_EVENT_PASSTIME: 200,
  /** How long a battle waits before it continues when the player returns to its screen. */
  BTL_TOFRONT_WAITTIME: 500,
  /** If the current turn has run for longer than this, a player who returns starts with the next one. */
  TURN_TOFRONT_NEXTTURN: 750,
  SKIP_BTL_DELAY_RES_TIME: 500,
  /** The delay between the fighters' entrance and the opening banner. */
  RUNMAP_BTL_BEGIN_TIMESOW: 300,
  /** The round from which fighters are berserk, by map type; 0 for never. The server lets blows grow harder from then on. */
  GetBattleRageBeginRound: (mapType: number): number => (CLIMBS.includes(mapType) ? 8 : 0),

  /** A fighter's running speed in pixels per millisecond, multiplied by his own factor. */
  BTL_STD_SPD: 0.1,
  SKILLEVT_RUN_BACK_TO_STAND_DELAY: 150,

  BUFF_WORD_TOTAL_TIME: 1750,
  BUFF_WORD_DELAY_TIME: 250,
  BUFF_DELETE_DELAY_TIME: 300,
  /** Added to a hero's type, it gives the look that he has while a buff transforms him. */
  DESTROY_CARD_TYPE: 1_000_000,

  // A eudemon's power value counts up in steps of this length, within this total time.
  EUDEMON_POWER_SHOW_TIME: 30,
  EUDEMON_POWER_SHOW_TOTAL: 300,
  EUDEMON_POWER_BALL_TIME: 700,

  /** Backgrounds that a skill can show while it is cast, by the key in its event; an unknown key only darkens the battlefield. */
  BgBattleMap: {
    sea: { skinName: 'Skill_SeaSkin' },
    embers: { skinName: 'Skill_EmbersSkin' },
    clouds: { skinName: 'Skill_CloudsSkin' },
    storm: { skinName: 'Skill_StormSkin' },
    sun: { skinName: 'Skill_SunSkin' },
    night: { skinName: 'Skill_NightSkin' },
  } as Readonly<Record<string, { skinName: string; tweenGroup?: string }>>,
  /** The background of battles without a map of their own. */
  PK_BTL_MAP: 'map1_jpg',
  /** Replaces all hit effects while the frame rate is low. */
  LOWFRAME_HIT_EFT: 'bbb13',
  /** The name that a skill's banner shows. */
  GetNeedSwitchSkillNameForEn: (name: string): string => name,
};

/** The battle speed that all rates multiply; the operators' console can change it. */
export const STANDARD_FRAME_RATE = 1;
