/*
 * Checks the map as a whole through the shared `Ins` objects, so one call such as a camera move is
 * judged by what it does to the scroll rectangle and the listeners. A new map is started before
 * each test, and the stage that this returns gives the width which the scrolling ground has to
 * fill. Tests of the ground first publish pictures through a fake server, because what is shown
 * depends on which of them have loaded. Time passes only when a test hands over milliseconds or
 * advances the test host.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Observer } from '#core/host/Observer';
import { DisplayObject } from '#platform/display/DisplayObject';
import type { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { resources } from '#platform/resource/ResourceManager';
import { pngOf, serveFiles } from '#platform/resource/testing/serveFiles';
import { MapLayerName } from './MapLayerName';
import { MapLayers } from './MapLayers';
import { MapMgr } from './MapMgr';
import { Rect } from './Rect';
import { sortByDepth } from './sortByDepth';
import { startMap } from './testing/startMap';
import { WorldEvent, WorldInfoMgr } from './WorldInfoMgr';
import { WorldObject } from './WorldObject';

let stage: Stage;
const camera = () => WorldInfoMgr.Ins;
const layer = (name: MapLayerName) => MapLayers.Ins.GetLayer(name);

beforeEach(() => {
  stage = startMap();
});

/** Puts pictures of these sizes on the server and, with `now`, loads them. */
async function publish(pictures: Record<string, [width: number, height: number]>, now = true): Promise<() => Promise<string[]>> {
  // The name doubles as the address, so the keys of `pictures` also serve as the paths of the
  // files. All loads are requested before `serve` answers them. With `now` false nothing is
  // loaded, and the caller decides when the pictures arrive.
  resources.addManifest({ items: Object.keys(pictures).map((name) => ({ name, url: name, type: 'image' })) });
  const serve = () => serveFiles(Object.fromEntries(Object.entries(pictures).map(([name, size]) => [name, pngOf(...size)])));
  if (!now) return serve;
  for (const name of Object.keys(pictures)) resources.load(name, () => {});
  await serve();
  return serve;
}

it('holds rectangles at their edges and their middle', () => {
  const rect = new Rect(10, 20, 40, 60);
  // Anchors 0, 1 and 2 are the near edge, the middle and the far edge: 10, 10 + 40 / 2 and 10 +
  // 40. An unknown anchor such as 5 gives 0.
  expect([0, 1, 2, 5].map((anchor) => rect.GetX(anchor))).toEqual([10, 30, 50, 0]);
  rect.SetY(0, 2);
  rect.SetW(30, 1);
  expect([rect.x, rect.y, rect.width]).toEqual([10, -60, 30]);
  // The width is 30 already, yet anchor 2 still moves the rectangle by its whole width: 10 - 30 =
  // -20.
  rect.SetW(30, 2);
  expect([rect.x, rect.width]).toEqual([-20, 30]);
});

describe('the camera', () => {
  it('tells of moves that can be seen, and of forced ones', () => {
    let told = 0;
    camera().addEventListener(WorldEvent.ON_CAMERA_UPDATE, () => told++);
    const tellsOf = (move: () => void) => {
      told = 0;
      move();
      return [told, camera().GetCameraRect().x];
    };
    expect(tellsOf(() => camera().SetCameraPos(50, 0))).toEqual([1, 50]);
    // A step of 0.005 is dropped altogether: nobody is told, and the camera stays at exactly 50.
    expect(tellsOf(() => camera().SetCameraPos(50.005, 0.005))).toEqual([0, 50]);
    expect(tellsOf(() => camera().SetCameraPos(50, 0, true))).toEqual([1, 50]);
    expect(tellsOf(() => camera().SetShakeOffset(0.005, 0))).toEqual([0, 50]);
    expect(tellsOf(() => camera().SetShakeOffset(3, 0))).toEqual([1, 50]);
    // The shake moves what is drawn but not the camera, which stays at 50. The rectangle is one
    // pixel larger on each side: 50 + 3 - 1 = 52, and 720 + 2 = 722.
    expect(MapMgr.Ins.scrollRect).toMatchObject({ x: 52, y: -1, width: 722, height: 1202 });
    expect(camera().WorldToScr_X(camera().ScrToWorld_X(100))).toBe(100);
  });

  it('stays within a bounded world, at any scale', () => {
    camera().SetWorldRect(0, 0, 1000, 2000);
    camera().SetCameraPos(900, -5);
    // The view is 720 wide, so 1000 - 720 = 280 is the farthest it can go.
    expect(camera().GetCameraRect()).toMatchObject({ x: 280, y: 0 });
    camera().UpdScale(0.8);
    // At scale 0.8 the camera sees 720 / 0.8 = 900, which pulls it back to 1000 - 900 = 100.
    expect([camera().GetCameraRect().x, camera().CameraW, MapMgr.Ins.scaleX]).toEqual([100, 900, 0.8]);
  });

  it('shakes for the time that is asked, and comes to rest', () => {
    MapMgr.Ins.CreateRunMap('');
    MapMgr.Ins.ShakeScr(0, 5, 200, 400);
    // Adding 1 takes out the extra pixel at the edge, so rest reads as 0.
    const y = () => (MapMgr.Ins.scrollRect?.y ?? -1) + 1;
    MapMgr.Ins.OnUpdate(50);
    expect(y()).toBe(5);
    MapMgr.Ins.OnUpdate(100);
    expect(y()).toBe(-5);
    // Peak and trough came at 50 and 150 ms, a quarter and three quarters of a 200 ms swing. These
    // steps bring the total to 450, past the 400 asked for.
    for (const dt of [250, 50]) MapMgr.Ins.OnUpdate(dt);
    expect(y()).toBe(0);
  });
});

