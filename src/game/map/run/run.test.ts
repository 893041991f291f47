/*
 * Tests the idle run as a whole: formations, enemies, scrolling, the choice of the map, monster
 * records, drops and the mix of other players. Apart from the tests of `groupSize` and
 * `pickMonsters`, they go through `enter`, which fixes the random seed, logs in by means of
 * `idleMap` and keeps the connection in `link`. From there messages are fed in with `receive`,
 * time moves on with `testHost.advance`, and results are read from the managers or from the
 * children of the ground layer.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { readSkills } from '#game/battle/skill/testing/content';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, type TestLink } from '#game/msg/testing/TestLink';
import { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { seedRandom } from '#platform/random';
import { GetTime } from '#platform/time/clock';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import * as Msgh5new from '#wire/Msgh5new';
import { UserData } from '#wire/UserData';
import { MapLayerName } from '../MapLayerName';
import { MapLayers } from '../MapLayers';
import { MapMgr } from '../MapMgr';
import { MapRunAnemy } from './MapRunAnemy';
import { MapRunDragon } from './MapRunDragon';
import { groupSize, pickMonsters } from './RunAnemyMgr';
import { RunMapDataMgr } from './RunMapDataMgr';
import { RunMapDItemMgr } from './RunMapDItemMgr';
import { RunMapMgr } from './RunMapMgr';
import { RunMapOtherDataMgr } from './RunMapOtherDataMgr';
import { FIRST_MAP, idleMap, lineUp, MONSTERS, startData } from './testing/idleMap';
import { ZXMapMgr } from './ZXMapMgr';
import { ZXMapMonsterMgr } from './ZXMapMonsterMgr';

/**
 * These helpers are functions, so that each use reads the state of that moment, for example after
 * a relogin.
 */
const team = () => RunMapMgr.Ins.Team;
/**
 * Heroes, the eudemon and enemies share this layer, so a count of its children covers all of them.
 */
const onRoad = () => MapLayers.Ins.GetLayer(MapLayerName.Ground_BaseObj).children;
const enemies = () => onRoad().filter((role) => role instanceof MapRunAnemy);

/** Lets time pass until somebody is there. */
function firstEnemy(): MapRunAnemy {
  // Waits at most 200 × 50 ms = 10 s. If nobody has come by then, the result is undefined in spite
  // of its type, and the test fails at the first use.
  for (let i = 0; i < 200 && !enemies().length; i++) testHost.advance(50);
  return enemies()[0];
}

/**
 * Set by `enter`. It is needed only where a test looks at the messages that were sent.
 */
let link: TestLink;
const enter = async (...positions: number[]) => {
  // The seed comes before the login, so that random choices made during the login are repeatable
  // too.
  seedRandom(7);
  link = await idleMap(...positions);
};

describe('the team', () => {
  it('runs in the rows of the formation, and whoever stands in front leads', async () => {
    await enter(2, 5, 9);
    // Row = (position - 1) % 3 + 1: positions 2 and 5 share row 2, and 9 is in row 3. In row 2,
    // position 2 stands before 5 and leads.
    expect([team().ValidedRows, team().GetLeaderByRow(2)?.CampPos, team().GetLeaderByRow(3)?.CampPos]).toEqual([[2, 3], 2, 9]);
    // Row 1 is empty, so its leader position is the origin, and the foremost leader must come from
    // a row that is in use.
    expect([team().GetLeaderPos(1), team().HeadedLeaderPos.x]).toEqual([{ x: 0, y: 0 }, team().GetLeaderPos(2).x]);
    const kept = team().GetCard(9);
    // Without hero 2, hero 5 moves up to lead row 2. Hero 9 stays and must remain the same object
    // instead of being built anew.
    lineUp(5, 9);
    expect([team().GetLeaderByRow(2)?.CampPos, team().GetCard(9) === kept, onRoad().length]).toEqual([5, true, 2]);
    Observer.dispatchEvent(Evt.relogin);
    expect([team().Rows, onRoad().length]).toEqual([0, 0]);
  });

  it('is followed by its eudemon, which keeps its skin when it takes the place of another one', async () => {
    await enter(2);
    // The id changes from 1 to 2 between the rounds, so the second eudemon replaces the first. The
    // mock answers for any id with the type of the round. Each round must show exactly one dragon.
    const shown = MONSTERS.map((nType, i) => {
      vi.spyOn(ZxEudemonMgr.Ins, 'GetEudemonByID').mockReturnValue(Object.assign(new EudemonInfo(), { nType, bIsSetAwakeSkin: true }));
      receive(Msgh5new.parseFormInfo, { eForm: FormType.main, posObj: [0, 1], posEudemon: [i + 1] });
      const dragons = onRoad().filter((role) => role instanceof MapRunDragon);
      return dragons.map((dragon) => [dragon.CardType, dragon.SubImg]);
    });
    expect(shown).toEqual(MONSTERS.map((nType) => [[nType, '1']]));
  });
});

