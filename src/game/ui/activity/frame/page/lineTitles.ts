/** The titles of reward lines that name money, diamonds or a eudemon, and the row that shows them. */
import { strGet } from '#core/base/strings';
import type { NoParts, Parts } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { ZXComStr } from '#game/data/text/ZXComStr';
import type { ActItem } from '#game/model/ActItem';
import { Diamond } from '#game/ui/common/money';
import type { Label } from '#platform/ui/Label';
import { actRange } from '../registry';
import { ActLineTbl } from './ActLineTbl';
import { type ActLine, progressOfLine } from './lines';

/** The text id of "None". The names of the tiers follow it. */
const TIER_NAMES = 320000380;

/** Goals that name a eudemon. The first activity counts its tier, the others how many of it the player has. */
export const EUDEMON_GOALS: readonly number[] = [680, 681, 682, 683];
const [EUDEMON_TIER] = EUDEMON_GOALS;
const EUDEMON_GIFTS = 2557;
const IN_DIAMONDS = [2568, 2666, 2684];
/** The goal of these activities is a number of payments. The title names the amount of one payment. */
export const PER_PAYMENT: readonly number[] = actRange(10660, 10669);

/** Puts values into the title of a line. Some titles hold the server's own unit of money, which is left out. */
export const fillTitle = ({ title }: ActItem, ...values: unknown[]): string =>
  ZXComStr.Ins.StrFormatReplace(title.replace('元', ''), ...values);

/** Marked-up text. */
export function titleOfLine({ ActID, AItem }: ActLine): string {
  const { maxPrg, u32Param2 } = AItem;
  if (EUDEMON_GOALS.includes(ActID) || ActID === EUDEMON_GIFTS) {
    const eudemon = s_eudemon.Ins.QueryByGroup(u32Param2)?.EudemonName ?? '';
    return fillTitle(AItem, eudemon, ActID === EUDEMON_TIER ? strGet(TIER_NAMES + maxPrg) : maxPrg);
  }
  if (IN_DIAMONDS.includes(ActID)) return fillTitle(AItem, Diamond(maxPrg));
  return fillTitle(AItem, PER_PAYMENT.includes(ActID) ? u32Param2 : maxPrg);
}

/** A reward line with the title that its activity asks for. */
export class TitledLineTbl<P extends Parts = NoParts, D extends ActLine = ActLine> extends ActLineTbl<P, D> {
  override OnDataChg(): void {
    super.OnDataChg();
    const count = this.parts.prg_num as Label | undefined;
    if (count && this.data.ActID === EUDEMON_TIER && !progressOfLine(this.data)) count.text = strGet(TIER_NAMES);
  }

  protected override titleText(): string {
    return titleOfLine(this.data);
  }
}

registerView('TitledLineTbl', TitledLineTbl, {});
