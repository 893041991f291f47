import { expect, it } from 'vitest';
import { singleton } from '#core/host/singleton';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { registerDefinition } from '#platform/registry';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { startScene, useTestSkins } from './testing/testWindows';
import { UIMgr } from './UIMgr';
import { enterWindow } from './WND_INFO';
import { UISubBase, WndSet } from './WndSet';

const calls: string[] = [];

const rowParts = { txt: Label };
class Row extends BaseItemRenderer<typeof rowParts, string> {
  override OnCreateTbl(): void {}
  OnDataChg(): void {
    this.ui.txt.text = this.data;
  }
}
registerView('TestSubRow', Row, rowParts, 'TestSubRowSkin');

const define = (name: string) => {
  const parts = { [`btn${name}`]: Button, [`list${name}`]: rows(Row) };
  const cls = class extends UISubBase<typeof parts> {
    override OnCreateWindow(): void {
      this.tap(this.ui[`btn${name}`], () => calls.push(`tap ${name}`));
    }
    override AskServer(): void {
      calls.push(`ask ${name}`);
    }
    override OnNeverShown(): void {
      calls.push(`without ${name}`);
    }
    override OnUpdateUI(): void {
      this.InitTbl(`list${name}`, undefined, new ArrayCollection([name]));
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
  useTestSkins();
  enterWindow(120, 'WndTestSet');
  UIMgr.Ins.OpenWindow(120);
  testHost.frame();
  tapObject(singleton(Right).ui.btnRight);
  expect(calls.splice(0)).toEqual(['ask Left', 'ask Right', 'Left', 'Right', 'tap Right']);
  const row = singleton(Left).GetTouchCtrl('listLeft', 0) as Row;
  expect(row.ui.txt.text).toBe('Left');
  UIMgr.Ins.CloseWindow(120);
  expect(singleton(Left).curSkin).toBeUndefined();
  UIMgr.Ins.DestroyClosed();
  UIMgr.Ins.OpenWindow(120);
  UIMgr.Ins.CloseWindow(120);
  expect(calls).toEqual(['without Left', 'without Right']);
});
