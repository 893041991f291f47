/** Panels for what a battle has brought: experience, money, items and stars. */

import { strFormat } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { IsWickedEquip } from '#game/data/itemKinds';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_team } from '#game/data/tables/s_team';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { RoguelikeMgr } from '#game/ui/pve/roguelike/RoguelikeMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { tmpItemParam } from '../../common/ItemParam';
import { item } from '../../common/item';
import { MainCommon } from '../../common/MainCommon';
import { starPicture } from '../../reports/marks';
import { conceal, fillSlots, reveal } from './draw';
import { ResKind } from './ResKind';
import type { ResultView } from './ResultView';

const LEVEL = 550020903;
const TRIAL_BASE = 310000236;
const BOSS_OF_FIELD = 440000175;

const COLUMNS = 5;

/** Whether an award gets a slot. Experience does not, because its bar shows it. */
export const takesSlot = ({ itemType, itemNum }: ItemBase): boolean => itemNum > 0 && itemType !== Item.teamExperience;

function sumOf(items: readonly ItemBase[], itemType: number): number {
  return items.reduce((sum, one) => (one.itemType === itemType ? sum + one.itemNum : sum), 0);
}

// ---- experience and money

/**
 * The team's level, its experience with the amount for the next level, and the percentage between them. At the last level the bar is full.
 */
function teamProgress(): { level: string; amounts: number[]; percent: number } {
  const [level, exp] = [Attr.teamLevel, Attr.teamExp].map((id) => ZXComAttrMgr.Ins.Query(id, 0));
  const need = s_team.Ins.QueryExp(level);
  return { level: strFormat(LEVEL, level), amounts: need ? [exp, need] : [exp], percent: need ? Math.floor((exp / need) * 100) : 100 };
}

function showTeam({ ui }: ResultView): void {
  const { level, amounts, percent } = teamProgress();
  reveal(ui.g_Trial, ui.g_Trial_Exp);
  ui.TrialLev.text = level;
  ui.TrialBar.SetL2RValue(percent);
  ui.TrialBarNum.text = amounts.map((amount) => MainCommon.ExpFormate(amount)).join('/');
}

/** Shows the team's level, and the total amounts of up to two item types. */
export function PartUI_TrialBase(view: ResultView, types: readonly number[] = [Item.teamExperience, Item.gold], withExp = true): void {
  const { ui, awards } = view;
  showTeam(view);
  visible(ui.g_TrialBase, types.length > 0);
  visible(ui.g_Trial_Exp, withExp);
  for (const [n, group] of ui.g_Trial_Base.entries()) {
    const row = s_item_type.Ins.Query(types[n]);
    visible(group, !!row);
    if (!row) continue;
    ui.Trial_Base_Name[n].text = strFormat(TRIAL_BASE, row.sk_name);
    ui.Trial_Base_Num[n].text = MainCommon.MoneyFormate(sumOf(awards, types[n]));
    ui.Trial_Base_Icon[n].source = IconInfoMgr.Ins.QueryItem(row.sk_id);
  }
}

// ---- items

/** Awards of a mode in addition to those of the battle. */
function awardsOfMode(kind: ResKind): readonly ItemBase[] {
  if (kind === ResKind.roguelike) return RoguelikeMgr.Ins.GetBtlRes();
  return [ResKind.leagueBattle, ResKind.leagueBoss, ResKind.guildBoss].includes(kind) ? ZXLeagueMgr.Ins.GetLeagueItem() : [];
}

/** Shows all awards below the team's level. */
export function PartUI_TrialItem(view: ResultView): void {
  const { ui, awards, info } = view;
  const shown = [...awards, ...awardsOfMode(info.base_Type)].filter(takesSlot);
  showTeam(view);
  visible(ui.g_TrialItem, shown.length > 0);
  fillSlots(ui.TrialItem, shown, ui.trialPlaces);
  const { layout } = ui.g_item;
  if (layout instanceof TileLayout) layout.requestedColumnCount = Math.min(shown.length, COLUMNS);
}

