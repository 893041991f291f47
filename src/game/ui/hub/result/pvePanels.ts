/*
 * Fills the result screen after battles on maps and against bosses, using the battle's info, the
 * items in its record and the tables of the game. Each panel takes the view and writes directly
 * into the skin; parts it does not mention keep their state, so the skin has to be cleared before
 * a new result. The panels for items and sums share the drawing of the team's level, and the item
 * panel has the last word on whether the sums are seen. For bosses that count damage, one panel
 * works out the damage and hands it to a helper for that kind of boss, which compares it with the
 * earlier best.
 */
import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { SetBMFontAndText } from '#core/ui/controls';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { IsWickedEquip } from '#game/data/itemKinds';
import { s_boss_dmg_lev } from '#game/data/tables/s_boss_dmg_lev';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_team } from '#game/data/tables/s_team';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { WndAct_WeekEndBoss } from '../../activity/WndAct_WeekEndBoss';
import { hide, labelOf, partOf, setImage, setText, show } from '../../common/fill';
import { tmpItemParam } from '../../common/ItemParam';
import { item } from '../../common/item';
import { MainCommon } from '../../common/MainCommon';
import { ZXLeagueMgr } from '../../family/ZXLeagueMgr';
import { RoguelikeMgr } from '../../pve/RoguelikeMgr';
import { WndHeroicBiographyLevelReady } from '../../pve/WndHeroicBiographyLevelReady';
import { ZXActivityMapMgr } from '../../pve/ZXActivityMapMgr';
import { ZXToptenzMgr } from '../../pvp/ZXToptenzMgr';
import { WickedEquipMgr } from '../../rune/WickedEquipMgr';
import { ZXSeekHelpMgr } from '../../social/ZXSeekHelpMgr';
import { ResKind } from './ResKind';
import type { ResultView } from './ResultView';
import { isWin } from './resultTexts';

/** What battles on maps bring. */

const [EXPERIENCE, GOLD] = [3, 101];
/**
 * The list grows up to this width before it wraps.
 */
const COLUMNS = 5;
const [STAR_OFF, STAR_ON] = ['ufbg148_1_png', 'ufbg148_2_png'];

const attr = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);

/**
 * Stacks of the same type are added up, and a list without that type gives 0. For example, two
 * entries of type 101 with 30 and 20 and one of type 3 with 5 give 50 for type 101.
 */
export function sumOf(items: readonly ItemBase[], itemType: number): number {
  return items.reduce((sum, one) => (one.itemType === itemType ? sum + one.itemNum : sum), 0);
}

/** Fills numbered slots; those for which nothing is left hide. */
export function fillSlots(skin: Component, prefix: string, count: number, items: readonly ItemBase[]): void {
  item.SetArrItemBase(items, prefix, count, skin);
}

// ---- experience and money

/** The team's level, and how much of two kinds of items there was. */
export function PartUI_TrialBase(view: ResultView, types: readonly number[] = [EXPERIENCE, GOLD], withExp = true): void {
  const { ui, record } = view;
  showTeam(view);
  // This holds only until `PartUI_TrialItem` runs, which decides the visibility of the same group
  // by the kind of battle.
  visible(ui.g_TrialBase, types.length > 0);
  visible(ui.g_Trial_Exp, withExp);
  // The group, name, number and icon of a row share one index, so the four arrays of the skin must
  // have the same order. Groups beyond the end of `types` find no row in the table and are hidden.
  for (const [n, group] of ui.g_Trial_Base.entries()) {
    const row = s_item_type.Ins.Query(types[n]);
    visible(group, !!row);
    if (!row) continue;
    ui.Trial_Base_Name[n].text = strFormat(310000236, row.sk_name);
    ui.Trial_Base_Num[n].text = MainCommon.MoneyFormate(sumOf(record.mItems, types[n]));
    ui.Trial_Base_Icon[n].source = IconInfoMgr.Ins.QueryItem(row.sk_id);
  }
}

