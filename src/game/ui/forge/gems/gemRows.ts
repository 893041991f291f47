import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { ItemBase } from '#game/data/ItemBase';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

/** What a row shows, and what a tap on it does. */
export interface GemRow {
  /** A type of gems, or the item type of one. */
  readonly id: number;
  readonly isPicked?: boolean;
  readonly hasDot?: boolean;
  readonly isGrey?: boolean;
  readonly onTap: () => void;
}

const typeParts = { btn_g: Group, icon: Image, pick: Image, flag: Image };

/** A type of gems, by the picture of its suit. */
export class GemTypeTbl extends BaseItemRenderer<typeof typeParts, GemRow> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn_g, () => this.data.onTap());
  }

  OnDataChg(): void {
    const { ui, data } = this;
    ui.icon.source = s_gem_suit.Ins.QueryImgByType(data.id);
    setComponentGray(ui.icon, !!data.isGrey);
    ui.pick.visible = !!data.isPicked;
    ui.flag.visible = !!data.hasDot;
  }
}

const pickParts = { Gsel: Group, item: Component, pick: Image };

/** A stack of gems that can be selected for composing. */
export class GemPickTbl extends BaseItemRenderer<typeof pickParts, GemRow> {
  override OnCreateTbl(): void {
    this.tap(this.ui.Gsel, () => this.data.onTap());
  }

  OnDataChg(): void {
    item.SetType(this.ui.item, this.data.id, amountHeld(this.data.id));
    this.ui.pick.visible = !!this.data.isPicked;
  }
}

const wearParts = { item: Component, gem_name: Label, btnSwitch: Button };

/** A stack of gems of which one can be set. */
export class GemWearTbl extends BaseItemRenderer<typeof wearParts, GemRow> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnSwitch, () => this.data.onTap());
  }

  OnDataChg(): void {
    item.SetBase(this.ui.item, new ItemBase(this.data.id, amountHeld(this.data.id)));
    item.SetTypeName(this.ui.gem_name, this.data.id);
  }
}

registerView('GemTypeTbl', GemTypeTbl, typeParts, 'Artifact_map_tblSkin');
registerView('GemPickTbl', GemPickTbl, pickParts, 'Artifact_map_picktbl');
registerView('GemWearTbl', GemWearTbl, wearParts, 'Artifact_wear_tblSkin');
