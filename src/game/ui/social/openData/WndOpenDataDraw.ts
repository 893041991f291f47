import type { NoParts, Parts } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import type { Image } from '#platform/ui/Image';
import { OpenDataDrawMgr, type OpenDataMessage } from './OpenDataDrawMgr';

/** A window that shows what the open-data context draws. Its hooks are to be called by those who override them. */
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