/** The team's level is seen wherever there are awards. */
function showTeam({ ui }: ResultView): void {
  const [level, exp] = [attr(Attr.teamLevel), attr(Attr.teamExp)];
  // A level without a requirement has nothing left to reach: the bar is then full and only the
  // experience itself is written.
  const need = s_team.Ins.QueryExp(level);
  visible(ui.g_Trial, true);
  ui.TrialLev.text = strFormat(550020903, level);
  // Rounding down keeps the bar from looking full too early: 250 of 1000 gives 25, and 999 of 1000
  // gives 99, not 100.
  ui.TrialBar.SetL2RValue(need ? Math.floor((exp / need) * 100) : 100);
  ui.TrialBarNum.text = (need ? [exp, need] : [exp]).map((value) => MainCommon.ExpFormate(value)).join('/');
}

// ---- things

/** These have no sums above their list. */
const WITHOUT_SUMS: readonly number[] = [
  ResKind.daily,
  ResKind.leagueBattle,
  ResKind.leagueBoss,
  ResKind.trialTower,
  ResKind.elementTower,
  ResKind.guildBoss,
  ResKind.talentRob,
  ResKind.holyLand,
  ResKind.robRevenge,
  ResKind.guildBattle,
  ResKind.mine,
  ResKind.dragon,
  ResKind.mistIllusion,
  ResKind.yearBoss,
  ResKind.heroNpc,
  ResKind.roguelike,
];
/**
 * For these kinds the family's manager holds further items that are not in the record of the
 * battle.
 */
const LEAGUE_KINDS: readonly number[] = [ResKind.leagueBattle, ResKind.leagueBoss, ResKind.guildBoss];

/**
 * Shows the items one by one. It can follow `PartUI_TrialBase`, since drawing the team's level a
 * second time only writes the same values again.
 */
export function PartUI_TrialItem(view: ResultView): void {
  const { ui, skin, record } = view;
  const { base_Type: kind } = view.info;
  showTeam(view);
  visible(ui.g_TrialItem, true);
  visible(ui.g_TrialBase, !WITHOUT_SUMS.includes(kind));
  // These extras are appended to the record, so they come after its items and are the first to be
  // dropped when the slots run out.
  const more = LEAGUE_KINDS.includes(kind)
    ? ZXLeagueMgr.Ins.GetLeagueItem()
    : kind === ResKind.roguelike
      ? RoguelikeMgr.Ins.GetBtlRes()
      : [];
  // Experience is seen on its bar.
  const shown = [...record.mItems, ...more].filter(({ itemType, itemNum }) => itemNum > 0 && itemType !== EXPERIENCE);
  // Counts the filled slots, which can be fewer than the items: whatever exceeds the number of
  // slots is not shown.
  let used = 0;
  for (const [n, slot] of ui.TrialItem.entries()) {
    const entry = shown[n];
    show(skin, `g_TrialItem${n}`, !!entry);
    if (!entry) continue;
    item.SetBase(slot, entry);
    used++;
  }
  // The columns follow the number of filled slots. Three items get 3 columns; eight filled slots
  // get 5, so the second row holds 3.
  const { layout } = ui.g_item;
  if (layout instanceof TileLayout) layout.requestedColumnCount = Math.min(used, COLUMNS);
}

/** What robbers get who have lost. */
export function PartUI_RobFailed({ skin, record }: ResultView): void {
  // The same calculation as in `showTeam`, but for the separate parts of the defeat. The
  // experience beside the bar is written in full here, without `ExpFormate`.
  const [level, exp] = [attr(Attr.teamLevel), attr(Attr.teamExp)];
  const need = s_team.Ins.QueryExp(level);
  setText(skin, 'f_lev', strFormat(550020903, level));
  show(skin, 'f_itemIcon1', true);
  const { f_prg: bar } = skin.parts;
  if (bar instanceof ProgressBar) bar.value = need ? Math.floor((exp / need) * 100) : 100;
  setText(skin, 'f_lev_prg', need ? `${exp}/${need}` : exp);
  setText(skin, 'f_itemNum1', MainCommon.ExpFormate(sumOf(record.mItems, EXPERIENCE)));
  setText(skin, 'f_itemNum2', MainCommon.MoneyFormate(sumOf(record.mItems, GOLD)));
}

