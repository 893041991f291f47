import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_WXSearch {
  static get Ins(): WndAct_WXSearch {
    return singleton(this);
  }

  SetEnterBySearch(_bySearch: boolean): void {
    later('WndAct_WXSearch.SetEnterBySearch');
  }
}

registerController('WndAct_WXSearch', WndAct_WXSearch);
