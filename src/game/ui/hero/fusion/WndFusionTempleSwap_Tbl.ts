/*
 * Draws one possible target type with its name, and reports taps to the chooser in its row data.
 * That data holds only the type, so the star and level are read from the hero in the open swap
 * window.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import type { ChoiceRow } from '../choose/ChoiceItemTbl';

const parts = { card: Component, txt_name: Label, gSel: Group };

/** A type that the swapped hero can become, at his star and level. */
export class WndFusionTempleSwap_Tbl extends BaseItemRenderer<typeof parts, ChoiceRow<number>> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => this.data.chooser.OnSel(this.data.item));
  }

  OnDataChg(): void {
    const { item: cardType, chooser } = this.data;
    // Looked up by name, which avoids importing the window class that itself imports this row.
    const hero = getWnd('WndFusionTempleSwap').CInfo;
    // The window drops its hero when it is hidden, so a row redrawn after that is left as it was.
    if (!hero) return;
    item.SetParam(this.ui.card, tmpItemParam.get().SetItemType(cardType).SetStarLev(hero.u32Star).SetLev(hero.u8Lev).SetTipNone());
    this.ui.txt_name.text = item.GetName(cardType);
    visible(this.ui.gSel, chooser.IsSel(cardType));
  }
}

registerView('WndFusionTempleSwap_Tbl', WndFusionTempleSwap_Tbl, parts, 'FusionTemple_swtblSkin');
