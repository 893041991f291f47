import type { s_user_lookface_item } from '#game/data/tables/s_user_lookface';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, icon, Page, plainScenery, table } from '#world/content/kit';

const FREE_HEADS = [...ZX_GLOBAL.COMMON_HEAD, 101001, 102201, 101002, 104200];
const HERO_HEADS = [101100, 101102, 102100, 102101, 103101, 103102];

export const content: FeatureContent = {
  tables: [
    table<s_user_lookface_item>(
      's_user_lookface',
      ['sk_id'],
      [...FREE_HEADS, ...HERO_HEADS].map((sk_id) => ({ sk_id, sk_group: FREE_HEADS.includes(sk_id) ? 1 : 0 })),
    ),
  ],
  settings: { LEAGUE_CHANGE_NAME_COST: 500 },
  items: {
    [Item.renameCard]: {
      name: 'Rename Card',
      quality: 4,
      page: Page.things,
      icon: 'id-card',
      desc: 'Pays for a new name on your player card.',
      to: Func.renaming,
    },
  },
  functions: {
    [Func.renaming]: { name: 'Rename', desc: 'Take another name.', icon: 'id-card' },
    [Func.reportPlayer]: { name: 'Reports', desc: 'Tell us who spoils the game.', icon: 'flying-flag', level: 10 },
    [Func.contestLineUps]: { name: 'Contest of Three', desc: 'Three teams against three.', icon: 'crossed-swords', map: 100005 },
  },
  pictures: () => ({
    card_stage_jpg: plainScenery('dusk', 600, 400),
    ufwd193_1_png: icon('speaker'),
    ufwd193_2_png: icon('speaker-off', 'ember'),
  }),
};
