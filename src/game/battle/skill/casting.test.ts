/*
 * Casts skills with small handwritten courses in a battle of two equal sides, and checks when the
 * HP of camp 2 falls. `begin` reads the courses and sets up the arena, a cast starts the show, and
 * `testHost` then moves the time on by frames or milliseconds. Fighters start with 1000 HP and the
 * usual blow takes 331, so 669 means that the whole hit has landed.
 */
import { CmdSlot } from '../role/cmd/ZXCmdMgr';
import { SkillRunMgr } from './SkillRunMgr';
import '#core/controls/elements';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { MapMgr } from '#game/map/MapMgr';
import { startMap } from '#game/map/testing/startMap';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { type Course, step } from '#world/content/skills/Show';
import { BattleFunc } from '../role/BattleFunc';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { RoleMgr } from '../role/RoleMgr';
import { publishLooks } from '../role/testing/looks';
import { SkillEvtRoleShake } from './evt/SkillEvtShake';
import { SkillCastParam } from './SkillCastParam';
import { Arena, type Cast } from './testing/Arena';
import { readSkills } from './testing/content';

const KNIGHT = 100001;
const EUDEMON = 800001;
const [SKILL, OTHER] = [5001, 5002];

/**
 * Filled by the log sink and emptied in place before each test, so the sink and the tests share
 * one array.
 */
const errors: string[] = [];

beforeEach(async () => {
  startMap();
  await publishLooks(KNIGHT, EUDEMON);
  MapMgr.Ins.CreateBattleMap('');
  errors.length = 0;
  setLogSink((level, line) => {
    if (level === 'error') errors.push(line);
  });
});

/** Begins a battle with a few fighters on each side, who can cast these skills. */
function begin(courses: Record<number, Course>): Arena {
  readSkills(courses);
  // Both camps get the same fighters, so a cast can only name positions 1, 2 and 5.
  const side = { fighters: { 1: KNIGHT, 2: KNIGHT, 5: KNIGHT }, eudemon: EUDEMON };
  return new Arena(side, side);
}

/**
 * The cast hides a missing role: an empty position fails only where the result is used.
 */
const roleAt = (camp: number, pos: number): MapRoleBase => RoleMgr.Ins.GetRole(camp, pos) as MapRoleBase;
const hpOf = (pos: number): number => roleAt(2, pos).AttrMgr.GetAttr(RoleAttr.hp);
/** The first role of camp 1 hits one of camp 2. */
const blow = (skillType = SKILL, pos = 1): Cast => ({ skillType, camp: 1, pos: 1, targets: [{ camp: 2, pos, change: -331 }] });

