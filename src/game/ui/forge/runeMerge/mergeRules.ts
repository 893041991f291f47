import { ItemBase } from '#game/data/ItemBase';
import { s_rune_merge } from '#game/data/tables/s_rune_merge';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MERGE_MAX_NUM, MERGE_MIN_NUM } from '#game/ui/rune/runeLists/picking';
import { RUNE_MAX_QUA, RUNE_MIN_QUA, type RuneInfo } from '#game/ui/rune/runes/RuneInfo';
import { mergePrice } from '#game/ui/rune/runes/runeRules';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { Item } from '#wire/Item';
import { cascade } from '../workbench/cascade';

/**
 * Chooses `count` runes of the lowest quality that has as many. If none has, all runes of the lowest quality with at least two, or a single
 * rune.
 */
export function quickChoice(free: readonly RuneInfo[], count: number): RuneInfo[] {
  const byQuality: RuneInfo[][] = [];
  for (let quality = RUNE_MIN_QUA; quality < RUNE_MAX_QUA; quality++)
    byQuality.push(free.filter(({ qua }) => qua === quality).slice(0, count));
  const firstWith = (least: number) => byQuality.find((runes) => runes.length >= least);
  return firstWith(count) ?? firstWith(MERGE_MIN_NUM) ?? firstWith(1) ?? [];
}

/** What merging all free runes, five at a time, would bring for the gold that the player has. */
export function previewAutoMerge(): { gains: ItemBase[]; spent: number; isGoldShort: boolean } {
  const fullMerge = (quality: number) => s_rune_merge.Ins.Query(quality, MERGE_MAX_NUM);
  const qualities = ZXRuneMgr.Ins.GetFreeRuneList().map(({ qua }) => qua);
  const { made, steps, spent, isGoldShort } = cascade(qualities, {
    top: RUNE_MAX_QUA,
    perStep: MERGE_MAX_NUM,
    gold: amountHeld(Item.gold),
    costOf(quality) {
      const row = fullMerge(quality);
      return row && mergePrice(row);
    },
  });
  const gains = made.map((quality) => new ItemBase(fullMerge(quality - 1)?.sk_target_rune ?? 0, 1));
  const points = [...steps].reduce((sum, [quality, merges]) => sum + merges * (fullMerge(quality)?.sk_smelt_val ?? 0), 0);
  if (points) gains.push(new ItemBase(Item.smeltPoints, points));
  return { gains, spent, isGoldShort };
}