// ---- biographies

export function PartUI_HeroicStar({ skin, record, info }: ResultView): void {
  // Biographies list their items in the `hItem` slots, so the usual list must not appear beside
  // them.
  hide(skin, 'g_TrialItem');
  for (const group of ['g_heroic', 'g_heroicStar', 'g_heroicItem']) show(skin, group, true);
  // When the player has helped someone, the stars come from the record of that help, otherwise
  // from his own progress on the map chosen in the biography window. If neither is known, 0 leaves
  // all three stars unlit.
  const stars = info.base_bHelp
    ? (ZXSeekHelpMgr.Ins.GetEndHelp(info.base_MapID)?.u32Ext ?? 0)
    : (ZXActivityMapMgr.Ins.GetDetail(WndHeroicBiographyLevelReady.Ins.MapID)?.nStar ?? 0);
  // Two stars, for example, light `star1` and `star2` and leave `star3` off.
  for (const n of [1, 2, 3]) setImage(skin, `star${n}`, n <= stars ? STAR_ON : STAR_OFF);
  fillSlots(skin, 'hItem', 5, record.mItems);
}

export function PartUI_HeroChanllge({ skin, info }: ResultView): void {
  const map = s_sgmap.Ins.Query(info.base_MapID);
  // After a defeat, or on a map the table does not know, the panel stays untouched.
  if (!isWin(info) || !map) return;
  show(skin, 'g_challenge', true);
  // The gifts come from the map's entry in the table, not from the record of the battle.
  const gifts = s_gift.Ins.Query(map.sk_boss_gift);
  // The frames are shown or hidden here; `fillSlots` then takes care of the icons inside them.
  for (let n = 0; n < 5; n++) show(skin, `g_challengeitem${n}`, !!gifts[n]);
  fillSlots(skin, 'challengeitem', 5, gifts);
}

// ---- bosses that count the damage

interface DamageRecord {
  readonly damage: number;
  /**
   * Already includes this battle: 900 damage after an earlier best of 800 gives 900.
   */
  readonly best: number;
  /**
   * With 500 damage and an earlier best of 500, this is true by default but false with `mustBeat`,
   * which only the weekend boss uses.
   */
  readonly isRecord: boolean;
}

/** An equal damage is a record as well, unless `mustBeat`. */
export const damageRecord = (damage: number, best: number, mustBeat = false): DamageRecord => ({
  damage,
  best: Math.max(best, damage),
  isRecord: mustBeat ? damage > best : damage >= best,
});

/**
 * Both numbers select a list in `ZXToptenzMgr`, while the one below is looked up in `ActInfoMgr`.
 */
const [SERVER_BOSS, WEEKEND_BOSS] = [139, 141];
const YEAR_EUDEMON_BOSS = 2704;

export function PartUI_DmgRecord(view: ResultView): void {
  const { ui, skin, battle, info } = view;
  const result = battle.Data.Info.GetCurUnitRes();
  const [first] = battle.Data.Info.GetAllUnit();
  // Leaves before anything is hidden, so without the data of the battle the usual groups stay
  // visible.
  if (!result || !first) return;
  const enemies = Object.values(first.mCamps[2]);
  // Adds up what each enemy lacks at the end, so health that was healed back does not count. Two
  // enemies with 1000 and 500, ending with 200 and 0, give 800 + 500 = 1300.
  const dealt = enemies.reduce((sum, { pos, mMaxHP }) => sum + mMaxHP - result.GetEndHP(2, pos), 0);
  // `clearPanels` shows this group again for the next result.
  visible(ui.group2, false);
  show(skin, 'g_dmg_record', true);
  const { base_Type: kind } = info;
  const isEudemonBoss = kind === ResKind.yearEudemonBoss;
  // Every part that depends on the kind is set both ways, so a skin that last showed another boss
  // needs no extra cleaning.
  for (const part of ['g_dmg_bar', 'g_dmg_icon']) show(skin, part, kind === ResKind.openServerBoss);
  show(skin, 'g_RankImg', !isEudemonBoss);
  for (const part of ['g_eudemonsitem', 'cur_dmg_g']) show(skin, part, isEudemonBoss);
  // Each boss has its own measure: the server boss takes the lost health as it is, the weekend
  // boss takes the total from the result without its sign, and the remaining case raises a
  // negative sum to 0.
  if (kind === ResKind.openServerBoss) serverBossRecord(skin, dealt);
  else if (kind === ResKind.weekendBoss) weekendBossRecord(skin, Math.abs(result.GetTotalDmg(2)));
  else eudemonBossRecord(view, Math.max(0, dealt));
}

