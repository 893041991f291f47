import { expect, it } from 'vitest';
import { singleton } from '#core/host/singleton';
import { registerView } from '#core/ui/views';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { registerDefinition } from '#platform/registry';
import { Button } from '#platform/ui/controls/Button';
import { skinText, startScene, useTestSkins } from './testing/testWindows';
import { UIMgr } from './UIMgr';
import { enterWindow } from './WND_INFO';
import { UISubBase, WndSet } from './WndSet';

const calls: string[] = [];

const define = (name: string) => {
  const parts = { [`btn${name}`]: Button };
  const cls = class extends UISubBase<typeof parts> {
    override OnCreateWindow(): void {
      this.tap(this.ui[`btn${name}`], () => calls.push(`tap ${name}`));
    }
    override OnUpdateUI(): void {
      calls.push(name);
    }
  };
  registerView(`TestSub${name}`, cls, parts);
  return cls;
};

it('has its controllers fill and serve one skin, in order', () => {
  const [Left, Right] = ['Left', 'Right'].map(define);
  registerDefinition('WndTestSet', new WndSet([Left, Right]));
  startScene();
  useTestSkins({ TestSetSkin: skinText('<s:Button id="btnLeft"/><s:Button id="btnRight"/><s:Button id="btnClose"/>') });
  enterWindow(120, 'WndTestSet');
  UIMgr.Ins.OpenWindow(120);
  testHost.frame();
  tapObject(singleton(Right).ui.btnRight);
  expect(calls).toEqual(['Left', 'Right', 'tap Right']);
  UIMgr.Ins.CloseWindow(120);
  expect(singleton(Left).curSkin).toBeUndefined();
});
