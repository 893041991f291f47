/*
 * Checks the way from a screen size to the place of the game on the stage. The adapter computes a
 * size, the stage is resized to it, and the announcement follows after a delay, which the tests
 * let pass before they read the game layer. They work on the shared configuration and singletons,
 * and move time on through the test host.
 */
import { describe, expect, it } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { DisplayObject } from '#platform/display/DisplayObject';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { UIComponent } from '#platform/ui/UIComponent';
import { hostRectOver } from './miniGameScreen';
import { SceneMgr } from './SceneMgr';
import { ZXScreenAdapter } from './ZXScreenAdapter';
import { ZXScrObserver } from './ZXScrObserver';

/** Fits the stage to a screen; 1 is a mini-game host, 0 a page. */
function fitTo(platform: number, width: number, height: number, stage = new Stage()) {
  // The platform must be set before the calculation, because it decides whether the display area
  // keeps the stage's shape.
  gGameCfg.platform = platform;
  const size = ZXScreenAdapter.Ins.calculateStageSize('', width, height);
  // The adapter only computes and stores the size, so the stage has to be resized here.
  stage.resize(size.stageWidth, size.stageHeight);
  return size;
}

describe('fitting the stage to a screen', () => {
  // Expected are the stage size, the display size and the top. With a status bar of 100, only 2200
  // - 1080 * 2 = 40 pixels are free, so half the bar is taken off: 600 * 2150 / 1080 is cut to
  // 1194, and the top is 50 / 2200 * 1194 = 27.14.
  it.each([
    ['a phone, in a page', 0, 1080, 1920, {}, [600, 1066, 1080, 1918, 0]],
    ['a wide screen, in a page', 0, 1200, 1000, {}, [720, 948, 760, 1000, 0]],
    ['a wide screen, on a mini-game host', 1, 1200, 1000, {}, [720, 948, 1200, 1000, 0]],
    ['a long phone', 1, 1080, 2400, {}, [600, 1200, 1080, 2400, 0]],
    ['a status bar without room of its own', 1, 1080, 2200, { statusBarH: 100 }, [600, 1194, 1080, 2200, 27.14]],
    ['the largest stage', 1, 1080, 1920, { useMaxSize: true }, [676, 1200, 1080, 1920, 0]],
  ])('%s', (_what, platform, width, height, cfg, expected) => {
    Object.assign(gGameCfg, cfg);
    const size = fitTo(platform, width, height);
    expect([size.stageWidth, size.stageHeight, size.displayWidth, size.displayHeight]).toEqual(expected.slice(0, 4));
    expect(size.top).toBeCloseTo(expected[4], 2);
  });

  it('announces a row of changes once, when they are over', () => {
    let told = 0;
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, () => told++);
    // The changes are 50 ms apart, so each one restarts the wait of 100 ms before it ends.
    for (let i = 0; i < 10; i++) {
      fitTo(0, 1000 + i, 1900);
      testHost.advance(50);
    }
    expect(told).toBe(0);
    testHost.advance(100);
    expect(told).toBe(1);
  });
});

describe('the scene', () => {
  it('stacks its layers, and takes another one in at a position', () => {
    expect(SceneMgr.Ins.GetLayer('UILayer')).toBeUndefined();
    SceneMgr.Ins.Init(new Stage());
    SceneMgr.Ins.SetLayer(new DisplayObject(), 'MapSCR', 0);
    expect(SceneMgr.Ins.GameLayer?.children.map((layer) => layer.name)).toEqual(['MapSCR', 'LoadingUI', 'UILayer', 'TOP1', 'TOP2']);
  });

  it('keeps the shape of the game on screens of any shape, whatever they were before', () => {
    const stage = new Stage();
    SceneMgr.Ins.Init(stage);
    const turn = (width: number, height: number) => {
      fitTo(1, width, height, stage);
      testHost.advance(150);
      const { x, y, scaleX, scaleY } = SceneMgr.Ins.GameLayer ?? new DisplayObject();
      return [x, y, scaleX, scaleY].map((n) => Math.round(n * 1000) / 1000);
    };
    // A stage unit is 1200 / 720 = 1.667 pixels wide but 1000 / 948 = 1.055 high. Scaling x by
    // 0.633 evens this out, and half of the width left over, 132.152, centres the layer.
    expect(turn(1200, 1000)).toEqual([132.152, 0, 0.633, 1]);
    expect(turn(1080, 2400)).toEqual([0, 60, 1, 0.9]);
    gGameCfg.statusBarH = 100;
    expect(turn(1080, 2200)).toEqual([0, 27.136, 1, 0.977]);
  });

  it.each([
    ['wide', 1200, 1000, { left: 326, top: 53, width: 127, height: 89 }],
    ['tall', 1080, 2400, { left: 180, top: 210, width: 216, height: 151 }],
  ])('lets a host lay its button exactly over a control in a %s window', (_shape, width, height, rect) => {
    const stage = new Stage();
    SceneMgr.Ins.Init(stage);
    fitTo(1, width, height, stage);
    testHost.advance(150);
    const control = Object.assign(new UIComponent(), { x: 100, y: 50, width: 120, height: 84 });
    SceneMgr.Ins.GameLayer?.addChild(control);
    expect(Object.entries(hostRectOver(control)).map(([side, at]) => [side, Math.round(at)])).toEqual(Object.entries(rect));
  });
});
