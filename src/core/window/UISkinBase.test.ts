import { expect, it } from 'vitest';
import { testHost } from '#platform/host/testing/TestHost';
import { Button } from '#platform/ui/controls/Button';
import { skinText, startScene, useTestSkins } from './testing/testWindows';
import { UIBase } from './UIBase';
import { UIMgr } from './UIMgr';
import { enterWindow, registerWindow } from './WND_INFO';

const parts = { btnSell: Button };
const sold: string[] = [];

class WndTestSale extends UIBase<typeof parts> {
  override OnCreateWindow(): void {
    this.tap(this.ui.btnSell, () => {
      sold.push('sword');
      this.SimpleClose();
    });
  }
}
registerWindow('WndTestSale', WndTestSale, parts);

it('the buttons of a window work again when it is reopened, but not while it fades out', () => {
  const { touch } = startScene();
  useTestSkins({ TestSaleSkin: skinText('<s:Button id="btnSell" width="100" height="100"/>') });
  enterWindow(120, 'WndTestSale', { ani: true });
  const doubleTap = () => {
    UIMgr.Ins.OpenWindow(120);
    testHost.advance(500);
    for (let taps = 0; taps < 2; taps++) {
      touch.begin(50, 50);
      touch.end(50, 50);
      testHost.advance(50);
    }
    return sold.length;
  };
  expect([doubleTap(), doubleTap()]).toEqual([1, 2]);
});
