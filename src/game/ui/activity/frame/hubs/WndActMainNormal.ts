import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { WndActBack } from '../WndActBack';
import { WndActMainNormal_tbl } from './hubTabs';
import { WndActMainBase } from './WndActMainBase';

const parts = { TypeList: rows(WndActMainNormal_tbl) };

/** The hub of most groups. */
export class WndActMainNormal extends WndActMainBase<typeof parts> {
  static get Ins(): WndActMainNormal {
    return singleton(this);
  }

  GetWndID(): number {
    return WND.WndActMainNormal;
  }

  override RelOpen(): void {
    super.RelOpen();
    WndActBack.Ins.OpenWnd(this.GetWndID());
  }
}

registerWindow('WndActMainNormal', WndActMainNormal, parts);
