import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { heartPicture } from './heartViews';
import { WndAttrList } from './WndAttrList';
import type { UserGodWeaponHeartInfo } from './ZxGodWeaponHeartMgr';

const parts = { god_name: Label, gem: Image, btnAttr: Button };

/** Tells what composing does to a heart, and leads to the ranges of the attributes. */
export class WndQualityMain extends UIBase<typeof parts> {
  static get Ins(): WndQualityMain {
    return singleton(this);
  }

  private mMain?: UserGodWeaponHeartInfo;

  Open(main: UserGodWeaponHeartInfo, _material: UserGodWeaponHeartInfo): void {
    this.mMain = main;
    UIMgr.Ins.OpenWindow(WND.WndQualityMain);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnAttr, () => WndAttrList.Ins.Open());
  }

  override OnUpdateUI(): void {
    if (!this.mMain) return;
    item.SetTypeName(this.ui.god_name, this.mMain.nType);
    this.ui.gem.source = heartPicture(this.mMain);
  }

  override OnHideWindow(): void {
    this.mMain = undefined;
  }
}

registerWindow('WndQualityMain', WndQualityMain, parts, DIALOG);
