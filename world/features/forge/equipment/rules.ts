/*
 * Works out what worn equipment adds to a hero, and changes god equipment on request. Both
 * requests pass through `godPiece`, take the price, alter the piece in place and send the change.
 * They then call `refreshHeroes` for its owner, which matters because `shareOfSuits` depends on
 * the type and camp of a piece. Two further hooks hand out equipment to prepared players.
 */
import { effectsOf } from '#game/data/EffectBase';
import { itemsOf } from '#game/data/ItemBase';
import { Effect2CardAttr } from '#game/data/tables/s_effect';
import { campBonus, type s_equip_camp_attr_item } from '#game/data/tables/s_equip_camp_attr';
import type { s_god_equip_star_item } from '#game/data/tables/s_god_equip_star';
import { ItemAttr } from '#game/model/ZXItemInfo';
import { EQUIP_POSITIONS } from '#game/ui/forge/equipment/equipNumbers';
import { CreateGodEquipUpstarReq, OnGodEquipUpstarRet } from '#wire/Msgh5new';
import { parseEquipAdd, parseItemUpdate } from '#wire/MsgRoleAttr';
import { CreateUserRandEquipCampReq, OnUserRandEquipCampRet } from '#wire/MsgT7VQ2';
import { equipType, FIRST_GOD_STAR } from '#world/content/tables/equipment';
import { wornBy } from '#world/features/hero/main/equipment';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { diceOf, pickSome } from '#world/game/dice';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { addEquipment, take } from '#world/game/goods';
import type { Equipment, Hero } from '#world/game/Player';
import { heroShares, refreshHeroes, type Share, valuesOfEffects } from '#world/game/power';
import type { Session } from '#world/game/Session';
import { teamOf } from '../../formation/editor/team';
import { consumePieces, PIECE_CAMPS, rowOfPiece } from './pieces';

/** The bonuses of suits and camps, and the changes of god equipment. */
export const rules = (): Feature => ({
  // One god piece of camp 2 comes with eight pieces of the star below, two for each profession.
  // All have position 1, so they fit as its materials: the first two forgings take 2 and 3 of
  // them.
  longTimePlayer(actor) {
    addEquipment(actor, equipType(FIRST_GOD_STAR, 1, 1), 2);
    for (let i = 0; i < 8; i++) addEquipment(actor, equipType(FIRST_GOD_STAR - 1, 1 + (i % 4), 1));
  },
  upToDate: equipTeam,
  answers: [
    answerOk(CreateGodEquipUpstarReq, OnGodEquipUpstarRet, forge),
    answerOk(CreateUserRandEquipCampReq, OnUserRandEquipCampRet, switchCamp),
  ],
  adds: [heroShares.add(shareOfSuits)],
});

/** All pieces that he had are forged into those of his team. */
function equipTeam(actor: Actor): void {
  const { player, server } = actor;
  // The old pieces have to go first, because the loop below only adds.
  player.equipment = {};
  for (const { idCard, idCardType } of teamOf(actor)) {
    const profession = server.tables.row('s_card', { sk_id: idCardType })?.sk_profession ?? 1;
    // Each hero gets one piece for each position, at the highest star below god equipment.
    // `addEquipment` returns the new piece, so its owner can be set at once.
    for (const position of EQUIP_POSITIONS) addEquipment(actor, equipType(FIRST_GOD_STAR - 1, profession, position)).owner = idCard;
  }
}

/**
 * Undefined for a hero who wears nothing. Otherwise the values of sets and of single pieces are
 * listed one after another, and an attribute can occur several times.
 */
