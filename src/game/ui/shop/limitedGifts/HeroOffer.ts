import type { NoParts, Parts } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_card } from '#game/data/tables/s_card';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_limit_gift_item } from '#game/data/tables/s_limit_gift';
import { CardParam } from '#game/ui/common/CardParam';
import { openSkillTip } from '#game/ui/common/openTips';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { showHeroModel, showHeroPlate } from '#game/ui/hero/common/heroPlate';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { LimitedOffer } from './LimitedOffer';

const parts = { card_name: Label, card_role: UIMapRole };

/** A limited offer that is about a hero. */
export abstract class HeroOffer<P extends Parts = NoParts> extends LimitedOffer<P & typeof parts> {
  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ctr('iconSkill', Image), () => this.OnBtnSkill());
  }

  /** Returns false if the tables lack the hero. */
  protected showHero({ sk_param }: s_limit_gift_item, skin = 0): boolean {
    const card = s_card.Ins.Query(Number(sk_param));
    if (!card) return false;
    const hero = new CardParam().SetType(card.sk_id).SetStar(card.sk_star);
    showHeroPlate(this.curSkin, hero);
    showHeroModel(this.curSkin, hero, {}, skin);
    return true;
  }

  private OnBtnSkill(): void {
    const skin = s_card_skin.Ins.Query(s_gift.Ins.QueryFirstItem(this.offer?.sk_gift ?? 0)?.itemType ?? 0);
    if (skin?.sk_skill) openSkillTip(skin.sk_skill);
  }
}

registerView('HeroOffer', HeroOffer, parts);
