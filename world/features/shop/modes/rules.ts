import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgShop2';
import { UserData } from '#wire/UserData';
import { hasPassed } from '#world/features/pve/progress/progress';
import type { Feature } from '#world/game/Feature';
import { answer, refuseUnless } from '#world/game/Feature';
import { clearAttributes, give } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import type { Shop } from '../goods/Shop';
import { eachWeek, shops } from '../goods/Shop';
import { sell } from '../goods/selling';
import type { ListedWare } from '../goods/stock';
import { stockOf, waresOf } from '../goods/stock';
import { tellCounts } from '../goods/telling';
import { guildShop } from './guildShop';
import { arenaShelves, contractShelves, openWares, oreShop, plainShops } from './wares';

/** The shops that belong to the game's modes. */
export const rules = (): Feature => ({
  newDay: (actor) => clearAttributes(actor, Attr.guildShopPurchases),
  longTimePlayer(actor) {
    const coins = [
      Item.arenaLaurel,
      Item.contribution,
      Item.spiritDust,
      Item.championsCoin,
      Item.warToken,
      Item.templeOffering,
      Item.voidShard,
    ];
    give(actor, [
      ...coins.map((itemType) => ({ itemType, amount: 1200 })),
      { itemType: Item.contractSeal, amount: 90 },
      { itemType: Item.thankYouNote, amount: 60 },
    ]);
  },
  upToDate: (actor) => void (actor.player.userData[UserData.guildShopSerialSeen] = stockOf(actor, guildShop).serial),
  adds: [arenaShop, guildShop, contractShop, oreShop, ...plainShops].map((shop) => shops.add(shop)),
  answers: [answer(wire.CreateOreShopBuyReq, buyOutOre, (session) => session.send(wire.OnOreShopBuyRet, { suc: 0 }))],
});

const arenaShop: Shop = {
  type: ShopType.arena,
  resets: eachWeek,
  refresh: { free: 1 },
  wares: (actor) => openWares(arenaShelves, (map) => hasPassed(actor, map)),
};

const contractShop: Shop = {
  type: ShopType.contract,
  resets: eachWeek,
  wares: (actor) => openWares(contractShelves, (map) => hasPassed(actor, map)),
};

/** Buys everything that is still on sale for ore. Refuses the request if there is nothing. */
function buyOutOre(session: Session): void {
  const { bought } = stockOf(session, oreShop);
  const leftOf = ({ id, limit = 0 }: ListedWare) => limit - (bought[id] ?? 0);
  const wanted = waresOf(session, oreShop).filter((one) => one.price[0][0] === Item.ore && leftOf(one) > 0);
  refuseUnless(wanted.length, 'nothing is left for ore');
  for (const one of wanted) sell(session, oreShop, one, leftOf(one));
  tellCounts(session, oreShop);
  session.send(wire.OnBuyItemRet, { suc: 1, shopType: oreShop.type });
  session.send(wire.OnOreShopBuyRet, { suc: 1 });
}
