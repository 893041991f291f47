/*
 * Plays shows built from one or two steps and checks what they do to the roles: their HP, place,
 * alpha and the colours on the ground. Each test starts from a fresh map with its looks and
 * effects published; `cast` then reads the courses, sets up both sides and starts the skill.
 * Nothing moves until a test advances the time of `testHost`, after which roles are looked up in
 * the shared `RoleMgr`, so `roleAt` is of use only once an arena exists.
 */
import '#core/controls/elements';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { s_skill_convert_rate } from '#game/data/tables/s_skill_convert_rate';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { MapMgr } from '#game/map/MapMgr';
import { startMap } from '#game/map/testing/startMap';
import type { Shape } from '#platform/display/Shape';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { type Course, type Step, step } from '#world/content/skills/Show';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { RoleAttr } from '../../role/RoleAttr';
import { RoleMgr } from '../../role/RoleMgr';
import { publishLooks } from '../../role/testing/looks';
import { fixedX, fixedY } from '../battlePlace';
import { type EventName, eventForms } from '../data/eventForms';
import { Arena } from '../testing/Arena';
import { publishEffects, readSkills } from '../testing/content';

const LEADER = 101000;
const PARTNER = 101003;
const SKILL = 5001;
/** A skill of the content that two heroes cast together, and the partner's show. */
const [VERDICT, PARTNERS_SHOW] = [1041, 1042];

const errors: string[] = [];

beforeEach(async () => {
  startMap();
  await publishLooks(LEADER, PARTNER);
  publishEffects();
  MapMgr.Ins.CreateBattleMap('');
  // Emptied in place, because the sink and the tests hold this same array.
  errors.length = 0;
  setLogSink((level, line) => {
    if (level === 'error') errors.push(line);
  });
});

const roleAt = (camp: number, pos: number): MapRoleBase => RoleMgr.Ins.GetRole(camp, pos) as MapRoleBase;

/** The first role of a camp hits the sixth of the other one, which stands in the middle column and the last row. */
function cast(courses: Record<number, Course>, camp = 1, skillType = SKILL): Arena {
  // The courses have to be read before the cast, which plays them.
  readSkills(courses);
  const side = { fighters: { 1: LEADER, 2: PARTNER, 6: LEADER } };
  const arena = new Arena(side, side);
  arena.cast({ skillType, camp, pos: 1, targets: [{ camp: 3 - camp, pos: 6, change: -331 }] });
  return arena;
}

function finish(arena: Arena): void {
  // At most 250 steps of 40 ms, so a show that hangs fails the check below instead of blocking the
  // run.
  for (let ms = 0; arena.isBusy && ms < 10_000; ms += 40) testHost.advance(40);
  expect(arena.isBusy).toBe(false);
}

// Every step type gets an empty object, so its defaults alone must let the show end. The target
// starts with 1000 HP and loses 331, hence 669 even where the step itself never strikes. Only
// errors that match the pattern count; others are ignored here.
it.each(Object.keys(eventForms) as EventName[])('a show ends with the reported HP though its step %s was told nothing', (name) => {
  const arena = cast({ [SKILL]: { 0: step[name]({}) } });
  finish(arena);
  expect([roleAt(2, 6).AttrMgr.GetAttr(RoleAttr.hp), errors.filter((line) => /does not end|step of a skill/.test(line))]).toEqual([
    669,
    [],
  ]);
});

