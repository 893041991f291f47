/*
 * Shows the joiners of the current round as ZXMSBlessMgr has received them, and asks it for the
 * next part on opening, on a new round and on scrolling to the end. Arriving parts are stored in
 * the manager first; its event then refills the list.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { Events } from '#platform/events/GameEvent';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { Evt } from '#wire/Evt';
import { isAtEnd, WndMSBlessingLog_tbl } from './rows';
import { ZXMSBlessMgr } from './ZXMSBlessMgr';

const parts = { scr: Scroller, DataList: rows(WndMSBlessingLog_tbl) };

/**
 * While the current round is unknown, CurRound is 0 and the manager sends nothing; OnNewRound runs
 * again once a round arrives.
 */
const askForJoiners = () => ZXMSBlessMgr.Ins.QueryNationalTreasureJoinerInfoReq(ZXMSBlessMgr.Ins.CurRound);

/** Lists the players who have joined the current round. Scrolling to the end of the list requests more. */
export class WndMSBlessingLog extends UIBase<typeof parts> {
  static get Ins(): WndMSBlessingLog {
    return singleton(this);
  }

  override OnCreateWindow(): void {
    this.AddCtrlLsn(this.ui.scr, () => this.OnScrollEnd(), Events.CHANGE_END);
  }

  override OnInit(): void {
    this.AddObserver(Evt.blessingJoinersArrived, this.OnUpdateUI);
    this.AddObserver(Evt.blessingCurrentRoundChanged, this.OnNewRound);
    this.OnNewRound();
  }

  override OnUpdateUI(): void {
    fillList(this.ui.DataList, ZXMSBlessMgr.Ins.GetJoinerObj(0));
  }

  override OnHideWindow(): void {
    fillList(this.ui.DataList, []);
  }

  private OnNewRound(): void {
    this.OnUpdateUI();
    MoveListFocus(this.ui.DataList, 0, 0);
    askForJoiners();
  }

  private OnScrollEnd(): void {
    const { Ins: raffle } = ZXMSBlessMgr;
    // With 40 of 120 joiners held, another part is requested; with all 120 held, scrolling sends
    // nothing.
    if (isAtEnd(this.ui.DataList) && raffle.GetJoinerObj(0).length < raffle.JoinerNum) askForJoiners();
  }
}

registerWindow('WndMSBlessingLog', WndMSBlessingLog, parts, DIALOG);
