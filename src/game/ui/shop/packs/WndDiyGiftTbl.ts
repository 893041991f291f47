import { errorTip_str } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_diy_package_item } from '#game/data/tables/s_diy_package';
import { s_diy_package } from '#game/data/tables/s_diy_package';
import { IsSatisfied } from '#game/flag/check';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const parts = { item: Component, img_sel: UIComponent, g_lock: Group, lock_desc: Label };

/** A group of items that the player can choose for a DIY item. */
export class WndDiyGiftTbl extends BaseItemRenderer<typeof parts, s_diy_package_item> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => this.OnTap());
  }

  OnDataChg(): void {
    const { ui, data: row } = this;
    const unmet = unmetCondition(row, true);
    item.SetType(ui.item, row.sk_item_type, row.sk_item_num);
    visible(ui.img_sel, row.sk_group === chooser().GetGroup());
    visible(ui.g_lock, !!unmet);
    ui.lock_desc.text = unmet?.desc ?? '';
  }

  private OnTap(): void {
    const unmet = unmetCondition(this.data, false);
    if (!unmet) {
      chooser().SetGroup(this.data.sk_group);
      return;
    }
    errorTip_str(unmet.desc);
    s_diy_package.PopCondtionWarn(unmet.eType);
  }
}

const chooser = () => getWnd('WndDiyGift');

/** The first of the row's two conditions that the player does not meet. Its text differs between the row and the message after a tap. */
function unmetCondition(row: s_diy_package_item, forRow: boolean): { eType: number; desc: string } | undefined {
  const conditions = [
    { eType: row.sk_client_condition_type1, goal: row.sk_condition_val1 },
    { eType: row.sk_client_condition_type2, goal: row.sk_condition_val2 },
  ];
  return conditions
    .map(({ eType, goal }) => ({ eType, ...IsSatisfied({ eType, goal, tipStrId: s_diy_package.GetCondtionTipStrId(eType, forRow) }) }))
    .find(({ bOpen }) => !bOpen);
}

registerView('WndDiyGiftTbl', WndDiyGiftTbl, parts, 'DiyGift_tblSkin');
