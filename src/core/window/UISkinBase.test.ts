import { beforeEach, expect, it } from 'vitest';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Button } from '#platform/ui/controls/Button';
import { skinText, startScene, useTestSkins } from './testing/testWindows';
import { UIBase } from './UIBase';
import { UIMgr } from './UIMgr';
import { enterWindow, registerWindow } from './WND_INFO';

const [SALE, PRIZE] = [120, 110];
const parts = { btnSell: Button };
const sold: string[] = [];
let onSale: () => unknown = () => UIMgr.Ins.CloseWindow(SALE);

class WndTestSale extends UIBase<typeof parts> {
  override OnCreateWindow(): void {
    this.tap(this.ui.btnSell, () => {
      sold.push('sword');
      onSale();
    });
  }
}
registerWindow('WndTestSale', WndTestSale, parts);

class WndTestPrize extends UIBase<typeof parts> {
  override OnCreateWindow(): void {
    this.tap(this.ui.btnSell, () => sold.push('prize'));
  }
}
registerWindow('WndTestPrize', WndTestPrize, parts, { need_black: true });

const SKIN = skinText('<s:Button id="btnSell" width="100" height="100"/>');

beforeEach(() => {
  sold.length = 0;
});

it('the buttons of a window work again when it is reopened, but not while it fades out', () => {
  const { touch } = startScene();
  useTestSkins({ TestSaleSkin: SKIN });
  enterWindow(SALE, 'WndTestSale', { ani: true });
  const doubleTap = () => {
    UIMgr.Ins.OpenWindow(SALE);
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

it('who closes a window by a double tap, also with two thumbs, has not seen what lies behind it, but has when he turns to another spot', () => {
  const stage = startScene();
  const { touch } = stage;
  useTestSkins({ TestSaleSkin: SKIN });
  enterWindow(SALE, 'WndTestSale');
  let seen = false;
  stage.addEventListener(TouchEvents.TAP, () => (seen = touch.hasSeen()), undefined, true);
  const tapAt = (...spots: number[]) => {
    UIMgr.Ins.OpenWindow(SALE);
    testHost.advance(1000);
    return spots.map((x) => {
      touch.begin(x, 50);
      touch.end(x, 50);
      testHost.advance(100);
      return seen;
    });
  };
  expect([tapAt(50, 50), tapAt(10, 90), tapAt(50, 300, 300)]).toEqual([
    [true, false],
    [true, false],
    [true, true, true],
  ]);
});

it('who has paid and goes on tapping presses nothing until he can have seen what it has brought', () => {
  const { touch } = startScene();
  let arrive = () => {};
  useThemeAdapter({
    getTheme(path, onLoaded) {
      const load = () => onLoaded(SKIN);
      if (path.includes('Prize')) arrive = load;
      else load();
    },
  });
  enterWindow(SALE, 'WndTestSale');
  enterWindow(PRIZE, 'WndTestPrize');
  onSale = () => {
    UIMgr.Ins.OnPaid();
    UIMgr.Ins.OpenWindow(PRIZE);
  };
  UIMgr.Ins.OpenWindow(SALE);
  testHost.frame();
  const tapFor = (ms: number) => {
    for (let passed = 0; passed < ms; passed += 150) {
      touch.begin(50, 50);
      touch.end(50, 50);
      testHost.advance(150);
    }
    return sold.splice(0).length;
  };
  expect(tapFor(3000)).toBe(1);
  arrive();
  expect([tapFor(500), tapFor(600)]).toEqual([0, 3]);
});
