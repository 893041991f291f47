import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { VOYAGE_CARDS } from '#game/ui/shop/vip/cardTerms';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { CreateSacrifice } from '#wire/MsgCard2';
import { UserRecord } from '#wire/UserRecord';
import { setUserRecord, userRecordOf } from '#world/features/activity/frame/server';
import type { Actor } from '#world/game/Actor';
import { answerCase, type Feature, refuseUnless } from '#world/game/Feature';
import { reachGoal } from '#world/game/goals';
import { attributeChanged, attributeOf, setAttribute } from '#world/game/goods';
import { type Offer, offers, paid, purchasesOf } from '../pay/orders';
import { DIAMONDS_A_UNIT } from '../pay/packages';
import { buyVoyageCard, cardOffers, grantCard, tellCards } from './cards';
import { EXPERIENCE_NEEDED, TREASURE_LASTS_S, TREASURES } from './content';

/** The slots of the user record for the timed treasure. */
const [LEVEL, START, BOUGHT] = [0, 1, 2];

/**
 * The VIP levels, which depend on recharges. Each level has a gift, and some offer a treasure for a limited time. Also the privilege cards.
 */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    const experience = neededFor(actor, levelOf(actor));
    setAttribute(actor, Attr.rechargedEMoney, experience);
    setAttribute(actor, Attr.rechargeTotal, experience / DIAMONDS_A_UNIT);
  },
  upToDate: reachGifts,
  atLogin(session) {
    reachGifts(session);
    tellCards(session);
  },
  answers: [
    answerCase(
      CreateSacrifice,
      'buyType',
      VOYAGE_CARDS.map(({ sacType }) => sacType),
      buyVoyageCard,
    ),
  ],
  adds: [
    paid.on(rise),
    attributeChanged.on((actor, id) => id === Attr.vipLevel && reachGifts(actor)),
    ...TREASURES.map(({ rmbPackage, level }) => offers.add(rmbPackage, treasureOffer(level))),
    ...cardOffers(),
  ],
  commands: { privilegecard: grantCard },
});

const levelOf = ({ player }: Actor) => attributeOf(player, Attr.vipLevel);
const neededFor = ({ server }: Actor, level: number) => server.tables.privilege(EXPERIENCE_NEEDED, level);

function rise(actor: Actor): void {
  const before = levelOf(actor);
  let level = before;
  while (level < ZX_GLOBAL.MAX_VIP_LEV && attributeOf(actor.player, Attr.rechargedEMoney) >= neededFor(actor, level + 1)) level++;
  if (level === before) return;
  setAttribute(actor, Attr.vipLevel, level);

  const treasure = TREASURES.findLast((offered) => offered.level > before && offered.level <= level);
  if (treasure) setUserRecord(actor, UserRecord.vipLevelGift, { [LEVEL]: treasure.level, [START]: actor.now, [BOUGHT]: 0 });
}

/** Lets the player claim the gifts up to his level. The goal of a level's gift is the level plus one. */
function reachGifts(actor: Actor): void {
  if (levelOf(actor)) reachGoal(actor, AchieveType.vipGift, levelOf(actor) + 1);
}

/** A treasure is sold once. Those of higher levels use the same record. */
const treasureOffer = (level: number): Offer => ({
  check(actor) {
    const record = userRecordOf(actor, UserRecord.vipLevelGift);
    const stands = record[LEVEL] === level && !record[BOUGHT] && actor.now < record[START] + TREASURE_LASTS_S;
    refuseUnless(stands, `the treasure of VIP ${level} is not on offer`);
  },
  isSoldOut: (actor, { packageId }) => purchasesOf(actor, packageId) > 0,
  deliver(actor) {
    if (userRecordOf(actor, UserRecord.vipLevelGift)[LEVEL] === level) setUserRecord(actor, UserRecord.vipLevelGift, { [BOUGHT]: 1 });
  },
});
