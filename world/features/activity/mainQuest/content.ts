import type { s_main_quest_item } from '#game/data/tables/s_main_quest';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TaskType } from '#game/model/TaskMgr';
import { mAchiArr } from '#game/ui/activity/mainQuest/mainQuestGoals';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { pieceOf } from '#world/content/ids';
import { banner, type FeatureContent, idsOf, table } from '#world/content/kit';
import { FIRST_MAP } from '#world/content/tables/maps';

const ids = idsOf('activity', 25);
const VEX = 106200;
const PIECES_A_HERO = 30;
export const HERO_GIFT = ids.gift(1);
export const [MAPS, RECRUITS, TEAM_LEVEL] = mAchiArr;

/** The skin has its own texts for these goals. */
export const goals = [
  { counter: MAPS, goal: FIRST_MAP + 14, text: 'Pass the first maps', way: Func.mainLineBattle, gift: [Item.diamonds, 100] },
  { counter: RECRUITS, goal: 10, text: 'Recruit {0} heroes', way: Func.recruitment, gift: [Item.recruitmentScroll, 3] },
  { counter: TEAM_LEVEL, goal: 15, text: 'Reach team level {0}', way: Func.quickFight, gift: [Item.breakthroughStone, 100] },
] as const;

export const content: FeatureContent = {
  functions: {
    [Func.mainQuestRewards]: { name: 'A Hero Awaits', desc: 'Three goals, and a hero for them.', icon: 'ninja-head', level: 4 },
  },
  tables: [
    table<s_main_quest_item>('s_main_quest', ['sk_id'], [{ sk_id: 1, sk_type: TaskType.mainQuest, sk_order: 0, sk_gift_id: HERO_GIFT }]),
  ],
  // The gifts for the goals are given together with the hero, so the goals themselves give nothing.
  goals: Object.fromEntries(
    goals.map(({ counter, goal, text }, k) => [ids.row(k + 1), { group: AchieveGroup.mainQuest, counter, goal, text, gift: 0 }]),
  ),
  goalWays: Object.fromEntries(goals.map(({ counter, way }) => [counter, way])),
  packages: {
    [HERO_GIFT]: [[pieceOf(VEX), PIECES_A_HERO]],
    ...Object.fromEntries(goals.map(({ gift }, k) => [ZX_GLOBAL.CUNNUNG_GOD_ACHI_GIFT[k], [gift]])),
  },
  pictures: () => ({ cunning_god_land_jpg: banner('void', undefined, 614, 370) }),
  templates: {
    /** Goal `n`, with its gift and its button. */
    HeroGoal: ({ n, text }, inside) => `
      <s:Group width="596" height="118">
        <t:Cell/><t:Slot id="item${n}" size="88" left="16" verticalCenter="0"/>
        <t:Row down="1" gap="6" align="left" left="122" verticalCenter="0"><t:Text size="25" text="${text}"/>${inside}</t:Row>
        <t:Button id="btnDay${n}" dye="blue" small="1" width="148" right="16" verticalCenter="0"/>
      </s:Group>`,
  },
};