function shareOfSuits(actor: Actor, hero: Hero): Share | undefined {
  const { tables } = actor.server;
  const worn = wornBy(actor, hero).map((piece) => ({ camp: piece.camp, row: rowOfPiece(actor, piece) }));
  if (!worn.length) return undefined;
  const { sk_camp, sk_profession } = tables.row('s_card', { sk_id: hero.idCardType }) ?? {};
  // The star of the n-th best piece is the highest one that n pieces have.
  const stars = worn.map(({ row }) => row.sk_star).sort((a, b) => b - a);
  // Stars 9, 7, 7 and 4 give the bonus for two and for three pieces at star 7, and the one for
  // four at star 4. The first turn finds no row, as a suit begins with two pieces.
  const ofSuits = stars.flatMap((sk_star, i) => {
    const suit = tables.row('s_equip_star_suit', { sk_profession, sk_star, sk_num: i + 1 });
    // The god bonuses are stored as effects, so their types are translated to attributes here.
    const godly = suit ? effectsOf(suit, 'sk_god_attr_type', 'sk_god_attr_val') : [];
    return [...valuesOfEffects(suit), ...godly.map(({ eType, val }) => [Effect2CardAttr(eType), val] as const)];
  });
  // Each piece brings its own values here, whatever its camp. The share is added only if the camp
  // is that of the hero: 0.1 from star 16 and 0.25 from the first god star. Lower stars have no
  // row and get 0.
  const ofCamp = worn.flatMap(({ camp, row }) => {
    const share =
      camp === sk_camp
        ? (tables.row<s_equip_camp_attr_item & { sk_star: number }>('s_equip_camp_attr', { sk_star: row.sk_star })?.sk_percent ?? 0)
        : 0;
    return valuesOfEffects(row).map(([attribute, amount]) => [attribute, campBonus(amount, share)] as const);
  });
  return { values: [...ofSuits, ...ofCamp] };
}

function godPiece(session: Session, id: number): Equipment {
  const piece = session.player.equipment[id];
  // `rowOfPiece` refuses an unknown id first, so the piece that is returned exists.
  refuseUnless(rowOfPiece(session, piece).sk_star >= session.server.tables.setting('RAND_EQUIP_CAMP_CONSUME_MIN_STAR'), 'no god equipment');
  return piece;
}

function forge(session: Session, { idEquip, idMaterials }: RequestOf<typeof CreateGodEquipUpstarReq>): void {
  const piece = godPiece(session, idEquip);
  // Prices are filed under the piece that comes out, hence the `+ 1`. A piece at its last star
  // finds no row.
  const price = session.server.tables.row<s_god_equip_star_item & { sk_id: number }>('s_god_equip_star', { sk_id: piece.TypeID + 1 });
  // This must come before `consumePieces`, which would remove the piece that is to be forged.
  refuseUnless(price && !idMaterials.includes(idEquip), 'at its last star, or its own material');
  const { sk_pos, sk_star } = consumePieces(session, idMaterials, price.sk_cost_equip_num);
  // Position and star must fit, while profession and camp of the materials are not looked at.
  refuseUnless(sk_pos === rowOfPiece(session, piece).sk_pos && sk_star === price.sk_cost_equip_star, 'the wrong materials');
  take(
    session,
    itemsOf(price, 'sk_cost_item', 'sk_cost_num').map(({ itemType, itemNum }) => ({ itemType, amount: itemNum })),
  );
  // Relies on the ids of neighbouring stars following each other for one profession and position.
  // The piece keeps its `ID`, camp and owner.
  piece.TypeID++;
  session.send(parseEquipAdd, piece);
  refreshHeroes(session, [piece.owner]);
  countDeed(session, 'equipmentForged');
}

function switchCamp(session: Session, { idEquip }: RequestOf<typeof CreateUserRandEquipCampReq>): void {
  const { tables } = session.server;
  const piece = godPiece(session, idEquip);
  take(session, [{ itemType: tables.setting('RAND_EQUIP_CAMP_CONSUME_TYPE'), amount: tables.setting('RAND_EQUIP_CAMP_CONSUME_NUM') }]);
  // The present camp is left out, so the price always buys a different one. The filter runs before
  // the assignment and still sees the old camp.
  [piece.camp] = pickSome(
    diceOf(session, 'forge/camps'),
    PIECE_CAMPS.filter((camp) => camp !== piece.camp),
    1,
  );
  session.send(parseItemUpdate, { ID: piece.ID, attrType: ItemAttr.camp, newValue: piece.camp, TypeID: piece.TypeID });
  refreshHeroes(session, [piece.owner]);
}
