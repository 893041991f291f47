/** What the windows of a family count down to. A time that is over is not shown: the server is asked for the new state. */

import { strFormat, strGet } from '#core/base/strings';
import { s_config } from '#game/data/tables/s_config';
import { s_league_box_stage } from '#game/data/tables/s_league_box_stage';
import { msUntilSrvDay } from '#game/model/time';
import { getTimeLeft2Str, getTimeLeftH2Str } from '#game/model/timeTexts';
import { MsgVD } from '#game/msg/MsgVD';
import { onReset } from '#platform/reset';
import { GetTime } from '#platform/time/clock';
import { DAY_MS } from '#platform/time/durations';
import type { Label } from '#platform/ui/Label';
import { ZXLeagueMgr } from './ZXLeagueMgr';

const DAYS_AND_HOURS = 410000258;
const NEEDS_POINTS = 22000357;
const POINTS_OF = 500000519;
const PAID_IN = 410000218;

/** The server is not asked again for just under one tick: its answer redraws the windows, which would otherwise ask once more. */
const ASK_AGAIN_MS = 900;
let askedAt = -ASK_AGAIN_MS;
onReset(() => {
  askedAt = -ASK_AGAIN_MS;
});

/** Shows days and hours if more than a day is left, and a clock if less. */
export function showLevelCountdown(label: Label, leftMs: number): void {
  if (leftMs > DAY_MS) label.text = strFormat(DAYS_AND_HOURS, Math.floor(leftMs / DAY_MS), getTimeLeftH2Str(leftMs % DAY_MS));
  else if (leftMs > 0) label.text = getTimeLeft2Str(leftMs);
  else awaitServer(label);
}

/** The points that the player lacks for a share of the stage's fund, or the time until it is paid. */
export function showFundCountdown(caption: Label, value: Label): void {
  const stage = s_league_box_stage.Ins.GetCurBoxLev();
  const points = ZXLeagueMgr.Ins.GetLeagueUserActPoint(stage)?.point ?? 0;
  const needed = s_config.Ins.QueryVal('LEAGUE_AUCTION_FUND_POINT');
  if (points < needed) [caption.text, value.text] = [strGet(NEEDS_POINTS), strFormat(POINTS_OF, points, needed)];
  else showPayoutCountdown(caption, value);
}

/** The time until the running stage's fund is paid. After the last stage, nothing is paid any more. */
export function showPayoutCountdown(caption: Label, value: Label): void {
  const stages = s_league_box_stage.Ins;
  const stage = stages.GetCurBoxLev();
  const lastDay = stages.Query(stage)?.sk_end_time;
  if (lastDay === undefined) return;
  const leftMs = msUntilSrvDay(lastDay + 1);
  if (leftMs > 0) [caption.text, value.text] = [strGet(PAID_IN), getTimeLeft2Str(leftMs)];
  else if (stage === stages.GetMaxId()) caption.text = value.text = '';
  else awaitServer(caption, value);
}

function awaitServer(...labels: Label[]): void {
  for (const label of labels) label.text = '';
  if (GetTime() - askedAt < ASK_AGAIN_MS) return;
  askedAt = GetTime();
  MsgVD.CreateQueryLeagueInfo().send();
}
