import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { type AutoComposeEquipInfo, ZxEquipMgr } from '#game/model/ZxEquipMgr';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { WndCompEquipLog_tbl } from './WndCompEquipLog_tbl';

const parts = { DataList: rows(WndCompEquipLog_tbl) };

/** The steps of the last automatic compound, the last one first. */
export class WndCompEquipLog extends UIBase<typeof parts> {
  static get Ins(): WndCompEquipLog {
    return singleton(this);
  }

  private readonly mList = new ArrayCollection<AutoComposeEquipInfo>();

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndCompEquipLog);
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.mList;
  }

  override OnUpdateUI(): void {
    this.mList.source = [...ZxEquipMgr.Ins.GetAutoCompList()].reverse();
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }
}

/** The reward window, which opens the log, stays open behind it. So the log stands as high as the tips of that window's items. */
const ABOVE_REWARDS = WND.WndTipItemInfo;

registerWindow('WndCompEquipLog', WndCompEquipLog, parts, {
  uiZIndex: ABOVE_REWARDS,
  need_black: ABOVE_REWARDS,
  ani: true,
  needSkins: ['ItemSkin'],
});
