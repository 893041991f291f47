import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { WndActBack } from '../WndActBack';
import { WndActMainSpring_tbl } from './hubTabs';
import { WndActMainBase } from './WndActMainBase';

const parts = { TypeList: rows(WndActMainSpring_tbl), btnback: Button };

/** The hub of the spring festival, with a back button of its own. */
export class WndActMainSpring extends WndActMainBase<typeof parts> {
  static get Ins(): WndActMainSpring {
    return singleton(this);
  }

  GetWndID(): number {
    return WND.WndActMainSpring;
  }

  override RelOpen(): void {
    super.RelOpen();
    WndActBack.Ins.OpenWndAndUnshow(this.GetWndID());
  }

  /** The hub's own button does what the shared one would do, which is hidden here: it also closes a page that lies over the hub's pages. */
  override OnCreateWindow(): void {
    this.tap(this.ui.btnback, () => {
      WndActBack.Ins.OnBtnActBack();
      this.OnBtnClose();
    });
  }
}

registerWindow('WndActMainSpring', WndActMainSpring, parts);
