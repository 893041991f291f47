import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

/** The operator's tool for the maps of the maze. */
export class WndMapTool {
  static get Ins(): WndMapTool {
    return singleton(this);
  }

  Open(): void {
    later('WndMapTool.Open');
  }
}

registerController('WndMapTool', WndMapTool);
