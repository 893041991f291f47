import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { showCard } from '../cards/display';
import { isEquipped, type KataInfo } from '../cards/KataInfo';

const parts = { kata: Component, g_equipped: Group, img_sel: Group };

const compound = () => getWnd('WndKataCompound');

/** A card that can be spent on the compound. */
export class WndKataCompound_Tbl extends BaseItemRenderer<typeof parts, KataInfo> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => compound().AddCost(this.data));
  }

  OnDataChg(): void {
    showCard(this.ui.kata, this.data.kataCard);
    visible(this.ui.g_equipped, isEquipped(this.data));
    visible(this.ui.img_sel, compound().InCost(this.data));
  }
}

registerView('WndKataCompound_Tbl', WndKataCompound_Tbl, parts, 'KataCard_CompoundTblSkin');
