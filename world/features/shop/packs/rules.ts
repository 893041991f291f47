import { IsCzGift, IsDiyItem } from '#game/data/itemKinds';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreateDiyGift, ReusItemOpenPackageReq } from '#wire/MsgCommon';
import { CreateGetUserLevPackage } from '#wire/MsgT7VQ2';
import type { Feature } from '#world/game/Feature';
import { answer, answerCase } from '#world/game/Feature';
import { attributeOf, objectKinds, setAttribute } from '#world/game/goods';
import { offers } from '../pay/orders';
import { GIFT_BAG_PACKAGE } from './content';
import { chooseDiyGift, giveDiyItem, tellDiyGifts } from './diyGifts';
import { addGiftBag, openGiftBag, paidHalfOf, refillGiftBags, tellGiftBags } from './giftBags';
import { takeLevelPackage, tellLevelPackages } from './levelPackages';

/** Level packages, gifts with a choice, and gift bags. */
export const rules = (): Feature => ({
  // The client forgets all reusable gifts when it gets the list of sign-in gifts, so the bags are sent after it.
  order: 5,
  upToDate: (actor) => setAttribute(actor, Attr.levelPackageLevel, attributeOf(actor.player, Attr.teamLevel)),
  atLogin: tellDiyGifts,
  afterLogin: tellGiftBags,
  newDay: refillGiftBags,
  answers: [
    answer(CreateGetUserLevPackage, takeLevelPackage, tellLevelPackages),
    answer(CreateDiyGift, chooseDiyGift, tellDiyGifts),
    answerCase(ReusItemOpenPackageReq, 'itemType', IsCzGift, openGiftBag, tellGiftBags),
  ],
  adds: [
    objectKinds.add(IsDiyItem, { add: giveDiyItem }),
    objectKinds.add(IsCzGift, { add: addGiftBag }),
    offers.add(GIFT_BAG_PACKAGE, paidHalfOf(Item.travellersBag)),
  ],
});
