import { Observer } from '#core/host/Observer';
import { WndPM } from '#game/ui/hub/console/WndPM';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import type { PressedKey } from '#platform/host/Host';
import { Evt } from '#wire/Evt';

/** As browsers number them. */
enum Key {
  enter = 13,
  left = 37,
  up = 38,
  down = 40,
}

/** The keyboard: Enter sends what is written, the arrows are for the operator's console. */
export class KeyManage {
  static OnKeyDown(): void {}

  static OnKeyUp(event: PressedKey): void {
    switch (event.keyCode || event.which || event.charCode) {
      case Key.enter:
        Observer.dispatchEvent(Evt.enterKeyReleased);
        break;
      case Key.left:
        WndPM.Ins.TogglePMWnd();
        break;
      case Key.up:
        if (!SDKProxy.Ins.UseSDKLogin) WndPM.Ins.PreviousCmd();
        break;
      case Key.down:
        if (!SDKProxy.Ins.UseSDKLogin) WndPM.Ins.NextCmd();
    }
  }
}
