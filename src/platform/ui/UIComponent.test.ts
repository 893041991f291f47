/*
 * Checks how components get their sizes, positions and skins, and how little work a change causes.
 * Setters mostly just mark a component, so the layout tests build a tree on a new `Stage`, change
 * properties and call `testHost.frame()` before they read any numbers. Other results are expected
 * without a frame: the parts of a skin that code asks for, the taps that listeners hear, and all
 * that `settle` updates. The `validator` is one object for all stages, so its counters have to be
 * set to zero before a test can compare them.
 */
import { describe, expect, it } from 'vitest';
import { Stage } from '../display/Stage';
import { testHost } from '../host/testing/TestHost';
import { TouchEvents } from '../input/TouchEvent';
import { tapObject } from '../input/TouchInput';
import { Component } from './Component';
import { Group } from './Group';
import { Label } from './Label';
import { HorizontalLayout } from './layout/HorizontalLayout';
import { Skin } from './skin/Skin';
import { AddItems, AddPosition, SetProperty, State } from './skin/State';
import { UIComponent } from './UIComponent';
import { validator } from './Validator';

/** A component that measures this size. */
class Box extends UIComponent {
  constructor(
    private readonly w: number,
    private readonly h: number,
  ) {
    super();
  }

  /**
   * Runs only while the size is marked. The result counts as long as no width or height is set,
   * and within the minimum and maximum.
   */
  protected override measure(): void {
    this.measuredWidth = this.w;
    this.measuredHeight = this.h;
  }
}

const box = (w: number, h: number, ties: Partial<UIComponent> = {}) => Object.assign(new Box(w, h), ties);

describe('layout by constraints', () => {
  it('places elements by their ties to the parent, scale and anchor counted in', () => {
    const stage = new Stage();
    const group = Object.assign(new Group(), { width: 400, height: 200 });
    // Each row holds an element and its expected x, y, width and height in a parent of 400 by 200.
    // With `right: 10`, x is 400 - 10 - 50 = 340. Two opposite ties stretch: 400 - 10 - 30 = 360.
    // Half the width, centred and moved by 10, starts at (400 - 200) / 2 + 10 = 110. At `scaleX:
    // 2` the box takes 100 of the parent, so x is 300, while its own width stays 50. An anchor
    // offset moves x and y, so that the corner still lies at 0, 0.
    const cases: [UIComponent, [number, number, number, number]][] = [
      [box(50, 20, { x: 7, y: 9 }), [7, 9, 50, 20]],
      [box(50, 20, { right: 10, bottom: 5 }), [340, 175, 50, 20]],
      [box(50, 20, { left: 10, right: 30, verticalCenter: 0 }), [10, 90, 360, 20]],
      [box(50, 20, { percentWidth: 50, horizontalCenter: 10 }), [110, 0, 200, 20]],
      [box(50, 20, { right: 0, scaleX: 2 }), [300, 0, 50, 20]],
      [box(50, 20, { left: 0, top: 0, anchorOffsetX: 25, anchorOffsetY: 10 }), [25, 10, 50, 20]],
    ];
    for (const [element] of cases) group.addChild(element);
    stage.addChild(group);
    testHost.frame();
    for (const [e, expected] of cases) expect([e.x, e.y, e.width, e.height]).toEqual(expected);
  });

  it('does nothing while nothing changes, and after one label of 300 components only what depends on it', () => {
    const stage = new Stage();
    const root = stage.addChild(Object.assign(new Group(), { width: 720, height: 1280 }));
    const lines = Array.from({ length: 100 }, () => {
      const line = root.addChild(Object.assign(new Group(), { layout: new HorizontalLayout() }));
      return { line, label: line.addChild(Object.assign(new Label(), { text: 'a' })), icon: line.addChild(new Box(10, 10)) };
    });
    testHost.frame();
    // The first frame has processed the whole tree. Without this reset its steps would hide those
    // of the later frames.
    validator.steps = { properties: 0, sizes: 0, layouts: 0 };
    testHost.frame();
    expect(validator.steps).toEqual({ properties: 0, sizes: 0, layouts: 0 });
    const { line, label, icon } = lines[50];
    label.text = 'abc';
    testHost.frame();
    expect([icon.x, line.width]).toEqual([30, 40]);
    // The label, its line and the window are updated.
    expect(validator.steps).toEqual({ properties: 0, sizes: 3, layouts: 3 });
  });
});

/**
 * `bulb` is a part and is shown from the start. `glow` is only a member: it isn't reported as a
 * part, and it joins the children only in the state `on`.
 */
class LampSkin extends Skin {
  override skinParts = ['bulb'];
  constructor() {
    super();
    this.members.bulb = box(10, 10);
    this.members.glow = box(20, 20);
    this.elementsContent = [this.members.bulb as UIComponent];
    this.states = [
      new State('on', [new AddItems('glow', '', AddPosition.FIRST), new SetProperty('bulb', 'alpha', 0.5)]),
      new State('disabled'),
    ];
  }
}

