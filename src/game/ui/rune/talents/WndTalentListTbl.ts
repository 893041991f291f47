/*
 * Draws one row of the talent table with name and icon, and opens the tip for its type when
 * tapped. Whether the player owns such a talent is looked up each time the row is drawn, so the
 * mark is as fresh as the last redraw.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_card_talent_item } from '#game/data/tables/s_card_talent';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ownTalents } from './talentViews';

const parts = { comp_talent: Component, lab_talent: Label, img_rare: Image };

/** A talent in the catalogue. It is marked if the player owns one of this type. */
export class WndTalentListTbl extends BaseItemRenderer<typeof parts, s_card_talent_item> {
  override OnCreateTbl(): void {
    // Passes the id of the type, as the catalogue shows table rows and not talents of the player.
    this.tap(this.ui.comp_talent, () => getWnd('WndTipTalent').OpenTip(this.data.sk_id));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { sk_id, sk_name, sk_quality } = this.data;
    ui.lab_talent.text = sk_name;
    item.SetTalent(ui.comp_talent, sk_id, sk_quality);
    // Only the type is compared, so one owned talent is enough, whatever its level or star and
    // whether or not a hero wears it.
    ui.img_rare.visible = ownTalents().some(({ nType }) => nType === sk_id);
  }
}

registerView('WndTalentListTbl', WndTalentListTbl, parts, 'Talentlist_tbl_Skin');