describe.each([1, 2])('a caster of camp %d', (camp) => {
  // Camp 2 faces the other way, so offsets in x change their sign with the camp while those in y
  // do not.
  const forward = camp === 1 ? 1 : -1;
  const lists = { xs: [10, 20, 30], ys: [1, 2, 3] };
  type Spot = { x: number; y: number };

  // The target's middle column picks the second entry of a list (20 and 2), its last row the third
  // (30 and 3), and the caster's own first row the first (10 and 1). A list of six keeps its last
  // three for battles: the middle column then reads index 1 + 3, which gives 5. An entry that is
  // lacking counts as 0, so `xs: [10]` moves nobody.
  it.each<[string, Step, (own: Spot, target: Spot) => number[]]>([
    ['runs behind his target', step.atkPos({ distance: 80 }), (_, { x, y }) => [x + 80 * forward, y]],
    ['leaps before it', step.atkPosB({ distance: 80, time: 100 }), (_, { x, y }) => [x - 80 * forward, y]],
    ['leaps by its column', step.atkPosB_Col(lists), ({ x, y }) => [x + 20 * forward, y + 2]],
    ['leaps by his own row', step.atkPosB_Row(lists), ({ x, y }) => [x + 10 * forward, y + 1]],
    ['leaps into its row', step.atkPosB_Row({ ...lists, toTarget: true }), ({ x }, { y }) => [x + 30 * forward, y + 3]],
    ['leaps to a point', step.atkPosB_Fix({ x: 300, y: 1, battleY: [500, 600, 700] }), () => [fixedX(300, camp), fixedY(700)]],
    ['runs ahead', step.atkPosS({ x: 50, y: 7 }), ({ x, y }) => [x + 50 * forward, y + 7]],
    ['runs by its column', step.atkPosS_Col({ ...lists, ys: [1, 2, 3, 4, 5, 6] }), ({ x, y }) => [x + 20 * forward, y + 5]],
    ['runs into its row', step.atkPosS_Row(lists), ({ x }, { y }) => [x + 30 * forward, y + 3]],
    ['runs to a point', step.atkPosS_Fix({ x: 300, y: 500 }), () => [fixedX(300, camp), fixedY(500)]],
    ['stays where a list is too short', step.atkPosS_Col({ xs: [10] }), ({ x, y }) => [x, y]],
  ])('%s', (_how, move, expected) => {
    // The long wait keeps the show running beyond the 1500 ms after which his place is measured.
    cast({ [SKILL]: { 0: move, 10: step.wait({ time: 5000 }) } }, camp);
    testHost.advance(1500);
    const caster = roleAt(camp, 1);
    const [x, y] = expected(caster.PosBorn, roleAt(3 - camp, 6).PosBorn);
    // Leaves room for rounding: the caster may be up to 1.5 pixels from the expected point.
    expect(Math.hypot(caster.worldX - x, caster.worldY - y)).toBeLessThan(1.5);
  });
});

it('has a partner who deals no damage go by the targets of his leader', () => {
  const stay = step.wait({ time: 5000 });
  const courses: Record<number, Course> = {
    [VERDICT]: { 0: stay },
    [PARTNERS_SHOW]: { 0: step.atkPosB_Col({ xs: [10, 20, 30] }), 10: stay },
  };
  // Without a conversion rate the partner's show deals no damage, which is the case under test.
  // His offset of 20 is then the entry for the middle column, where the leader's target stands.
  vi.spyOn(s_skill_convert_rate.Ins, 'Query').mockReturnValue(undefined);
  cast(courses, 1, VERDICT);
  testHost.advance(500);
  expect(roleAt(1, 2).worldX - roleAt(1, 2).PosBorn.x).toBe(20);
});

it('shows those again whom it has faded when it is broken off', () => {
  cast({ [SKILL]: { 0: step.focuseTarget({ stay: 5000, kind: 2 }) } });
  const alphas = () => [roleAt(1, 1), roleAt(1, 2), roleAt(2, 1), roleAt(2, 6)].map(({ alpha }) => alpha);
  testHost.advance(100);
  // Caster and target stay visible, while a bystander of either camp is faded out.
  expect(alphas()).toEqual([1, 0, 0, 1]);
  roleAt(1, 1).SkillMgr.Interrupt();
  testHost.advance(100);
  expect(alphas()).toEqual([1, 1, 1, 1]);
});

// Two seconds are enough for every colour to reach the end it slides towards: 255 for a positive
// slide, 0 for a negative one. Without a slide the ratios stay put, and the -1 is expected as 255.
it.each([
  [0, [255, 30, 240]],
  [5, [255, 255, 255]],
  [-5, [0, 0, 0]],
])('colours that slide over the ground by %d stop at its end', (slide, ratios) => {
  cast({ [SKILL]: { 0: step.mapColorChg({ colours: [1, 2, 3], ratios: [-1, 30, 240], time: 5000, slide }) } });
  testHost.advance(2000);
  const veil = MapLayers.Ins.GetLayer(MapLayerName.Ground_BEft).getChildAt(0) as Shape;
  veil.draw(({ pieces }) => expect(pieces[0].paint.gradient?.ratios).toEqual(ratios));
});

it('shows a caster again whose skill is stopped while he fades', () => {
  cast({ [SKILL]: { 0: step.fading({ from: 1, to: 0, time: 1000 }) } });
  testHost.advance(500);
  const caster = roleAt(1, 1);
  expect(caster.alpha).toBeLessThan(1);
  // No time passes between this call and the check, so `Stop` itself must restore the alpha.
  caster.SkillMgr.Stop();
  expect(caster.alpha).toBe(1);
});

it('leaves alone whom the pool has made of a role that had a landing to come', () => {
  finish(cast({ [SKILL]: { 0: step.atkPosB({ distance: 80 }) } }));
  const role = roleAt(1, 1);
  // Taken before the release, so that the same object can be set up again with the same look, now
  // in camp 2.
  const { BaseInfo: look } = role;
  role.Release();
  role.Create(look, 2);
  role.Load();
  // Spied on only after loading, so that calls made while the role is set up do not count. What
  // remains would come from the landing of its former life.
  const told = vi.spyOn(role, 'SetIdleAction');
  testHost.advance(2000);
  expect(told).not.toHaveBeenCalled();
});
