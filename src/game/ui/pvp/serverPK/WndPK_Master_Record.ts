import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ReportMgr } from '#game/battle/ReportMgr';
import { FuncOpen } from '#game/flag/check';
import { WND } from '#game/ui/windows';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { ROUNDS } from './records';
import { WndMasterRecord_tbl } from './WndMasterRecord_tbl';
import { ZXServerPKMgr } from './ZXServerPKMgr';

const parts = { DataList: rows(WndMasterRecord_tbl), g_none: UIComponent };

/** The player's matches this week, the latest first. */
export class WndPK_Master_Record extends UIBase<typeof parts> {
  static get Ins(): WndPK_Master_Record {
    return singleton(this);
  }

  Open(): void {
    if (FuncOpen(Func.serverPk, true)) UIMgr.Ins.OpenWindow(WND.WndPK_Master_Record);
  }

  override OnInit(): void {
    for (const event of [Evt.serverPkMatchesArrived, Evt.sharedReportsArrived]) this.AddObserver(event, this.OnUpdateUI);
  }

  override AskServer(): void {
    ReportMgr.Ins.QueryBattleShareList(MapType.serverPk);
  }

  override OnUpdateUI(): void {
    const fought = ROUNDS.flatMap((round) => ZXServerPKMgr.Ins.GetMyMatchInfo(round) ?? []).filter(({ idReport }) => idReport);
    fillList(this.ui.DataList, fought);
    MoveListFocus(this.ui.DataList, 0, 0);
    visible(this.ui.g_none, !fought.length);
  }
}

registerWindow('WndPK_Master_Record', WndPK_Master_Record, parts, { skin: 'ServerPKRecordSkin', need_black: true, ani: true });
