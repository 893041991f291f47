import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_kata_card_relation } from '#game/data/tables/s_kata_card_relation';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { type FilterChoice, frameOf } from './bookFilters';

const parts = { icon: Image, relation_name: Label, img_qua: Image };

/** A choice of a filter: a relation or a quality. */
export class WndKataBook_Filter extends BaseItemRenderer<typeof parts, FilterChoice> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.tap(this, () => getWnd('WndKataBook').SetFilter(this.data.filterIdx, this.data.relation || this.data.qua));
  }

  OnDataChg(): void {
    const { ui } = this;
    const relation = s_kata_card_relation.Ins.Query(this.data.relation);
    ui.icon.source = relation?.sk_relation_icon;
    ui.relation_name.text = relation?.sk_relation_name ?? '';
    ui.img_qua.source = relation ? undefined : frameOf(this.data.qua)?.sk_qua_img;
  }
}

registerView('WndKataBook_Filter', WndKataBook_Filter, parts, 'KataCard_Book_tblSkin');
