import { s_card_lev } from '#game/data/tables/s_card_lev';
import { CardParam } from '#game/ui/common/CardParam';

/** A hero as the hero bag lists him and the hero window shows him: one that the player has, or a preview. */
export class HeroInfo extends CardParam {
  /** The hero's place in the list that he was made for. */
  index = 0;
  /** The place of his type in sorted lists. */
  sort = 0;
  /** Whether he stands in the main formation. */
  isBattle = false;
  /** Whether the player watches his crystal slot and he has a red dot. */
  isSelCrystal = false;
  /** Set on the entry of the god-king contract, which stands in the list but is no hero. */
  godkingContract?: boolean;

  /** A hero that the player need not own, at the highest level of the star. */
  static preview(cardType: number, star: number): HeroInfo {
    return new HeroInfo().SetType(cardType).SetStar(star).SetLev(s_card_lev.Ins.QueryMaxLev(star));
  }

  override CloneTo(target: CardParam): void {
    super.CloneTo(target);
    const { index, sort, isBattle, godkingContract } = this;
    if (target instanceof HeroInfo) Object.assign(target, { index, sort, isBattle, godkingContract });
  }
}
