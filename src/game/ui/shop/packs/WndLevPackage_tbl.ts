import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_level_package_item } from '#game/data/tables/s_level_package';
import { getWnd } from '#game/ui/getWnd';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { ZXLevPackageMgr } from './ZXLevPackageMgr';

const LEVEL = 420000401;

const parts = { btnTab: ToggleButton, flag: Image };

/** The tab of one level package. */
export class WndLevPackage_tbl extends BaseItemRenderer<typeof parts, s_level_package_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnTab, () => packages().SetShowLev(this.data));
  }

  OnDataChg(): void {
    const { ui, data: row } = this;
    ui.btnTab.label = strFormat(LEVEL, row.sk_level);
    ui.btnTab.selected = row.sk_level === packages().mShowLev;
    visible(ui.flag, ZXLevPackageMgr.Ins.GetCanReach(row));
  }
}

const packages = () => getWnd('WndLevPackage');

registerView('WndLevPackage_tbl', WndLevPackage_tbl, parts, 'LevPackage_tblSkin');
