/*
 * Lists today's guild sales, one row for each, with the row's own renderer working out the
 * figures. It asks the server for the guild's data on opening, and redraws on guild and
 * share-point events as well as on a slow timer.
 */
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { getTimeServer_DD } from '#game/model/packedTimes';
import { MsgGuild } from '#game/msg/MsgGuild';
import { openRules } from '#game/ui/common/openTips';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { isOfGuild } from './auctionRules';
import { WndAuctionGuildFund_tbl } from './WndAuctionGuildFund_tbl';

const RULES = 10000281;
/**
 * The rows change with the clock by the minute, so half a minute between redraws is often enough.
 */
const REDRAW_MS = 30 * SECOND_MS;

const parts = { list: rows(WndAuctionGuildFund_tbl), btnRule: Button };

/** The funds of the guild's sales of today. */
export class WndAuctionGuildFund extends TickingWindow<typeof parts> {
  static get Ins(): WndAuctionGuildFund {
    return singleton(this);
  }

  constructor() {
    super(REDRAW_MS);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAuctionGuildFund);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    super.OnInit();
    for (const event of [Evt.guildRecordChanged, Evt.auctionSharePointsChanged]) this.AddObserver(event, this.OnUpdateUI);
  }

  override AskServer(): void {
    MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
  }

  override OnUpdateUI(): void {
    const today = getTimeServer_DD();
    // A sale is listed if it belongs to the guild, its function is open and today is among its
    // days. Today is read on each redraw, so the list follows a change of day while the window is
    // open.
    const sales = ZX_GLOBAL.AuctionTimeData.filter(
      ({ srcType, getway, day }) => isOfGuild(srcType) && FuncOpen(getway) && day.includes(today),
    );
    // Each row gets the timetable entry itself as its data.
    fillList(this.ui.list, sales);
  }

  protected OnTimer(): void {
    this.OnUpdateUI();
  }
}

registerWindow('WndAuctionGuildFund', WndAuctionGuildFund, parts);
