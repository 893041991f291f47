import { effectsOf } from '#game/data/EffectBase';
import { Effect2CardAttr } from '#game/data/tables/s_effect';
import type { s_saint_rank_item } from '#game/data/tables/s_saint_rank';
import type { s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import type { s_saint_skin_star_item } from '#game/data/tables/s_saint_skin_star';
import type { s_saint_skin_theme_item } from '#game/data/tables/s_saint_skin_theme';
import { Attr } from '#wire/Attr';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, setAttribute, take } from '#world/game/goods';
import { campOf, heroSpent, ownHero } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { playerPart } from '#world/game/parts';
import { heroShares, refreshHeroes, type Share, valuesOfEffects } from '#world/game/power';

type Saint = RecordOf<typeof wire.saint>;

const HEROES_TO_OPEN = 5;
const WHOLE = 10_000;

/** The saints by the ids of their rows. */
export const collection = playerPart('hero/saints', (): Record<number, Saint> => ({}));

/** Saints strengthen all heroes, and their wearers more. Complete themes and the light increase both. */
export const rules = (): Feature => ({
  upToDate: open,
  atLogin: (session) => session.send(wire.parseGodAreaList, saintsOf(session)),
  answers: [
    answerOk(wire.UserSaintSkinOpenReq, wire.OnUserSaintSkinOpenRet, open),
    answerOk(wire.UserSaintSkinActiveReq, wire.OnUserSaintSkinActiveRet, activate),
    answerOk(wire.UserSaintSkinUpStarReq, wire.OnUserSaintSkinUpStarRet, raiseStar),
    answerOk(wire.UserSaintSkinSetReq, wire.OnUserSaintSkinSetRet, wear),
    answer(wire.UserSaintLightOpenReq, openLight, refuseLight),
    answer(wire.UserSaintLightUpRankReq, raiseLight, refuseLight),
  ],
  adds: [heroShares.add(shareOfSaints), heroSpent.on((actor, { idCard }) => takeOff(actor, idCard))],
});

const saintsOf = ({ player }: Actor): Saint[] => Object.values(collection.of(player));
const rowOf = ({ server }: Actor, sk_id: number) => server.tables.row<s_saint_skin_item>('s_saint_skin', { sk_id });
const starRowOf = ({ server }: Actor, sk_skin_type: number, sk_star: number) =>
  server.tables.row<s_saint_skin_star_item>('s_saint_skin_star', { sk_skin_type, sk_star });
const lightRowOf = ({ server, player }: Actor, ahead = 0) =>
  server.tables.row<s_saint_rank_item>('s_saint_rank', { sk_ID: attributeOf(player, Attr.saintLightRank) + ahead });

function ownSaint({ player }: Actor, id: number): Saint {
  const saint = collection.of(player)[id];
  refuseUnless(saint, `no saint ${id}`);
  return saint;
}

function change(actor: Actor, saint: Saint): void {
  collection.of(actor.player)[saint.nSkinType] = saint;
  actor.send(wire.parseGodAreaInfo, saint);
  refreshHeroes(actor);
}

function open(actor: Actor): void {
  const star = actor.server.tables.setting('SAINT_OPEN_MAX_CARD_STAR');
  refuseUnless(
    Object.values(actor.player.heroes).filter(({ u32Star = 0 }) => u32Star >= star).length >= HEROES_TO_OPEN,
    'too few good heroes',
  );
  setAttribute(actor, Attr.saintsOpen, 1);
}

function activate(actor: Actor, { mode, nSkinType }: RequestOf<typeof wire.UserSaintSkinActiveReq>): void {
  const row = rowOf(actor, nSkinType);
  refuseUnless(attributeOf(actor.player, Attr.saintsOpen), 'saints are not opened');
  refuseUnless(row && !collection.of(actor.player)[nSkinType], `saint ${nSkinType} is unknown or his already`);
  const relic = { itemType: row.sk_active_item_type, amount: row.sk_active_item_num };
  take(actor, [mode ? { itemType: row.sk_active_replace_item, amount: row.sk_active_replace_num } : relic]);
  change(actor, { nSkinType, idWearCard: 0, nStar: 0 });
}

