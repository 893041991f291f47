/*
 * Shows one hero from the box's list with his head and name, and opens his details when the head
 * is tapped. Both take the star from `baseStarOf`, so the row and the details agree. An item for
 * which it gives 0 leaves the row blank.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { CardParam } from '#game/ui/common/CardParam';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { baseStarOf } from './revealRules';

const parts = { g_myCard: Group, cardHead: Component, Name: Label };

/** A hero whom a luck box can bring. */
export class WndOpenLuckBoxTbl extends BaseItemRenderer<typeof parts, ItemBase> {
  override OnCreateTbl(): void {
    this.tap(this.ui.cardHead, () => {
      // Read at the tap and not when the listener is added, because the row's data can change
      // after its creation.
      const { itemType } = this.data;
      getWnd('WndTips_HeroInfo').OpenParam(new CardParam().SetType(itemType).SetAttr(0, baseStarOf(itemType), true));
    });
  }

  OnDataChg(): void {
    const { ui } = this;
    const { itemType } = this.data;
    const star = baseStarOf(itemType);
    // Hidden before the return below, so that a row which showed a hero earlier does not keep him
    // on screen.
    visible(ui.g_myCard, star > 0);
    if (!star) return;
    // The quality is derived from the star, and the same parameter then serves both the head and
    // the name.
    const hero = tmpItemParam.get().SetItemType(itemType).SetStarLev(star).SetQua(item.Star2Qua(star)).SetTipNone();
    item.SetParam(ui.cardHead, hero, false);
    item.SetParamName(ui.Name, hero);
  }
}

registerView('WndOpenLuckBoxTbl', WndOpenLuckBoxTbl, parts, 'OpenLuckBox_tblSkin');
