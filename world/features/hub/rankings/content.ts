import type { s_toptenz_like_reward_item } from '#game/data/tables/s_toptenz_like_reward';
import { Attr } from '#wire/Attr';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, fill, idsOf, rest, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { type Band, placeRewards } from '../../pvp/rankings/placeRewards';

const ids = idsOf('hub', 2);
const RANKED_STAR = 5;
const LIKES_A_DAY = 3;
const LEAGUE_BOSSES = [0, 1, 2, 3, 4, 5];

export const RANKED_HEROES = Object.keys(heroes)
  .map(Number)
  .filter((cardType) => heroes[cardType].star === RANKED_STAR);
const RANKED_EUDEMONS = [880001, 880002, 880003, 880004, 880005];

const band = (last: number, diamonds: number): Band => [
  last,
  [
    [Attr.diamonds, diamonds],
    [Attr.gold, 100 * diamonds],
  ],
];
const bands = [band(1, 200), band(3, 100), band(6, 50)];
const rewards = [...RANKED_HEROES, ...RANKED_EUDEMONS].map((topType) => placeRewards(topType, ids.gift(1), bands));

export const content: FeatureContent = {
  tables: [
    ...rewards.map((reward) => reward.table),
    table<s_toptenz_like_reward_item & { sk_id: number }>(
      's_toptenz_like_reward',
      ['sk_id'],
      LEAGUE_BOSSES.map((boss) => ({ sk_id: Ranking.leagueBoss + boss, sk_max_count: LIKES_A_DAY })),
    ),
  ],
  // All of them pay the same.
  packages: rewards[0].packages,
  templates: {
    /** The place `n` of the best three, with its head, name and ribbon. */
    Podium: (values) => `
      <s:Group id="s${values.n}" width="190" height="196"${rest(values, 'n')}>
        <s:Component id="head${values.n}" skinName="playerheadSkin" horizontalCenter="0" top="20"/>
        <s:Group left="0" right="0" top="140" height="40">
          <s:Image source="ui_pill_png" ${fill}/><s:Image id="namecard${values.n}" ${fill}/>
          <t:Text id="pos_name${values.n}" tone="light" size="21" left="10" right="10" textAlign="center" verticalCenter="0" maxLines="1"/>
        </s:Group>
        <t:Text tone="title" size="40" text="${values.n}" left="12" top="20"/>
      </s:Group>`,
    /** One kind of value in the own line of the hall. */
    OwnValue: ({ id, group, name = '', nameId }) => `
      <t:Row id="${group}" gap="10" right="28" verticalCenter="0">
        <t:Text${nameId ? ` id="${nameId}"` : ''} tone="quiet" size="23" text="${name}"/><t:Text id="${id}" tone="accent" size="27"/>
      </t:Row>`,
  },
};
