/** The panels above the map of the battle: registration, the two guilds, the hours and the best players. */

import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { NumValFormate } from '#game/data/text/numberTexts';
import { clockText } from '#game/data/timeOfDay';
import { getTimeServer_HHMM } from '#game/model/packedTimes';
import { ownLine } from '#game/ui/pvp/rankings/rankLines';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { fortHoursAt, GuildBattlePhase } from './phases';
import { areMapHours } from './stages';
import { ZXGuildBattleMgr } from './ZXGuildBattleMgr';

const REGISTERED = 410000411;
const REGISTER = 410000412;
const NOT_TAKING_PART = 410000405;
const JOIN_PLACE = 410000413;
const JOIN_HINT = 410000410;
const NOBODY = 320000129;
const POINTS = 410000382;
const NO_POINTS = 410000396;
const NO_OPPONENT = 410000365;
const NAMELESS = 410000398;
const MAP_HOURS = 410000366;
const FORT_HOURS = 410000367;

export const standingParts = {
  gRect: Group,
  btnJoin: Button,
  join_desc: UIComponent,
  join_need: Label,
  unjoin: Label,
  gTop: Group,
  topName: each(Label, 1, 3),
  topNum: each(Label, 1, 3),
  imgMvp: UIComponent,
  myName: Label,
  myNum: Label,
  myPos: Label,
  gName: each(Label, 1, 2),
  fortNum: each(Label, 1, 2),
  score: each(Label, 1, 2),
  gTime: Group,
  timeDesc: Label,
  timeNum: Label,
};

type Ui = UIBase<typeof standingParts>['ui'];

/**
 * Draws the registration panel and leaves it untouched when the player has no guild. The place
 * comes from the ranking guildBattleEntry.
 */
export function PartUI_Rect(ui: Ui, isOpen: boolean): void {
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  if (!guild) return;
  const place = ZXToptenzMgr.Ins.GetMyPos(Ranking.guildBattleEntry);
  // The panel stays up during an open battle only when UnJoinFlag is set.
  visible(ui.gRect, !isOpen || ZXGuildBattleMgr.Ins.UnJoinFlag);
  // The button with its description and the text of unjoin exclude each other: outside the map
  // hours the player sees the former, within them the latter.
  for (const part of [ui.btnJoin, ui.join_desc]) visible(part, !areMapHours());
  visible(ui.unjoin, areMapHours());
  ui.btnJoin.label = strGet(guild.u8JoinGuildBattle ? REGISTERED : REGISTER);
  ui.unjoin.text = strGet(NOT_TAKING_PART);
  // A place above 0 is written into the text. At 0 the hint on how to join stands there instead.
  ui.join_need.textFlow = place > 0 ? strHtmlFormateParse(JOIN_PLACE, place) : strHtmlFormateParse(JOIN_HINT);
}

/**
 * Draws the three best of the ranking guildFort and the player's own line below them. A place
 * without a player reads NOBODY with an empty number.
 */
export function PartUI_Top(ui: Ui, isOpen: boolean): void {
  const ranks = ZXToptenzMgr.Ins;
  const points = (value: number) => strFormat(POINTS, NumValFormate(value));
  visible(ui.gTop, isOpen);
  for (const [place, name] of ui.topName.entries()) {
    const player = ranks.GetTUInfo(Ranking.guildFort, place);
    name.text = player?.name ?? strGet(NOBODY);
    ui.topNum[place].text = player ? points(player.val) : '';
  }
  visible(ui.imgMvp, !!ranks.GetTUInfo(Ranking.guildFort, 1));
  const [own, value] = [ownLine(Ranking.guildFort), ranks.GetMyVal(Ranking.guildFort)];
  ui.myName.text = own.name;
  // A value of 0 shows the text for no points, not a formatted zero.
  ui.myNum.text = value ? points(value) : strGet(NO_POINTS);
  ui.myPos.text = own.place ? String(own.place) : '';
}

/**
 * Draws both guilds, with index 1 for the player's own and 2 for the opponent. GetGBInfo takes
 * true for the own side and false for the other.
 */
export function PartUI_Guild(ui: Ui, isOpen: boolean): void {
  const battle = ZXGuildBattleMgr.Ins;
  const pairing = battle.GroupInfo;
  // Before the battle opens, or without a pairing, names are still shown but all counts read 0. A
  // bye, a missing pairing and an opponent without a name all end in NO_OPPONENT.
  if (!isOpen || !pairing) {
    ui.gName[1].text = ZXGuildMgr.Ins.GetMyGuildInfo()?.guildName ?? '';
    ui.gName[2].text = (!pairing?.IsBye && pairing?.GetGBInfo(false)?.sName) || strGet(NO_OPPONENT);
    for (const label of [...ui.fortNum, ...ui.score]) label.text = '0';
    return;
  }
  // Forts with IsNone must go first. CheckFortOwn only tells own from not own, so they could
  // otherwise be counted for the opponent.
  const held = [...battle.FortObj.values()].filter((fort) => !fort.IsNone);
  for (const [n, name] of ui.gName.entries()) {
    const side = pairing.GetGBInfo(n === 1);
    name.text = side?.id ? side.sName : strGet(NAMELESS);
    ui.score[n].text = NumValFormate(side?.score ?? 0);
    // With five forts, one of them IsNone and three owned by the player's guild, label 1 reads 3
    // and label 2 reads 1.
    ui.fortNum[n].text = String(held.filter(({ nFortId }) => battle.CheckFortOwn(nFortId) === (n === 1)).length);
  }
}

export function PartUI_Time(ui: Ui, phase: GuildBattlePhase): void {
  const days = s_activity_map.Ins.Query(MapType.guildBattleMap);
  const isForts = phase === GuildBattlePhase.forts;
  // The hours of the forts depend on the server's present time, those of the map come from its
  // table row. If neither gives hours, timeNum is left blank.
  const hours = isForts ? fortHoursAt(getTimeServer_HHMM()) : days && { beg: days.sk_begin_time, end: days.sk_end_time };
  visible(ui.gTime, phase !== GuildBattlePhase.none);
  ui.timeDesc.text = strGet(isForts ? FORT_HOURS : MAP_HOURS);
  ui.timeNum.text = hours ? `${clockText(hours.beg)}-${clockText(hours.end)}` : '';
}
