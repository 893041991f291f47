import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { heartParam } from './heartViews';
import type { UserGodWeaponHeartInfo } from './ZxGodWeaponHeartMgr';

const parts = { Gsel: Group, item: Component, pick: Image, setting: Image };

export interface HeartRow {
  readonly heart: UserGodWeaponHeartInfo;
  readonly isPicked?: boolean;
  readonly onTap: () => void;
}

/** A heart in a grid, marked when a god weapon holds it. */
export class HeartTbl extends BaseItemRenderer<typeof parts, HeartRow> {
  override OnCreateTbl(): void {
    this.tap(this.ui.Gsel, () => this.data.onTap());
  }

  OnDataChg(): void {
    const { ui, data } = this;
    item.SetParam(ui.item, heartParam(data.heart).SetTipNone());
    ui.pick.visible = !!data.isPicked;
    ui.setting.visible = !!data.heart.idOwner;
  }
}

registerView('HeartTbl', HeartTbl, parts, 'Artifact_heart_List_TblSkin');