describe('enemies', () => {
  // Columns: title, rows in use, size of the last group, chance, expected size. With two rows,
  // 0.44 still gives two enemies and 0.45 gives one. After a group of three, even 0.99 gives one.
  it.each([
    ['one row', 1, 0, 0.1, 1],
    ['two rows', 2, 0, 0.44, 2],
    ['two rows', 2, 0, 0.45, 1],
    ['three rows', 3, 0, 0.39, 1],
    ['three rows', 3, 2, 0.74, 2],
    ['three rows', 3, 1, 0.75, 3],
    ['three rows, after an attack on all of them', 3, 3, 0.99, 1],
  ])('against %s', (_, rows, lastSize, chance, size) => {
    expect(groupSize(rows, lastSize, chance)).toBe(size);
  });

  it('differ from their neighbours where they can', () => {
    // Three picks out of two kinds must alternate. Many rounds are needed because the picks are
    // random. With a single kind, repetition is the only way, hence three zeros below.
    for (let i = 0; i < 50; i++) {
      const [a, b, c] = pickMonsters(2, 3);
      expect([a !== b, b !== c]).toEqual([true, true]);
    }
    expect(pickMonsters(1, 3)).toEqual([0, 0, 0]);
  });

  it('come one group after another, fall to the blows, and leave nothing behind', async () => {
    // `strike` fells enemies at once when a skill cannot be cast. With the skill data read, the
    // attacks can run as shows.
    readSkills();
    await enter(1, 2, 3);
    // Both spies call through to the real methods and only record the calls.
    const struck = vi.spyOn(team(), 'KillAnemys');
    const fallen = vi.spyOn(RunMapMgr.Ins.Anemys, 'OnDiedEnd');
    testHost.advance(120_000, 33);
    // From here on, no more enemies come.
    gRemoteGameCfg.quenta_sh = true;
    // Gives the enemies that are still on the road time to fall, so that only the heroes are left
    // to count.
    testHost.advance(10_000, 33);
    const times = struck.mock.calls.length;
    // One blow may hit several enemies, so at least as many must fall as there were blows. The 3
    // are the heroes.
    expect([times > 15, fallen.mock.calls.length >= times, onRoad().length]).toEqual([true, true, 3]);
    // A leader attacks only in his own row, without leaving his place.
    for (const [group, row] of struck.mock.calls)
      expect(group.map((enemy) => enemy instanceof MapRunAnemy && row > 0)).not.toContain(false);
    expect([1, 2, 3].map((row) => team().GetLeaderByRow(row)?.IsInBornPos)).toEqual([true, true, true]);
  });

  it('of one group come one by one, however long the group before them has lived', async () => {
    await enter(1, 2, 3);
    const births: number[] = [];
    // Taken before the spy replaces it, because the mock has to call the real method. It needs
    // `call` to pass on the enemy as `this`.
    const { LoadAndRun } = MapRunAnemy.prototype;
    vi.spyOn(MapRunAnemy.prototype, 'LoadAndRun').mockImplementation(function (this: MapRunAnemy) {
      births.push(GetTime());
      LoadAndRun.call(this);
    });
    testHost.advance(60_000, 33);
    // `slice(1)` shifts the index by one, so `births[i]` is the birth before `time`. Births at 0,
    // 300 and 900 give gaps of 300 and 600, and the shortest is 300. Pauses between groups are
    // longer and do not matter for the minimum.
    const shortest = Math.min(...births.slice(1).map((time, i) => time - births[i]));
    expect([shortest > 200, shortest < 700]).toEqual([true, true]);
  });

  it('fall without a blow when they get past their leader', async () => {
    await enter(2);
    const struck = vi.spyOn(team(), 'KillAnemys');
    const enemy = firstEnemy();
    // Enemies move towards smaller x, so one pixel to the left of the leader means that this one
    // has already passed him.
    enemy.SetPos(team().GetLeaderPos(2).x - 1, enemy.worldY);
    testHost.advance(120);
    // The enemy may have been released already, so either state counts as fallen.
    expect([enemy.IsDead() || enemy.IsReleased, struck.mock.calls.length]).toEqual([true, 0]);
  });

  it('take another row when theirs is empty', async () => {
    await enter(2);
    const enemy = firstEnemy();
    // Empties row 2 and fills row 3. No time passes before the check, so the enemy has to change
    // its row while the formation is being applied.
    lineUp(3);
    expect([enemy.Row, enemy.worldY]).toEqual([3, team().GetLeaderPos(3).y]);
  });

  it('stay away in review mode', async () => {
    // Set before the login, so that no enemy can appear in between.
    gRemoteGameCfg.quenta_sh = true;
    await enter(2);
    testHost.advance(10_000);
    expect(enemies()).toEqual([]);
  });
});

