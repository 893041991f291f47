/*
 * Shows the three gift packages of one carnival day in a dialog. Open stores the day and the week,
 * then OnUpdateUI looks up one gift per title and fills the list. The lists are nested: each
 * package row resolves its gift into items and fills its own list with item slots.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { POINTS_HIDDEN_IN_PREVIEW } from './carnivalLists';

/**
 * The position of a title is also the package number passed to GetActDayPreviewGift, so the order
 * here ties each title to its gift.
 */
const TITLES = [550010700, 550010701, 550010702];

const slotParts = { item: Component };

export class WndOpenServiceCarnival_tblComp extends BaseItemRenderer<typeof slotParts, ItemBase> {
  OnDataChg(): void {
    item.SetBase(this.ui.item, this.data);
  }
}

registerView('WndOpenServiceCarnival_tblComp', WndOpenServiceCarnival_tblComp, slotParts, 'OpenServiceCarnival_Preview_tbl_CompSkin');

const giftParts = { title: Label, DataList: rows(WndOpenServiceCarnival_tblComp) };

/** One of the three packages of a day. */
export class WndOpenServiceCarnivalPreview_tbl extends BaseItemRenderer<typeof giftParts, { title: number; gift: number }> {
  OnDataChg(): void {
    // Filtering before the list is filled means that a hidden item leaves no empty slot: four
    // items with one hidden give three slots.
    const items = s_gift.Ins.Query(this.data.gift).filter(({ itemType }) => !POINTS_HIDDEN_IN_PREVIEW.includes(itemType));
    this.ui.title.text = strGet(this.data.title);
    fillList(this.ui.DataList, items);
  }
}

registerView('WndOpenServiceCarnivalPreview_tbl', WndOpenServiceCarnivalPreview_tbl, giftParts, 'OpenServiceCarnival_Preview_tblSkin');

const parts = { DataList: rows(WndOpenServiceCarnivalPreview_tbl) };

/** What the carnival brings tomorrow. */
export class WndOpenServiceCarnivalPreview extends UIBase<typeof parts> {
  static get Ins(): WndOpenServiceCarnivalPreview {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mDay', 'mType'];

  private mDay = 1;
  private mType = 0;

  /**
   * `day` counts across the whole carnival, as in the main window. Both values must be stored
   * before the window opens, because OnUpdateUI reads them.
   */
  Open(day: number, opType = 0): void {
    this.mDay = day;
    this.mType = opType;
    UIMgr.Ins.OpenWindow(WND.WndOpenServiceCarnivalPreview);
  }

  override OnUpdateUI(): void {
    // Pairs each title with the gift for the same index, 0 to 2.
    const gifts = TITLES.map((title, n) => ({ title, gift: ZX_GLOBAL.GetActDayPreviewGift(this.mType, this.mDay, n) }));
    fillList(this.ui.DataList, gifts);
    // Has to follow the filling of the list, so that the focus goes to the first of the new rows.
    MoveListFocus(this.ui.DataList, 0, 0);
  }
}

registerWindow('WndOpenServiceCarnivalPreview', WndOpenServiceCarnivalPreview, parts, DIALOG);
