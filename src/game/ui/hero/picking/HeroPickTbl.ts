import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { CardInfo } from '#game/model/CardInfo';
import { partOf } from '#game/ui/common/fill';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import type { ChoiceRow } from '../choose/ChoiceItemTbl';
import { isSpare } from '../choose/heroCosts';

const parts = { card: Component, g_sel: Group, imgForm: Image };

/** A hero in a list from which heroes are chosen. The whole row can be tapped. */
export class HeroPickTbl extends BaseItemRenderer<typeof parts, ChoiceRow<CardInfo>> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => this.data.chooser.OnSel(this.data.item));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { item: card, chooser } = this.data;
    const isNeeded = this.isInBattle(card);
    item.SetParam(ui.card, tmpItemParam.get().SetCardInfo(card).SetTipNone());
    MainCommon.setComponentGray(partOf(ui.card, 'ImgItem'), isNeeded);
    visible(ui.imgForm, isNeeded);
    visible(ui.g_sel, chooser.IsSel(card));
  }

  protected isInBattle(card: CardInfo): boolean {
    return !isSpare(card);
  }
}

registerView('HeroPickTbl', HeroPickTbl, parts, 'HeroPick_tblSkin');
