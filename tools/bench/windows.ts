import { singleton } from '#core/host/singleton';
import { skinText, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow, registerWindow } from '#core/window/WND_INFO';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { Label } from '#platform/ui/Label';
import { validator } from '#platform/ui/Validator';
import type { Figure } from '../Figure';

const ID = 1;

class WndBench extends UIBase {}
registerWindow('WndBench', WndBench, {});

/** One of a hundred lines, each with a named label and a mark beside it. Together they have 100 parts and 300 components. */
const line = (i: number) => `
  <s:Group y="${i * 12}">
    <s:layout><s:HorizontalLayout/></s:layout>
    <s:Label id="line${i}" text="Line ${i}"/><s:Rect width="10" height="10"/>
  </s:Group>`;

/** The number of measurements and layouts in the frame after a change. */
function stepsAfter(change: () => void): number {
  validator.steps = { properties: 0, sizes: 0, layouts: 0 };
  change();
  testHost.frame();
  return validator.steps.sizes + validator.steps.layouts;
}

/** Compares the layout work after changes in a large window with that of its first opening. */
export function bench(): Figure[] {
  useTestHost();
  resetAll();
  startScene();
  useTestSkins({ BenchSkin: skinText(Array.from({ length: 100 }, (_, i) => line(i)).join('')) });
  enterWindow(ID, 'WndBench');
  testHost.frame();
  const open = () => UIMgr.Ins.OpenWindow(ID);
  const first = stepsAfter(open);
  const relabelled = stepsAfter(() => Object.assign(singleton(WndBench).ctr('line50', Label) ?? {}, { text: 'Another line' }));
  stepsAfter(() => UIMgr.Ins.CloseWindow(ID));
  const reopened = stepsAfter(open);
  const figure = (name: string, steps: number) => ({
    name,
    value: `${steps} steps`,
    against: `first opening ${first}`,
    ratio: steps / first,
  });
  return [
    figure('layout after one label of 300 components changes', relabelled),
    figure('layout of a reopened window of 100 parts', reopened),
  ];
}