function raiseStar(actor: Actor, { nSkinType }: RequestOf<typeof wire.UserSaintSkinUpStarReq>): void {
  const saint = ownSaint(actor, nSkinType);
  const row = starRowOf(actor, nSkinType, saint.nStar + 1);
  refuseUnless(row, 'at its highest star');
  take(actor, [{ itemType: row.sk_need_item_type, amount: row.sk_need_item_num }]);
  change(actor, { ...saint, nStar: row.sk_star });
}

function wear(actor: Actor, { nSkinType, idCard }: RequestOf<typeof wire.UserSaintSkinSetReq>): void {
  const saint = ownSaint(actor, nSkinType);
  if (idCard) {
    const [hero, row] = [ownHero(actor, idCard), rowOf(actor, nSkinType)];
    const fitsCamp = !row?.sk_wear_camp || row.sk_wear_camp === campOf(actor, hero);
    refuseUnless(row && fitsCamp && (hero.u32Star ?? 0) >= row.sk_wear_card_star, `he cannot wear saint ${nSkinType}`);
    takeOff(actor, idCard);
  }
  change(actor, { ...saint, idWearCard: idCard });
}

function takeOff(actor: Actor, idCard: number): void {
  for (const saint of saintsOf(actor)) if (saint.idWearCard === idCard) change(actor, { ...saint, idWearCard: 0 });
}

/** The requests of the light have no answer of their own. An empty list ends the client's wait. */
const refuseLight = (actor: Actor) => actor.send(wire.parseGodAreaList, []);

function openLight(actor: Actor): void {
  refuseUnless(saintsOf(actor).length >= actor.server.tables.setting('SAINT_LIGHT_OPEN_NEED_ACTIVE_SKIN_NUM'), 'too few saints');
  setAttribute(actor, Attr.saintLightOpen, 1);
}

function raiseLight(actor: Actor): void {
  const row = lightRowOf(actor, 1);
  refuseUnless(row && attributeOf(actor.player, Attr.saintLightOpen), 'no further rank of the light');
  refuseUnless(saintsOf(actor).filter(({ nStar }) => nStar >= row.sk_need_skin_star).length >= row.sk_need_skin_num, 'too few saints');
  take(actor, [{ itemType: row.sk_cost_item_type, amount: row.sk_cost_item_num }]);
  setAttribute(actor, Attr.saintLightRank, row.sk_ID);
  refreshHeroes(actor);
}

/** The bonus in hundredths of a percent. It depends on the lowest star in a complete theme. */
function themeBonus({ server, player }: Actor, theme: number): number {
  const members = server.tables.rows<s_saint_skin_item>('s_saint_skin').filter(({ sk_theme_type }) => sk_theme_type === theme);
  const lowest = Math.min(...members.map(({ sk_id }) => collection.of(player)[sk_id]?.nStar ?? -1));
  const ranks = server.tables.rows<s_saint_skin_theme_item>('s_saint_skin_theme');
  return ranks.findLast((rank) => rank.sk_type === theme && rank.sk_need_skin_star <= lowest)?.sk_attr_add ?? 0;
}

function shareOfSaints(actor: Actor, { idCard }: Hero): Share {
  const light = lightRowOf(actor);
  const raised = (row: object, columns: string, factor: number) =>
    effectsOf(row, `${columns}_type`, `${columns}_val`).map(
      ({ eType, val }) => [Effect2CardAttr(eType), Math.floor(val * factor)] as const,
    );
  const values = saintsOf(actor).flatMap(({ nSkinType, nStar, idWearCard }) => {
    const row = rowOf(actor, nSkinType);
    if (!row) return [];
    const star = starRowOf(actor, nSkinType, nStar) ?? {};
    const ofTheme = 1 + themeBonus(actor, row.sk_theme_type) / WHOLE;
    const ofWearer = idWearCard === idCard ? ofTheme * (1 + (light?.sk_wear_attr_add ?? 0) / WHOLE) : 0;
    return [
      raised(row, 'sk_active_attr', ofTheme),
      raised(star, 'sk_attr', ofTheme),
      raised(row, 'sk_wear_attr', ofWearer),
      raised(star, 'sk_wear_attr', ofWearer),
    ].flat();
  });
  return { values: [...values, ...valuesOfEffects(light)] };
}
