/*
 * Lists the preview rows of the camp attributes for the quality of one rune. Open keeps just the
 * quality, and each update queries the table with it.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_rune_camp_attr_preview } from '#game/data/tables/s_rune_camp_attr_preview';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { RuneInfo } from '../runes/RuneInfo';
import { WndRuneAttribute_tbl } from './WndRuneAttribute_tbl';

const parts = { list: rows(WndRuneAttribute_tbl) };

/** All camp attributes that runes of a quality can get. */
export class WndRuneAttribute extends UIBase<typeof parts> {
  static get Ins(): WndRuneAttribute {
    return singleton(this);
  }

  private mQuality = 0;

  Open(rune: RuneInfo): void {
    // Must be set before the window opens, since the update reads it; 0 stands for no rune yet.
    this.mQuality = rune.qua;
    UIMgr.Ins.OpenWindow(WND.WndRuneAttribute);
  }

  override OnUpdateUI(): void {
    // The rows are spread into a new array, so the collection doesn't work on the query's own
    // result.
    this.ui.list.dataProvider = new ArrayCollection([...s_rune_camp_attr_preview.Ins.QueryByQua(this.mQuality)]);
  }
}

registerWindow('WndRuneAttribute', WndRuneAttribute, parts, DIALOG);