describe('the course of a show', () => {
  it('begins one step at each update, and ends with the reported HP', () => {
    // The steps are due 1 ms apart, yet each takes a frame of its own. The first two take 100 HP
    // each, though 30 percent of 331 is 99.3; the last takes the remaining 131, so rounding leaves
    // no error.
    const parts = { 0: step.hit({ rate: 30 }), 1: step.hit({ rate: 30 }), 2: step.hit({ rate: 40 }) };
    begin({ [SKILL]: parts }).cast(blow());
    const seen = [0, 1, 2].map(() => {
      testHost.frame();
      return hpOf(1);
    });
    expect(seen).toEqual([900, 800, 669]);
  });

  it('stands still while a step has it wait', () => {
    // Without the wait, the hit at 20 ms would have landed well before the first check at 300 ms.
    begin({ [SKILL]: { 0: step.wait({ time: 600 }), 20: step.hit() } }).cast(blow());
    testHost.advance(300);
    expect(hpOf(1)).toBe(1000);
    testHost.advance(500);
    expect(hpOf(1)).toBe(669);
  });

  it('waits for the last of several protectors', () => {
    const cast = vi.spyOn(SkillRunMgr.Ins, 'CastSkill');
    const guards = [
      [2, 1],
      [5, 1],
    ] as const;
    begin({ [SKILL]: { 0: step.hit() } }).cast({ ...blow(), guards });
    // The count is read right after each guard's command is broken off: the first leaves the skill
    // waiting, the second releases it.
    const castsSoFar = guards.map(([pos]) => {
      roleAt(2, pos).CmdMgr.IntCmd(CmdSlot.protect);
      return cast.mock.calls.length;
    });
    expect(castsSoFar).toEqual([0, 1]);
  });

  it('follows the one before it, unless it needs no queue', () => {
    const arena = begin({ [SKILL]: { 0: step.wait({ time: 300 }), 20: step.hit() }, [OTHER]: { 0: step.hit() } });
    arena.cast(blow());
    arena.cast(blow(OTHER, 2));
    const { SkillMgr: mgr } = roleAt(1, 1);
    testHost.advance(200);
    expect([hpOf(1), hpOf(2), mgr.GetDeqCastInfo().length]).toEqual([1000, 1000, 1]);
    // With `SetQueue(false)` the show joins the running one at once, so two are in progress while
    // the cast of `OTHER` still waits.
    mgr.CastSkillEx(OTHER, new SkillCastParam().SetShowData(true).SetQueue(false));
    expect(mgr.GetDeqCastInfo().length).toBe(2);
    testHost.advance(600);
    expect([hpOf(1), hpOf(2), arena.isBusy]).toEqual([669, 669, false]);
  });

  it('runs at the speed of the battle; that of a eudemon that enters does not', () => {
    // The late hit at 5000 ms keeps each show running, so there is still a `passtime` to read
    // after 400 ms.
    begin({ [SKILL]: { 0: step.hit(), 5000: step.hit() }, 28: { 0: step.roleShake({ time: 10 }), 5000: step.hit() } });
    const passed = (show: number, speed: number) => {
      BattleFunc.setBtlFR_STD_Index(speed);
      const { SkillMgr: mgr } = roleAt(1, 1);
      mgr.Stop();
      mgr.CastSkillEx(show, new SkillCastParam().SetShowData(true));
      testHost.advance(400);
      return mgr.GetDeqCastInfo()[0]?.passtime ?? 0;
    };
    expect(passed(SKILL, 4) / passed(SKILL, 1)).toBeGreaterThan(1.4);
    expect(passed(28, 4) / passed(28, 1)).toBeCloseTo(1, 1);
  });

  it('takes effect at once when there is nothing to see', () => {
    // No frame passes before the check, so the HP must already change within the cast itself.
    begin({ [SKILL]: {} }).cast(blow());
    expect([hpOf(1), roleAt(1, 1).SkillMgr.IsCastSkill()]).toEqual([669, false]);
  });

  it.each<[string, string, () => unknown]>([
    ['fails as it begins', 'spoilt', () => vi.spyOn(SkillEvtRoleShake.prototype, 'Beg').mockImplementation(() => raise())],
    ['fails later', 'spoilt', () => vi.spyOn(SkillEvtRoleShake.prototype, 'OnUpdate').mockImplementation(() => raise())],
    ['never ends', 'does not end', () => vi.spyOn(SkillEvtRoleShake.prototype, 'IsEnd').mockReturnValue(false)],
  ])('goes on to its end when a step %s', (_how, logged, spoil) => {
    spoil();
    const arena = begin({ [SKILL]: { 0: step.roleShake({ time: 100 }), 50: step.hit() } });
    arena.cast(blow());
    // Long enough for a show whose step never ends to be given up. Each case must log its error
    // exactly once, even if the step would fail at every update.
    testHost.advance(21_000, 1000 / 30);
    expect([arena.isBusy, hpOf(1), errors.filter((line) => line.includes(logged)).length]).toEqual([false, 669, 1]);
  });
});

function raise(): never {
  throw new Error('spoilt');
}

it('waits for its own way, and not for that of the skill that was broken off', () => {
  const run: Course = { 0: step.atkPos({ distance: -96, run: true }), 20: step.hit() };
  const arena = begin({ [SKILL]: run, [OTHER]: run });
  arena.cast(blow(SKILL, 1));
  testHost.advance(100);
  const caster = roleAt(1, 1);
  caster.SkillMgr.Interrupt();
  testHost.advance(40);
  arena.cast(blow(OTHER, 5));
  // The time limit ends the loop if the hit never lands; the next check then fails instead of the
  // test hanging.
  while (hpOf(5) === 1000 && testHost.time < 5000) testHost.frame();
  expect(hpOf(5)).toBe(669);
  // Being near the target when the hit lands shows that the caster finished the second run first.
  expect(Math.hypot(caster.worldX - roleAt(2, 5).worldX, caster.worldY - roleAt(2, 5).worldY)).toBeLessThan(150);
});
