import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { SweepRow } from './ZXSweepMgr';
import { SweepRowKind } from './ZXSweepMgr';

export const SWEEP_NUMBER = 500000065;
export const SWEEP_TOTAL = 500000067;
const SWEEP_EXTRA = 500000069;

const contentParts = { Item: Component, ItemName: Label };

/** One reward of a sweep. */
export class WndSweepTbl_content extends BaseItemRenderer<typeof contentParts, ItemBase> {
  OnDataChg(): void {
    item.SetBase(this.ui.Item, this.data);
    item.SetBaseName(this.ui.ItemName, this.data);
  }
}

const singleParts = { Title: Label, DataList: rows(WndSweepTbl_content) };

/** The rewards of one sweep. */
export class WndSweepTbl extends BaseItemRenderer<typeof singleParts, SweepRow> {
  OnDataChg(): void {
    this.ui.Title.text = strFormat(SWEEP_NUMBER, this.data.Index + 1);
    this.ui.DataList.dataProvider = new ArrayCollection([...this.data.ItemArr]);
  }
}

const totalParts = { title: Label, DataList: rows(WndSweepTbl_content) };

/** The total of all sweeps, or extra rewards. */
export class WndSweepTblBox extends BaseItemRenderer<typeof totalParts, SweepRow> {
  OnDataChg(): void {
    this.ui.title.text = strGet(this.data.eType === SweepRowKind.extra ? SWEEP_EXTRA : SWEEP_TOTAL);
    this.ui.DataList.dataProvider = new ArrayCollection([...this.data.ItemArr]);
  }
}

registerView('WndSweepTbl_content', WndSweepTbl_content, contentParts, 'Sweep_tbl_ComponentSkin');
registerView('WndSweepTbl', WndSweepTbl, singleParts, 'Sweep_tblSkin');
registerView('WndSweepTblBox', WndSweepTblBox, totalParts, 'Sweep_tbl2Skin');
