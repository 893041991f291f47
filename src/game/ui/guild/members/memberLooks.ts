/*
 * Holds the looks that several member views share: the common labels of a member and the wording
 * of an absence. showMember writes into any view that has the parts of memberParts. For somebody
 * offline, callers turn the login stamp into milliseconds with msSinceLogin and pass the result on
 * to a text function such as absenceText.
 */
import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { s_guild_job } from '#game/data/tables/s_guild_job';
import { NumValFormate } from '#game/data/text/numberTexts';
import { msUntil } from '#game/model/packedTimes';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { HOUR_MS, MINUTE_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { GuildJob } from '#wire/GuildJob';
import type { GuildMemberInfo } from '../home/guildRecords';

export const ONLINE = 20004043;
const PLAIN_JOB = 320000280;
const HIGHER_JOB = 320000281;
const MINUTES_AGO = 31000000068;
const HOURS_AGO = 21002212;
const DAYS_AGO = 21002213;
const LONG_AGO = 31000000053;
/**
 * Five days, in hours. From here on the text no longer names a number.
 */
const LONG_AGO_HOURS = 120;

/** What a member's row and his card both show. */
export const memberParts = { head: Component, userName: Label, power: Label, totalPoint: Label, todayPoint: Label, rankName: Label };

export function showMember(ui: Ui<typeof memberParts>, member: GuildMemberInfo): void {
  const face = tmpHeadParam.get().SetPlayerID(member.idMember).SetCardType(member.lookface).SetAvatarUrl(member.avatarUrl);
  head.SetHead(ui.head, face.SetLev(member.userLev).SetSvip(member.vipLev).SetDecorate(member.nHeadFrame));
  SetUserNameWithGrowthVip(ui.userName, member.userName, member.growthVip);
  ui.power.text = NumValFormate(member.battlePower);
  ui.totalPoint.text = String(member.totalPoint);
  ui.todayPoint.text = String(member.todayPoint);
  // An ordinary member's job uses one template and every other job a second one. Both get the
  // job's name from the table.
  ui.rankName.textFlow = strHtmlFormateParse(
    member.job === GuildJob.member ? PLAIN_JOB : HIGHER_JOB,
    s_guild_job.Ins.QueryName(member.job),
  );
}

/** `login` is YYMMDDHHMM. */
export const msSinceLogin = (login: number): number => -msUntil(login);

/** How long an applicant has been away. */
export function absenceText(ms: number): string {
  // Whole hours, rounded down: 90 minutes count as 1 hour.
  const hours = Math.floor(ms / HOUR_MS);
  // Minutes are rounded up and never fall below 1, so 20 seconds read as 1 minute, and so does a
  // zero or negative span.
  if (hours < 1) return strFormat(MINUTES_AGO, Math.max(1, Math.ceil(ms / MINUTE_MS)));
  // 24 is still told in hours; days begin at 25.
  if (hours <= 24) return strFormat(HOURS_AGO, hours);
  // Days are rounded down: 47 hours give 1 day and 119 hours give 4, while 120 already gets the
  // fixed text.
  return hours < LONG_AGO_HOURS ? strFormat(DAYS_AGO, Math.floor(hours / 24)) : strGet(LONG_AGO);
}
