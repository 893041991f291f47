/*
 * Keeps a level and a rank for the totem of a camp, raises them on request and turns them into a
 * share of the heroes' power. A raise checks the table row of the next step, takes the payment,
 * changes the totem, sends the new list and refreshes the heroes, and only then reports success.
 */
import { numberIn } from '#game/data/reader/columns';
import type { s_totem_lev_item } from '#game/data/tables/s_totem_lev';
import type { s_totem_rank_item } from '#game/data/tables/s_totem_rank';
import { CardAttr } from '#game/model/CardInfo';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import { playerPart } from '#world/game/parts';
import { heroShares, refreshHeroes, type Share } from '#world/game/power';
import { CAMPS } from '../common/camps';
import { ratesOf, upTo } from '../common/gifts';
import { payForRow } from '../common/payForRow';
import { SkillFor, skills } from './content';

interface Totem {
  u8CampType: number;
  nTotemLev: number;
  nRankLev: number;
}

const LONG_TIME_TOTEM = 12;

/** The totems by camp. */
const totems = playerPart('hero/totems', (): Record<number, Totem> => ({}));

/** A totem strengthens the heroes of its camp, and the god kings from that camp. */
export const rules = (): Feature => ({
  upToDate: raiseAll,
  atLogin: tell,
  answers: [
    answer(wire.CreateTotemUpLevReq, raiseLevel, (session) => session.send(wire.parseTotemUpLevRet, { result: 0 })),
    answer(wire.CreateTotemUpRankReq, raiseRank, (session) => session.send(wire.parseTotemUpRankRet, { result: 0 })),
  ],
  adds: [heroShares.add(shareOfTotem)],
});

const tell = (actor: Actor) => actor.send(wire.parseUserTotemList, Object.values(totems.of(actor.player)));

const levelRow = ({ server }: Actor, sk_id: number) => server.tables.row<s_totem_lev_item>('s_totem_lev', { sk_id });
const rankRow = ({ server }: Actor, sk_camp_type: number, sk_rank_lev: number) =>
  server.tables.row<s_totem_rank_item>('s_totem_rank', { sk_camp_type, sk_rank_lev });

/** Two months of dust are enough for this level in all camps. */
function raiseAll(actor: Actor): void {
  // The row of level 12 needs rank 4, so the totem gets the lowest rank at which that level is
  // allowed.
  const nRankLev = levelRow(actor, LONG_TIME_TOTEM)?.sk_need_rank ?? 0;
  for (const { camp } of CAMPS) Object.assign(totemOf(actor, camp), { nTotemLev: LONG_TIME_TOTEM, nRankLev });
}

function totemOf(actor: Actor, camp: number): Totem {
  refuseUnless(rankRow(actor, camp, 1), `camp ${camp} has no totem`);
  // The totem is created at level 0 on first use, after the camp has passed the check above.
  return (totems.of(actor.player)[camp] ??= { u8CampType: camp, nTotemLev: 0, nRankLev: 0 });
}

function raiseLevel(actor: Actor, { camp, levels }: RequestOf<typeof wire.CreateTotemUpLevReq>): void {
  const totem = totemOf(actor, camp);
  const row = levelRow(actor, totem.nTotemLev + 1);
  // No row follows the top level, and a request for more than one level is refused. Level 3 needs
  // rank 1.
  refuseUnless(levels === 1 && row && totem.nRankLev >= row.sk_need_rank, 'no further level at this rank');
  // Payment comes before the raise, so that a refusal in it leaves the level unchanged.
  take(actor, [{ itemType: row.sk_cost_item, amount: row.sk_cost_num }]);
  totem.nTotemLev++;
  tell(actor);
  refreshHeroes(actor);
  actor.send(wire.parseTotemUpLevRet, { result: 1 });
}

function raiseRank(actor: Actor, { camp, idCards }: RequestOf<typeof wire.CreateTotemUpRankReq>): void {
  const totem = totemOf(actor, camp);
  const row = rankRow(actor, camp, totem.nRankLev + 1);
  refuseUnless(row && totem.nTotemLev >= row.sk_need_lev, 'no further rank at this level');
  payForRow(actor, row, idCards, camp);
  totem.nRankLev++;
  tell(actor);
  refreshHeroes(actor);
  actor.send(wire.parseTotemUpRankRet, { result: 1 });
}

function shareOfTotem(actor: Actor, { idCardType }: Hero): Share | undefined {
  const { sk_camp = 0, sk_sub_camp = 0 } = actor.server.tables.row('s_card', { sk_id: idCardType }) ?? {};
  // The sub-camp wins over the camp if it is set. Reading the record directly creates no totem, so
  // a camp without one gives no share.
  const totem = totems.of(actor.player)[sk_sub_camp || sk_camp];
  if (!totem) return undefined;
  // Ranks from 1 up to the present one are gathered, since the skills of earlier ranks still
  // count, while the values come from the last one alone.
  const ranks = upTo(totem.nRankLev).flatMap((rank) => rankRow(actor, totem.u8CampType, rank) ?? []);
  // Level 2 and rank 1 give 40 + 60 attack. At level or rank 0 there is no row, and that part is
  // left out.
  const values = [levelRow(actor, totem.nTotemLev), ranks.at(-1)].flatMap((row) =>
    row
      ? [CardAttr.nHp, CardAttr.nAtk, CardAttr.nDef].map((attribute, i) => [attribute, numberIn(row, `sk_attr_val${i + 1}`)] as const)
      : [],
  );
  // At rank 4, a god king has the skills of ranks 2, 3 and 4, another hero those of 1, 2 and 4.
  const kinds = [SkillFor.all, sk_sub_camp ? SkillFor.godKings : SkillFor.heroes];
  const skillIds = ranks.flatMap((row) => (kinds.includes(row.sk_skill_effect_type) ? [row.sk_skill] : []));
  return { values, rates: ratesOf(skills, skillIds) };
}
