/** The public logs, as pages read them. `Evt.recordLogChanged` tells of every change, whatever the log. */
import { type EMoneyBoxLog, ZXEMoneyBox } from '#game/model/ZXEMoneyBox';

/** The height of a row in a log that slides or scrolls by itself. */
export const LOG_LINE_HEIGHT = 30;

export const newestFirst = (logType: number): EMoneyBoxLog[] => [...(ZXEMoneyBox.Ins.GetLogList(logType) ?? [])].reverse();

/** Asks for a log unless the client holds lines of it. An empty one may be what a lost link has left of an earlier request. */
export function askForLog(logType: number): void {
  if (!ZXEMoneyBox.Ins.GetLogList(logType)?.length) ZXEMoneyBox.Ins.UpdateLog(logType);
}
