import { E_GOODS_UNLOCK_TYPE } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { GOODS_A_SHOP, ShopType } from '#game/ui/shop/goods/ShopType';
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { refuseUnless } from '#world/game/Feature';
import { addToAttribute, attributeOf } from '#world/game/goods';
import { residentsOf } from '#world/game/residents';
import type { Shop } from '../goods/Shop';
import { nextOfTimes } from '../goods/Shop';
import { isUnlocked } from '../goods/stock';
import { GUILD_RESTOCKS } from './content';
import { guildShelves, openWares } from './wares';

/** The id of the ware that a resident of the guild buys whenever there is new stock. */
const RESIDENTS_WARE = ShopType.guild * GOODS_A_SHOP + 4;
const MIDNIGHT = 0;

const guildOf = (actor: Actor): number => appearanceOf(actor).idGuild;

/** The shop of a guild. All members share one stock, and each can make only a few purchases a day. */
export const guildShop: Shop = {
  type: ShopType.guild,
  sharedBy: guildOf,
  resets: ({ now }) => nextOfTimes(now, [MIDNIGHT, ...GUILD_RESTOCKS]),
  wares: (actor) =>
    openWares(guildShelves, (level) => isUnlocked(actor, { lock: [E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_GUILDLEV, level] })),
  onRestock(actor, { bought, buyers }) {
    const fellow = residentsOf(actor.server).find((resident) => guildOf(resident) === guildOf(actor));
    if (!fellow) return;
    bought[RESIDENTS_WARE] = 1;
    buyers[RESIDENTS_WARE] = appearanceOf(fellow).name;
  },
  onPurchase(actor) {
    refuseUnless(guildOf(actor), 'he has no guild');
    const made = attributeOf(actor.player, Attr.guildShopPurchases);
    refuseUnless(made < actor.server.tables.setting('GUILD_SHOP_BUY_NUM'), 'no purchase left today');
    addToAttribute(actor, Attr.guildShopPurchases);
  },
};
