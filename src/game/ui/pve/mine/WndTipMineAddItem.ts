import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { oreVeinIncome } from '#game/model/oreVeinIncome';
import { FlyOfflineMgr } from '#game/ui/common/flights/FlyOfflineMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { showNamedItems } from './mineWindows';

const SLOTS = 3;
const HALF_A_SLOT = 54;

const parts = { ruta_vel_kapo: each(UIComponent, 0, SLOTS - 1), item: each(Component, 0, SLOTS - 1), name: each(Label, 0, SLOTS - 1) };

/** Shows up to three things that the mine has given. When it closes, they fly to where they are kept. */
export class WndTipMineAddItem extends UIBase<typeof parts> {
  static get Ins(): WndTipMineAddItem {
    return singleton(this);
  }

  private mRelShow: readonly ItemBase[] = [];

  /** Shows these items or, with `showOther`, the income of a rapid exploitation. */
  Open(items: readonly ItemBase[], showOther = false): void {
    this.mRelShow = (showOther ? (oreVeinIncome(false) ?? []) : items).slice(0, SLOTS);
    UIMgr.Ins.OpenWindow(WND.WndTipMineAddItem);
  }

  override OnUpdateUI(): void {
    showNamedItems(this.ui, this.ui.ruta_vel_kapo, this.mRelShow);
  }

  override OnHideWindow(): void {
    for (const [n, { itemType, itemNum }] of this.mRelShow.entries()) {
      const { x, y } = this.ui.item[n].localToGlobal(0, 0);
      const [bornX, bornY] = [x + HALF_A_SLOT + ZX_GLOBAL.FLY_OFFLINE_BORN_X, y + ZX_GLOBAL.FLY_OFFLINE_BORN_Y];
      FlyOfflineMgr.Ins.AddItem({ itemType, itemNum, bornX, bornY, scaleX: 1, scaleY: 1 });
    }
    this.mRelShow = [];
  }

  ReloginClearData(): void {
    this.mRelShow = [];
  }
}

registerWindow('WndTipMineAddItem', WndTipMineAddItem, parts, DIALOG);
