import type { s_limit_gift_item } from '#game/data/tables/s_limit_gift';
import { USER_LIMIT_GIFT_TYPE } from '#game/ui/shop/limitedGifts/ZxLimitgiftMgr';
import { Item } from '#wire/Item';
import { pieceOf } from '#world/content/ids';
import type { FeatureContent, Goods } from '#world/content/kit';
import { idsOf, table } from '#world/content/kit';
import { idOf } from '#world/content/skins/attributes';
import { DIAMONDS_A_UNIT, paidPackages } from '../pay/packages';

const ids = idsOf('shop', 13);

export interface LimitedGift {
  readonly kind: number;
  readonly name: string;
  /** The hero or eudemon that the window shows. */
  readonly subject?: number;
  readonly goods: Goods;
  /** The price in units of money. */
  readonly price: number;
  /** The gift is offered when the team reaches this level. */
  readonly level: number;
}

export const limitedGifts: readonly LimitedGift[] = [
  {
    kind: USER_LIMIT_GIFT_TYPE.card_skin,
    name: 'Bridal Gown',
    subject: 100402,
    goods: [
      [310040201, 1],
      [Item.recruitmentScroll, 10],
    ],
    price: 68,
    level: 45,
  },
  {
    kind: USER_LIMIT_GIFT_TYPE.tower,
    name: 'Pyros Joins',
    subject: 880001,
    goods: [
      [880001, 1],
      [Item.smithsHammer, 10],
      [Item.greaterSeal, 3],
    ],
    price: 98,
    level: 35,
  },
  {
    kind: USER_LIMIT_GIFT_TYPE.card_star,
    name: 'Kaede Joins',
    subject: 102100,
    goods: [
      [pieceOf(102100), 30],
      [Item.breakthroughStone, 200],
      [Item.sixHoursOfLearning, 2],
    ],
    price: 30,
    level: 25,
  },
  {
    kind: USER_LIMIT_GIFT_TYPE.void_login,
    name: 'Greeting of the Void',
    goods: [
      [Item.voidShard, 300],
      [Item.breakthroughStone, 300],
    ],
    price: 30,
    level: 62,
  },
  {
    kind: USER_LIMIT_GIFT_TYPE.void_gift,
    name: 'Hoard of the Void',
    goods: [
      [Item.voidShard, 1200],
      [Item.recruitmentScroll, 10],
      [Item.aDayOfGold, 2],
    ],
    price: 98,
    level: 68,
  },
];

/** The id of an offer's row and of its recharge package. */
export const offerIdOf = (kind: number): number => ids.row(kind);

export const content: FeatureContent = {
  tables: [
    table<s_limit_gift_item & { sk_id: number }>(
      's_limit_gift',
      ['sk_id'],
      limitedGifts.map(({ kind, name, subject = 0, price }) => ({
        sk_id: offerIdOf(kind),
        sk_name: name,
        sk_lev_id: offerIdOf(kind),
        sk_gift: ids.gift(kind),
        sk_price: `With ${price * DIAMONDS_A_UNIT} diamonds`,
        sk_param: String(subject),
      })),
    ),
    paidPackages(
      Object.fromEntries(
        limitedGifts.map(({ kind, name, price }) => [
          offerIdOf(kind),
          { name, price, diamonds: price * DIAMONDS_A_UNIT, gift: ids.gift(kind) },
        ]),
      ),
    ),
  ],
  packages: Object.fromEntries(limitedGifts.map(({ kind, goods }) => [ids.gift(kind), goods])),
  templates: {
    /**
     * The window of a limited offer: a scene with a figure, what is inside, the gift and its button. `shift` moves the figure to the right.
     * `details` is the height of what is inside.
     */
    LimitedOffer: ({ title = '', titleId = '', mood, sceneId, shift = '0', details = '0', slots = '3' }, inside) => `
      <t:Window ${titleId ? `titleId="${titleId}"` : `title="${title}"`} width="660" height="${790 + Number(details)}">
        <s:Image${idOf(sceneId)} source="scene_${mood}_jpg" fillMode="cover" left="30" right="30" top="62" height="420"/>
        <s:Image source="ui_glow_png" horizontalCenter="${shift}" top="90" width="400" height="390" alpha="0.6"/>
        <s:UIMapRole id="card_role" horizontalCenter="${shift}" top="128" width="200" height="300" scaleX="0.86" scaleY="0.86"/>
        <s:Image source="ui_frame_png" left="26" right="26" top="58" height="428" touchEnabled="false"/>
        <t:Pill id="lbl_time" sign="hourglass" left="44" top="428"/>
        <t:Paper left="28" right="28" top="494" bottom="124"/>
        <t:Slots to="${slots}" size="104" gap="12" horizontalCenter="0" bottom="156"/>
        <t:Button id="btnBuy" dye="gold" width="280" horizontalCenter="0" bottom="30"/>${inside}
      </t:Window>`,
  },
};
