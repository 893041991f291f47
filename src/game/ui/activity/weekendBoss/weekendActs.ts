/** The weekend boss. The activity's lines only tell which camp belongs to which batch. */
export const WEEKEND_BOSS = 2572;
/** The activities of the reward page. */
export const WeekendTasks = { elementFights: 2574, fights: 2575, damage: 2576, twilightFights: 2577, allDamage: 10463 } as const;

const ELEMENT_CAMPS = [1, 2, 3, 4];
const TWILIGHT_CAMPS = [5, 6];

/** The activities whose lines count in a week of this camp, in the order of the page. */
export function tasksOfCamp(camp: number): number[] {
  const { elementFights, fights, damage, twilightFights, allDamage } = WeekendTasks;
  const isLeftOut = (actId: number) =>
    (actId === elementFights && !ELEMENT_CAMPS.includes(camp)) || (actId === twilightFights && !TWILIGHT_CAMPS.includes(camp));
  return [allDamage, elementFights, fights, damage, twilightFights].filter((actId) => !isLeftOut(actId));
}
