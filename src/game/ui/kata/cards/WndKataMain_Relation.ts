/*
 * Draws one relation: its icon, gray until the relation is active, and up to three tiers of three
 * pips. `pipsOf` decides the state of each pip, and this renderer only turns it into a picture. A
 * tap opens the window for the relation's type.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_kata_card_relation } from '#game/data/tables/s_kata_card_relation';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import type { Pip } from './relations';
import { pipsOf, type RelationRow } from './relations';

const PIP_PICTURES: Readonly<Record<Pip, string>> = { equipped: 'ywbg676_1_png', inBag: 'ywbg676_2_png', missing: 'ywbg676_3_png' };

const parts = { icon: Image, p0: each(Image, 0, 2), p1: each(Image, 0, 2), p2: each(Image, 0, 2) };

/** A relation beside the equipped cards, with the pips of its tiers. */
export class WndKataMain_Relation extends BaseItemRenderer<typeof parts, RelationRow> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.tap(this, () => getWnd('WndKataRelation').Open(this.data.relationType));
  }

  OnDataChg(): void {
    const { ui, data } = this;
    ui.icon.source = s_kata_card_relation.Ins.QueryIcon(data.relationType);
    MainCommon.setComponentGray(ui.icon, !data.bActive);
    const pips = pipsOf(data);
    for (const [tier, images] of [ui.p0, ui.p1, ui.p2].entries())
      for (const [i, image] of images.entries()) {
        // There may be fewer tiers or pips than images; `at` then gives undefined and the image is
        // hidden. With tiers of 2 and 3 pips, 5 of the 9 images are visible.
        const pip = pips.at(tier)?.at(i);
        visible(image, !!pip);
        if (pip) image.source = PIP_PICTURES[pip];
      }
  }
}

registerView('WndKataMain_Relation', WndKataMain_Relation, parts, 'KataCard_MainTblRelationSkin');
