import type { GodKingCamps } from '#game/data/bases/GodKingCamps';
import type { s_godking_item } from '#game/data/tables/s_godking';
import type { s_skill_spskill_show_item } from '#game/data/tables/s_skill_spskill_show';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { type FeatureContent, idsOf, Page, rest, table } from '#world/content/kit';
import { godKingSkills, heroes } from '#world/content/tables/heroes';

const ids = idsOf('hero', 22);
export const DIVINE_SPARK = ids.item(1);

const UNLOCK_FLOOR = 10;
/** The god king of thunder needs a higher floor than the others. */
const LOCKED = 108104;
const LOCKED_UNTIL = 20;
const TOWER = 1;
const floor = (n: number) => mapIdOf(MapType.trialTower, n);

/** The tab in the temple for the camp of a god king. The elements share one tab. */
export const tabOfCamp = (camp: number): number => Math.max(1, camp - 3);

const godKings = Object.entries(heroes).flatMap(([type, { subCamp }]) => (subCamp ? [{ type: Number(type), camp: subCamp }] : []));

const pair = (sk_camp1: number, sk_camp2: number, sk_cost_num: number) => ({
  sk_camp1,
  sk_camp2,
  sk_camp_rate1: sk_camp1 === sk_camp2 ? 10_000 : 5000,
  sk_camp_rate2: sk_camp1 === sk_camp2 ? 0 : 5000,
  sk_cost_item: DIVINE_SPARK,
  sk_cost_num,
});

const ELEMENTS = [1, 2, 3, 4];

const towerHints = Array.from({ length: LOCKED_UNTIL }, (_, passed) => ({
  sk_kind: TOWER,
  sk_map: passed && floor(passed),
  sk_unlock_desc1: `Floor ${passed < UNLOCK_FLOOR ? UNLOCK_FLOOR : LOCKED_UNTIL}`,
  sk_unlock_desc2: passed < UNLOCK_FLOOR ? 'opens the temple' : `frees ${heroes[LOCKED].name}`,
}));

export const content: FeatureContent = {
  tables: [
    table<s_godking_item>(
      's_godking',
      ['sk_id'],
      godKings.map(({ type, camp }) => ({
        sk_id: type,
        sk_godking_type: tabOfCamp(camp),
        ...(type === LOCKED && { sk_unlock_type: TOWER, sk_unlock_val: floor(LOCKED_UNTIL) }),
      })),
    ),
    table<GodKingCamps>(
      's_godking_compose',
      ['sk_camp1', 'sk_camp2'],
      ELEMENTS.flatMap((camp) => ELEMENTS.slice(camp - 1).map((other) => pair(camp, other, 100))),
    ),
    table<GodKingCamps>('s_godking_compose2', ['sk_camp1'], [pair(5, 5, 200)]),
    table<GodKingCamps>('s_void_godking_compose', ['sk_camp1'], [pair(6, 6, 200)]),
    table<s_skill_spskill_show_item>(
      's_skill_spskill_show',
      ['sk_card_type'],
      godKings.map(({ type, camp }) => ({ sk_card_type: type, sk_skill_id: godKingSkills[camp], sk_type: 1 })),
    ),
    table<(typeof towerHints)[number]>('s_godking_unlock_desc', ['sk_kind', 'sk_map'], towerHints),
  ],
  functions: {
    [Func.godKingTemple]: { name: 'God-King Temple', desc: 'Two great heroes become a god king.', icon: 'crown', level: 40 },
    [Func.godKingTempleTab2]: { name: 'Temple of the Sun', desc: 'Two heroes of the light become a god king.', icon: 'sun', level: 40 },
  },
  items: {
    [DIVINE_SPARK]: {
      name: 'Divine Spark',
      quality: 6,
      page: Page.things,
      icon: 'holy-symbol',
      desc: 'A hundred or more make one god king of two heroes.',
      from: [Func.godKingContract],
      to: Func.godKingTemple,
    },
    [Item.hurHero]: { name: 'HUR Hero', quality: 6, page: Page.none, icon: 'hooded-figure', desc: 'Any hero of thirteen stars.' },
  },
  packages: { [ids.gift(1)]: [[DIVINE_SPARK, 100]] },
  goals: {
    [ids.row(1)]: {
      group: 0,
      counter: AchieveType.godKingUnlock,
      goal: floor(UNLOCK_FLOOR),
      text: `Pass floor ${UNLOCK_FLOOR} of the Trial Tower`,
      gift: ids.gift(1),
    },
  },
  templates: {
    /** The parts for `showSpecialSkill`. */
    SpecialSkill: (place) => `
      <s:Group id="gSkill" width="120" height="108" touchChildren="false"${rest(place)}>
        <s:Image source="ui_round_png" left="20" width="80" height="80"/><s:Image id="skillIcon" left="32" top="12" width="56" height="56"/>
        <t:Text id="skillType" tone="light" size="20" horizontalCenter="0" bottom="0"/>
      </s:Group>`,
  },
};
