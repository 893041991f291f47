import type { s_boss_dmg_lev_item } from '#game/data/tables/s_boss_dmg_lev';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { bossStage, modeRows } from '../bosses/stages';
import { prizeContent } from '../rankings/prizes';

const ids = idsOf('activity', 82);
const NIGHT_WYRM = 100901;
const TIERS = 20;

const tiers = Array.from({ length: TIERS }, (_, n) => ({ sk_id: n + 1, sk_val_min: 500 * n ** 3, sk_gift: ids.gift(n + 1) }));
const prizes = prizeContent(ids.gift(100), [{ rankType: Ranking.openServerBoss, needs: 0 }]);

const tierGoods = (tier: number): Goods => [
  [Item.gold, 2000 * tier],
  [Item.breakthroughStone, 5 * tier],
];

export const content: FeatureContent = {
  settings: { OPEN_SERVER_BOSS_FORMATION_STYLE: 1 },
  tables: [
    ...modeRows(MapType.openServerBoss, 'Wyrm Raid'),
    table<s_sgmap_item>('s_sgmap', ['sk_id'], [bossStage(MapType.openServerBoss, 1, 'Night Wyrm', { sk_lookface: NIGHT_WYRM })]),
    table<s_boss_dmg_lev_item>('s_boss_dmg_lev', ['sk_id'], tiers),
    ...prizes.tables,
  ],
  packages: { ...prizes.packages, ...Object.fromEntries(tiers.map(({ sk_id, sk_gift }) => [sk_gift, tierGoods(sk_id)])) },
  templates: {
    /** The badge of a tier, its number and its rewards, 112 pixels high. */
    BossTier: ({ look }) => `
      <t:Cell${look ? ` look="${look}"` : ''}/>
      <s:Image id="icon" left="16" verticalCenter="0" width="88" height="88"/><s:BitmapLabel id="lev" font="ywmf103_1_fnt" left="114" verticalCenter="0"/>
      <t:Slots to="2" size="84" right="18" verticalCenter="0"/>`,
  },
  skins: { Activity_openBoss_award_tblSkin: '<s:Skin height="112"><t:BossTier/></s:Skin>' },
};
