/** The kinds of things that an id can refer to. */
export type Kind = keyof typeof homes;

/** The table and the column in which the ids, levels and so on of each kind are defined. */
export const homes = {
  item: ['s_item_type', 'sk_id'],
  card: ['s_card', 'sk_id'],
  gift: ['s_gift', 'sk_package_id'],
  skill: ['s_skill', 'sk_id'],
  /** The type of a skill, which is part of the skill's id. */
  'skill type': ['s_skill', 'sk_id'],
  buff: ['s_buff_info', 'sk_id'],
  attribute: ['s_effect', 'sk_id'],
  map: ['s_sgmap', 'sk_id'],
  chapter: ['s_chaptermap', 'sk_chapter_id'],
  'map type': ['s_activity_map', 'sk_type'],
  function: ['s_getway_detail', 'sk_id'],
  'goal text': ['s_comstr_ach', 'sk_id'],
  'hero level': ['s_card_lev', 'sk_id'],
  'hero rank': ['s_card_lev', 'sk_rank'],
  'hero star': ['s_card_star', 'sk_star'],
  'equipment star': ['s_equip', 'sk_star'],
  'team level': ['s_team', 'sk_lev'],
} as const;

/**
 * The columns that refer to ids, or ask for a level or star, as "table.column" without a number at the end. A column without a table counts
 * in every table. An empty cell refers to nothing, and a list to everything in it.
 */
export const references: Readonly<Record<string, Kind | undefined>> = {
  sk_itemtype: 'item',
  sk_item_id: 'item',
  sk_item_type: 'item',
  sk_cost_item: 'item',
  sk_cost_item_type: 'item',
  sk_grow_cost_type: 'item',
  sk_fast_hatch_item: 'item',
  sk_active_item_type: 'item',
  's_equip.sk_id': 'item',
  's_eudemon.sk_id': 'item',
  's_eudemon_egg.sk_id': 'item',
  's_item_compose.sk_id': 'item',

  sk_card_type: 'card',
  sk_comb_card: 'card',
  sk_comb_card_group: 'card',
  sk_lookface: 'card',
  sk_show_card: 'card',

  sk_gift: 'gift',
  sk_gift_id: 'gift',
  sk_package: 'gift',
  sk_package_id: 'gift',
  sk_multi_choice_package_id: 'gift',
  sk_recycle_package: 'gift',
  sk_achieveItem: 'gift',
  sk_boss_gift: 'gift',
  sk_activity_gift: 'gift',
  sk_fighting_gift: 'gift',
  sk_chapter_gift: 'gift',

  's_card_skill.sk_skill': 'skill',
  's_card_skin.sk_skill': 'skill',
  's_godking_skill.sk_skill': 'skill',
  sk_comb_skill: 'skill type',
  sk_comb_skilltype_group: 'skill type',
  sk_passive_skill: 'skill type',
  sk_power_skill: 'skill type',
  sk_awake_skill: 'skill type',

  sk_buff_desc_id: 'buff',
  's_buff_icon.sk_id': 'buff',
  's_buff_word.sk_id': 'buff',
  'buff_special_type.sk_id': 'buff',

  sk_attr_type: 'attribute',
  's_battle_power.sk_id': 'attribute',

  sk_need_pass_map: 'map',
  sk_battle_id: 'map',
  's_offline.sk_id': 'map',
  's_sgmap.sk_chapter': 'chapter',
  sk_activity_type: 'map type',

  sk_getway: 'function',
  sk_getways: 'function',
  sk_go_getway: 'function',

  sk_descInfo: 'goal text',

  sk_team_lev: 'team level',
  's_sgmap.sk_need_lev': 'team level',
  sk_need_card_star: 'hero star',
  's_skill.sk_unlock_lv': 'hero level',
  's_wicked_equip.sk_lev': 'hero level',
  's_god_equip_star.sk_cost_equip_star': 'equipment star',
};
