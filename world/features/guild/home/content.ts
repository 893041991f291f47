/*
 * Supplies the tables and settings for guild jobs and levels. The rights of a job are built up
 * from those of the job below it, and the rows of the levels are computed from two lists that run
 * in parallel.
 */
import type { s_guild_job_item } from '#game/data/tables/s_guild_job';
import type { s_guild_up_item } from '#game/data/tables/s_guild_up';
import { GuildJob } from '#wire/GuildJob';
import { Item } from '#wire/Item';
import { type FeatureContent, Page, shine, table } from '#world/content/kit';

/**
 * The entry at index i belongs to level i + 1, here and in the next list, so both need the same
 * length. Level 5 takes 3000 points and has room for 26 members.
 */
const POINTS_OF_LEVELS = [0, 50, 400, 1200, 3000, 6000, 10_000, 16_000, 25_000, 40_000, 60_000, 85_000];
const MEMBERS_OF_LEVELS = [10, 14, 18, 22, 26, 28, 30, 32, 35, 40, 45, 50];

/**
 * A right that is left out counts as not held, because `holdsRight` only looks for a truthy value
 * in the row.
 */
const officialsRights = { sk_chat_recruit: 1, sk_add_member: 1, sk_set_leader_allow: 1 };
const deputysRights = {
  ...officialsRights,
  ...{ sk_set_job2: 1, sk_del_member: 1, sk_set_allow_power: 1, sk_set_announce: 1, sk_up_guild: 1, sk_refresh_shop: 1 },
};
const leadersRights = { ...deputysRights, sk_chg_leader: 1, sk_job_quick_set: 1, sk_sk_bind_wxq: 1 };

/**
 * The limits for jobs grow with the index of the level: at level 5 the index is 4, which gives 2
 * for `sk_leader2_max_member`, 3 officials and 6 elites.
 */
export const content: FeatureContent = {
  homes: { 'guild level': ['s_guild_up', 'sk_id'] },
  items: {
    [Item.merit]: { name: 'Merit', quality: 4, page: Page.none, icon: 'ribbon-medal', desc: 'Earned by serving your own.' },
  },
  settings: {
    GUILD_CHANGE_NAME_COST: 500,
    GUILD_SET_ANNOUNCE_LIMIT_DAY: 2,
    GUILE_SHOP_REFRESH_NUM: 3,
    GUILD_BOSS_DMG_AWARD_TIME: 2050,
  },
  tables: [
    table<s_guild_job_item & { sk_id: number }>(
      's_guild_job',
      ['sk_id'],
      [
        { sk_id: GuildJob.leader, sk_name: 'Leader', sk_salary_add: 5, ...leadersRights },
        { sk_id: GuildJob.deputy, sk_name: 'Deputy', sk_salary_add: 4, ...deputysRights },
        { sk_id: GuildJob.official, sk_name: 'Official', sk_salary_add: 3, ...officialsRights },
        { sk_id: GuildJob.elite, sk_name: 'Elite', sk_salary_add: 2 },
        { sk_id: GuildJob.member, sk_name: 'Member', sk_salary_add: 1 },
      ],
    ),
    table<s_guild_up_item & { sk_id: number }>(
      's_guild_up',
      ['sk_id'],
      POINTS_OF_LEVELS.map((sk_up_point, i) => ({
        sk_id: i + 1,
        sk_up_point,
        sk_max_member: MEMBERS_OF_LEVELS[i],
        sk_leader2_max_member: 1 + Math.floor(i / 4),
        sk_official_max_member: 1 + Math.floor(i / 2),
        sk_elite_max_member: 2 + i,
      })),
    ),
  ],
  effects: () => ({ gonghuimeizi1: { ani: shine('#ffe070') }, gonghuimeizi2: { ani: shine('#7ac8ff') } }),
};
