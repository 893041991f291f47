/** Shows the player's standing and his sign-up. The HUD, the trial tower and the window of the ranking use it. */

import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import type { Numbered } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { item } from '#game/ui/common/item';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import type { Component } from '#platform/ui/Component';
import type { Button } from '#platform/ui/controls/Button';
import type { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { DestinyTowerSchedule } from './schedule';
import { FIRST_PLACE, isSignUpOpen, MULTI_SERVER_REWARDS, Step } from './schedule';
import { ZXDestinyTowerUserMgr } from './ZXDestinyTowerUserMgr';
import { ZXTowerRankMgr } from './ZXTowerRankMgr';

const SIGN_UP = 320000172;
const SIGNED_UP = 320000173;
const AHEAD_OF = 320000175;
const IS_FIRST = 320000176;

export const countdownOf = ({ time_strid, left_time }: DestinyTowerSchedule): string =>
  time_strid ? strFormat(time_strid, getTimeLeft2Str(left_time)) : '';

/** Whether there is a ranking in which the player takes part. */
export const hasRanking = ({ step, mult_server }: DestinyTowerSchedule): boolean =>
  step >= Step.running && (!mult_server || ZXTowerRankMgr.Ins.GetSignup());

/** The same, until the rewards are given. */
export const hasStanding = (schedule: DestinyTowerSchedule): boolean => schedule.step !== Step.awarded && hasRanking(schedule);

/** The player's standing, in hundredths of a percent. */
export const standingIn = ({ mult_server, msg_toptype }: DestinyTowerSchedule): number =>
  mult_server ? ZXDestinyTowerUserMgr.Ins.UserInfo.posRate : ZXToptenzMgr.Ins.GetMyVal(msg_toptype);

/** Whether the player has a place in the ranking. On a young server he has none, and no reward, until he has climbed a floor. */
export const isRanked = (schedule: DestinyTowerSchedule): boolean =>
  hasRanking(schedule) && (schedule.mult_server || ZXToptenzMgr.Ins.GetMyPos(schedule.msg_toptype) > 0);

export function showSignUp(button: Button, schedule: DestinyTowerSchedule): void {
  const isSigned = ZXTowerRankMgr.Ins.GetSignup();
  button.label = strGet(isSigned ? SIGNED_UP : SIGN_UP);
  button.enabled = !isSigned && isSignUpOpen(schedule);
}

/** Shows how many players the player has left behind, and the reward for that. */
export function showStanding(schedule: DestinyTowerSchedule, label: Label, slots: Numbered<Component>, noReward: UIComponent): void {
  const { mult_server, msg_toptype, show_toptype } = schedule;
  const standing = standingIn(schedule);
  const bands = s_pk_daypos_award.Ins;
  const ownDivision = mult_server ? bands.FilterAward(MULTI_SERVER_REWARDS, standing, ZXDestinyTowerUserMgr.Ins.UserInfo.Rank) : undefined;
  const band = ownDivision ?? bands.FilterAward(show_toptype, ZXToptenzMgr.Ins.GetMyVal(msg_toptype));
  const gifts = band && isRanked(schedule) ? s_gift.Ins.Query(band.sk_gift) : [];
  label.textFlow = standing === FIRST_PLACE ? strHtmlFormateParse(IS_FIRST) : strHtmlFormateParse(AHEAD_OF, standing / 100);
  for (const [n, slot] of slots.entries()) {
    visible(slot, !!gifts[n]);
    if (gifts[n]) item.SetBase(slot, gifts[n]);
  }
  visible(noReward, !gifts.length);
}