it('draws in front what stands lower, and leaves everything else in its place', () => {
  const parent = layer(MapLayerName.GroundObj);
  const named = (name: string, y: number) => {
    const object = new WorldObject();
    object.name = name;
    object.SetPos(0, y);
    return parent.addChild(object);
  };
  named('low', 30);
  named('b1', 20);
  const fixed = parent.addChild(new DisplayObject());
  named('b2', 20);
  named('high', 10);
  sortByDepth(parent);
  // Equal heights keep their order, b1 before b2. The plain object has no depth and holds index 2
  // while the others are sorted around it.
  expect([parent.children.map(({ name }) => name), parent.getChildIndex(fixed)]).toEqual([['high', 'b1', '', 'b2', 'low'], 2]);
});

it('updates who is registered once, and lets anybody leave in the middle of it', () => {
  const calls: string[] = [];
  const objects = ['a', 'b', 'c'].map((name) => ({
    OnUpdate() {
      calls.push(name);
      if (name === 'b') for (const object of objects) MapMgr.Ins.UnRegisterObj(object);
      if (name === 'c') throw new Error('broken');
    },
  }));
  for (const object of [...objects, ...objects]) MapMgr.Ins.RegisterObj(object);
  MapMgr.Ins.OnUpdate(30);
  MapMgr.Ins.OnUpdate(30);
  // Updates go from the last registered to the first. The error of c does not keep b from its
  // turn, b removes a before it is reached, and the second update finds nobody.
  expect(calls).toEqual(['c', 'b']);
});

describe('the ground', () => {
  const told: unknown[] = [];
  const names = [279, 280, 281];
  beforeEach(() => {
    told.length = 0;
    for (const id of names) Observer.addEventListener(id, (event) => told.push(event.data === undefined ? id : [id, event.data]));
  });
  // Looked up anew on each call, since the ground of a battle does not exist until the first one
  // with a picture.
  const [run, battle] = [() => MapMgr.Ins.RunMapLayer, () => layer(MapLayerName.Groud).children.find((ground) => ground !== run())];

  it('changes between the running one and that of a battle', async () => {
    await publish({ road_jpg: [970, 1200] });
    const state = () => [MapMgr.Ins.GetMapType(), run().visible, battle()?.visible, layer(MapLayerName.Ground_BaseObj).visible];
    MapMgr.Ins.CreateRunMap('map1_jpg');
    expect(state()).toEqual([1, true, undefined, true]);
    MapMgr.Ins.CreateBattleMap('road_jpg');
    expect(state()).toEqual([2, false, true, false]);
    // A battle without a picture of its own takes place on the running ground.
    MapMgr.Ins.CreateBattleMap('');
    expect(state()).toEqual([2, true, true, false]);
    MapMgr.Ins.CreateRunMap('map1_jpg');
    // The battle ground is now hidden rather than removed, hence false and not undefined.
    expect(state()).toEqual([1, true, false, true]);
    expect(told).toEqual([280, [281, false], 279, [281, true], 279, 280]);
    Observer.dispatchEvent(55);
    expect([MapMgr.Ins.GetMapType(), MapMgr.Ins.GetCurMapLayer()]).toEqual([-1, undefined]);
  });

  it('shows a stand-in until the picture of a battle is there', async () => {
    await publish({ mainmap0_jpg: [100, 100] });
    const serve = await publish({ road_jpg: [970, 1200] }, false);
    MapMgr.Ins.CreateBattleMap('road_jpg');
    const picture = () => battle()?.children[0];
    expect(picture()).toMatchObject({ width: 100, x: -125, y: 1200 });
    await serve();
    expect(picture()).toMatchObject({ width: 970, anchorOffsetY: 1200 });
  });

  it('scrolls in strips at their own paces, without gaps', async () => {
    await publish({ mainmap1_1_png: [300, 200], mainmap1_2_png: [300, 200] });
    MapMgr.Ins.CreateRunMap('map1_png');
    // The third strip has no picture at all.
    expect(run().numChildren).toBe(2);
    const covered = (strip: DisplayObject) => {
      // `map` makes a new array, so sorting it leaves the children of the strip in their order.
      const xs = strip.children.map(({ x }) => x).sort((a, b) => a - b);
      return xs[0] <= 0 && xs[xs.length - 1] + 300 >= stage.stageWidth && xs.every((x, i) => !i || Math.abs(x - xs[i - 1] - 300) < 1e-6);
    };
    for (let i = 0; i < 300; i++) {
      run().OnRun_Update(100);
      expect(run().children.every(covered)).toBe(true);
    }
    const [far, near] = run().children.map((strip) => strip.children[0]);
    // Three pictures cover 900 pixels and would leave a gap once shifted by more than 180. Four
    // cover 1200, enough for the stage of 720 plus one whole picture.
    expect([far.y, near.y, run().children.map(({ numChildren }) => numChildren)]).toEqual([460, 1200, [4, 4]]);
    const before = [far.x, near.x];
    run().OnRun_Update(10);
    expect([far.x - before[0], near.x - before[1]].map((way) => Math.round(way * 100) / 100)).toEqual([-0.48, -1.2]);
    run().OnBtl_Update(10);
    // The expected place is the same as before `OnBtl_Update`, so that call leaves the near strip
    // where it is.
    expect(near.x).toBeCloseTo(before[1] - 1.2);
  });
});

it('runs on the clock of the game', () => {
  let passed = 0;
  MapMgr.Ins.RegisterObj({ OnUpdate: (dt) => void (passed += dt) });
  // Nobody calls `OnUpdate` by hand here. The bound leaves room for up to 100 ms that no update
  // has handed on.
  testHost.advance(1000);
  expect(passed).toBeGreaterThan(900);
});