describe('a component with a skin', () => {
  it('attaches parts, announces completion last, and takes back what a state changed', () => {
    const log: string[] = [];
    class Lamp extends Component {
      protected override partAdded(name: string): void {
        log.push(`+${name}`);
      }
      protected override partRemoved(name: string): void {
        log.push(`-${name}`);
      }
    }
    const stage = new Stage();
    const lamp = new Lamp();
    lamp.addEventListener('skinComplete', () => log.push('complete'));
    stage.addChild(lamp);
    lamp.skinName = LampSkin;
    // No frame has run since the skin was set.
    expect(log).toEqual(['+bulb', 'complete']);
    const bulb = lamp.parts.bulb as UIComponent;

    lamp.currentState = 'on';
    testHost.frame();
    // The two boxes lie over each other, so the wider one, `glow` with 20, decides the width.
    expect([lamp.numChildren, bulb.alpha, lamp.width]).toEqual([2, 0.5, 20]);
    lamp.currentState = '';
    testHost.frame();
    expect([lamp.numChildren, bulb.alpha, lamp.width]).toEqual([1, 1, 10]);

    lamp.skinName = undefined;
    // Taking the skin away also ends with `skinComplete`, after the part has been removed.
    expect(log).toEqual(['+bulb', 'complete', '-bulb', 'complete']);
    expect([lamp.numChildren, lamp.parts.bulb]).toEqual([0, undefined]);
  });

  it('gets the skin when it is shown or its parts are wanted, and never builds one that it had only before', () => {
    const built: string[] = [];
    // Every call makes a new class that notes its name when it is constructed, so `built` shows
    // which skins were made and in what order.
    const skinOf = (name: string) =>
      class extends Skin {
        override skinParts = ['name'];
        constructor() {
          super();
          built.push(name);
          this.members.name = box(30, 10, { name });
          this.elementsContent = [this.members.name as UIComponent];
        }
      };
    const row = new Stage().addChild(Object.assign(new Group(), { layout: new HorizontalLayout() }));
    const page = row.addChild(Object.assign(new Group(), { visible: false, includeInLayout: false }));
    const [seen, hidden, wanted] = [row, page, page].map((holder) => holder.addChild(new Component()));
    for (const [i, component] of [seen, hidden, wanted].entries()) component.skinName = skinOf(`first ${i}`);
    // This replaces the skin before a frame has shown the component, so `first 0` must never
    // appear in `built`.
    seen.skinName = skinOf('second 0');
    testHost.frame();
    expect([built, row.width]).toEqual([['second 0'], 30]);
    // Asking for `parts` builds the skin at once, although the page is hidden.
    expect(wanted.parts.name).toMatchObject({ name: 'first 2' });
    Object.assign(page, { visible: true, includeInLayout: true });
    testHost.frame();
    // `hidden` and `wanted` overlap in a page without a layout, which is therefore 30 wide and not
    // 60. With `seen` the row comes to 30 + 30.
    expect([built, hidden.width, row.width]).toEqual([['second 0', 'first 2', 'first 1'], 30, 60]);
    // Other things can be put into a component before it has its skin. They are above the skin.
    const late = row.addChild(new Component());
    late.skinName = skinOf('last');
    late.addChild(box(1, 1, { name: 'effect' }));
    expect(late.children.map(({ name }) => name)).toEqual(['last', 'effect']);
  });

  it('hears no taps while disabled, but lets its holder hear them', () => {
    const stage = new Stage();
    const holder = stage.addChild(new Group());
    const lamp = holder.addChild(new Component());
    const taps: string[] = [];
    lamp.addEventListener(TouchEvents.TAP, () => taps.push('lamp'));
    holder.addEventListener(TouchEvents.TAP, () => taps.push('holder'));
    tapObject(lamp);
    lamp.enabled = false;
    tapObject(lamp);
    // The first tap reaches the lamp and then its holder, the second only the holder.
    expect(taps).toEqual(['lamp', 'holder', 'holder']);
  });
});

it('settles contents that were put off at the size that they need', () => {
  const words = () => Object.assign(new Label(), { text: 'In team' });
  const tag = new Group();
  // The label doesn't exist until the group's contents are wanted. `settle` has to bring it about,
  // measure it and pass its size up through `tag` to `row`, all without a frame.
  tag.makeLater(() => tag.addChild(Object.assign(words(), { left: 12, right: 12 })));
  const row = new Stage().addChild(new Group());
  row.addChild(tag);
  row.settle();
  // The ties add 12 on each side to the width and nothing to the height. Fresh labels give the
  // expected size, so no text measurements are written down here.
  expect([row.width, row.height]).toEqual([words().width + 24, words().height]);
});
