import { describe, expect, it } from 'vitest';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents, TouchPoint } from '#platform/input/TouchEvent';
import { BitmapFont } from '#platform/resource/BitmapFont';
import { useAssetAdapter } from '#platform/ui/assets';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ItemRenderer } from '#platform/ui/list/ItemRenderer';
import { List } from '#platform/ui/list/List';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { TweenItem } from '#platform/ui/TweenItem';
import { SetStep, ToStep } from '#platform/ui/TweenStep';
import type { UIComponent } from '#platform/ui/UIComponent';
import { ImmUITween2End, ResetAnimationGroup } from './animations';
import { ResetCtrlPos, SetBMFontAndText } from './controls';
import { AddCtrlPosSizeLsn } from './followControl';
import { keepScrolled, ListAlign, MoveListFocus, readAsNews } from './listFocus';
import { fillList } from './lists';
import { visible } from './visible';

const box = (place: Partial<UIComponent>) => Object.assign(new Group(), place);

it('a hidden control gives up its place, unless it is to keep it', () => {
  const control = box({});
  const seen = ([[false], [false, true], [true]] as const).map((args) => {
    visible(control, args[0], args[1]);
    return [control.visible, control.includeInLayout];
  });
  expect(seen).toEqual([
    [false, false],
    [false, true],
    [true, true],
  ]);
  visible(undefined, true);
});

it('puts the centre of one control on that of another, and follows a control wherever it is moved', () => {
  const stage = new Stage();
  const [left, right] = [stage.addChild(box({ x: 100, width: 400, height: 400 })), stage.addChild(box({ x: 50, y: 50 }))];
  const target = left.addChild(box({ x: 20, y: 30, width: 60, height: 40 }));
  const icon = right.addChild(box({ width: 10, height: 10 }));
  testHost.frame();
  ResetCtrlPos(icon, target);
  expect([icon.x, icon.y]).toEqual([95, -5]);
  let moves = 0;
  AddCtrlPosSizeLsn(target, () => moves++);
  testHost.frame();
  left.x = 0;
  testHost.frame();
  expect(moves).toBe(1);
});

describe('scrolling a list to an item', () => {
  function makeList(count: number) {
    const stage = new Stage();
    const scroller = stage.addChild(Object.assign(new Scroller(), { width: 200, height: 500 }));
    const row = class extends ItemRenderer {
      constructor() {
        super();
        this.height = 100;
      }
    };
    const list = Object.assign(new List(), {
      itemRenderer: row,
      dataProvider: new ArrayCollection(Array.from({ length: count }, (_, i) => i)),
    });
    Object.assign(list.layout ?? {}, { gap: 0 });
    scroller.viewport = list;
    testHost.frame();
    return { list, scroller };
  }

  it('clamps to the content, and does nothing outside of a scroller', () => {
    const { list } = makeList(20);
    MoveListFocus(list, 5, 100);
    expect(list.scrollV).toBe(500);
    MoveListFocus(list, 1, 99999);
    expect(list.scrollV).toBe(1500);
    MoveListFocus(new List(), 1, 100);
  });

  it('gives way to a later wish and to the mouse wheel', () => {
    const { list } = makeList(20);
    const grow = () => {
      (list.dataProvider as ArrayCollection).addItem(0);
      testHost.frame();
    };
    MoveListFocus(list, 5, 100);
    grow();
    MoveListFocus(list, 2, 100);
    testHost.frame();
    expect(list.scrollV).toBe(200);
    list.stage?.touch.wheel(10, 10, 0, 100);
    grow();
    testHost.frame();
    expect(list.scrollV).toBe(300);
  });

  it('new items leave the list where it is, unless they are those of another tab', () => {
    const { list } = makeList(20);
    const scrolled = (tab: string, count: number) => {
      fillList(list, Array(count).fill(tab), tab);
      testHost.frame();
      return list.scrollV;
    };
    MoveListFocus(list, 5, 100);
    expect([scrolled('own', 20), scrolled('own', 18), scrolled('others', 18)]).toEqual([500, 500, 0]);
    list.stage?.touch.wheel(10, 10, 0, 300);
    readAsNews(() => fillList(list, Array(18).fill('next'), 'next'));
    testHost.frame();
    expect(list.scrollV).toBe(0);
  });

  it('a redraw moves a list only as long as the player has not scrolled it', () => {
    const { list, scroller } = makeList(20);
    const redraw = (index: number) => {
      keepScrolled(scroller, () => {
        list.dataProvider = new ArrayCollection(Array(20).fill(index));
        MoveListFocus(list, index, 100);
      });
      testHost.frame();
      return list.scrollV;
    };
    MoveListFocus(list, 5, 100);
    const seen = [redraw(7)];
    list.stage?.touch.wheel(10, 10, 0, 100);
    expect([...seen, redraw(0), redraw(2)]).toEqual([700, 800, 800]);
  });

  it('is not done by news once the player has touched the list, except at its end, which a chat follows', () => {
    const { list } = makeList(20);
    const hear = (index: number) => {
      readAsNews(() => MoveListFocus(list, index, 100));
      testHost.advance(100);
      return list.scrollV;
    };
    const seen = [hear(5)];
    list.stage?.touch.wheel(10, 10, 0, 100);
    seen.push(hear(5), hear(7), hear(99));
    list.stage?.touch.wheel(10, 10, 0, 5000);
    testHost.frame();
    const end = list.scrollV;
    for (const item of [21, 22]) (list.dataProvider as ArrayCollection).addItem(item);
    expect([...seen, hear(99) - end]).toEqual([500, 600, 600, 600, 200]);
  });

  it('keeps the item where it is until the player touches the list', () => {
    const { list, scroller } = makeList(20);
    MoveListFocus(list, 5, 100, ListAlign.CENTRE, true);
    expect(list.scrollV).toBe(300);
    scroller.height = 300;
    testHost.frame();
    expect(list.scrollV).toBe(400);
    list.dispatchEvent(new TouchPoint(TouchEvents.BEGIN, 0, 0));
    scroller.height = 500;
    testHost.frame();
    expect(list.scrollV).toBe(400);
  });
});

it('puts an animation to its start or its end', () => {
  const target = new Stage().addChild(new Group()).addChild(box({ x: 7 }));
  const steps = [new SetStep({ x: 0 }), new ToStep(200, { x: 100 })];
  const group = Object.assign(new TweenGroup(), { items: [Object.assign(new TweenItem(), { target, steps })] });
  const seen: number[] = [];
  ImmUITween2End(group);
  testHost.frame();
  seen.push(target.x);
  ResetAnimationGroup(group);
  seen.push(target.x);
  target.x = 50;
  gRemoteGameCfg.oldTwLogic = true;
  ResetAnimationGroup(group);
  seen.push(target.x);
  expect(seen).toEqual([100, 0, 0]);
});

it('a font that comes late does not bring back an old text', () => {
  const arrivals: (() => void)[] = [];
  useAssetAdapter({ getAsset: (key, done) => arrivals.push(() => done(new BitmapFont(key, new Map(), 10), key)) });
  const label = new BitmapLabel();
  SetBMFontAndText(label, 'gain_fnt', '+5');
  SetBMFontAndText(label, 'loss_fnt', '-3');
  for (const arrive of arrivals.reverse()) arrive();
  expect(label.text).toBe('-3');
});
