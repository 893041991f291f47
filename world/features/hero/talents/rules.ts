import { IsTalent } from '#game/data/itemKinds';
import type { s_card_talent_item } from '#game/data/tables/s_card_talent';
import type { s_card_talent_fetter_item } from '#game/data/tables/s_card_talent_fetter';
import type { s_card_talent_quality_item } from '#game/data/tables/s_card_talent_quality';
import type { s_talent_fetter_attr_item } from '#game/data/tables/s_talent_fetter_attr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { CardAttr } from '#game/model/CardInfo';
import { splitExp } from '#game/ui/rune/talents/resetReturns';
import { Item } from '#wire/Item';
import * as wire from '#wire/Msgh5new';
import { CreateCardSuitStatisInfo, parseCardSuitStatisList } from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { joined, objectKinds, take } from '#world/game/goods';
import { heroSpent } from '#world/game/heroes';
import { sendMail } from '#world/game/mail';
import type { Hero } from '#world/game/Player';
import { heroShares, refreshHeroes, type Share, valuesOfEffects } from '#world/game/power';
import { teamOf } from '../../formation/editor/team';
import { ratesOf } from '../common/gifts';
import { BLUE, groups, POSITIONS, RED, skills, specialTalent, talentType, VIOLET } from './kinds';
import {
  addTalent,
  changeTalent,
  levelRowOf,
  ownTalent,
  removeTalents,
  type Talent,
  takeTalentOff,
  talentsOf,
  talentsWornBy,
} from './talents';

/** The number of players on other servers who use a set, in the order of a hero's sets. */
const USED_ELSEWHERE = [137, 64];

/** Talents in the bag, their levels, and their effect on heroes. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => {
    const talents = Object.keys(groups).flatMap((group) => [
      talentType(Number(group)),
      talentType(Number(group), Number(group) % 2 ? BLUE : VIOLET),
    ]);
    // With the red talents from `rune/melting`, five can be melted.
    const raised = [11, 21, 41].map((group) => specialTalent(group, RED));
    for (const itemType of [...talents, talentType(11), ...raised]) addTalent(actor, itemType);
  },
  upToDate: wearBest,
  atLogin(session) {
    returnTomes(session);
    session.send(wire.parseUserTalentInfoList, Object.values(talentsOf.of(session.player)));
  },
  answers: [answerOk(wire.CreateTalentLevUpReq, wire.OnRctUpdate, feed), answer(CreateCardSuitStatisInfo, tellUseOfSets)],
  adds: [
    objectKinds.add(IsTalent, { add: addTalent, spare, remove: removeTalents }),
    heroShares.add(shareOfTalents),
    heroSpent.on((actor, { idCard }) => {
      for (const talent of talentsWornBy(actor, idCard)) takeTalentOff(actor, talent);
    }),
  ],
});

/** The team wears the best talents. */
function wearBest(actor: Actor): void {
  const best = Object.values(talentsOf.of(actor.player)).sort((a, b) => b.u8Quality - a.u8Quality);
  const positionOf = ({ nType }: Talent) => actor.server.tables.row<s_card_talent_item>('s_card_talent', { sk_id: nType })?.sk_type;
  for (const { idCard } of teamOf(actor))
    for (const nEquipPos of POSITIONS) {
      const talent = best.find((one) => !one.idOwner && positionOf(one) === nEquipPos);
      if (talent) Object.assign(talent, { idOwner: idCard, nEquipPos });
    }
}

/**
 * In older worlds, talents below red have levels, with which they can never become red. They return to level 0, and their experience comes
 * back by mail. The step from level `n` to the next took 100 × (quality + `n`).
 */
function returnTomes(actor: Actor): void {
  const fed = Object.values(talentsOf.of(actor.player)).filter((one) => one.u8Quality < RED && one.u16Lev + one.u64CurExp > 0);
  if (!fed.length) return;
  const expOf = ({ u8Quality, u16Lev, u64CurExp }: Talent) => u16Lev * (100 * u8Quality + 50 * (u16Lev - 1)) + u64CurExp;
  const tomes = splitExp(fed.reduce((sum, talent) => sum + expOf(talent), 0));
  for (const talent of fed) Object.assign(talent, { u16Lev: 0, u64CurExp: 0 });
  refreshHeroes(
    actor,
    fed.map(({ idOwner }) => idOwner),
  );
  sendMail(actor, {
    title: 'Talents',
    text: 'Talents gain levels from red quality on. What yours have learned before comes back to you as tomes.',
    goods: tomes.map(({ itemType, itemNum }) => ({ itemType, amount: itemNum })),
  });
}

