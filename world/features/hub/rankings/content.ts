import type { s_toptenz_like_reward_item } from '#game/data/tables/s_toptenz_like_reward';
import { Item } from '#wire/Item';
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
/** The rankings whose places are rewarded each week. */
export const REWARDED = [...RANKED_HEROES, ...RANKED_EUDEMONS];
export const REWARDED_PLACES = 6;

const band = (last: number, diamonds: number): Band => [
  last,
  [
    [Item.diamonds, diamonds],
    [Item.gold, 100 * diamonds],
  ],
];
const bands = [band(1, 40), band(3, 20), band(REWARDED_PLACES, 10)];
const rewards = REWARDED.map((topType) => placeRewards(topType, ids.gift(1), bands));

export const content: FeatureContent = {
  tables: [
    ...rewards.map((reward) => reward.table),
    table<s_toptenz_like_reward_item & { sk_id: number }>(
      's_toptenz_like_reward',
      ['sk_id'],
      LEAGUE_BOSSES.map((boss) => ({ sk_id: Ranking.leagueBoss + boss, sk_max_count: LIKES_A_DAY })),
    ),
  ],
  // All of them have the same rewards.
  packages: rewards[0].packages,
  templates: {
    /** The place `n` of the best three players, with head, name and ribbon. */
    Podium: (values) => `
      <s:Group id="s${values.n}" width="190" height="196"${rest(values, 'n')}>
        <s:Component id="head${values.n}" skinName="playerheadSkin" horizontalCenter="0" top="20"/>
        <s:Group left="0" right="0" top="140" height="40">
          <s:Image source="ui_pill_png" left="10" right="10" top="3" bottom="3"/><s:Image id="namecard${values.n}" ${fill}/>
          <t:Text id="pos_name${values.n}" tone="light" size="21" left="10" right="10" textAlign="center" verticalCenter="0" maxLines="1"/>
        </s:Group>
        <t:Text tone="title" size="40" text="${values.n}" left="12" top="20"/>
      </s:Group>`,
    /** The player who is selected in a ranking, with his hero. These are the `chosenParts`. */
    ChosenPlayer: () => `
      <s:Group left="20" right="20" top="0" height="300">
        <s:Image source="banner_night_jpg" fillMode="cover" left="5" right="5" top="5" bottom="5"/>
        <s:Image source="ui_frame_png" left="0" right="0" top="0" bottom="0"/>
        <s:Group right="50" top="0" bottom="0" width="230" touchEnabled="false">
          <s:Image source="ui_pedestal_png" bottom="16" width="230" height="72"/>
          <s:UIMapRole id="Model" x="45" y="84" width="250" height="300" scaleX="0.56" scaleY="0.56" touchEnabled="false"/>
        </s:Group>
        <s:Group id="Artifact_g" right="20" top="20" width="56" height="56" visible="false" touchEnabled="false" touchChildren="false">
          <t:Anchor id="Artifact_ani" x="28" y="28"/><s:Image id="btnArtifact" width="56" height="56"/>
        </s:Group>
        <t:Text id="nobody" tone="light" size="26" text="This place is waiting." left="40" verticalCenter="0"/>
        <s:Group id="g_CurPlayerHead" left="24" top="28" width="390" height="120">
          <s:Component id="head" skinName="playerheadSkin" left="0" top="4"/>
          <s:Group left="126" right="0" top="10" height="46">
            <s:Image source="ui_pill_png" left="10" right="10" top="3" bottom="3"/><t:Ribbon tone="light" width="264" height="46"/>
          </s:Group>
          <t:Text id="Lev" tone="light" size="24" left="10" top="132"/>
          <t:Pill id="Power" group="g_curPower" sign="crossed_swords" left="126" top="66"/>
          <t:Pill id="Score" group="g_curScore" sign="star_medal" left="126" top="66"/>
        </s:Group>
        <t:Row id="g_qua" gap="10" left="34" top="152" height="44" touchEnabled="false" touchChildren="false">
          <s:Group><t:Anchor id="qua_eff" horizontalCenter="0" verticalCenter="0"/><s:Image id="quaName"/></s:Group>
          <t:Row id="g_hur_star" gap="2"><s:Image source="ui_star_png" width="30" height="30"/><t:Text id="hur_star_num" tone="gold" size="24"/></t:Row>
        </t:Row>
        <t:Row id="g_eudemon_name" gap="8" left="34" top="152" height="44">
          <s:Image id="eudemon_qua" width="44" height="44"/><t:Text id="eudemon_name" tone="light" size="26"/>
        </t:Row>
        <t:Button id="btnInfo" small="1" label="Details" width="170" left="30" bottom="16"/>
      </s:Group>`,
    /** A value in the player's own line of the hall. */
    OwnValue: ({ id, group, name = '', nameId }) => `
      <t:Row id="${group}" gap="10" right="28" verticalCenter="0">
        <t:Text${nameId ? ` id="${nameId}"` : ''} tone="quiet" size="23" text="${name}"/><t:Text id="${id}" tone="accent" size="27"/>
      </t:Row>`,
  },
};
