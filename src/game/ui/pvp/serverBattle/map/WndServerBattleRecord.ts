import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgCommon } from '#game/msg/MsgCommon';
import { Delays } from '#game/ui/common/Delays';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { FightRow } from './FightRow';

const TITLE = 320000107;
/** The server is asked again after more than 5 s. */
const BETWEEN_REQUESTS_MS = 5001;

const parts = { title: Label, DataList: rows(FightRow), g_none: UIComponent };

/** All fights for a position. */
export class WndServerBattleRecord extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleRecord {
    return singleton(this);
  }

  private mIDGroup = 0;
  private mPos = 0;
  /** When the fights for any position were last requested. */
  private mMsgTime = 0;
  private readonly delays = new Delays();

  Open(idGroup: number, pos: number): void {
    this.mIDGroup = idGroup;
    this.mPos = pos;
    UIMgr.Ins.OpenWindow(WND.WndServerBattleRecord);
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverBattleFightsArrived, this.OnUpdateUI);
    this.AddObserver(Evt.linkLost, () => (this.mMsgTime = 0));
    MoveListFocus(this.ui.DataList, 0, 0);
  }

  /** Until another request is due, the window shows the fights that are known. */
  override AskServer(): void {
    this.delays.cancel();
    const dueIn = this.mMsgTime ? this.mMsgTime + BETWEEN_REQUESTS_MS - GetTime() : 0;
    if (dueIn > 0) {
      this.delays.after(dueIn, () => this.AskServer());
      return;
    }
    this.mMsgTime = GetTime();
    MsgCommon.ServerBattlePosPKLog(this.mIDGroup, this.mPos).send();
  }

  override OnUpdateUI(): void {
    const fights = ServerBattleMgr.Ins.GetPKLog(this.mIDGroup, this.mPos);
    this.ui.title.text = strGet(TITLE);
    fillList(this.ui.DataList, fights);
    visible(this.ui.g_none, !fights.length);
  }

  override OnHideWindow(): void {
    this.delays.cancel();
  }

  ReloginClearData(): void {
    this.mIDGroup = this.mPos = this.mMsgTime = 0;
  }
}

registerWindow('WndServerBattleRecord', WndServerBattleRecord, parts, DIALOG);