export function PartUI_HeroicStar({ ui, awards, info }: ResultView): void {
  reveal(ui.g_heroic, ui.g_heroicStar, ui.g_heroicItem);
  const stars = info.base_bHelp
    ? (ZXSeekHelpMgr.Ins.GetEndHelp(info.base_MapID)?.u32Ext ?? 0)
    : (ZXActivityMapMgr.Ins.GetDetail(info.base_MapID)?.nStar ?? 0);
  for (const [n, star] of ui.star.entries()) star.source = starPicture(n <= stars);
  fillSlots(ui.hItem, awards);
}

export function PartUI_HeroChanllge({ ui, info }: ResultView): void {
  const map = s_sgmap.Ins.Query(info.base_MapID);
  if (!map) return;
  reveal(ui.g_challenge);
  fillSlots(ui.challengeitem, s_gift.Ins.Query(map.sk_boss_gift), ui.g_challengeitem);
}

// ---- a boss with a name

/** Shows the name of the boss, and the awards for beating it. */
function PartUI_YearBoss({ ui, awards, info, isWon, voidarr }: ResultView): void {
  const map = s_sgmap.Ins.Query(info.base_MapID);
  const boss = map?.sk_nickname ?? '';
  const line = isWon ? ui.guildBattleWin : ui.BossDead;
  line.text = (map?.sk_battle_field_num ?? 1) <= 1 ? boss : strFormat(BOSS_OF_FIELD, boss, info.base_field);
  reveal(line);
  conceal(ui.Back, ui.winBackG, ui.maxRound, ui.g_Failed_Button);
  if (!isWon) return;
  reveal(ui.g_heroic);
  visible(ui.g_heroicItem, awards.length > 0);
  fillSlots(ui.hItem, awards);
  voidarr.length = 0;
  for (const [n, slot] of ui.hItem.entries()) {
    const entry = awards[n];
    if (!entry || !IsWickedEquip(entry.itemType) || !WickedEquipMgr.Ins.GetIsTimerEquip(entry.ID)) continue;
    // The player has this equipment for a limited time only. A window will tell him after the result.
    voidarr.push(entry.ID);
    item.SetParam(slot, tmpItemParam.get().SetItemType(entry.itemType).SetQua(1).SetTipNone());
  }
}

/**
 * The ancient temple and the void tower, where each field has its own boss. After a defeat the buttons stay, so that the player need not
 * wait for the countdown.
 */
export function PartUI_AncientTemple(view: ResultView): void {
  PartUI_YearBoss(view);
  visible(view.ui.g_Failed_Button, !view.isWon);
}

// ---- robberies

/** Shows the team's level, with the experience and the gold that even a lost robbery brings. */
function PartUI_RobFailed({ ui, awards }: ResultView): void {
  const { level, amounts, percent } = teamProgress();
  ui.f_lev.text = level;
  ui.f_prg.value = percent;
  ui.f_lev_prg.text = amounts.join('/');
  reveal(ui.f_itemIcon1);
  ui.f_itemNum[1].text = MainCommon.ExpFormate(sumOf(awards, Item.teamExperience));
  ui.f_itemNum[2].text = MainCommon.MoneyFormate(sumOf(awards, Item.gold));
}

/** Shows everything that a lost robbery brings. */
export function PartUI_TalentReward(view: ResultView): void {
  const { ui, awards } = view;
  reveal(ui.g_Failed_reward);
  PartUI_RobFailed(view);
  fillSlots(
    ui.f_item,
    awards.filter((award) => takesSlot(award) && award.itemType !== Item.gold),
  );
}

/** Shows the player on whom revenge was taken. */
export function PartUI_RobReventReport({ ui, battle }: ResultView): void {
  const name = battle.Data.Info.GetPosExtInfo(2)?.strName ?? '';
  visible(ui.g_revenge, !!name);
  ui.revengeName.text = name;
}
