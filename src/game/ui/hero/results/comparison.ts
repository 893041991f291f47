import { each, type Ui } from '#core/ui/parts';
import type { CardInfo } from '#game/model/CardInfo';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Label } from '#platform/ui/Label';
import { statsOf } from '../main/heroStats';

/** Hit points, attack, defence and speed: the old values on the left, the new ones on the right. */
export const comparisonParts = { l_val: each(Label, 0, 3), r_val: each(Label, 0, 3) };

export function showComparison({ l_val, r_val }: Ui<typeof comparisonParts>, before: CardInfo, after: CardInfo): void {
  for (const [i, value] of statsOf(before).entries()) l_val[i].text = MainCommon.AttrFormate(value);
  for (const [i, value] of statsOf(after).entries()) r_val[i].text = MainCommon.AttrFormate(value);
}

export const powerText = (hero: CardInfo): string => MainCommon.NumValFormate(hero.nBattlePower, 1);
