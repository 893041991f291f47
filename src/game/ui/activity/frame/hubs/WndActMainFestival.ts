import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { WndActBack } from '../WndActBack';
import { WndActMainFest_tbl } from './hubTabs';
import { WndActMainBase } from './WndActMainBase';

const parts = { TypeList: rows(WndActMainFest_tbl) };

/** The hub in festive dress. */
export class WndActMainFestival extends WndActMainBase<typeof parts> {
  static get Ins(): WndActMainFestival {
    return singleton(this);
  }

  GetWndID(): number {
    return WND.WndActMainFestival;
  }

  override RelOpen(): void {
    super.RelOpen();
    WndActBack.Ins.OpenWnd(this.GetWndID());
  }
}

registerWindow('WndActMainFestival', WndActMainFestival, parts);
