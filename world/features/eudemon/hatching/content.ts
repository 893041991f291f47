import type { s_eudemon_egg_item } from '#game/data/tables/s_eudemon_egg';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, Page, table } from '#world/content/kit';
import { eggs } from './eggs';
import { pictures } from './pictures';

const eggRows = Object.entries(eggs).map(([id, { seconds, hammer }]) => ({
  sk_id: Number(id),
  sk_hatch_time: seconds,
  sk_fast_hatch_item: hammer,
  sk_headimage: `egg_${id}_png`,
  sk_eggimage: `nest_${id}_jpg`,
}));

const ways = { from: [Func.eudemonShop], to: Func.eudemons };

export const content: FeatureContent = {
  tables: [table<s_eudemon_egg_item>('s_eudemon_egg', ['sk_id'], eggRows)],
  settings: { SPEED_EUDEMON_HATCH_NUM: 2, EUDEMONS_FASTHATCHSKIN_NUM: 10 },
  functions: { [Func.fastHatch]: { name: 'Fast Hatch', desc: 'A hammer opens an egg at once.', icon: 'hammer-break', level: 17 } },
  // The number of hatch slots by VIP level, and by growth VIP level, which ends at 5.
  privileges: { 82: [2, 2, 3, 3, 4, 4, 5, 5, 6], 519: [2, 2, 2, 3, 4, 6] },
  items: {
    [Item.frostHammer]: {
      name: 'Frost Hammer',
      quality: 4,
      page: Page.things,
      icon: 'flat-hammer',
      desc: 'Opens a Frost Egg at once.',
      ...ways,
    },
    [Item.groveHammer]: {
      name: 'Grove Hammer',
      quality: 5,
      page: Page.things,
      icon: 'stake-hammer',
      desc: 'Opens a Grove Egg at once.',
      ...ways,
    },
    [Item.stormHammer]: {
      name: 'Storm Hammer',
      quality: 6,
      page: Page.things,
      icon: 'warhammer',
      desc: 'Opens a Storm Egg at once.',
      ...ways,
    },
    [Item.groveEgg]: {
      name: 'Grove Egg',
      quality: 6,
      page: Page.eggs,
      icon: 'egg_80003_png',
      desc: 'Moss grows on it overnight. Some Grove Eggs hold an Alder.',
      ...ways,
    },
    [Item.stormEgg]: {
      name: 'Storm Egg',
      quality: 8,
      page: Page.eggs,
      icon: 'egg_80004_png',
      desc: 'It hums before a thunderstorm. Most Storm Eggs hold a Squall, the others an Umbra.',
      ...ways,
    },
  },
  pictures,
};
