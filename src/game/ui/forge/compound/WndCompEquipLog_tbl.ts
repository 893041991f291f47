/*
 * Draws one log row of three item columns, each with a picture and a count. The star and count of
 * each column come from the row's data, but the position does not: it is read from the window
 * WndCompEquip whenever the data changes.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { AutoComposeEquipInfo } from '#game/model/ZxEquipMgr';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { SetFakeStarEquip } from '../equipment/SetFakeStarEquip';

const parts = { gItem: each(Group, 0, 2), item: each(Component, 0, 2), item_num: each(Label, 0, 2) };

/** One step of the automatic compound: what it used, what it made, and what it made with luck. */
export class WndCompEquipLog_tbl extends BaseItemRenderer<typeof parts, AutoComposeEquipInfo> {
  OnDataChg(): void {
    const { ui, data } = this;
    const position = getWnd('WndCompEquip').GetEquipPos();
    const columns = [
      [data.u8CostStar, data.nCostNum],
      [data.u8AwardStar, data.nAwardNum],
      [data.u8CritStar, data.nCritNum],
    ];
    for (const [n, [star, count]] of columns.entries()) {
      // Both values must be above 0, so a step without a lucky result, say star 0 and count 0,
      // hides the third group.
      visible(ui.gItem[n], star > 0 && count > 0);
      // Reads back what the line above has set, so no picture is asked for a hidden column.
      if (ui.gItem[n].visible) SetFakeStarEquip(ui.item[n], position, star);
      ui.item_num[n].text = `x${count}`;
    }
  }
}

registerView('WndCompEquipLog_tbl', WndCompEquipLog_tbl, parts, 'CompEquipLog_tblSkin');
