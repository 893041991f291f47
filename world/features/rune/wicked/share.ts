/*
 * Works out which attributes a hero gains from the pieces he wears. shareOfPieces picks his pieces
 * from those the actor owns, turns the pieces and the active suit tiers into pairs of effect and
 * amount, and at the end maps the effects to card attributes. Nothing is kept between calls, so a
 * changed piece counts at the next call.
 */
import { effectsOf } from '#game/data/EffectBase';
import { Effect2CardAttr } from '#game/data/tables/s_effect';
import type { s_wicked_equip_suit_item } from '#game/data/tables/s_wicked_equip_suit';
import { isTierActive } from '#game/ui/rune/wicked/isTierActive';
import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import type { Hero } from '#world/game/Player';
import type { Share } from '#world/game/power';
import { inscriptionsOf, type Piece, pieceRow, piecesOwnedBy } from './pieces';
import { SKILLS } from './things';

type Effect = readonly [effect: number, amount: number];

/** What a hero's pieces add to him, including their inscriptions and suits. */
export function shareOfPieces(actor: Actor, { idCard }: Hero): Share | undefined {
  const { server } = actor;
  const worn = piecesOwnedBy(actor).filter(({ idOwner }) => idOwner === idCard);
  if (!worn.length) return undefined;
  const effects = [...worn.flatMap((piece) => effectsOfPiece(server, piece)), ...effectsOfSuits(server, worn)];
  return { values: effects.map(([effect, amount]) => [Effect2CardAttr(effect), amount]) };
}

function effectsOfPiece(server: GameServer, piece: Piece): Effect[] {
  const fixed = [
    ...effectsOf(pieceRow(server, piece.itemType), 'sk_type', 'sk_val'),
    ...inscriptionsOf(server, piece).flatMap((row) => effectsOf(row)),
  ];
  return [
    ...fixed.map(({ eType, val }): Effect => [eType, val]),
    ...piece.arrType.map((effect, n): Effect => [effect, piece.arrVal[n]]),
    ...[piece.idMagic1, piece.idMagic2, piece.idSkill1, piece.idSkill2].flatMap(effectsOfSkill),
  ];
}

/**
 * An id that no skill has gives an empty list, so a piece whose skill field names none of them
 * gains nothing from that field.
 */
const effectsOfSkill = (idSkill: number): Effect[] =>
  SKILLS.filter(({ id }) => id === idSkill).map(({ effect, amount }) => [effect, amount]);

/** The level of a suit is that of its lowest piece. */
function effectsOfSuits(server: GameServer, worn: readonly Piece[]): Effect[] {
  return server.tables.rows<s_wicked_equip_suit_item>('s_wicked_equip_suit').flatMap((tier): Effect[] => {
    const rows = worn.filter(({ idSuit }) => idSuit === tier.sk_suit_type).map(({ itemType }) => pieceRow(server, itemType));
    const levels = rows.map(({ sk_lev }) => sk_lev);
    // Without worn pieces of this suit, rows[0] is undefined and the test stops before Math.min,
    // which would give Infinity for no levels. With levels 200 and 250 the lowest is 200, so a
    // tier of level 250 does not count.
    const counts = rows[0]?.sk_profession === tier.sk_profession && Math.min(...levels) === tier.sk_lev && isTierActive(tier, levels);
    return counts ? [[tier.sk_attr_type, tier.sk_attr_val], ...effectsOfSkill(tier.sk_skill)] : [];
  });
}