describe('the run', () => {
  // Tells whether the ground moved during this time. It adds up the time steps instead of counting
  // calls, so steps of 0 count as standing still. The spy is removed again, so that each use
  // starts from nothing.
  const scrolled = (ms: number) => {
    const scroll = vi.spyOn(MapMgr.Ins.RunMapLayer, 'OnRun_Update');
    testHost.advance(ms);
    const way = scroll.mock.calls.reduce((sum, [dt]) => sum + dt, 0);
    scroll.mockRestore();
    return way > 0;
  };

  it('stops behind a window and during a battle, and begins anew after it', async () => {
    await enter(2);
    const before = firstEnemy();
    expect(scrolled(200)).toBe(true);
    // In this test 5 halts the run and 0 lets it go on. The enemy must stand still with the ground
    // and move on from the same place.
    RunMapMgr.Ins.OnFullScrWndUpdate(5);
    const { worldX } = before;
    expect([scrolled(200), before.worldX]).toEqual([false, worldX]);
    RunMapMgr.Ins.OnFullScrWndUpdate(0);
    expect([scrolled(200), before.worldX < worldX]).toEqual([true, true]);

    MapMgr.Ins.CreateBattleMap('');
    expect(scrolled(200)).toBe(false);
    // Coming back from a battle does not resume the old run: the enemies from before are gone.
    ZXMapMgr.Ins.StartRunMap();
    expect(enemies()).toEqual([]);
    expect(scrolled(200)).toBe(true);
  });

  it('is over with the login', async () => {
    await enter(2);
    firstEnemy();
    Observer.dispatchEvent(Evt.relogin);
    // After the relogin there are no login data, so this start must have no effect, even after
    // three seconds.
    ZXMapMgr.Ins.StartRunMap();
    expect([scrolled(3000), onRoad().length]).toEqual([false, 0]);
  });

  it('begins with the next login, even if a window covered the map at the end of the last one', async () => {
    await enter(2);
    // The window is never reported as closed. If this state outlived the relogin, the next run
    // would stand still.
    RunMapMgr.Ins.OnFullScrWndUpdate(5);
    Observer.dispatchEvent(Evt.relogin);
    // Repeats the end of `idleMap` by hand, without a formation, since only the scrolling is
    // checked.
    startData();
    BattleMgr.Ins.SetLoginEnd(true);
    RunMapDataMgr.Ins.StartRunMap();
    expect(scrolled(200)).toBe(true);
  });
});

describe('which map', () => {
  beforeEach(() => enter(2));
  const pass = (map: number) => ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.highestMap, map);

  // Columns: title, highest map passed, map expected next. The table ends at `FIRST_MAP + 4`, so
  // there is no map after that one and it is repeated.
  it.each([
    ['the first one', 0, FIRST_MAP],
    ['the one after the last victory', FIRST_MAP, FIRST_MAP + 1],
    ['the last one, again', FIRST_MAP + 4, FIRST_MAP + 4],
  ])('%s', (_, passed, next) => {
    pass(passed);
    expect(ZXMapMgr.Ins.GetNormalMapID()).toBe(next);
  });

  it('the old one, until a new chapter is opened', () => {
    const begin = vi.spyOn(RunMapMgr.Ins, 'Begin');
    startData(FIRST_MAP + 2);
    // While this mark is set, the run begins one map before the one that the server sent. The
    // empty list below takes the mark away, and the next start uses the map itself.
    receive(Msgh5new.parseDiyData, [{ key: UserData.newChapterWaits, value: 1 }]);
    ZXMapMgr.Ins.StartRunMap();
    receive(Msgh5new.parseDiyData, []);
    ZXMapMgr.Ins.StartRunMap();
    expect(begin.mock.calls).toEqual([[FIRST_MAP + 1], [FIRST_MAP + 2]]);
  });
});

