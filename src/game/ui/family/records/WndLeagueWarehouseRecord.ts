/*
 * Merges two logs of ZXEMoneyBox, one for what came in and one for what went out, into a single
 * list of records. Each log is asked for separately, and recordLogChanged redraws the list from
 * whatever both hold at that moment.
 */
import { strHtmlFormateParse, strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_item_type } from '#game/data/tables/s_item_type';
import { type EMoneyBoxLog, LogType, ZXEMoneyBox } from '#game/model/ZXEMoneyBox';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import type { RecordLine } from './RecordRow';
import { goodsText, PUT_IN, RecordWindow, TOOK_OUT } from './RecordWindow';

const MOST_LINES = 20;
/**
 * Pairs each log with its verb, since the verb follows from the log an entry is in. Both the
 * requests and the lines run over this table.
 */
const LOGS = [
  { type: LogType.warehouse1, verb: PUT_IN },
  { type: LogType.warehouse2, verb: TOOK_OUT },
];

function lineOf({ time, name, growthVip, param1: itemType, param2: amount }: EMoneyBoxLog, verb: number): RecordLine {
  // Without a known item there is nothing to name, so the row keeps its time and hides the name
  // and the verb.
  if (!s_item_type.Ins.Query(itemType)) return { time };
  return {
    time,
    showName: (userName) => SetUserNameWithGrowthVip(userName, name, growthVip),
    verb: strHtmlFormateParse(verb),
    action: strHtmlParse(goodsText(itemType, amount)),
  };
}

/** What has lately come into the family's warehouse, and what has left it. */
export class WndLeagueWarehouseRecord extends RecordWindow {
  static get Ins(): WndLeagueWarehouseRecord {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndLeagueWarehouseRecord);
  }

  override OnInit(): void {
    this.AddObserver(Evt.recordLogChanged, this.OnUpdateUI);
  }

  override AskServer(): void {
    for (const { type } of LOGS) ZXEMoneyBox.Ins.UpdateLog(type);
  }

  protected get lines(): RecordLine[] {
    // A log that the manager does not have counts as empty, so the other one can still be shown.
    const all = LOGS.flatMap(({ type, verb }) => (ZXEMoneyBox.Ins.GetLogList(type) ?? []).map((log) => lineOf(log, verb)));
    // Sorting comes before the cut, so the newest 20 of both logs together remain. Times 50 and 30
    // from one log and 40 from the other give 50, 40, 30. flatMap has built a new array, so
    // sorting in place leaves the manager's lists alone.
    return all.sort((a, b) => b.time - a.time).slice(0, MOST_LINES);
  }
}

registerWindow('WndLeagueWarehouseRecord', WndLeagueWarehouseRecord, {}, DIALOG);
