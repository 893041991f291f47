/*
 * Checks the rules of the roguelike and its map tool on plain data, without opening a window. Cell
 * ids in the examples hold the row in the tens and the column in the ones, so 24 and 25 are side
 * by side and 35 lies below 25.
 */
import { describe, expect, it } from 'vitest';
import { RandRange } from '#core/base/random';
import { BoxState, boxState } from './floor/floorBoxes';
import { jointPicture, NO_EXITS, PathNet } from './grid';
import { textsOfEvent } from './map/eventTexts';
import { cornerFor } from './map/RevealedPaths';
import { canTreat, GridKind, GridState, Station } from './maze';
import { UserRoguelikeInfo } from './records';
import { generate } from './tool/generator';
import { EditType, MapDraft } from './tool/MapDraft';
import { exportedMap } from './tool/MapToolMgr';
import { isConnected } from './tool/routes';

describe('a map', () => {
  it('gives a corner its joint, and a straight path none', () => {
    const net = new PathNet([[24, 25, 35, 45]]);
    const jointAt = (cell: number) => jointPicture(2, net.exitsOf(cell) ?? NO_EXITS);
    // Cell 25 turns from left to down and gets a joint, while 24 is an end and 35 runs straight.
    expect([24, 25, 35].map(jointAt)).toEqual([undefined, 'rlmap_002_direction_2_3_png', undefined]);
    // The array is evaluated from left to right, so 35 is read after add has given it a third
    // exit.
    expect([net.add([34, 35]), jointAt(35)]).toEqual([[34], 'rlmap_002_direction_3_2_png']);
  });

  it('scrolls so that a cell has room above and to its left', () => {
    expect([57, 11].map(cornerFor)).toEqual([
      { down: 2, across: 6 },
      { down: 0, across: 0 },
    ]);
  });

  it.each([
    [GridState.lit, false, 420000617],
    [GridState.lit, true, 420000618],
    [GridState.done, false, 420000623],
    [GridState.done, true, 420000624],
  ])('has a portal that tells what is left behind (%i, last: %s)', (u8State, isLast, text) => {
    // The portal itself stays lit in every case, because textsOfEvent skips portals; only the
    // state of the station decides between the early and the normal text.
    const portal = { nGrid: 11, u8State: GridState.lit, nEventType: GridKind.portal, nExtData1: 0 };
    expect(textsOfEvent(portal, [portal, { ...portal, nEventType: GridKind.station, u8State }], isLast).desc2).toBe(text);
  });

  it('heals only the wounded, and revives only the fallen', () => {
    const treated = (station: Station) => [0, 1, 9999, 10_000].filter((hp) => canTreat(station, hp));
    expect([Station.information, Station.heal, Station.revive].map(treated)).toEqual([[], [1, 9999], [0]]);
  });
});

it('counts a box as claimed by its own bit', () => {
  const info = Object.assign(new UserRoguelikeInfo(), { nCampMapFlag: 0b1011, nCampGiftFlag: 0b010 });
  // Three camps are finished, which is enough for boxes 0 and 1 but not for the 6 of box 2. Box 1
  // has its bit set, so it alone is claimed.
  expect([0, 1, 2].map((box) => boxState(info, [1, 3, 6], box))).toEqual([BoxState.claimable, BoxState.claimed, BoxState.locked]);
});

describe('the map tool', () => {
  const recipe = { rows: 8, columns: 9, maxPoint: 20, range: 2, needPoint: 2 };

  it('joins all points, by four paths from each at most', () => {
    for (let n = 0; n < 20; n++) {
      // The generator is random here, hence the repeats. A failed generation gives undefined and
      // fails the next line.
      const made = generate(recipe, RandRange);
      expect([made?.points.length, made && isConnected(made, made.links)]).toEqual([20, true]);
      for (const paths of Object.values(exportedMap(8, 8, made?.links ?? []))) expect(Object.keys(paths).length).toBeLessThanOrEqual(4);
    }
  });

  it.each([{ maxPoint: 1 }, { range: 0 }])('stops at one point with %o', (change) => {
    // A random function that returns its lower bound makes the result fixed.
    expect(generate({ ...recipe, ...change }, (low) => low)).toMatchObject({ points: [11], links: [] });
  });

  it('ends a drawn path at the first point, and removes it from either end', () => {
    const draft = new MapDraft({ rows: 8, columns: 8, points: [22, 44, 46], links: [] });
    const edit = (type: EditType, ...cells: number[]) => {
      draft.choose(type);
      for (const cell of cells) draft.tap(cell);
      return draft.layout.links;
    };
    // 23 is no point and 33 is not in line with 22, so both taps are ignored. The line goes down
    // to 42, then turns towards 48 but stops at point 44.
    expect(edit(EditType.draw, 23, 22, 33, 42, 48)).toEqual([[44, 43, 42, 32, 22]]);
    expect(edit(EditType.remove, 22, 46)).toHaveLength(1);
    expect(edit(EditType.remove, 22, 44)).toEqual([]);
  });

  it('centres a small map, and writes each path both ways', () => {
    // Six rows in a frame of eight leave a margin of one on each side, so each id grows by 11 and
    // 11 becomes 22.
    expect(exportedMap(6, 6, [[13, 12, 11]])).toEqual({ 22: { 24: [22, 23, 24] }, 24: { 22: [24, 23, 22] } });
  });
});
