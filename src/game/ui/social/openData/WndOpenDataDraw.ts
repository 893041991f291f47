import type { NoParts, Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import type { Image } from '#platform/ui/Image';
import { OpenDataDrawMgr, type OpenDataMessage } from './OpenDataDrawMgr';

/** The base of windows that show what the open-data context draws. Overriding methods must call those of this class. */
export abstract class WndOpenDataDraw<P extends Parts = NoParts> extends UIBase<P> {
  override OnInit(): void {
    OpenDataDrawMgr.Ins.OnInit();
  }

  override OnHideWindow(): void {
    OpenDataDrawMgr.Ins.OnHideWindow();
  }

  protected postMessage(message: OpenDataMessage): void {
    OpenDataDrawMgr.Ins.postMessage(message);
  }

  protected updOpenDataImg(image: Image): void {
    OpenDataDrawMgr.Ins.updateImg(image);
  }
}
