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
/** The damage of each tier. The client shows it without decimals, from 100,000 on in thousands and from a million on in millions. */
const TIERS = [
  0, 500, 4000, 13_500, 32_000, 62_500, 108_000, 171_000, 256_000, 364_000, 440_000, 520_000, 600_000, 680_000, 760_000, 840_000, 920_000,
  1e6, 2e6, 3e6,
];

const tiers = TIERS.map((damage, n) => ({ sk_id: n + 1, sk_val_min: damage, sk_gift: ids.gift(n + 1) }));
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