/** Sorted so that the worst talents are spent first. */
const spare = (actor: Actor, itemType: number): number[] =>
  talentsWornBy(actor, 0)
    .filter(({ nType }) => nType === itemType)
    .sort((a, b) => a.u8Quality - b.u8Quality || a.u8Star - b.u8Star || a.u16Lev - b.u16Lev)
    .map(({ idTalent }) => idTalent);

/** Experience beyond the last level of the star is lost, but costs no gold. */
function feed(actor: Actor, { idTalent, items }: RequestOf<typeof wire.CreateTalentLevUpReq>): void {
  const talent = ownTalent(actor, idTalent);
  const need = (level: number) => levelRowOf(actor, talent, level)?.sk_need_exp ?? 0;
  const fed = items.reduce((sum, { itemType, itemNum }) => sum + ZX_GLOBAL.GetTalentExp(itemType) * itemNum, 0);
  refuseUnless(fed && items.every(({ itemType }) => ZX_GLOBAL.GetTalentExp(itemType)), 'nothing that a talent learns from');
  refuseUnless(need(talent.u16Lev), 'at its highest level');

  let [u16Lev, pool] = [talent.u16Lev, talent.u64CurExp + fed];
  while (need(u16Lev) && pool >= need(u16Lev)) pool -= need(u16Lev++);
  const lost = need(u16Lev) ? 0 : pool;
  const gold = { itemType: Item.gold, amount: (fed - lost) * actor.server.tables.setting('TALENT_UP_LEV_COST_EMONEY') };
  take(actor, joined([gold, ...items.map(({ itemType, itemNum }) => ({ itemType, amount: itemNum }))]));
  changeTalent(actor, talent, { u16Lev, u64CurExp: pool - lost });
}

const setsOf = ({ server }: Actor, cardType: number): number[] =>
  server.tables
    .rows<s_card_talent_fetter_item>('s_card_talent_fetter')
    .flatMap((row) => (row.sk_card_type === cardType ? [row.sk_fetter] : []));

function tellUseOfSets(actor: Actor, { cardType }: RequestOf<typeof CreateCardSuitStatisInfo>): void {
  const uses = setsOf(actor, cardType).map((suitId, i) => ({ cardType, kind: 1, suitId, useNum: USED_ELSEWHERE[i] ?? 0 }));
  actor.send(parseCardSuitStatisList, uses);
}

function shareOfTalents(actor: Actor, hero: Hero): Share | undefined {
  const worn = talentsWornBy(actor, hero.idCard);
  if (!worn.length) return undefined;
  const { tables } = actor.server;
  const ofLevels = worn.flatMap((talent) => {
    const { sk_hp = 0, sk_atk = 0, sk_def = 0 } = levelRowOf(actor, talent, talent.u16Lev) ?? {};
    return [
      [CardAttr.nHp, sk_hp],
      [CardAttr.nAtk, sk_atk],
      [CardAttr.nDef, sk_def],
    ] as const;
  });
  const skillIds = worn.map(
    ({ nType, u8Quality }) =>
      tables.row<s_card_talent_quality_item>('s_card_talent_quality', { sk_type_id: nType, sk_quality: u8Quality })?.sk_skill_id ?? 0,
  );
  return { values: [...ofLevels, ...tiersOf(actor, hero, worn).flatMap(valuesOfEffects)], rates: ratesOf(skills, skillIds) };
}

/** The tiers that all four talents of one of the hero's sets reach. Their values add up. */
function tiersOf(actor: Actor, hero: Hero, worn: readonly Talent[]): s_talent_fetter_attr_item[] {
  const { tables } = actor.server;
  const set = setsOf(actor, hero.idCardType).find((sk_id) => {
    const row = tables.row<Record<string, number>>('s_talent_fetter', { sk_id });
    return POSITIONS.every((pos) => worn.some(({ nType }) => nType === row?.[`sk_talent_type${pos}`]));
  });
  const isReached = ({ sk_min_quality: quality, sk_min_star: star }: s_talent_fetter_attr_item) =>
    worn.every(({ u8Quality, u8Star }) => u8Quality > quality || (u8Quality === quality && u8Star >= star));
  return tables.rows<s_talent_fetter_attr_item>('s_talent_fetter_attr').filter((tier) => tier.sk_type === set && isReached(tier));
}
