import type { s_shop_unlock_show_item } from '#game/data/tables/s_shop_unlock_show';
import { E_SHOP_UNLOCK_CONDITION } from '#game/data/tables/s_shop_unlock_show';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { Func } from '#wire/Func';
import type { MoodName } from '#world/content/art/moods';
import type { FeatureContent } from '#world/content/kit';
import { idsOf, table } from '#world/content/kit';
import { shopPictures } from '../base/content';
import { arenaShelves, contractShelves, guildShelves, WARES_A_STEP, waresOfStep } from './wares';

const ids = idsOf('shop', 11);

/** The times of day (HHMM) at which the guild shop gets new stock. */
export const GUILD_RESTOCKS = [800, 2000];

const stepped = [
  [ShopType.arena, E_SHOP_UNLOCK_CONDITION.MAPID, arenaShelves],
  [ShopType.guild, E_SHOP_UNLOCK_CONDITION.GUILD_LEV, guildShelves],
  [ShopType.contract, E_SHOP_UNLOCK_CONDITION.MAPID, contractShelves],
] as const;

/** The package that shows which wares a step adds. */
const previewOf = (shopType: number, step: number) => ids.gift(10 * shopType + step);

/**
 * The unlock rows of the shops. The first row of each shop counts the wares that are there from the start; its condition is map 0, which
 * everybody has passed.
 */
const unlockRows = stepped.flatMap(([sk_shoptype, sk_param_type, { first, steps }]) => [
  { sk_shoptype, sk_param_type: E_SHOP_UNLOCK_CONDITION.MAPID, sk_param_val: 0, sk_addnum: first, sk_gift: 0 },
  ...steps.map((sk_param_val, step) => ({
    sk_shoptype,
    sk_param_type,
    sk_param_val,
    sk_addnum: WARES_A_STEP,
    sk_gift: previewOf(sk_shoptype, step),
  })),
]);

const previews = stepped.flatMap(([shopType, , shelves]) =>
  shelves.steps.map((_needed, step) => [previewOf(shopType, step), waresOfStep(shelves, step).flatMap(({ items }) => items)]),
);

const plainPage = (title: string, mood: MoodName) => `<s:Skin><t:Shop title="${title}" mood="${mood}"/></s:Skin>`;

export const content: FeatureContent = {
  tables: [table<s_shop_unlock_show_item>('s_shop_unlock_show', ['sk_shoptype', 'sk_param_val'], unlockRows)],
  packages: Object.fromEntries(previews),
  settings: {
    GUILD_SHOP_BUY_NUM: 3,
    ...Object.fromEntries([1, 2, 3, 4, 5, 6].map((n) => [`GUILD_SHOP_REFRESH_TIME${n}`, GUILD_RESTOCKS[n - 1] ?? 0])),
  },
  functions: {
    [Func.arenaShop]: { name: 'Arena Shop', desc: 'Spend what you have won.', icon: 'laurels', level: 10 },
    [Func.campShops]: { name: 'Camp Shop', desc: 'Pieces of the heroes of every camp.', icon: 'temple-gate', level: 14 },
    [Func.eudemonShop]: { name: 'Eudemon Shop', desc: 'Eggs, hammers and seals.', icon: 'egg-clutch', level: 10 },
    [Func.helpShop]: { name: "Helpers' Shop", desc: 'Thanks for your help.', icon: 'love-letter', level: 15 },
  },
  pictures: () =>
    shopPictures({
      [ShopType.serverPK]: ['Champions', 'gold', 'crown-coin'],
      [ShopType.serverBattle]: ['Spoils of War', 'ember', 'crossed-axes'],
      [ShopType.camps]: ['Six Camps', 'noon', 'temple-gate'],
      [ShopType.helpTotal]: ['All Time', 'rose', 'shaking-hands'],
      [ShopType.helpWeekly]: ['This Week', 'sea', 'love-letter'],
      [ShopType.ore]: ['Ore', 'desert', 'gold-mine'],
      [ShopType.eudemons]: ['The Nest', 'forest', 'egg-clutch'],
      [ShopType.wickedEquip]: ['Dark Wares', 'void', 'crystal-shine'],
    }),
  skins: {
    ShopCampSkin: plainPage('Camp Shop', 'noon'),
    ShopWeekResetSkin: plainPage('Weekly Shop', 'ember'),
    ShopHelpSkin: plainPage("Helpers' Shop", 'rose'),
    ShopEudemonSkin: plainPage('Eudemon Shop', 'forest'),
    ShopWickedEquipSkin: plainPage('Void Shop', 'void'),
  },
};
