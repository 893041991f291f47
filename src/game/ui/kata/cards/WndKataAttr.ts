/*
 * Shows what the equipped cards give together. Each update filters the records down to the
 * equipped positions, sums the effects of their cards and gives the list one row for each
 * resulting pair; with no pairs, a notice group is shown.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { summedEffects } from './cardRules';
import { KATA_DIALOG } from './display';
import { isEquipped } from './KataInfo';
import { WndKataAttr_Tbl } from './WndKataAttr_Tbl';
import { ZXKataMgr } from './ZXKataMgr';

const parts = { list: rows(WndKataAttr_Tbl), g_none: Group };

/** The sum of all attributes that the equipped cards give. */
export class WndKataAttr extends UIBase<typeof parts> {
  static get Ins(): WndKataAttr {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndKataAttr);
  }

  override OnUpdateUI(): void {
    // The filter looks only at the kind of position, so an opened position without a card passes
    // its 0 on to `summedEffects`.
    const sums = summedEffects(ZXKataMgr.Ins.records.filter(isEquipped).map(({ kataCard }) => kataCard));
    this.ui.list.dataProvider = new ArrayCollection(sums);
    visible(this.ui.g_none, !sums.length);
  }
}

registerWindow('WndKataAttr', WndKataAttr, parts, KATA_DIALOG);
