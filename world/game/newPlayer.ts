import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { heroOf } from './heroOf';
import type { Player } from './Player';
import type { Tables } from './Tables';

/** Who stands by a new player, the main hero first, and where. */
const HEROES = [
  [101000, 2],
  [100110, 5],
] as const;
const PLACES = 9;
const EUDEMONS = 5;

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
  const heroes = HEROES.map(([idCardType]) => heroOf(tables, { idCard: ++lastObject, idCardType, u8Lev: 1 }));
  const posObj = new Array<number>(PLACES).fill(0);
  for (const [i, [, place]] of HEROES.entries()) posObj[place - 1] = heroes[i].idCard;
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
    items: {},
    equipment: {},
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
    muted: [],
    drawn: {},
    wishes: {},
  };
}
