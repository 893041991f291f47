import { IsRune } from '#game/data/itemKinds';
import type { s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import { RUNE_SLOTS } from '#game/ui/rune/runes/runeRules';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, give, objectKinds } from '#world/game/goods';
import { heroSpent, ownHero } from '#world/game/heroes';
import { heroShares } from '#world/game/power';
import type { Session } from '#world/game/Session';
import { sendInParts } from '#world/game/sendInParts';
import { teamOf } from '../../formation/editor/team';
import { addRune, changeRune, isSpareRune, ownRune, qualityOf, type Rune, removeRunes, runesOf, runesOwnedBy } from './runes';
import { shareOfRunes } from './share';
import { ANCIENT_RUNE, COLOURFUL_RUNE, GOLDEN_RUNE, RED_ESSENCE, RED_RUNE, runeOfQuality } from './things';

/** The runes and materials of a long-time player: enough to merge, raise, wash and awaken runes. */
const HOARD: readonly (readonly [itemType: number, amount: number])[] = [
  [runeOfQuality(1), 12],
  [runeOfQuality(2), 6],
  [runeOfQuality(3), 3],
  [runeOfQuality(4), 6],
  [runeOfQuality(5), 2],
  [RED_RUNE, 5],
  [RED_ESSENCE, 3],
  [GOLDEN_RUNE, 1],
  [COLOURFUL_RUNE, 2],
  [ANCIENT_RUNE, 1],
  [Item.runeDust, 5000],
  [Item.washingSand, 400],
  [Item.prism, 40],
  [Item.recastStone, 50],
  [Item.fineRecastStone, 10],
  [Item.runeCampSeal, 5],
  [Item.ancientEmber, 60],
  [Item.ancientTablet, 2],
];

/** Runes as the player owns and wears them. Everything else that can be done with runes has its own feature. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) =>
    give(
      actor,
      HOARD.map(([itemType, amount]) => ({ itemType, amount })),
    ),
  upToDate: wearBest,
  atLogin: (session) => sendInParts(session, wire.parseUserRuneList, runesOwnedBy(session)),
  answers: [answerOk(wire.CreateEquipRuneReq, wire.OnEquipRuneRet, wear)],
  commands: { addrune: (actor, itemType, starLev) => void addRune(actor, itemType, { starLev }) },
  adds: [
    objectKinds.add(IsRune, { add: addRune, spare: spareOfType, remove: removeRunes }),
    heroShares.add(shareOfRunes),
    heroSpent.on((actor, { idCard }) => takeOff(actor, ({ idOwner }) => idOwner === idCard)),
  ],
});

/** The team wears the best runes, and the others were merged into them. */
function wearBest(actor: Actor): void {
  const best = runesOwnedBy(actor).sort((a, b) => qualityOf(actor, b) - qualityOf(actor, a));
  const slots = teamOf(actor).flatMap(({ idCard }) => Object.keys(RUNE_SLOTS).map((pos) => ({ idOwner: idCard, equipPos: Number(pos) })));
  for (const [i, rune] of best.entries()) {
    if (slots[i]) Object.assign(rune, slots[i]);
    else delete runesOf.of(actor.player)[rune.idRune];
  }
}

const spareOfType = (actor: Actor, itemType: number): number[] =>
  runesOwnedBy(actor).flatMap((rune) => (rune.itemType === itemType && isSpareRune(rune) ? [rune.idRune] : []));

function wear(session: Session, { idRune, idCard, pos }: RequestOf<typeof wire.CreateEquipRuneReq>): void {
  const rune = ownRune(session, idRune);
  if (!idCard) {
    refuseUnless(rune.idOwner, 'the rune is not worn');
    takeOff(session, (worn) => worn === rune);
    return;
  }
  ownHero(session, idCard);
  const slot = session.server.tables.row<s_getway_detail_item>('s_getway_detail', { sk_id: RUNE_SLOTS[pos] });
  refuseUnless(slot && attributeOf(session.player, Attr.teamLevel) >= slot.sk_open_param1, `rune slot ${pos} is not open`);
  refuseUnless(!rune.idOwner, 'the rune is worn already');
  takeOff(session, ({ idOwner, equipPos }) => idOwner === idCard && equipPos === pos);
  changeRune(session, rune, { idOwner: idCard, equipPos: pos });
}

function takeOff(actor: Actor, which: (rune: Rune) => boolean): void {
  for (const rune of runesOwnedBy(actor).filter(which)) changeRune(actor, rune, { idOwner: 0, equipPos: 0 });
}
