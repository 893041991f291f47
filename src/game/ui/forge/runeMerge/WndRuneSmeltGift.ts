import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { showSmeltGift, smeltParts } from './smeltGift';

/** Tells what the smelt gift is, and which points and VIP level it needs. */
export class WndRuneSmeltGift extends UIBase<typeof smeltParts> {
  static get Ins(): WndRuneSmeltGift {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndRuneSmeltGift);
  }

  override OnUpdateUI(): void {
    showSmeltGift(this.ui);
  }
}

registerWindow('WndRuneSmeltGift', WndRuneSmeltGift, smeltParts, DIALOG);
