/*
 * Supplies the tables, texts, prizes and skin that the weekend boss needs. The list of bosses
 * becomes one stage each, and the prize lists bring both table rows and packages, which are merged
 * into the content below.
 */
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { WEEKEND_BOSS } from '#game/ui/activity/weekendBoss/weekendActs';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, idsOf, table } from '#world/content/kit';
import { bossStage, modeRows } from '../bosses/stages';
import { functionOfAct } from '../frame/records';
import { prizeContent } from '../rankings/prizes';

const ids = idsOf('activity', 83);

/** The bosses by batch, from 1 on. */
const BOSSES = [
  ['Tide Wyrm', 100901],
  ['Magma Titan', 100903],
  ['Gale Wyrm', 100901],
  ['Thunder Titan', 100903],
  ['Pale King', 100902],
  ['Lich King', 100902],
] as const;

const prizes = prizeContent(ids.gift(0), [
  { rankType: Ranking.weekendBoss, needs: 0, batch: 1 },
  { rankType: Ranking.weekendBoss, needs: 0, batch: 2, special: Item.heroChest },
]);
/**
 * The stage number is the position plus one, and so equals the batch: the Pale King is fifth and
 * belongs to batch 5. Moving a boss in the list changes the week in which he comes.
 */
const stages = BOSSES.map(([name, sk_lookface], n) => bossStage(MapType.weekendBoss, n + 1, name, { sk_lookface }));

/**
 * The stages are keyed by sk_id, the same id that a fight is checked against.
 */
export const content: FeatureContent = {
  functions: { [functionOfAct(WEEKEND_BOSS)]: { name: 'Weekend Boss', desc: 'Another boss each weekend.', icon: 'crowned-skull' } },
  settings: { WEEKEND_BOSS_SKIP_NEED_FIGHT_NUM: 2 },
  tables: [...modeRows(MapType.weekendBoss, 'Weekend Boss'), table<s_sgmap_item>('s_sgmap', ['sk_id'], stages), ...prizes.tables],
  packages: prizes.packages,
  skins: { Activity_WeekEndBossReward_tblSkin: '<s:Skin width="668" height="160"><t:ActLine/></s:Skin>' },
};
