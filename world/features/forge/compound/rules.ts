/*
 * Answers three requests that turn several pieces of equipment into better ones. A single compound
 * and a refinement get the ids from the player, and `consumePieces` checks and removes those
 * pieces before the price is taken. The automatic compound gets only a position, gathers the free
 * pieces itself and lets `cascade` plan the steps by star. New pieces are made by `makePiece`
 * inside `inGroup`, which ties them to a gain group.
 */
import type { s_equip_compose_item } from '#game/data/tables/s_equip_compose';
import { CompoundPrivilege, REFINING } from '#game/ui/forge/equipment/equipNumbers';
import { cascade } from '#game/ui/forge/workbench/cascade';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { diceOf, pickWeighted } from '#world/game/dice';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, inGroup, removeEquipment, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { consumePieces, makePiece, rowOfPiece } from '../equipment/pieces';

const WHOLE = 10_000;

/** Combines several pieces of equipment to one with the next star. */
export const rules = (): Feature => ({
  answers: [
    answerOk(wire.CreateEquipCompound, wire.OnEquipCompoundRet, compound),
    answerOk(wire.CreateEquipAutoCompound, wire.OnEquipAutoCompoundRet, compoundAll),
    answerOk(wire.CreateEquipSuccinctReq, wire.OnEquipSuccinctRet, refine),
  ],
});

/**
 * The row is keyed by the star that comes out, so compounding star 3 reads the row of star 4.
 * Without such a row the result is undefined, and `compound` refuses the request.
 */
const goldFor = ({ server }: Actor, star: number): number | undefined =>
  server.tables.row<s_equip_compose_item>('s_equip_compose', { sk_star: star + 1 })?.sk_cost_num;
const piecesPerStep = ({ server }: Actor) => server.tables.setting('EQUIP_COMPOSE_COST_NUM');

/** The star that a compound brings. With the luck of the player's VIP level it can be higher than planned. */
function withLuck(actor: Actor, star: number): number {
  const privilege = (id: number) => actor.server.tables.privilege(id, attributeOf(actor.player, Attr.vipLevel));
  const chance = privilege(CompoundPrivilege.criticalChance);
  // The two weights add up to `WHOLE`, so a chance of 500 stands against 9,500 and comes true in
  // 5% of the rolls.
  const isCritical = pickWeighted(diceOf(actor, 'forge/critical'), [true, false], (lucky) => (lucky ? chance : WHOLE - chance));
  // The cap keeps luck at or below the star where refining begins. A piece planned one star below
  // it gains one star, even if the privilege grants two.
  return isCritical ? Math.min(REFINING.from, star + privilege(CompoundPrivilege.criticalStars)) : star;
}

function compound(session: Session, { idEquips }: RequestOf<typeof wire.CreateEquipCompound>): void {
  const { sk_pos, sk_star } = consumePieces(session, idEquips, piecesPerStep(session));
  const amount = goldFor(session, sk_star);
  refuseUnless(amount, `star ${sk_star} is not compounded`);
  take(session, [{ itemType: Item.gold, amount }]);
  const star = withLuck(session, sk_star + 1);
  // The group depends on the star reached and not on the roll. If the cap swallows the extra
  // stars, the piece counts as an ordinary gain.
  inGroup(session, star > sk_star + 1 ? GainGroup.criticalCompound : GainGroup.cached, () => makePiece(session, star, sk_pos));
  countDeed(session, 'equipmentForged');
}

/** The cost is that of the preview, because only the final pieces can be critical. */
function compoundAll(session: Session, { pos }: RequestOf<typeof wire.CreateEquipAutoCompound>): void {
  const { player, server } = session;
  refuseUnless(server.tables.privilege(CompoundPrivilege.automatic, attributeOf(player, Attr.growthVipLevel)), 'no privilege');
  const perStep = piecesPerStep(session);
  // Worn pieces stay out, as `consumePieces` would refuse them too. The id stays beside the star
  // because `cascade` sees only stars, while the removal needs ids.
  const free = Object.values(player.equipment).flatMap((piece) => {
    const { sk_pos, sk_star } = rowOfPiece(session, piece);
    return sk_pos === pos && !piece.owner ? [{ id: piece.ID, star: sk_star }] : [];
  });
  const rule = { top: REFINING.from, perStep, gold: attributeOf(player, Attr.gold), costOf: (star: number) => goldFor(session, star) };
  const { made, steps, spent } = cascade(
    free.map(({ star }) => star),
    rule,
  );
  refuseUnless(spent, 'nothing to compound');
  take(session, [{ itemType: Item.gold, amount: spent }]);
  // Pieces from the step before are used up before those that the player had.
  const ownOf = (star: number, times: number) => Math.max(0, times * perStep - (steps.get(star - 1) ?? 0));
  // With three pieces a step, seven of star 1 and two of star 2, star 1 is compounded twice and
  // star 2 once. The second step needs 3 pieces and gets 2 from the first, so only 1 of the
  // player's own star 2 pieces goes.
  removeEquipment(
    session,
    [...steps].flatMap(([star, times]) => free.filter((piece) => piece.star === star).slice(0, ownOf(star, times))).map(({ id }) => id),
  );
  // Each plain star is kept beside the rolled one, because the report below has to tell which
  // pieces were lucky.
  const results = made.map((plain) => ({ plain, star: withLuck(session, plain) }));
  inGroup(session, GainGroup.cached, () => {
    for (const { star } of results) makePiece(session, star, pos);
  });
  const lines = [...steps].map(([u8CostStar, times]) => {
    const lucky = results.filter(({ plain, star }) => plain === u8CostStar + 1 && star > plain);
    const award = { u8AwardStar: u8CostStar + 1, nAwardNum: times - lucky.length };
    // `nCostNum` includes pieces that an earlier step made. The lucky pieces of one plain star all
    // reach the same star, since the extra stars and the cap are equal for them, so the first one
    // speaks for all.
    return { u8CostStar, nCostNum: times * perStep, ...award, u8CritStar: lucky[0]?.star ?? 0, nCritNum: lucky.length };
  });
  session.send(wire.parseAutoCompList, lines);
  // Every step counts, also those whose pieces were used up again. Steps of 2 and 1 times count as
  // 3.
  countDeed(
    session,
    'equipmentForged',
    [...steps.values()].reduce((sum, times) => sum + times),
  );
}

function refine(session: Session, { idEquips }: RequestOf<typeof wire.CreateEquipSuccinctReq>): void {
  const { sk_pos, sk_star } = consumePieces(session, idEquips, REFINING.pieces);
  // `consumePieces` only makes sure that the stars are equal, so the star itself is checked here.
  refuseUnless(sk_star === REFINING.from, `star ${sk_star} is not refined`);
  take(session, [{ itemType: Item.diamonds, amount: session.server.tables.setting('EQUIP_SUCCINCT_NEED_EMONEY_NUM') }]);
  inGroup(session, GainGroup.cached, () => makePiece(session, REFINING.to, sk_pos));
}
