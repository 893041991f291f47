/** What item windows show about an item in addition to its table row. */

import { strFormat, strGet } from '#core/base/strings';
import { IsCard, IsEudemon, IsTalent } from '#game/data/itemKinds';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import type { s_item_type_item } from '#game/data/tables/s_item_type';
import { s_skill } from '#game/data/tables/s_skill';
import { s_special_talent } from '#game/data/tables/s_special_talent';
import { TenBit2 } from '#game/data/text/numberTexts';
import { checkTime } from '#game/model/timeTexts';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ItemAttr, type TalentFilter, type ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';

const VALID_UNTIL = 30000178;
const ENDS_ON = 30000188;

/** Tells which one of a kind is meant: the id of a eudemon, or a talent's values. */
export type ItemExtra = number | TalentFilter;

// ---- talents

/** A talent gets its name and its text from the skill that it gives at this quality. */
export function talentLook(itemType: number, quality: number) {
  const talentType = s_special_talent.Ins.Query(itemType)?.sk_talent_type ?? (s_card_talent.Ins.Query(itemType) ? itemType : 0);
  const row = s_card_talent_quality.Ins.QueryItem(talentType, quality);
  return { quality: row?.qua, skill: s_skill.Ins.QueryItem(row?.sk_skill_id ?? 0) };
}

// ---- its end

/** What `sk_expired_time` counts. */
enum Expiry {
  /** Days since the server was opened. */
  opened = 1,
  /** A date of six digits. */
  date = 2,
  /** Days since servers were merged. */
  merged = 3,
}

const ON_DAY = 30000000289;
const IS_OVER = 30000000202;

/** The time until which an item can be used; empty for most items. `owned` is the player's own item. */
export function endOfItem(
  { sk_expired_time: end, sk_expired_type: kind, sk_valid_time: lasts }: s_item_type_item,
  owned?: ZXItemInfo,
): string {
  if (end > 0) {
    if (kind === Expiry.date) return strFormat(VALID_UNTIL, ...[10_000, 100, 1].map((unit) => checkTime(TenBit2(end, unit))));
    const since = kind === Expiry.opened ? Attr.serverOpenTime : kind === Expiry.merged ? Attr.serverMergeTime : undefined;
    const from = since && ZXComAttrMgr.Ins.Query(since, 0);
    if (!from) return '';
    const { calendar } = TimeSeviceGet.Ins;
    const { year, month, day } = calendar.clockAt(calendar.midnight(from * SECOND_MS, end));
    return strFormat(ENDS_ON, year, month, day);
  }
  return lasts > 0 && owned ? endOfUse(owned.GetAttr(ItemAttr.gainTime) + lasts) : '';
}

/** The expiry date as text, on the server's clock. `end` is a timestamp of the server, in seconds. */
export function endOfUse(end: number): string {
  if (TimeSeviceGet.Ins.NowSec >= end) return strGet(IS_OVER);
  const { year, month, day, hour } = TimeSeviceGet.Ins.calendar.clockAt(end * SECOND_MS);
  return strFormat(ON_DAY, year, month, day, hour);
}

// ---- how much of it there is

const LEAGUE_POINTS = 34;

/** The amount on an item's tip. For the points of the family and the guild, that is what the player has earned for their current goal. */
export function heldOf(itemType: number, extra?: ItemExtra): number {
  if (itemType === LEAGUE_POINTS) {
    const { Ins: league } = ZXLeagueMgr;
    const stage = league.GetLeagueBoxCanGet(league.LeagueLev)?.sk_league_lev ?? 0;
    return league.GetLeagueUserActPoint(stage)?.point ?? 0;
  }
  if (itemType === Item.guildHonour) return ZXGuildMgr.Ins.GetMyGuildInfo()?.todayPoint ?? ownedOf(itemType);
  return ownedOf(itemType, extra);
}

/** How many the player has, of heroes and eudemons, too. */
export function ownedOf(itemType: number, extra?: ItemExtra): number {
  const attr = ZXComAttrMgr.Ins;
  if (IsTalent(itemType)) return attr.TalentAmount(itemType, typeof extra === 'object' ? extra : undefined, true);
  if (IsCard(itemType)) return ZxCardMgr.Ins.QueryType(itemType).length;
  if (IsEudemon(itemType)) return ZxEudemonMgr.Ins.GetEudemonByItemType(itemType, typeof extra === 'number' ? extra : 0).length;
  return attr.QueryAmount(itemType);
}
