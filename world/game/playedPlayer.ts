import { IsCard, IsEquip, IsEudemon } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { Counter } from '#world/content/tables/goals';
import { isAttribute } from './goods';
import { heroOf } from './heroOf';
import { WILD } from './lineUps';
import { type NewRole, newPlayer } from './newPlayer';
import type { Player } from './Player';
import type { Tables } from './Tables';

const DAY_S = 86_400;
const LEVEL = 60;
const EACH_ITEM = 500;
const EACH_CURRENCY = 20_000_000;
/** They fight along from early on: one has a skill together with the main hero, the other is a god king. */
const COMPANIONS = [108100, 101003];

/**
 * Somebody who has played for two months and has some of everything, so that every window has something to show.
 * A feature that keeps a record of its own in `Player` puts something into it here.
 */
export function playedPlayer(role: NewRole, tables: Tables, now: number, serverOpened: number): Player {
  const player = newPlayer(role, tables, now - 60 * DAY_S, serverOpened);
  giveEverything(player, tables, now);
  gatherHeroes(player, tables);
  const maps = tables.rows('s_sgmap').filter((map) => map.sk_activity_type === MapType.mainLine && map.sk_need_lev <= LEVEL);
  Object.assign(player.attributes, {
    [Attr.teamLevel]: LEVEL,
    [Attr.teamExp]: 0,
    [Attr.vipLevel]: 5,
    [Attr.highestMap]: maps.at(Math.floor(maps.length * 0.7))?.sk_id ?? 0,
    [Attr.offlineStart]: now - DAY_S / 4,
    [Attr.battlePower]: player.formations[FormType.main].nBattlePower,
  });
  // He has the rewards of the chapters behind him.
  const chapter = maps.find(({ sk_id }) => sk_id === player.attributes[Attr.highestMap])?.sk_chapter ?? 0;
  const finished = tables
    .rows('s_achieve')
    .filter((goal) => goal.sk_achieveType === Counter.mapInChapter && goal.sk_goalVal < 100 * chapter);
  player.goals[Counter.mapInChapter] = { now: 0, claimed: finished.at(-1)?.sk_goalVal ?? 0 };
  // Whoever has won wants to see what.
  player.userData[UserData.autoNextOff] = 1;
  return player;
}

function giveEverything(player: Player, tables: Tables, now: number): void {
  Object.assign(player, { items: {}, equipment: {} });
  for (const { sk_id: TypeID } of tables.rows('s_item_type')) {
    const ID = ++player.lastObject;
    if (isAttribute(TypeID)) player.attributes[TypeID] = EACH_CURRENCY;
    else if (IsEquip(TypeID)) player.equipment[ID] = { ID, TypeID, owner: 0, camp: 0 };
    else if (!IsCard(TypeID) && !IsEudemon(TypeID)) player.items[ID] = { ID, TypeID, amount: EACH_ITEM, gainTime: now };
  }
}

/** Every hero, each at another level, and the strongest of them in front. */
function gatherHeroes(player: Player, tables: Tables): void {
  const known = Object.values(player.heroes);
  const others = tables.rows('s_card').filter(({ sk_id, sk_camp }) => sk_camp !== WILD && !known.some((hero) => hero.idCardType === sk_id));
  others.sort((a, b) => COMPANIONS.indexOf(b.sk_id) - COMPANIONS.indexOf(a.sk_id));
  const all = [...known, ...others.map(({ sk_id }) => ({ idCard: ++player.lastObject, idCardType: sk_id }))];
  const heroes = all.map(({ idCard, idCardType }, i) => heroOf(tables, { idCard, idCardType, u8Lev: LEVEL - 4 * i }));
  for (const hero of heroes) player.heroes[hero.idCard] = hero;

  const form = player.formations[FormType.main];
  const places = ZX_GLOBAL.GET_FORM_STYLE_DATA(form.style)?.pos ?? [];
  const strongest = heroes.toSorted((a, b) => (b.nBattlePower ?? 0) - (a.nBattlePower ?? 0)).slice(0, places.length);
  form.posObj.fill(0);
  for (const [i, { idCard }] of strongest.entries()) form.posObj[places[i] - 1] = idCard;
  form.nBattlePower = strongest.reduce((sum, { nBattlePower = 0 }) => sum + nBattlePower, 0);
}
