/** Results of bosses that cannot be beaten: they show the damage, and whether it is the player's best. */

import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { SetBMFontAndText } from '#core/ui/controls';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_boss_dmg_lev } from '#game/data/tables/s_boss_dmg_lev';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getWnd } from '#game/ui/getWnd';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Act } from '#wire/Act';
import { Ranking } from '#wire/Ranking';
import { MainCommon } from '../../common/MainCommon';
import { takesSlot } from './awardPanels';
import { conceal, fillSlots, reveal } from './draw';
import { ResKind } from './ResKind';
import type { ResultView } from './ResultView';
import type { ResUi } from './resParts';

/**
 * These five constants are text ids for strFormat, strGet and strHtmlFormateParse, not limits or
 * scores.
 */
const RANK = 30000000326;
const NEXT_RANK_AT = 320000520;
const HIGHEST_RANK = 320000521;
const UNRANKED = 10200001;
const DAMAGE_AND_PLACE = 320000522;

/**
 * Works from the end state of the battle: for the enemies in camp 2 it adds up maximum HP minus
 * the HP left. Two enemies of 1000 and 500 HP that end at 400 and 0 give 600 + 500 = 1100. If the
 * unit result or the first unit is missing, it returns before any part of the skin is touched.
 */
export function PartUI_DmgRecord({ ui, battle, info, awards }: ResultView): void {
  const result = battle.Data.Info.GetCurUnitRes();
  const [first] = battle.Data.Info.GetAllUnit();
  if (!result || !first) return;
  // Callees are left out, so their HP does not count as damage.
  const enemies = Object.values(first.mCamps[2]).filter(({ isCallee }) => !isCallee);
  const dealt = enemies.reduce((sum, { pos, mMaxHP }) => sum + mMaxHP - result.GetEndHP(2, pos), 0);
  // The three kinds of boss share this skin, and each one reveals only its own parts afterwards.
  // Everything optional is therefore hidden first, or a part from an earlier boss could stay on
  // screen.
  conceal(ui.group2, ui.g_dmg_bar, ui.g_dmg_icon, ui.g_RankImg, ui.dmg_lev_desc, ui.g_eudemonsitem, ui.cur_dmg_g);
  reveal(ui.g_dmg_record);
  if (info.base_Type === ResKind.openServerBoss) showServerBoss(ui, dealt);
  else if (info.base_Type === ResKind.weekendBoss) showWeekendBoss(ui, Math.abs(result.GetTotalDmg(2)));
  else showEudemonBoss(ui, Math.max(0, dealt), awards);
}

/** Equal damage also counts as a new record, unless `mustBeat` is set. */
function showBest(ui: ResUi, damage: number, best: number, mustBeat = false): void {
  // The stored best may be lower than this result, so the larger of the two is shown.
  ui.highest_dmg.text = MainCommon.NumValFormate(Math.max(best, damage));
  visible(ui.new_dmg_record, mustBeat ? damage > best : damage >= best);
}

/** Damage to this boss is measured in levels. */
function showServerBoss(ui: ResUi, damage: number): void {
  // The best is read before UpdateData is called, so the comparison uses the value held before
  // that refresh.
  showBest(ui, damage, ZXToptenzMgr.Ins.GetMyVal(Ranking.openServerBoss));
  ZXToptenzMgr.Ins.UpdateData(Ranking.openServerBoss, 0, 10, true);
  reveal(ui.g_dmg_bar, ui.g_RankImg);
  ui.dmg_bar_num.text = MainCommon.NumValFormate(damage);
  // Without a level for this damage, the icon and the description stay hidden, as PartUI_DmgRecord
  // left them.
  const level = s_boss_dmg_lev.Ins.QueryDmg(damage);
  if (!level) return;
  reveal(ui.g_dmg_icon, ui.dmg_lev_desc);
  const { Ico, TextImg } = level.GetLevImgObj();
  SetBMFontAndText(ui.dmg_icon_lev, TextImg, strFormat(RANK, level.sk_id));
  ui.dmg_icon.source = Ico;
  const next = s_boss_dmg_lev.Ins.QueryItem(level.sk_id + 1);
  // Dividing by the larger of the two values keeps the bar from passing 100. With 750 damage and a
  // next level at 1000 it stands at 75. At the last level there is no next row, and the bar is
  // full.
  ui.dmg_bar.value = next ? Math.floor((damage / Math.max(next.sk_val_min, damage)) * 100) : 100;
  ui.dmg_lev_desc.textFlow = next
    ? strHtmlFormateParse(NEXT_RANK_AT, MainCommon.NumValFormate(next.sk_val_min), next.sk_id)
    : strHtmlFormateParse(HIGHEST_RANK, level.sk_id);
}

function showWeekendBoss(ui: ResUi, damage: number): void {
  showBest(ui, damage, getWnd('WndAct_WeekEndBoss').GetPreDmg(), true);
  reveal(ui.g_RankImg, ui.dmg_lev_desc);
  // A place of 0 means no place here, so the text for the unranked replaces it.
  const place = ZXToptenzMgr.Ins.GetMyPos(Ranking.weekendBoss) || strGet(UNRANKED);
  ui.dmg_lev_desc.textFlow = strHtmlFormateParse(DAMAGE_AND_PLACE, MainCommon.NumValFormate(damage), place);
  ZXToptenzMgr.Ins.UpdateData(Ranking.weekendBoss, 0, 4, true);
}

function showEudemonBoss(ui: ResUi, damage: number, awards: readonly ItemBase[]): void {
  // Without activity info the best counts as 0.
  showBest(ui, damage, ActInfoMgr.Ins.QueryActInfo(Act.awakenedBoss)?.i64FlagExtra1 ?? 0);
  reveal(ui.g_eudemonsitem, ui.cur_dmg_g);
  ui.current_dmg.text = MainCommon.NumValFormate(damage);
  // Awards that are not shown leave an empty slot, so the others keep their places.
  const shown = awards.map((award) => (takesSlot(award) ? award : undefined));
  fillSlots(ui.eudemonsitem, shown, ui.eudemonPlaces);
}
