/** The three early goals whose common reward is a hero. */
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { AchieveType } from '#wire/AchieveType';
import { MapType } from '#wire/MapType';

export const MAIN_QUEST_ACT = 236;

/** Their achievement types, in the order in which they are shown. The first counts the maps of the main line. */
export const mAchiArr: readonly number[] = [AchieveType.mainQuestRewards, 120213, 220228];

/** Whether a goal is reached. It then stays claimable, as goals are never claimed one by one. */
export const isReached = (type: number): boolean => !!s_achieve.Ins.QueryCanGet(type);

/** The progress in maps, such as "4/20". */
export function mapProgress(): string | undefined {
  const [first] = s_achieve.Ins.QueryAllAchiData(AchieveType.mainQuestRewards);
  if (!first) return undefined;
  const numberOf = (map: number) => s_sgmap.Ins.numberOf(map, MapType.mainLine);
  return `${numberOf(Math.min(first.GetCurVal(), first.sk_goalVal))}/${numberOf(first.sk_goalVal)}`;
}
