/*
 * Draws one entry of a box and passes a change of its check box on to the window. The row holds no
 * state about the choice: `OnDataChg` asks the window whether choosing is possible and whether
 * this entry is the chosen one, so a redraw is enough to bring all rows in line.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';

const HEIGHT = { plain: 166, withCheckBox: 230 };

const parts = { Item: Component, Name: Label, g_sel: Group, cbSel: CheckBox };

/**
 * Looked up by name at each call, because the window's module imports this one and an import back
 * would form a cycle.
 */
const owner = () => getWnd('WndOpenTalentBox');

/** One of the things in a talent box. */
export class WndOpenTalentBoxTbl extends BaseItemRenderer<typeof parts, ItemBase> {
  override OnCreateTbl(): void {
    // `this.data` is read when the event comes, so the entry reported is the one the row shows at
    // that moment.
    this.AddCtrlLsn(this.ui.cbSel, () => owner().SetSel(this.data), Events.CHANGE);
  }

  OnDataChg(): void {
    const { ui, data: entry } = this;
    const isChoice = owner().ShowSel();
    // The check box needs 64 more units of height, so the row grows from 166 to 230 when there is
    // a choice.
    this.height = isChoice ? HEIGHT.withCheckBox : HEIGHT.plain;
    item.SetBase(ui.Item, entry);
    MainCommon.SetTextWithQua(ui.Name, s_item_type.Ins.QueryName(entry.itemType), s_item_type.Ins.QueryQua(entry.itemType));
    visible(ui.g_sel, isChoice);
    ui.cbSel.selected = owner().CheckSel(entry);
  }
}

registerView('WndOpenTalentBoxTbl', WndOpenTalentBoxTbl, parts, 'OpenTalentBox_tblSkin');
