import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { heroOf } from './heroOf';
import type { Equipment, Item, Player } from './Player';
import type { Tables } from './Tables';

/** Who stands by a new player, the main hero first, and where. */
const HEROES = [
  [101000, 2],
  [100110, 5],
] as const;
const PLACES = 9;
const EUDEMONS = 5;

/** A handful of everything, so that the bag has something to show. */
const THINGS: readonly (readonly [itemType: number, amount: number])[] = [
  [301, 5],
  [302, 20],
  [104, 30],
  [500, 3],
  [510, 3],
  [540, 1],
  [50001, 1],
  [51001, 2],
  [57001, 2],
  [90001, 5],
  [230, 2],
  [80001, 1],
  [600102, 3],
  [2100110, 70],
  [2102100, 12],
];
const EQUIPMENT = [21001, 21002, 21003, 21004, 21005, 21101, 21102, 21201];

export interface NewRole {
  readonly id: number;
  readonly uid: number;
  readonly name: string;
  readonly lookFace: number;
  readonly avatarUrl: string;
}

/** How everybody begins. `now` is in seconds. */
export function newPlayer(role: NewRole, tables: Tables, now: number, serverOpened: number): Player {
  let lastObject = 0;
  const owned = <T extends { ID: number }>(things: readonly Omit<T, 'ID'>[]): Record<number, T> =>
    Object.fromEntries(things.map((thing) => [++lastObject, { ...thing, ID: lastObject } as T]));
  const heroes = HEROES.map(([idCardType]) => heroOf(tables, { idCard: ++lastObject, idCardType, u8Lev: 1 }));
  const posObj = new Array<number>(PLACES).fill(0);
  for (const [i, [, place]] of HEROES.entries()) posObj[place - 1] = heroes[i].idCard;
  const items = owned<Item>(THINGS.map(([TypeID, amount]) => ({ TypeID, amount, gainTime: now })));
  const equipment = owned<Equipment>(EQUIPMENT.map((TypeID) => ({ TypeID, owner: 0, camp: 0 })));
  return {
    ...role,
    lastObject,
    attributes: {
      [Attr.teamLevel]: 1,
      [Attr.gold]: 10_000,
      [Attr.diamonds]: 1000,
      [Attr.rechargedEMoney]: ZX_GLOBAL.DEF_EMONEY_TOTAL,
      [Attr.roleCreateTime]: now,
      [Attr.offlineStart]: now,
      [Attr.serverOpenTime]: serverOpened,
      [Attr.freeDraws1]: 1,
    },
    items,
    equipment,
    heroes: Object.fromEntries(heroes.map((hero) => [hero.idCard, hero])),
    formations: {
      [FormType.main]: {
        eForm: FormType.main,
        style: 0,
        nBattlePower: heroes.reduce((sum, { nBattlePower = 0 }) => sum + nBattlePower, 0),
        posObj,
        posEudemon: new Array(EUDEMONS).fill(0),
        nGodEquipType: 0,
      },
    },
    userData: {},
    awards: {},
    goals: {},
    goalDay: 0,
    liked: [],
    muted: [],
    drawn: {},
    wishes: {},
  };
}
