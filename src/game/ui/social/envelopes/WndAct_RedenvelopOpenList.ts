import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZXEMoneyBox } from '#game/model/ZXEMoneyBox';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { WndAct_RedenvelopOpenList_tbl } from './WndAct_RedenvelopOpenList_tbl';

const LOG_TYPE = 12;

const parts = { DataList: rows(WndAct_RedenvelopOpenList_tbl) };

/** The players who have claimed envelopes of the activity. The latest one comes first. */
export class WndAct_RedenvelopOpenList extends UIBase<typeof parts> {
  static get Ins(): WndAct_RedenvelopOpenList {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAct_RedenvelopOpenList);
  }

  override OnInit(): void {
    this.AddObserver(Evt.recordLogChanged, this.OnUpdateUI);
  }

  override AskServer(): void {
    ZXEMoneyBox.Ins.UpdateLog(LOG_TYPE);
  }

  override OnUpdateUI(): void {
    this.ui.DataList.dataProvider = new ArrayCollection([...(ZXEMoneyBox.Ins.GetLogList(LOG_TYPE) ?? [])].reverse());
  }
}

registerWindow('WndAct_RedenvelopOpenList', WndAct_RedenvelopOpenList, parts, DIALOG);
