import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { GetAchiBtn } from '#game/flag/achi';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { item } from '../../common/item';
import { WND } from '../../windows';
import type { WndPreViewItem_INFO } from './WndPreViewItem_INFO';

const parts = {
  Title: Label,
  g_Desc: Group,
  Desc: Label,
  // Ornaments on both sides of the description.
  descL: UIComponent,
  descR: UIComponent,
  group: each(Group, 0, 3),
  Item: each(Component, 0, 3),
  ItemName: each(Label, 0, 3),
  BtnGet: Button,
};

/** A preview of the rewards for a goal. Its button does not close the window: the caller does, after the claim. */
export class WndPreViewItem extends UIBase<typeof parts> {
  static get Ins(): WndPreViewItem {
    return singleton(this);
  }

  private mInfo?: WndPreViewItem_INFO;

  OpenFor(info: WndPreViewItem_INFO): void {
    this.mInfo = info;
    UIMgr.Ins.OpenWindow(WND.WndPreViewItem);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.BtnGet, () => this.mInfo?.cbOkfunc?.call(this.mInfo.cbObj));
  }

  override OnUpdateUI(): void {
    const { ui, mInfo: info } = this;
    if (!info) return;
    const { Title, Desc, ItemArr } = info;
    ui.Title.text = Title;
    visible(ui.g_Desc, !!Desc);
    ui.Desc.text = Desc;
    ui.descL.scaleX = ornamentScale(Desc);
    ui.descR.scaleX = -ui.descL.scaleX;
    const { btnStr, btnEnable } = GetAchiBtn(info.State);
    const { label, enabled } = info.btnInfo ?? { label: btnStr, enabled: btnEnable };
    ui.BtnGet.label = label;
    ui.BtnGet.enabled = enabled;
    for (const [n, group] of ui.group.entries()) {
      visible(group, !!ItemArr[n]);
      if (!ItemArr[n]) continue;
      item.SetBase(ui.Item[n], ItemArr[n]);
      item.SetBaseName(ui.ItemName[n], ItemArr[n]);
    }
  }

  override OnHideWindow(): void {
    this.mInfo = undefined;
  }
}

/** With up to this many letters the ornaments keep their size. Wide letters count twice. */
const ROOM = 17;

/** The scale of the ornaments beside a text. They shrink with its length, down to 0. */
export function ornamentScale(text: string): number {
  const width = [...text].reduce((sum, letter) => sum + (letter.charCodeAt(0) > 0xff ? 2 : 1), 0);
  return Math.max(0, 1 - 0.04 * Math.max(0, width - ROOM));
}

registerWindow('WndPreViewItem', WndPreViewItem, parts, DIALOG);
