import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import type { Actor } from './Actor';
import { Contributions } from './additions';
import { attributeOf } from './goods';

/** The data of a player that others see in lists, on cards and next to his chat lines. */
export interface Appearance {
  id: number;
  idServer: number;
  name: string;
  lookFace: number;
  avatarUrl: string;
  level: number;
  vipLevel: number;
  growthVip: number;
  battlePower: number;
  /** The strongest hero of the main formation. */
  cardType: number;
  cardStar: number;
  idGuild: number;
  guildName: string;
  headFrame: number;
  nameFrame: number;
  chatFrame: number;
  title: number;
}

/** Lets features define a part of the appearance: `adds: [appearances.add(({ player }) => ({ guildName: … }))]` */
export const appearances = new Contributions<(actor: Actor) => Partial<Appearance>>('appearance');

export function appearanceOf(actor: Actor): Appearance {
  const { player, server } = actor;
  const { id, name, lookFace, avatarUrl, heroes, formations } = player;
  const placed = (formations[FormType.main]?.posObj ?? []).flatMap((idCard) => heroes[idCard] ?? []);
  const [best] = placed.sort((a, b) => (b.nBattlePower ?? 0) - (a.nBattlePower ?? 0));
  const own: Appearance = {
    id,
    idServer: server.id,
    name,
    lookFace,
    avatarUrl,
    level: attributeOf(player, Attr.teamLevel),
    vipLevel: attributeOf(player, Attr.vipLevel),
    growthVip: attributeOf(player, Attr.growthVipLevel),
    battlePower: formations[FormType.main]?.nBattlePower ?? 0,
    cardType: best?.idCardType ?? 0,
    cardStar: best?.u32Star ?? 0,
    idGuild: 0,
    guildName: '',
    headFrame: 0,
    nameFrame: 0,
    chatFrame: 0,
    title: 0,
  };
  return Object.assign(own, ...appearances.all(server).map((add) => add(actor)));
}