function tellRecord(skin: Component, { best, isRecord }: DamageRecord): void {
  setText(skin, 'highest_dmg', MainCommon.NumValFormate(best));
  show(skin, 'new_dmg_record', isRecord);
}

/**
 * The text comes with markup, so it goes into `textFlow`; plain `text` would show the tags. A skin
 * without this label is skipped.
 */
function setRich(skin: Component, part: string, text: number, ...values: unknown[]): void {
  const label = labelOf(skin, part);
  if (label) label.textFlow = strHtmlFormateParse(text, ...values);
}

function serverBossRecord(skin: Component, damage: number): void {
  // The earlier best is read before `UpdateData` is called below, so the comparison uses the value
  // known up to now.
  tellRecord(skin, damageRecord(damage, ZXToptenzMgr.Ins.GetMyVal(SERVER_BOSS)));
  setText(skin, 'dmg_bar_num', MainCommon.NumValFormate(damage));
  ZXToptenzMgr.Ins.UpdateData(SERVER_BOSS, 0, 10, true);
  const level = s_boss_dmg_lev.Ins.QueryDmg(damage);
  // Damage that reaches no level leaves the icon, the description and the bar as they are.
  if (!level) return;
  const { Ico, TextImg } = level.GetLevImgObj();
  const label = skin.parts.dmg_icon_lev;
  if (label instanceof BitmapLabel) SetBMFontAndText(label, TextImg, strFormat(30000000326, level.sk_id));
  setImage(skin, 'dmg_icon', Ico);
  // Relies on the ids of the levels being consecutive. At the highest level there is no next row,
  // so another text is used and the bar is full.
  const next = s_boss_dmg_lev.Ins.QueryItem(level.sk_id + 1);
  if (next) setRich(skin, 'dmg_lev_desc', 320000520, MainCommon.NumValFormate(next.sk_val_min), next.sk_id);
  else setRich(skin, 'dmg_lev_desc', 320000521, level.sk_id);
  const { dmg_bar: bar } = skin.parts;
  // Taking the larger value as the divisor keeps the result at 100 or below: 300 of 1200 gives 25,
  // and 1500 of 1200 gives 100.
  if (bar instanceof ProgressBar) bar.value = next ? Math.floor((damage / Math.max(next.sk_val_min, damage)) * 100) : 100;
}

function weekendBossRecord(skin: Component, damage: number): void {
  // Only more damage than before is a record here; repeating the old best is not.
  tellRecord(skin, damageRecord(damage, WndAct_WeekEndBoss.Ins.GetPreDmg(), true));
  const place = ZXToptenzMgr.Ins.GetMyPos(WEEKEND_BOSS);
  // A player without a place, that is with 0, gets a fixed text instead of a number.
  setRich(skin, 'dmg_lev_desc', 320000522, MainCommon.NumValFormate(damage), place || strGet(10200001));
  ZXToptenzMgr.Ins.UpdateData(WEEKEND_BOSS, 0, 4, true);
}

function eudemonBossRecord({ skin, record }: ResultView, damage: number): void {
  setText(skin, 'current_dmg', MainCommon.NumValFormate(damage));
  // The best value is kept with the activity; if the activity is unknown, it counts as 0.
  tellRecord(skin, damageRecord(damage, ActInfoMgr.Ins.QueryActInfo(YEAR_EUDEMON_BOSS)?.i64FlagExtra1 ?? 0));
  // Each thing has the slot of its place in the list.
  for (let n = 1; n <= 5; n++) {
    // The slots count from 1 and the list from 0. If the second entry is experience, slot 2 is
    // hidden and the third entry stays in slot 3, whereas `PartUI_TrialItem` filters first and
    // closes such gaps.
    const entry = record.mItems[n - 1];
    const isShown = !!entry && entry.itemNum > 0 && entry.itemType !== EXPERIENCE;
    show(skin, `g_eudemonsitem${n}`, isShown);
    const slot = partOf(skin, `eudemonsitem${n}`);
    if (isShown && slot instanceof Component) item.SetBase(slot, entry);
  }
}

