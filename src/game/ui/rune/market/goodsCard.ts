/** The card on which the market and the warehouse show an item. */

import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';

export const GOODS_CARD_SKIN = 'ItemVoidEquipSkin';

export const goodsCardParts = {
  img_bg: Image,
  g_add: Group,
  g_content: Group,
  item: Component,
  item_name: Label,
  score: Label,
  time: Label,
  sale_state: Label,
  g_price: Group,
  price_icon: Image,
  price: Label,
  img_state: UIComponent,
  img_join: UIComponent,
  flag: Image,
};

/** What a card shows. Parts without a value are hidden. */
export interface CardFace {
  readonly isNamed?: boolean;
  readonly score?: string;
  readonly time?: string;
  readonly state?: string;
  readonly price?: number;
  /** Who holds the highest bid. */
  readonly leader?: 'own' | 'other';
  readonly isNew?: boolean;
}

/** Without a `face`, the card is the empty place for a new offer. */
export function showGoodsCard(ui: Ui<typeof goodsCardParts>, face: CardFace | undefined): void {
  ui.img_bg.source = face ? 'ywbg926_1_png' : 'ywbg926_2_png';
  visible(ui.g_add, !face);
  visible(ui.g_content, !!face);
  if (!face) return;
  visible(ui.item_name, !!face.isNamed);
  for (const [label, text] of [
    [ui.score, face.score],
    [ui.time, face.time],
    [ui.sale_state, face.state],
  ] as const) {
    visible(label, !!text);
    label.text = text ?? '';
  }
  visible(ui.g_price, face.price !== undefined);
  ui.price.text = String(face.price ?? '');
  ui.price_icon.source = IconInfoMgr.Ins.QueryItem(Item.voidCoins);
  visible(ui.img_state, face.leader === 'other');
  visible(ui.img_join, face.leader === 'own');
  visible(ui.flag, !!face.isNew);
}
