import type { s_gift_item } from '#game/data/tables/s_gift';
import type { s_sacrifice_price_item } from '#game/data/tables/s_sacrifice_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BOX_PRIVILEGE, CARDS_A_DRAW, KATA_DRAW } from '#game/ui/kata/lottery/boxPoints';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { CreatePickCard } from '#wire/MsgLottery';
import { CreateKataLotteryLotteryBox, OnKataLotteryLotteryBoxRet } from '#wire/MsgVD';
import { chancesOf, type DrawRequest, deliverDraw, drawGoods, payForDraw } from '#world/features/hero/recruit/draws';
import type { Actor } from '#world/game/Actor';
import { answerCase, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { addToAttribute, attributeOf, give, take } from '#world/game/goods';
import { POINTS_A_DRAW } from './content';

/** The draw of kata cards and its box. If the bag has no room for the cards, the request is refused. */
export const rules = (): Feature => ({
  answers: [
    answerCase(CreatePickCard, 'kind', KATA_DRAW, draw),
    answerOk(CreateKataLotteryLotteryBox, OnKataLotteryLotteryBoxRet, claimBox),
  ],
});

function draw(actor: Actor, request: DrawRequest): void {
  const draws = payForDraw(actor, request);
  give(actor, [{ itemType: Item.kataPoints, amount: POINTS_A_DRAW * draws }], GainGroup.unshown);
  deliverDraw(actor, KATA_DRAW, drawGoods(actor, chancesOf(actor, KATA_DRAW), CARDS_A_DRAW * draws), GainGroup.unshown);
}

function claimBox(actor: Actor, { group }: { group: number }): void {
  const { player, server } = actor;
  const { tables } = server;
  const reward = tables.row<s_gift_item>('s_gift', { sk_package_id: ZX_GLOBAL.KATA_LOTTERY_BOX_GIFT, sk_item_group: group });
  const prices = tables.rows<s_sacrifice_price_item>('s_sacrifice_price').filter(({ sk_type }) => sk_type === BuyType.kataBox);
  // All further boxes have the last price.
  const price = prices[Math.min(attributeOf(player, Attr.kataBoxesClaimed), prices.length - 1)];
  refuseUnless(reward, `no reward ${group}`);
  refuseUnless(tables.privilege(BOX_PRIVILEGE, attributeOf(player, Attr.vipLevel)), 'the box needs a higher VIP level');
  take(actor, [{ itemType: Item.kataPoints, amount: price.sk_emoney_price }]);
  addToAttribute(actor, Attr.kataBoxesClaimed);
  give(actor, [{ itemType: reward.sk_itemtype, amount: reward.sk_item_data }], GainGroup.itemCompose);
}
