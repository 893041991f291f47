import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = {
  g_tbl: Group,
  item: Component,
  img_owner: Image,
  img_edg: Image,
  flagCompound: Image,
  g_bar: Group,
  numBar: ZXProgressBar,
  ratio: Label,
};

export interface TalentLook {
  readonly shown: ItemParam;
  readonly isChosen: boolean;
  readonly isWorn?: boolean;
  readonly isGrey?: boolean;
  readonly hasDot?: boolean;
  /** The values of the bar. Without them the row has no bar. */
  readonly progress?: readonly [held: number, needed: number];
}

/** An entry in a talent tab of the forge. `look` is called each time that the row is drawn. */
export interface TalentLine {
  /** The talent's id, or the item type of a chip. */
  readonly id: number;
  look(): TalentLook;
  onTap(): void;
}

/** A talent or a heap of chips, in the talent tabs of the forge. */
export class WndCompTalentTbl extends BaseItemRenderer<typeof parts, TalentLine> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_tbl, () => this.data.onTap());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { shown, isChosen, isWorn = false, isGrey = false, hasDot = false, progress } = this.data.look();
    item.SetParam(ui.item, shown);
    MainCommon.setComponentGray(ui.item, isGrey);
    ui.img_owner.visible = isWorn;
    ui.img_edg.visible = isChosen;
    ui.flagCompound.visible = hasDot;
    visible(ui.g_bar, !!progress);
    if (!progress) return;
    const [held, needed] = progress;
    ui.numBar.value = Math.floor((held / needed) * 100);
    ui.ratio.text = `${held}/${needed}`;
  }
}

registerView('WndCompTalentTbl', WndCompTalentTbl, parts, 'Equip_CompoundtblSkin');
