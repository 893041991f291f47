import { visible } from '#core/ui/visible';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { SlotAttr, tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import type { CardTypes } from '#game/ui/formation/bonds/campBonds';
import { showBond } from '#game/ui/formation/bonds/showBond';
import { levelOf } from '#game/ui/hero/main/heroStats';
import type { Component } from '#platform/ui/Component';
import type { Button } from '#platform/ui/controls/Button';
import type { Image } from '#platform/ui/Image';

/** The data of a hero that a slot shows. */
export interface ShownHero {
  readonly card_type: number;
  readonly star: number;
  readonly lev: number;
  readonly skinID?: number;
}

export const shownHeroOf = (card: Pick<CardInfo, 'idCardType' | 'u32Star' | 'u8Lev'> & { readonly nSkinId?: number }): ShownHero => ({
  card_type: card.idCardType,
  star: card.u32Star,
  lev: levelOf(card),
  skinID: card.nSkinId,
});

/** Fills the slots in their order. Slots without a hero are hidden, and a tap on a slot opens nothing. */
export function showHeroes(slots: Iterable<Component>, heroes: readonly (ShownHero | undefined)[]): void {
  for (const [n, slot] of [...slots].entries()) {
    const hero = heroes[n];
    visible(slot, !!hero);
    if (!hero) continue;
    const shown = tmpItemParam.get().SetItemType(hero.card_type).SetStarLev(hero.star).SetLev(hero.lev);
    item.SetParam(slot, shown.SetAttr(SlotAttr.cardSkin, hero.skinID ?? 0).SetTipNone());
  }
}

/** Shows an opponent's heroes with their bond and style. Returns their card types, which the window of the bond needs. */
export function showOpponents(ui: { card: Iterable<Component>; btnGay: Button; imgStyle: Image }, details?: PlayerInfo): CardTypes {
  const cards = details?.CardList ?? [];
  const types = Object.fromEntries(cards.map((card, n) => [n + 1, card.card_type]));
  showHeroes(ui.card, cards);
  showBond(ui.btnGay, types);
  ui.imgStyle.source = details && ZX_GLOBAL.GET_FORM_STYLE_DATA(details.style)?.img;
  return types;
}
