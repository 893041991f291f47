/*
 * Drives text tips through the shared layer by advancing the test host's time, and checks their
 * motion, pooling, stacking and merging. Each test starts from a new scene.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { startScene } from '#core/window/testing/testWindows';
import { testHost } from '#platform/host/testing/TestHost';
import { UIFlyWndMgr } from './UIFlyWndMgr';
import { g_flyLayer } from './UIFlyWndMgrBase';
import { WndFlyInfo } from './WndFlyInfo';

beforeEach(() => void startScene());

const tips = () => g_flyLayer.flyWnds as WndFlyInfo[];
const open = (...texts: string[]) => {
  for (const text of texts) UIFlyWndMgr.Ins.openErrorTipWindow(text);
};

describe('floating tips', () => {
  it('rise, stay for a second and fade, and go back to their pool', () => {
    open('No gold');
    const [tip] = tips();
    // The start height is half the stage height minus CYPADD: 1280 / 2 - 5 = 635.
    expect([tip.x, tip.y, tip.lab.textColor]).toEqual([360, 635, 0xffea00]);
    // The lanes give steps of 33 ms: the values are those of a step near the moment.
    testHost.advance(120);
    expect(tip.scaleX).toBeGreaterThan(1.2);
    testHost.advance(1050);
    expect([tip.scaleX, tip.alpha]).toEqual([1, 1]);
    testHost.advance(180);
    // One fade step of 33 ms leaves alpha at 0.835, so at least two must have run.
    expect(tip.alpha).toBeLessThan(0.8);
    testHost.advance(200);
    // The layer removes ended tips before it updates the others, so a tip leaves one step after
    // its fade ends.
    expect([tips().length, g_flyLayer.numChildren, CacheMgr.Ins.GetFreeAmount(WndFlyInfo)]).toEqual([0, 0, 1]);
  });

  it('fit their ground to the text, also when they are used again', () => {
    const [short, long] = ['Done', 'The connection is slow'].map((text) => {
      open(text);
      // The ground is child 0 because the constructor adds it before the label.
      const ground = tips()[0].getChildAt(0)?.width ?? 0;
      // This outlasts the 1400 ms life of a tip, so the second text gets the pooled one.
      testHost.advance(2000);
      return ground;
    });
    expect(long).toBeGreaterThan(short);
    expect(CacheMgr.Ins.GetFreeAmount(WndFlyInfo)).toBe(1);
  });

  it('push older ones up by their own height, and out at the top', () => {
    open('first');
    testHost.advance(400);
    open('second');
    testHost.advance(400);
    const [first, second] = tips();
    expect(second.height).toBeGreaterThan(20);
    expect(second.y - first.y).toBeCloseTo(second.height + 5);
    // With slots over 25 pixels apart, 40 tips need more than 1000, which puts the first one's
    // target above -50.
    open(...Array.from({ length: 40 }, (_, i) => `burst ${i}`));
    testHost.advance(100);
    expect(tips()).not.toContain(first);
  });

  it('do not say the same twice at a time, unless asked to', () => {
    open('same', 'same');
    expect(tips()).toHaveLength(1);
    // Colours do not count in the comparison, so without the flag this would merge too.
    UIFlyWndMgr.Ins.openSuccessTipWindow('same', true);
    expect(tips().map((tip) => tip.playScale)).toEqual([true, false]);
    UIFlyWndMgr.Ins.ClearAll();
    open('same');
    expect(tips()).toHaveLength(1);
  });
});
