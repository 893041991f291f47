/** The details of another player, a robot or the guards of a map. */
import { Attr } from '#wire/Attr';
import type { GivenOf } from '#wire/layout';
import type { parsePlayerInfoAdd } from '#wire/MsgT7VQ2';
import { totalHp } from '#world/battle/health';
import type { Health, LineUp } from '#world/battle/rules';
import type { Actor } from './Actor';
import { Contributions } from './additions';
import { appearanceOf } from './appearance';
import { attributeOf } from './goods';
import { lineUpOf } from './lineUps';

export type Details = GivenOf<(typeof parsePlayerInfoAdd)['body']>;

/** Full health, in hundredths of a percent. */
const UNHURT = 10_000;

/** Lets features add to the details of a player: `detailShares.add((actor) => ({ pk_pos: placeOf(actor) }))`. */
export const detailShares = new Contributions<(actor: Actor, form: number) => Details>('share of the details of a player');

/** The details of a line-up, with the requested id. The strongest fighter is shown on the portrait. */
export function detailsOfLineUp(id: number, lineUp: LineUp, health?: Health): Details {
  const { name, lookFace: lookface, power, fighters, badges } = lineUp;
  const [shown] = Object.values(fighters).sort((a, b) => Number(!!b.boss) - Number(!!a.boss) || b.star - a.star || b.attack - a.attack);
  const { hp, maxHp } = totalHp(lineUp, health);
  return {
    id,
    name,
    lookface,
    power,
    lev: shown?.lev,
    style: badges?.style,
    nFacadeCard: shown?.cardType,
    nFacadeCardStar: shown?.star,
    nFacadeCardSkinId: shown?.skin,
    u32FacadeCardGodWeapon: shown?.godWeapon?.type,
    u8nFacadeCardGodWeaponStar: shown?.godWeapon?.star,
    u32FomationHpPercent: maxHp && Math.ceil((UNHURT * hp) / maxHp),
    cards: Object.entries(fighters).map(([place, { id: idCard, cardType, lev, star, skin }]) => ({
      idCard,
      card_type: cardType,
      pos: Number(place),
      lev,
      star,
      skinID: skin,
    })),
  };
}

/** The details of a player with one of his formations. */
export function detailsOf(actor: Actor, form: number, health?: Health): Details {
  const { player, server } = actor;
  const { level, vipLevel, growthVip, guildName, headFrame, nameFrame } = appearanceOf(actor);
  const own: Details = {
    ...detailsOfLineUp(player.id, lineUpOf(actor, form), health),
    gs_id: server.id,
    lev: level,
    vip: vipLevel,
    growthVip,
    szLeagueName: guildName,
    nHeadFrame: headFrame,
    nNameFrame: nameFrame,
    month_card_expire_time: attributeOf(player, Attr.monthCardExpiry),
    forever_card: attributeOf(player, Attr.permanentCard),
    maxMapId: attributeOf(player, Attr.highestMap),
  };
  return Object.assign(own, ...detailShares.all(server).map((share) => share(actor, form)));
}
