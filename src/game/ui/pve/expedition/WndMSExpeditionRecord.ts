/*
 * Lists the player's expedition fights and starts the replay of the one he picks. AskServer
 * requests the records, and OnUpdateUI draws them from ZXPVPMgr once they arrive. The picked fight
 * stays in mEinfo, from which Shown derives the difficulty and map, until the window is
 * initialised again, hidden, or cleared at relogin.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ReportMgr } from '#game/battle/ReportMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { WND } from '#game/ui/windows';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { closeOnNewDay } from './expeditionWindows';
import { WndMSExpeditionRecord_Tbl } from './WndMSExpeditionRecord_Tbl';

const parts = { DataList: rows(WndMSExpeditionRecord_Tbl), g_none: UIComponent };

/** The player's fights in the expedition, which he can watch again. */
export class WndMSExpeditionRecord extends UIBase<typeof parts> {
  static get Ins(): WndMSExpeditionRecord {
    return singleton(this);
  }

  private mEinfo?: EventInfo;

  /** The difficulty and the map of the fight that is being replayed. */
  get Shown(): { readonly rank: number; readonly map: number } | undefined {
    // In these records i32Exp carries the difficulty and i32Money the map, whatever the field
    // names suggest. The result is undefined while no fight is picked.
    return this.mEinfo && { rank: this.mEinfo.i32Exp, map: this.mEinfo.i32Money };
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndMSExpeditionRecord);
  }

  OnBtnPlay(event: EventInfo): void {
    // The fight is stored before the report is requested, so Shown already describes it when the
    // answer comes.
    this.mEinfo = event;
    ReportMgr.Ins.QueryMSExpeditionReport(event, event.atkwin);
  }

  override OnInit(): void {
    this.mEinfo = undefined;
    this.AddObserver(Evt.pkRecordsArrived, this.OnUpdateUI);
    closeOnNewDay(this);
  }

  override AskServer(): void {
    MsgCard2.CreatePKEventReq(Ranking.expedition).send();
  }

  override OnUpdateUI(): void {
    // The list is read by ranking type, so a redraw caused by records of another type still shows
    // expedition fights only.
    const events = ZXPVPMgr.Ins.GetEventList(Ranking.expedition);
    fillList(this.ui.DataList, events);
    visible(this.ui.g_none, !events.length);
    MoveListFocus(this.ui.DataList, 0, 0);
  }

  override OnHideWindow(): void {
    this.mEinfo = undefined;
  }

  /**
   * The singleton can outlive a login, so the picked fight must not carry over to the next player.
   */
  ReloginClearData(): void {
    this.mEinfo = undefined;
  }
}

registerWindow('WndMSExpeditionRecord', WndMSExpeditionRecord, parts, DIALOG);
