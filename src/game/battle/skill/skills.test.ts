/*
 * Plays every skill of the content under many circumstances and checks that each show ends in time
 * and leaves the battlefield as the report demands. `castOf` makes up a cast, the arena works out
 * the HP and buffs that must result, and `watch` runs the clock until nobody is busy. Afterwards
 * the roles are sent back to their places, and their state and the number of objects and tweens
 * are compared with what was expected.
 */
import '#core/controls/elements';
import { beforeEach, describe, expect, it } from 'vitest';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { MapMgr } from '#game/map/MapMgr';
import { startMap } from '#game/map/testing/startMap';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { Tween } from '#platform/tween/Tween';
import { AtkResult } from '../report/attacks';
import { BattleFunc } from '../role/BattleFunc';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleMgr } from '../role/RoleMgr';
import { publishLooks } from '../role/testing/looks';
import { Arena, type Cast, HP } from './testing/Arena';
import { publishEffects, readSkills, skillTypes } from './testing/content';

const KNIGHT = 100001;
const MAGE = 100002;
const EUDEMON = 800001;
const EVERY_PLACE = [1, 2, 3, 4, 5, 6, 7, 8, 9];
/**
 * Skill types that are aimed at the caster's own camp and heal instead of wounding.
 */
const HELPS = [1011, 1012, 1013, 1014, 1016];
/** The longest wait that a player would put up with, at the first speed. */
const PATIENCE_MS = 5000;

const errors: string[] = [];

beforeEach(async () => {
  startMap();
  readSkills();
  await publishLooks(KNIGHT, MAGE, EUDEMON);
  MapMgr.Ins.CreateBattleMap('');
  errors.length = 0;
  setLogSink((level, line) => {
    if (level === 'error') errors.push(line);
  });
});

/** A cast at five targets: one of them dodges, one dies, and one is hit badly. */
function castOf(skillType: number, skipped: boolean, camp: number): Cast {
  const helps = HELPS.includes(skillType);
  // Against 1000 HP these leave 669, 1000, 0, 993 and 350.
  const outcomes = [
    { change: -331 },
    { result: AtkResult.miss },
    { change: -HP },
    { change: -7 },
    { change: -650, result: AtkResult.critical },
  ];
  // Skill types from 880000 up are cast from position 22, the others from 4. Healing adds 150, but
  // the arena caps the result at the maximum, so an unhurt fighter stays at 1000.
  return {
    skillType,
    skipped,
    camp,
    pos: skillType >= 880000 ? 22 : 4,
    buff: 100011,
    targets: outcomes.map((outcome, i) => ({
      camp: helps ? camp : 3 - camp,
      pos: [1, 2, 3, 5, 9][i],
      ...(helps ? { change: 150 } : outcome),
    })),
  };
}

/** Milliseconds until nobody has anything left to show. */
function watch(arena: Arena): number {
  let ms = 0;
  // The expression adds 40 to `ms` and passes 40 on. At least one step is run, and the limit of
  // twice the patience lets a show that is too slow be measured instead of looping forever.
  do testHost.advance((ms += 40) && 40);
  while (arena.isBusy && ms < 2 * PATIENCE_MS);
  return ms;
}

/** What a show may leave behind: effects, objects and banners in their layers, and tweens. */
const traces = () => [
  ...[MapLayerName.Ground_BEft, MapLayerName.Ground_FEft, MapLayerName.Ground_F].map((layer) => MapLayers.Ins.GetLayer(layer).numChildren),
  Tween.count,
];

/** His HP, his distance from his place in whole pixels, and his alpha. */
const stateOf = (role: MapRoleBase) => {
  const { x, y } = role.PosBorn;
  // Rounded down, so that being less than a pixel off counts as being in place.
  const off = [role.worldX - x, role.worldY - y].map((way) => Math.floor(Math.abs(way)));
  return [role.AttrMgr.GetAttr(RoleAttr.hp), ...off, role.alpha];
};

interface Circumstances {
  readonly speed: number;
  readonly hasFiles: boolean;
  /** The caster's camp. */
  readonly camp?: number;
  readonly skipped?: boolean;
  /** Milliseconds after which the show is interrupted. */
  readonly interrupted?: number;
}

describe.each<[string, Circumstances]>([
  ['at the first speed', { speed: 1, hasFiles: true }],
  ['from the right, at the second speed', { speed: 2, hasFiles: true, camp: 2 }],
  ['from the right, at the third speed', { speed: 3, hasFiles: true, camp: 2 }],
  ['at the highest speed', { speed: 4, hasFiles: true }],
  ['without its files', { speed: 1, hasFiles: false }],
  ['that is skipped', { speed: 1, hasFiles: true, skipped: true }],
  ['that is interrupted early', { speed: 1, hasFiles: true, interrupted: 450 }],
  ['that is interrupted late', { speed: 1, hasFiles: true, interrupted: 1050 }],
])('a skill %s', (_when, { speed, hasFiles, camp = 1, skipped = false, interrupted }) => {
  it.each(skillTypes)('%d ends by itself, with everybody as the report says', (type) => {
    if (hasFiles) publishEffects();
    BattleFunc.setBtlFR_STD_Index(speed);
    const everybody = (card: number) => Object.fromEntries(EVERY_PLACE.map((pos) => [pos, card]));
    const arena = new Arena({ fighters: everybody(KNIGHT), eudemon: EUDEMON }, { fighters: everybody(MAGE), eudemon: EUDEMON });
    // Counted once the arena stands, so that whatever its set-up adds is in both counts.
    const before = traces();
    const cast = castOf(type, skipped, camp);
    const { hp, buffs } = arena.cast(cast);
    if (interrupted) {
      testHost.advance(interrupted);
      RoleMgr.Ins.GetRole(cast.camp, cast.pos)?.SkillMgr.Interrupt();
    }
    const ms = watch(arena);
    // Errors are left out of account when the files are missing; the show must still end in time.
    expect([ms < PATIENCE_MS, hasFiles ? errors : []]).toEqual([true, []]);
    // The playback of reports does this after each turn, too.
    RoleMgr.Ins.AllRunBack();
    // Running back takes time as well, so places are compared only when everybody has come to
    // rest.
    watch(arena);
    // The dead must be invisible but also back in place: whoever lost all 1000 HP is expected as
    // 0, 0, 0, 0, and one hit for 331 as 669, 0, 0, 1.
    expect(arena.fighters.map(stateOf)).toEqual(arena.fighters.map((role) => [hp.get(role), 0, 0, hp.get(role) ? 1 : 0]));
    expect(buffs.map(({ ShowState }) => ShowState)).toEqual(buffs.map(() => true));
    // Effects and tweens may outlast the busy state, so they get three more seconds before the
    // count must match.
    testHost.advance(3000);
    expect(traces()).toEqual(before);
  });
});