it('knows the monsters of maps, and asks only for those that it does not know', async () => {
  await enter(2);
  // The powers add up to 42. A level of 0 stands for a map whose first place is empty.
  const monsters = (mapId: number, lev = 5) => ({ mapId, arrMonsterLev: [lev], arrMonsterPower: [30, 12] });
  const told: unknown[] = [];
  for (const event of [Evt.towerMonstersArrived, Evt.mapMonstersArrived]) Observer.addEventListener(event, ({ data }) => told.push(data));
  receive(Msgh5new.parseSGMapMonsterInfo, [monsters(FIRST_MAP), monsters(FIRST_MAP + 2)]);
  receive(Msgh5new.parseSGMapMonsterInfo, [monsters(FIRST_MAP + 5, 0)]);
  const mgr = ZXMapMonsterMgr.Ins;
  // Two maps in one message give one event, which carries the activity type. The message with
  // level 0 gives none, though its record is kept. An unknown map has a power of 0.
  expect([told, mgr.QuertPower(FIRST_MAP), mgr.QuertPower(FIRST_MAP + 1)]).toEqual([[0], 42, 0]);
  // Takes out what was sent so far, so that only the requests below are looked at.
  link.taken();
  // Maps +0, +2 and +5 are known. Only known maps at the ends are cut off, so +1 to +4 are
  // requested, with +2 among them. The second query has nothing left and sends nothing.
  mgr.QueryMsg(FIRST_MAP, FIRST_MAP + 5);
  mgr.QueryMsg(FIRST_MAP + 5, FIRST_MAP + 5);
  const requests = link.taken().filter(([name]) => name === 'Msgh5new.QueryMonsterReq');
  expect(requests).toEqual([['Msgh5new.QueryMonsterReq', { firstMap: FIRST_MAP + 1, lastMap: FIRST_MAP + 4 }]]);
});

it('has drops fly into the chest, the nearer ones first, and none during a battle', async () => {
  // Keeps other enemies away, whose drops would be counted as well.
  gRemoteGameCfg.quenta_sh = true;
  await enter(2);
  const enemy = new MapRunAnemy();
  enemy.CreateByType(MONSTERS[0], 1, 2);
  const drops = RunMapDItemMgr.Ins;
  const arrived: number[] = [];
  // Bound before the spy is set, so that the mock can still remove the item. Without that call,
  // items would never be collected.
  const collect = drops.DelDrop.bind(drops);
  vi.spyOn(drops, 'DelDrop').mockImplementation((item) => {
    arrived.push(item.Distance);
    collect(item);
  });
  // Returns the same array each time, so a caller that keeps a result must copy it, as `bursts`
  // does.
  const drop = () => {
    arrived.length = 0;
    drops.AddDrop(enemy);
    testHost.advance(3000, 33);
    return arrived;
  };
  const bursts = Array.from({ length: 20 }, () => [...drop()]);
  // Twenty bursts have to show each size from one to four at least once and no other.
  expect(new Set(bursts.map(({ length }) => length))).toEqual(new Set([1, 2, 3, 4]));
  // Those that arrive in the same step may do so in any order.
  for (const burst of bursts) expect(burst[0] - Math.min(...burst)).toBeLessThan(20);
  // This burst is still in flight when the battle map appears. Neither it nor the one that `drop`
  // adds may arrive.
  drops.AddDrop(enemy);
  MapMgr.Ins.CreateBattleMap('');
  expect(drop()).toEqual([]);
  MapMgr.Ins.CreateRunMap('');
  expect(drop().length).toBeGreaterThan(0);
});

it('mixes other players, never twice and never the player himself', async () => {
  await enter(2);
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.roleId, 1);
  const player = (id: number) => ({ idRole: id, name: `${id}`, lookface: 1, qua: 1, avatarUrl: '' });
  // Places 1 to 4 hold the ids 1, 2, 0 and 4: the player himself, somebody who is also added
  // below, and an empty id among them.
  const ranking = new Map([1, 2, 0, 4].map((id, i) => [i + 1, player(id)]));
  vi.spyOn(ZXToptenzMgr.Ins, 'GetTData').mockReturnValue({ myPos: 0, allTUInfo: ranking } as never);
  const others = RunMapOtherDataMgr.Ins;
  for (const id of [1, 2, 3]) others.Add({ id });
  // Sorted and joined to text, equal mixes become one entry of the set, whatever their order.
  // Sixty draws make both outcomes show up.
  const mixes = new Set(
    Array.from({ length: 60 }, () =>
      others
        .RandRoles()
        .map(({ id }) => id)
        .sort()
        .join(),
    ),
  );
  // Player 2 is known from both sources and still appears at most once. Player 1 is missing,
  // although both sources contain him.
  expect([...mixes].sort()).toEqual(['2,3', '3']);
});
