/*
 * Opens the preview window through `UIMgr`, with no arguments and no state of its own to prepare
 * first.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndVanityPreview {
  static get Ins(): WndVanityPreview {
    return singleton(this);
  }

  Open(): void {
    later('WndVanityPreview.Open');
    UIMgr.Ins.OpenWindow(WND.WndVanityPreview);
  }
}
