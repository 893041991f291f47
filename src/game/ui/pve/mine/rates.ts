/** The income of a position, for the position's window and for the battle result. */

import { strFormat } from '#core/base/strings';
import type { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_ore_vein, type s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import { ActData_Loop } from '#game/model/ActData_Loop';
import type { OreVeinRandAddInfo } from './mineRecords';
import { pointsAMinute, WHOLE } from './veins';

const PLAIN = 20010389;
const WITH_ONE_FACTOR = 20010404;
const WITH_TWO_FACTORS = 20010412;
const WITH_EXTRA = 20010437;

/** The points that a fight for this position gives, whether it is won or lost. */
export const fightPointsOf = (idOreVein: number): number =>
  (s_ore_vein.Ins.Query(idOreVein)?.sk_award_point ?? 0) * s_config.Ins.QueryVal('AWARD_OREVEIN_FIGHT_POINT_MINUTE');

export const fightGift = (): ItemBase | undefined => s_gift.Ins.QueryFirstItem(s_config.Ins.QueryVal('OREVEIN_FIGHT_GIFT'));

/** Points a minute as "230 (100 x2 x1.15)". `rate`: the area's running multiplier. `bonus`: that of the chain. */
export function pointRateText({ sk_award_point: award }: s_ore_vein_item, rate: OreVeinRandAddInfo | undefined, bonus: number): string {
  const [multiplier, chain] = [rate?.nExtAdd || 1, (WHOLE + bonus) / WHOLE];
  const [withBonus, without] = rate ? [WITH_TWO_FACTORS, WITH_ONE_FACTOR] : [WITH_ONE_FACTOR, PLAIN];
  return strFormat(
    bonus > 0 ? withBonus : without,
    pointsAMinute(award, multiplier, bonus),
    award,
    multiplier > 1 ? multiplier : chain,
    chain,
  );
}

/** Ore a minute. A guild that holds all positions of the area gets more. */
export function oreRateText({ sk_award_ore: award, sk_type }: s_ore_vein_item, isWholeArea: boolean): string {
  const extra = isWholeArea ? s_config.Ins.QueryVal('FULL_CAPTURE_OREVEIN_STONE_ADD') : 0;
  const total = award + extra + ActData_Loop.GetMineGetExtraOre(sk_type);
  return extra > 0 ? strFormat(WITH_EXTRA, total, award, extra) : strFormat(PLAIN, total);
}
