import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCard2';
import { nextPrice } from '#world/features/pve/progress/prices';
import { answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, setAttribute, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';

interface Places {
  /** The attribute that counts the purchases. */
  readonly counter: number;
  /** How often the player can buy more places. */
  most(session: Session): number;
}

const { BAG_HERO_DEF_NUM, BAG_HERO_ADD_NUM, BAG_HERO_MAX_NUM, BAG_EQUIP_DEF_NUM, BAG_EQUIP_ADD_NUM, BAG_EQUIP_MAX_NUM } = ZX_GLOBAL;

/** By buy type. */
const bags: Readonly<Record<number, Places>> = {
  [BuyType.heroPlaces]: {
    counter: Attr.heroBagExpansions,
    most: () => Math.ceil((BAG_HERO_MAX_NUM - BAG_HERO_DEF_NUM) / BAG_HERO_ADD_NUM),
  },
  [BuyType.equipmentPlaces]: {
    counter: Attr.equipBagExpansions,
    most: () => Math.ceil((BAG_EQUIP_MAX_NUM - BAG_EQUIP_DEF_NUM) / BAG_EQUIP_ADD_NUM),
  },
  [BuyType.eudemonPlaces]: { counter: Attr.eudemonBagExpansions, most: ({ server }) => server.tables.setting('EUDEMON_MAX_BUY_BACKPACK') },
};

/** Sells places in bags. */
export const rules = (): Feature => ({ answers: [answerCase(wire.CreateSacrifice, 'buyType', Object.keys(bags).map(Number), buy)] });

function buy(session: Session, { buyType }: RequestOf<typeof wire.CreateSacrifice>): void {
  const { counter, most } = bags[buyType];
  const bought = attributeOf(session.player, counter);
  refuseUnless(bought < most(session), 'the bag has its full size');
  take(session, [{ itemType: Item.diamonds, amount: nextPrice(session.server, buyType, bought) }]);
  setAttribute(session, counter, bought + 1);
  session.send(wire.OnSacrificeRet, { eType: buyType, rate: 1, suc: 1 });
}
