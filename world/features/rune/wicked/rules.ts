import { IsWickedEquip } from '#game/data/itemKinds';
import type { s_card_item } from '#game/data/tables/s_card';
import { ClaimMode } from '#game/ui/rune/wicked/PieceRequests';
import { ANY_LEVEL, WICKED_CAMP } from '#game/ui/rune/wicked/WickedEquipInfo';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { parseWickedEquipAddList } from '#wire/MsgRoleAttr';
import { OnSetWickedEquipRet, SetWickedEquip } from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { addHero, give, joined, objectKinds, packageOf, take } from '#world/game/goods';
import { heroSpent, ownHero } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { heroShares, levelOf } from '#world/game/power';
import { teamOf } from '../../formation/editor/team';
import {
  addPiece,
  changePiece,
  dropPiece,
  inscriptionsOf,
  type Piece,
  pieceRow,
  piecesOf,
  piecesOwnedBy,
  removePiece,
  usablePiece,
} from './pieces';
import { shareOfPieces } from './share';
import { DARK, GOLD, LEVELS, POSITIONS, pieceType, RED, SUITS } from './things';

/** The god king that a long-time player gets if he has none. */
const THALASSA = 108101;

/** Wicked equipment can be owned, worn, claimed and decomposed. */
export const rules = (): Feature => ({
  longTimePlayer: equipVeteran,
  upToDate: wearBest,
  atLogin(session) {
    const pieces = piecesOf.of(session.player);
    for (const { idEquip, expireTime } of Object.values(pieces)) if (expireTime && expireTime <= session.now) delete pieces[idEquip];
    session.send(parseWickedEquipAddList, Object.values(pieces));
  },
  answers: [
    answerOk(SetWickedEquip, OnSetWickedEquipRet, (session, { idCard, putOn, idEquips }) => {
      for (const id of idEquips) (putOn ? wear : takeOffFrom)(session, ownHero(session, idCard), usablePiece(session, id));
    }),
    answerOk(wire.WickedEquipDecompose, wire.OnWickedEquipDecomposeRet, (session, { idEquips }) => decompose(session, idEquips)),
    answerOk(wire.GetCanUnbindWickedEquipReq, wire.OnGetCanUnbindWickedEquipRet, (session, { idEquip, mode }) =>
      claim(session, idEquip, mode),
    ),
  ],
  commands: { dropwicked: (actor, itemType) => void dropPiece(actor, itemType) },
  adds: [
    objectKinds.add(IsWickedEquip, { add: addPiece }),
    heroShares.add(shareOfPieces),
    heroSpent.on((actor, { idCard }) => takeOff(actor, ({ idOwner }) => idOwner === idCard)),
  ],
});

const cardOf = ({ server }: Actor, { idCardType }: Hero) => server.tables.row<s_card_item>('s_card', { sk_id: idCardType });

/** Gives the player a suit that his god king can wear at once, pieces to trade and to decompose, and two time-limited pieces. */
function equipVeteran(actor: Actor): void {
  const godKing =
    Object.values(actor.player.heroes).find((hero) => cardOf(actor, hero)?.sk_camp === WICKED_CAMP) ?? addHero(actor, THALASSA);
  const typeOf = (pos: number, quality: number) => pieceType(LEVELS[0], cardOf(actor, godKing)?.sk_profession ?? 1, pos, quality);
  for (const pos of POSITIONS) {
    addPiece(actor, typeOf(pos, DARK), { bind: 1, idSuit: SUITS[0], realLevDecay: ANY_LEVEL });
    addPiece(actor, typeOf(pos, GOLD));
    addPiece(actor, typeOf(pos, RED), { bind: 1 });
  }
  for (const pos of [1, 3]) dropPiece(actor, typeOf(pos, GOLD));
  give(actor, [{ itemType: Item.voidCoins, amount: 3000 }]);
}

/** The god kings of the team wear the best pieces, and the others were decomposed. */
function wearBest(actor: Actor): void {
  const { server, player } = actor;
  const best = piecesOwnedBy(actor).sort((a, b) => b.realScore - a.realScore);
  const godKings = teamOf(actor).filter((hero) => cardOf(actor, hero)?.sk_camp === WICKED_CAMP);
  for (const piece of best) {
    const { sk_pos, sk_profession, sk_lev } = pieceRow(server, piece.itemType);
    const isFree = (hero: Hero) =>
      !best.some(({ idOwner, itemType }) => idOwner === hero.idCard && pieceRow(server, itemType).sk_pos === sk_pos);
    const fits = (hero: Hero) =>
      cardOf(actor, hero)?.sk_profession === sk_profession && levelOf(actor, hero) >= sk_lev - piece.realLevDecay;
    const wearer = godKings.find((hero) => fits(hero) && isFree(hero));
    if (wearer) Object.assign(piece, { idOwner: wearer.idCard, bind: 1, expireTime: 0 });
    else delete piecesOf.of(player)[piece.idEquip];
  }
}

function wear(actor: Actor, hero: Hero, piece: Piece): void {
  const { server } = actor;
  const row = pieceRow(server, piece.itemType);
  const card = cardOf(actor, hero);
  const reduction = inscriptionsOf(server, piece).reduce((sum, { sk_levdecay }) => sum + sk_levdecay, piece.realLevDecay);
  refuseUnless(card?.sk_camp === WICKED_CAMP && card.sk_profession === row.sk_profession, 'it is not for this hero');
  refuseUnless(levelOf(actor, hero) >= row.sk_lev - reduction, 'his level is too low');
  refuseUnless(!piece.idOwner, 'it is worn already');
  takeOff(actor, ({ idOwner, itemType }) => idOwner === hero.idCard && pieceRow(server, itemType).sk_pos === row.sk_pos);
  changePiece(actor, piece, { idOwner: hero.idCard, bind: 1 });
}

function takeOffFrom(actor: Actor, { idCard }: Hero, piece: Piece): void {
  refuseUnless(piece.idOwner === idCard, 'he does not wear it');
  changePiece(actor, piece, { idOwner: 0 });
}

function takeOff(actor: Actor, which: (piece: Piece) => boolean): void {
  for (const piece of piecesOwnedBy(actor).filter(which)) changePiece(actor, piece, { idOwner: 0 });
}

function decompose(actor: Actor, ids: readonly number[]): void {
  const returns = ids.flatMap((id) => {
    const piece = usablePiece(actor, id);
    const row = pieceRow(actor.server, piece.itemType);
    refuseUnless(!piece.idOwner, `piece ${id} is worn`);
    removePiece(actor, piece);
    return packageOf(actor.server, piece.idSuit ? row.sk_decompose_suit_package : row.sk_decompose_package);
  });
  give(actor, joined(returns), GainGroup.itemCompose);
}

/** Claims a time-limited piece. If the player pays for it he can trade it; otherwise it is bound. */
function claim(actor: Actor, idEquip: number, mode: ClaimMode): void {
  const piece = piecesOf.of(actor.player)[idEquip];
  refuseUnless(piece && piece.expireTime > actor.now, `piece ${idEquip} is not to be claimed`);
  const isPaid = mode === ClaimMode.paid;
  if (isPaid) take(actor, [{ itemType: Item.voidCoins, amount: pieceRow(actor.server, piece.itemType).sk_unbinding_cost }]);
  changePiece(actor, piece, { expireTime: 0, bind: isPaid ? 0 : 1 });
}
