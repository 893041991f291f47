import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_god_weapon_heart_attr, type s_god_weapon_heart_attr_item } from '#game/data/tables/s_god_weapon_heart_attr';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { WndAttrList_tbl } from './WndAttrList_tbl';

const parts = { list: rows(WndAttrList_tbl) };

/** All attributes that a heart can have, with their ranges. */
export class WndAttrList extends UIBase<typeof parts> {
  static get Ins(): WndAttrList {
    return singleton(this);
  }

  private readonly mList = new ArrayCollection<s_god_weapon_heart_attr_item>();

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAttrList);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
  }

  override OnUpdateUI(): void {
    this.mList.source = [...s_god_weapon_heart_attr.Ins.QueryAlls()];
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }
}

registerWindow('WndAttrList', WndAttrList, parts, DIALOG);
