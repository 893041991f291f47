import { expect, it } from 'vitest';
import { startScene } from '#core/window/testing/testWindows';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';
import { FormData } from './FormData';
import { PlaceDrag } from './PlaceDrag';
import type { Place } from './places';

const [HEROES, EUDEMONS] = [
  [1, 2],
  [21, 22],
];

it('moves who is dragged, unless another finger has meanwhile turned to others', () => {
  const stage = startScene();
  const data = new FormData();
  const placesOf = (ids: readonly number[]): Place[] =>
    ids.map((id, index) => {
      const frame = stage.addChild(Object.assign(new UIComponent(), { x: index * 100, width: 100, height: 100 }));
      return { frame, head: new Component(), data, index, id, draw: () => true };
    });
  const [heroes, eudemons] = [HEROES, EUDEMONS].map(placesOf);
  const ghost = new Component();
  const dropped: number[][] = [];
  let shown = heroes;
  const drag = new PlaceDrag({
    places: () => shown,
    ghost: () => ghost,
    dropped: (from, to) => dropped.push([from.id, to.id]),
    tapped: () => {},
  });
  stage.addEventListener(TouchEvents.BEGIN, drag.Begin, drag);
  for (const after of [heroes, eudemons]) {
    stage.touch.begin(50, 50);
    stage.touch.move(150, 50);
    shown = after;
    stage.touch.end(150, 50);
  }
  expect(dropped).toEqual([HEROES]);
});
