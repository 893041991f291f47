import { IsGodHeart } from '#game/data/itemKinds';
import { Effect2CardAttr } from '#game/data/tables/s_effect';
import type { s_god_weapon_heart_attr_item } from '#game/data/tables/s_god_weapon_heart_attr';
import type { s_god_weapon_heart_compose_item } from '#game/data/tables/s_god_weapon_heart_compose';
import type { UserGodWeaponHeartInfo } from '#game/ui/forge/hearts/ZxGodWeaponHeartMgr';
import * as wire from '#wire/MsgCommon';
import { parseItemDel, parseUserGodWeaponHeartInfo, parseUserGodWeaponHeartList } from '#wire/MsgRoleAttr';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { objectKinds, take } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import { playerPart } from '#world/game/parts';
import { heroShares, type Share } from '#world/game/power';
import type { Session } from '#world/game/Session';
import { HEART_STAR } from '../godWeapon/content';
import { ownWeapon, tellWeapons, weaponsOf, weaponWornBy } from '../godWeapon/weapons';
import { FIRST_HEART, HEART_QUALITIES } from './content';

type Heart = UserGodWeaponHeartInfo;

export const heartsOf = playerPart('forge/hearts', (): Record<number, Heart> => ({}));

const ATTRIBUTES = 4;
const LAST_HEART = FIRST_HEART + HEART_QUALITIES.length - 1;

/** Puts hearts into god weapons, and combines two hearts to a better one. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    for (const grade of [0, 0, 0, 1, 2]) addHeart(actor, FIRST_HEART + grade);
  },
  upToDate({ player }) {
    const best = Object.values(heartsOf.of(player)).sort((a, b) => b.nType - a.nType);
    for (const weapon of Object.values(weaponsOf.of(player))) {
      const heart = weapon.nStar >= HEART_STAR ? best.shift() : undefined;
      if (!heart) continue;
      weapon.idGodWeaponHeart = heart.idCard;
      heart.idOwner = weapon.nType;
    }
  },
  atLogin: (session) => session.send(parseUserGodWeaponHeartList, Object.values(heartsOf.of(session.player))),
  answers: [
    answerOk(wire.UserGodWeaponHeartSetReq, wire.OnUserGodWeaponHeartSetRet, setHeart),
    answer(wire.UserGodWeaponHeartComposeReq, composeHearts, (session) =>
      session.send(wire.OnUserGodWeaponHeartComposeRet, { ok: 0, idHeart: 0 }),
    ),
  ],
  adds: [objectKinds.add(IsGodHeart, { add: addHeart, spare: spareHearts, remove: removeHearts }), heroShares.add(shareOfHeart)],
});

const rangesOf = ({ server }: Actor) => server.tables.rows<s_god_weapon_heart_attr_item>('s_god_weapon_heart_attr');

/** The part of its quality's range that a value has reached. */
const LUCKS = [0.25, 0.5, 0.75, 1];
const BEST_LUCK = 1;

const rollLuck = (actor: Actor): number => pickSome(diceOf(actor, 'forge/hearts'), LUCKS, 1)[0];

/** Each quality covers a quarter of the range. */
function rollValue(actor: Actor, heartType: number, attribute: number, luck = rollLuck(actor)): number {
  const { sk_min = 0, sk_max = 0 } = rangesOf(actor).find(({ sk_type }) => sk_type === attribute) ?? {};
  return Math.round(sk_min + ((sk_max - sk_min) * (heartType - FIRST_HEART + luck)) / HEART_QUALITIES.length);
}

function addHeart(actor: Actor, nType: number): void {
  const AttrArr = pickSome(diceOf(actor, 'forge/hearts'), rangesOf(actor), ATTRIBUTES).map(({ sk_type }) => sk_type);
  const heart = {
    idCard: actor.server.newId(),
    nType,
    idOwner: 0,
    AttrArr,
    AttrValue: AttrArr.map((attribute) => rollValue(actor, nType, attribute)),
  };
  heartsOf.of(actor.player)[heart.idCard] = heart;
  actor.send(parseUserGodWeaponHeartInfo, heart);
}

