import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_decorate_item } from '#game/data/tables/s_decorate';
import { DecorateState, ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { loopWhile } from '#game/ui/common/loopWhile';
import { setComponentGray } from '#game/ui/common/main/colours';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { DecorationPage } from './DecorationPage';

const CHOSEN = 'txxuanzhong';

export interface DecorationEntry {
  readonly row: s_decorate_item;
  readonly page: Pick<DecorationPage, 'kind' | 'IsSel' | 'OnSel'>;
}

const parts = {
  g_tbl: UIComponent,
  Name: Label,
  decorate: Image,
  img_owner: UIComponent,
  choose: UIComponent,
  img_name: UIComponent,
  eft: UIComponent,
  flag: UIComponent,
};

/** One decoration. Each page gives its rows a skin for its kind. */
export class WndDecorate_Tbl extends BaseItemRenderer<typeof parts, DecorationEntry> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_tbl, () => this.data.page.OnSel(this.data.row));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { row, page } = this.data;
    const state = ZXDecorateMgr.Ins.GetUDInfoState(row.sk_id);
    const isChosen = page.IsSel(row);
    ui.Name.text = row.sk_name;
    ui.decorate.source = row.sk_decorate_img;
    visible(ui.img_owner, row.sk_id === page.kind.worn());
    visible(ui.flag, !!row.sk_id && state === DecorateState.unlockable);
    visible(ui.choose, isChosen);
    loopWhile(isChosen, ui.eft, CHOSEN, CHOSEN);
    for (const part of [ui.decorate, ui.img_name, ui.Name]) setComponentGray(part, !!row.sk_id && state < DecorateState.owned);
  }
}

registerView('WndDecorate_Tbl', WndDecorate_Tbl, parts, 'appearance_decorate_tblSkin');
