import { s_card_lev } from '#game/data/tables/s_card_lev';
import { CardParam } from '#game/ui/common/CardParam';

/** A hero as the hero bag lists him and the hero window shows him: one that the player has, or a preview. */
export class HeroInfo extends CardParam {
  /** The hero's place in the list that he was made for. */
  index = 0;
  /** The place of his type in lists. */
  sort = 0;
  /** He stands in the main formation. */
  isBattle = false;
  /** The player watches his crystal slot, and he has a red dot. */
  isSelCrystal = false;
  /** No hero, but the entry of the god-king contract. */
  godkingContract?: boolean;

  /** A hero that nobody has, at the highest level of the star unless a level is given. */
  static preview(cardType: number, star: number, level = s_card_lev.Ins.QueryMaxLev(star)): HeroInfo {
    return new HeroInfo().SetType(cardType).SetStar(star).SetLev(level);
  }

  override CloneTo(target: CardParam): void {
    super.CloneTo(target);
    const { index, sort, isBattle, godkingContract } = this;
    if (target instanceof HeroInfo) Object.assign(target, { index, sort, isBattle, godkingContract });
  }
}