// ---- help

/** The VIP privileges that count how often a player may ask. */
const HELP_PRIVILEGES: Readonly<Record<number, number>> = { [MapType.heroicBiography]: 69, [MapType.trialTower]: 68 };

export function PartUI_Seek({ skin, info }: ResultView): void {
  show(skin, 'g_seek', true);
  // If the table gives no type for the map, the type is derived from the number of the map.
  const type = s_sgmap.Ins.Query(info.base_MapID)?.sk_activity_type ?? s_sgmap.MapID2MapType(info.base_MapID);
  const privilege = s_vip2.Ins.Query(HELP_PRIVILEGES[type] ?? 0);
  // Other types of maps have no privilege that counts the requests. The panel is visible by then,
  // only its number is not written.
  if (!privilege) return;
  const asked = ZXActivityMapMgr.Ins.GetInfo(type)?.nHelpedNum ?? 0;
  // What remains is the allowance of the player's VIP level minus the requests already made: 5
  // allowed and 2 made leave 3.
  setText(skin, 'seekTimes', (privilege.sk_viparr[attr(Attr.vipLevel)] ?? 0) - asked);
}

// ---- bosses of temples and of the void

/** The temple and the void name their boss, and show what it has left behind. */
export function PartUI_AncientTemple(view: ResultView): void {
  const { ui, skin, record, info, voidarr } = view;
  const map = s_sgmap.Ins.Query(info.base_MapID);
  const boss = map?.sk_nickname ?? '';
  // The number of the field is added only on maps with more than one. An unknown map counts as
  // having one field, and its name is empty.
  const name = (map?.sk_battle_field_num ?? 1) <= 1 ? boss : strFormat(440000175, boss, info.base_field);
  visible(ui.Back, false);
  visible(ui.winBackG, false);
  // A defeat shows only the name of the boss and returns before the items, so `voidarr` keeps its
  // content in that case.
  if (!isWin(info)) {
    hide(skin, 'g_MSFail', 'g_ore', 'g_PkFail', 'g_seek', 'maxRound', 'g_Failed_reward', 'g_Failed_item', 'g_Contest_f');
    visible(ui.g_normalFail, true);
    visible(ui.BossDead, true);
    ui.BossDead.text = name;
    return;
  }
  // The name and the items reuse parts that belong to other results, so what usually stands around
  // them is hidden first.
  hide(skin, 'g_Contest_s', 'g_Trial', 'g_Ore', 'g_PkSuc', 'g_heroicStar', 'gBtlScore');
  show(skin, 'g_heroic', true);
  show(skin, 'guildBattleWin', true);
  setText(skin, 'guildBattleWin', name);
  // The array belongs to the view and is emptied in place, so whoever holds a reference to it sees
  // the new IDs.
  voidarr.length = 0;
  for (let n = 0; n < 5; n++) {
    const entry = record.mItems[n];
    const slot = partOf(skin, `hItem${n}`);
    visible(slot, !!entry);
    if (!entry || !(slot instanceof Component)) continue;
    // What the player may only keep for a while is not his yet.
    const isLent = IsWickedEquip(entry.itemType) && WickedEquipMgr.Ins.GetIsTimerEquip(entry.ID);
    // A lent item is drawn from its type with fixed settings instead of from its own entry, and
    // its ID is noted in `voidarr`. Only items that get one of the five slots are noted.
    if (isLent) {
      voidarr.push(entry.ID);
      item.SetParam(slot, tmpItemParam.get().SetItemType(entry.itemType).SetQua(1).SetTipNone());
    } else item.SetBase(slot, entry);
  }
  // Without items the whole group disappears, frame included.
  show(skin, 'g_heroicItem', record.mItems.length > 0);
}
