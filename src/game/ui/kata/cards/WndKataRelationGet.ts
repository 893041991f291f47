/*
 * Shows a popup list of relation tiers. The caller hands them to Open, which fills a collection
 * that the list reads, with one WndKataRelationGet_Tbl for each row. The collection belongs to the
 * shared instance and is emptied when the window hides.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { s_kata_card_relation_item } from '#game/data/tables/s_kata_card_relation';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { WndKataRelationGet_Tbl } from './WndKataRelationGet_Tbl';

const parts = { list: rows(WndKataRelationGet_Tbl) };

/** Announces the tiers of relations that the equipped cards have just reached. */
export class WndKataRelationGet extends UIBase<typeof parts> {
  static get Ins(): WndKataRelationGet {
    return singleton(this);
  }

  private readonly mList = new ArrayCollection<s_kata_card_relation_item>();

  Open(tiers: s_kata_card_relation_item[]): void {
    // Filled before the window opens. On the first call the list may not exist yet; the tiers then
    // wait in the collection until OnCreateWindow binds it.
    this.mList.source = tiers;
    UIMgr.Ins.OpenWindow(WND.WndKataRelationGet);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }
}

registerWindow('WndKataRelationGet', WndKataRelationGet, parts, { need_black: true, ani: true, opensByItself: true });