const spareHearts = ({ player }: Actor, type: number) =>
  Object.values(heartsOf.of(player)).flatMap(({ idCard, nType, idOwner }) => (nType === type && !idOwner ? [idCard] : []));

function removeHearts(actor: Actor, ids: readonly number[]): void {
  const hearts = heartsOf.of(actor.player);
  for (const ID of ids) {
    actor.send(parseItemDel, { ID, TypeID: hearts[ID].nType });
    delete hearts[ID];
  }
}

function shareOfHeart(actor: Actor, { idCard }: Hero): Share | undefined {
  const id = weaponWornBy(actor, idCard)?.idGodWeaponHeart;
  const heart = id ? heartsOf.of(actor.player)[id] : undefined;
  return heart && { values: heart.AttrArr.map((attribute, i) => [Effect2CardAttr(attribute), heart.AttrValue[i]]) };
}

function setHeart(session: Session, { idHeart, godWeaponType }: RequestOf<typeof wire.UserGodWeaponHeartSetReq>): void {
  const hearts = heartsOf.of(session.player);
  const heart = hearts[idHeart];
  refuseUnless(heart && heart.idOwner !== godWeaponType, `heart ${idHeart} is gone, or there already`);
  const [from, to] = [heart.idOwner, godWeaponType].map((type) => (type ? ownWeapon(session, type) : undefined));
  refuseUnless(!to || to.nStar >= session.server.tables.setting('GOD_WEAPON_HEART_UNLOCK_STAR'), 'the slot is locked');
  const replaced = to && hearts[to.idGodWeaponHeart];
  if (replaced) session.send(parseUserGodWeaponHeartInfo, Object.assign(replaced, { idOwner: 0 }));
  if (from) from.idGodWeaponHeart = 0;
  if (to) to.idGodWeaponHeart = idHeart;
  session.send(parseUserGodWeaponHeartInfo, Object.assign(heart, { idOwner: godWeaponType }));
  tellWeapons(
    session,
    [from, to].flatMap((weapon) => weapon ?? []),
  );
}

/**
 * The main heart gets the better quality of the two, or the next one if they have the same. None of its values decreases, and at least one
 * increases, so that nobody pays in vain. A material that can increase none is refused.
 */
function composeHearts(session: Session, { idMainHeart, idMaterialHeart }: RequestOf<typeof wire.UserGodWeaponHeartComposeReq>): void {
  const [main, material] = [idMainHeart, idMaterialHeart].map((id) => heartsOf.of(session.player)[id]);
  refuseUnless(main && material && main !== material && !material.idOwner, 'it takes a heart and another, free one');
  const nType = Math.min(LAST_HEART, Math.max(main.nType, material.nType) + Number(main.nType === material.nType));
  const roll = (luck?: number) => main.AttrArr.map((attribute) => rollValue(session, nType, attribute, luck));
  const isBetter = (values: readonly number[]) => values.some((value, i) => value > main.AttrValue[i]);
  refuseUnless(isBetter(roll(BEST_LUCK)), 'it cannot get better');
  const [sk_quality1, sk_quality2] = [main, material].map(({ nType }) => HEART_QUALITIES[nType - FIRST_HEART]);
  const price = session.server.tables.row<s_god_weapon_heart_compose_item>('s_god_weapon_heart_compose', { sk_quality1, sk_quality2 });
  refuseUnless(price, 'these qualities are not composed');
  take(session, [
    { itemType: price.sk_item_type1, amount: price.sk_item_num1 },
    { itemType: price.sk_item_type2, amount: price.sk_item_num2 },
  ]);
  removeHearts(session, [idMaterialHeart]);
  let values = roll();
  while (!isBetter(values)) values = roll();
  Object.assign(main, { nType, AttrValue: values.map((value, i) => Math.max(value, main.AttrValue[i])) });
  session.send(parseUserGodWeaponHeartInfo, main);
  if (main.idOwner) tellWeapons(session, [ownWeapon(session, main.idOwner)]);
  session.send(wire.OnUserGodWeaponHeartComposeRet, { ok: 1, idHeart: main.idCard });
}
