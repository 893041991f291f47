import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Func } from '#wire/Func';
import { pieceOf } from '#world/content/ids';
import { wayToHero } from '#world/content/tables/bag';
import { cityShops } from '../general/wares';
import { arenaShelves, contractShelves, guildShelves, openWares, plainShops } from '../modes/wares';
import type { Ware } from './Shop';

/** The function that leads to each shop, or to the mode in which the shop is. */
const WAYS: Readonly<Record<number, number>> = {
  [ShopType.heroes]: Func.cityShop,
  [ShopType.treasure]: Func.shop,
  [ShopType.talents]: Func.talentShop,
  [ShopType.ingots]: Func.ingotShops,
  [ShopType.league]: Func.leagueShop,
  [ShopType.camps]: Func.campShops,
  [ShopType.eudemons]: Func.eudemonShop,
  [ShopType.helpTotal]: Func.helpShop,
  [ShopType.helpWeekly]: Func.helpShop,
  [ShopType.wickedEquip]: Func.voidShop,
  [ShopType.serverPK]: Func.serverPk,
  [ShopType.serverBattle]: Func.serverBattle,
};
const steppedShops = [
  [Func.arenaShop, arenaShelves],
  [Func.guild, guildShelves],
  [Func.godKingContract, contractShelves],
] as const;

/** The wares of all these shops: those that they have from the start, or also what each step adds. */
const waresByWay = (withSteps: boolean): (readonly [way: number, wares: readonly Ware[]])[] => [
  ...[...cityShops, ...plainShops].map(({ type, wares }) => [WAYS[type], typeof wares === 'function' ? [] : wares] as const),
  ...steppedShops.map(([way, shelves]) => [way, openWares(shelves, () => withSteps)] as const),
];

/**
 * The functions through which the player gets pieces of a hero: the shops that have them from the start, else those that add them later. If
 * nobody sells them, the way is that to the hero himself.
 */
export function waysToPieces(hero: number): number[] {
  const sells = (wares: readonly Ware[]) => wares.some(({ items }) => items.some(([itemType]) => itemType === pieceOf(hero)));
  const shops = (withSteps: boolean) => waresByWay(withSteps).flatMap(([way, wares]) => (sells(wares) ? [way] : []));
  return [shops(false), shops(true)].find((ways) => ways.length) ?? [wayToHero(hero)];
}
