/*
 * Draws a single hero of a recommended line-up from his card type alone: model, name and camp
 * picture. The star comes from the tables, not from a card of the player, and shownStarOf is
 * exported so that the preview opened by a tap has the same star.
 */
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_card } from '#game/data/tables/s_card';
import { s_card_star } from '#game/data/tables/s_card_star';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const HIGHEST_SHOWN_STAR = 13;

/**
 * A type whose highest star is 10 is shown with 10; one that reaches 15 is cut to 13.
 */
export const shownStarOf = (cardType: number): number => Math.min(s_card_star.Ins.QueryMaxStar(cardType), HIGHEST_SHOWN_STAR);

const parts = { card_role: UIMapRole, card_name: Label, img_camp: Image };

/** One position of a recommended line-up; it hides when nobody stands there. */
export class RecommendedHero extends ComponentEx<typeof parts> {
  Show(cardType = 0): void {
    const { ui } = this;
    const row = s_card.Ins.Query(cardType);
    visible(this, !!row);
    if (!row) {
      // The component is used again for the next line-up, so the model of the previous hero has to
      // be removed.
      UIEffect.DelModel(ui.card_role);
      return;
    }
    const star = shownStarOf(cardType);
    UIEffect.SetModel(ui.card_role, tmpMdParams.get().CardType(cardType).Star(star));
    item.SetParamName(ui.card_name, tmpItemParam.get().SetItemType(cardType).SetStarLev(star));
    ui.img_camp.source = `ywbg091_${row.sk_camp}_png`;
  }
}

registerView('RecommendedHero', RecommendedHero, parts, 'RecommendLineup_heroSkin');
