import type { s_voyage_lev_item } from '#game/data/tables/s_voyage_lev';
import type { s_voyage_need_item } from '#game/data/tables/s_voyage_need';
import { RefreshKind } from '#game/ui/pve/voyage/voyageRules';
import { HOUR_S } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import {
  type FeatureContent,
  fill,
  type Goods,
  ground,
  idsOf,
  lettering,
  type MoodName,
  Page,
  rest,
  shine,
  table,
} from '#world/content/kit';

const ids = idsOf('pve', 15);
const LEVEL_GIFTS = 100;

export type VoyageEventRow = s_voyage_need_item & { sk_camp1: number; sk_camp2: number; sk_camp3: number };

const events: readonly (readonly [name: string, quality: number, camps: number[], star: number, reward: Goods[number]])[] = [
  ['Herring Run', 1, [1], 0, [Item.gold, 8000]],
  ['Lighthouse Oil', 1, [2], 0, [Item.heroExperience, 3000]],
  ['Driftwood Bay', 2, [3], 3, [Item.breakthroughStone, 20]],
  ['The Salt Road', 2, [4, 1], 3, [Item.gold, 20_000]],
  ["Smugglers' Cove", 3, [2, 3], 3, [Item.diamonds, 20]],
  ['Twin Reefs', 3, [1, 1], 3, [Item.harbourTicket, 1]],
  ['Pearl Divers', 4, [1, 4], 4, [Item.diamonds, 50]],
  ['The Iron Isles', 4, [2, 3, 4], 4, [Item.smithsHammer, 1]],
  ['Siren Rocks', 5, [1, 2, 3], 5, [Item.bottledWind, 2]],
  ['Ghost Fleet', 7, [2, 3, 4], 5, [Item.lesserSeal, 2]],
  ["The Kraken's Den", 9, [1, 2, 4], 6, [Item.recruitmentScroll, 3]],
  ['Edge of the World', 11, [1, 3, 4], 7, [Item.diamonds, 500]],
];

const levels = [
  { sk_team_lev: 1, sk_limit_quality: 5, sk_desc3: '' },
  { sk_team_lev: 40, sk_limit_quality: 8, sk_desc3: 'Voyages can bring seals.' },
  { sk_team_lev: 70, sk_limit_quality: 11, sk_desc3: 'Voyages can bring recruitment scrolls.' },
];

/** The moods by the tier of a quality. */
export const TIER_MOODS: readonly MoodName[] = ['night', 'forest', 'sea', 'void', 'desert', 'ember', 'gold', 'rose'];

const privileges = [
  ['Advanced', 'sailboat', 'Hard voyages come more often.'],
  ['Super', 'galleon', 'Heroic voyages come more often.'],
  ['Epic', 'compass', 'Epic voyages come more often.'],
  ['Legendary', 'anchor', `Legends come more often, from team level ${levels[1].sk_team_lev} on.`],
  ['Ultimate', 'ship_wheel', `The rarest come more often, from team level ${levels[2].sk_team_lev} on.`],
];

export const content: FeatureContent = {
  functions: { [Func.voyages]: { name: 'Voyages', desc: 'Send heroes out for treasures.', icon: 'galleon', level: 11, hidden: true } },
  settings: { VOYAGE_PRIVILEGE_FREE_NUM: 1, SPEED_COMPLETE_TASK_NUM: 1 },
  prices: { [RefreshKind.diamonds]: [10, 20, 30] },
  items: {
    [Item.harbourTicket]: {
      name: 'Harbour Ticket',
      quality: 3,
      page: Page.things,
      icon: 'ticket',
      desc: 'Brings six new voyages.',
      from: [Func.voyages],
      to: Func.voyages,
    },
    [Item.bottledWind]: {
      name: 'Bottled Wind',
      quality: 4,
      page: Page.things,
      icon: 'whirlwind',
      desc: 'Ends a voyage at once.',
      from: [Func.voyages],
      to: Func.voyages,
    },
  },
  packages: {
    ...Object.fromEntries(events.map(([, , , , reward], n) => [ids.gift(n + 1), [reward]])),
    ...Object.fromEntries(
      levels.map((_, n) => [
        ids.gift(LEVEL_GIFTS + n),
        [
          [Item.harbourTicket, 3],
          [Item.bottledWind, 2],
        ],
      ]),
    ),
  },
  tables: [
    table<VoyageEventRow>(
      's_voyage_need',
      ['sk_voyage_eventid'],
      events.map(([sk_name, sk_quality, [sk_camp1, sk_camp2 = 0, sk_camp3 = 0], sk_star], n) => ({
        sk_voyage_eventid: n + 1,
        sk_name,
        sk_quality,
        sk_run_time: HOUR_S * Math.ceil(sk_quality / 2),
        sk_camp1,
        sk_camp2,
        sk_camp3,
        sk_star,
        sk_num: sk_star ? 1 : 0,
        sk_info_value: 160 + 80 * sk_quality,
        sk_package_id: ids.gift(n + 1),
        sk_sort: events.length - n,
      })),
    ),
    table<s_voyage_lev_item & { sk_id: number }>(
      's_voyage_lev',
      ['sk_id'],
      levels.map((level, n) => ({ ...level, sk_id: n + 1, sk_gift: ids.gift(LEVEL_GIFTS + n) })),
    ),
  ],
  pictures: () => ({
    ...Object.fromEntries(TIER_MOODS.map((mood, n) => [`ywbg198_${n + 1}_png`, ground(mood)])),
    ...Object.fromEntries([3, 4, 5, 6, 7].map((star) => [`ywtybg024_${star}_png`, lettering(`${star} stars`, 'gold', 30)])),
  }),
  effects: () => ({ ui_txtqsg: { show: shine('#ffe08a') } }),
  templates: {
    /** The first parts in the rows of both kinds of voyages. */
    VoyageLine: () => `
      <s:Image id="qua_bg" ${fill}/>
      <t:Slot id="item" size="104" left="18" verticalCenter="0"/>
      <t:Text id="voyage_name" tone="light" size="26" left="138" top="16"/>
      <t:Row gap="8" left="138" top="54"><t:Text id="qua_desc" tone="light" size="21"/><t:Stars id="star" to="2" size="26"/></t:Row>`,
    /** Position `n` of a crew, with the camp that it needs. */
    CrewPlace: ({ n }) => `
      <s:Group id="g_pos${n}" width="120" height="160" touchEnabled="true" touchChildren="false">
        <s:Image source="ui_round_png" left="10" top="5" width="100" height="100"/>
        <s:Image source="sign_pirate_captain_png" left="25" top="20" width="70" height="70" alpha="0.3"/>
        <t:Slot id="card${n}" left="5" top="0"/>
        <s:Image id="need_camp${n}" horizontalCenter="0" bottom="0" width="46" height="46"/>
      </s:Group>`,
    /** The window for sending heroes. `crew` is placed on its upper panel. */
    Dispatch: ({ icon, foot }, crew) => `
      <t:Window title="Crew" width="680" height="1060">
        <t:Panel left="28" right="28" top="64" height="310">
          <t:Pill id="time" sign="hourglass" left="20" top="16"/>
          <t:Cost id="point_num" tone="ink" icon="${icon}" right="24" top="18"/>${crew}
        </t:Panel>
        <t:Panel left="28" right="28" top="382" bottom="${foot}">
          <t:Grid id="list" columns="5" gap="0" left="16" right="10" top="12" bottom="14"/>
          <t:Text id="no_card" tone="quiet" size="24" text="No hero is at home." horizontalCenter="0" verticalCenter="0"/>
        </t:Panel>
        <t:Row gap="30" horizontalCenter="0" bottom="34">
          <t:Button id="btnAutoSet" label="Auto" width="230"/><t:Button id="btnDispatch" dye="gold" label="Set sail" width="230"/>
        </t:Row>
      </t:Window>`,
    /** The level of a kind of voyages, in an area of 620 by 760 pixels. `needs` is the name of what the next level counts. */
    VoyageLevel: ({ best, needs, ...place }, inside) => `
      <t:Panel width="620" height="760"${rest(place)}>
        <s:Image source="emblem_sea_compass_png" left="14" top="10" width="140" height="140"/>
        <t:Row left="166" top="32"><t:Text tone="accent" size="34" text="Level"/><t:Text id="curLev" tone="accent" size="34"/></t:Row>
        <t:Row left="166" top="80"><t:Text size="23" text="${best}"/><t:Pill id="limit_qua_desc"/></t:Row>
        <t:Rule right="20" top="20"/>
        <s:Group id="tip_qua" left="0" right="0" top="152"><t:Heading text="Ask before I refresh"/></s:Group>
        <s:Group left="24" right="10" top="196">
          <s:layout><s:TileLayout requestedColumnCount="3" horizontalGap="0" verticalGap="0"/></s:layout>
          <t:Times from="1" to="14"><t:Check id="btnCheck{n}" width="194" height="48"/></t:Times>
        </s:Group>
        <t:Text id="desc_max" tone="good" size="26" text="You have reached the highest level." horizontalCenter="0" top="540"/>
        <s:Group id="g_next" left="0" right="0" top="404" bottom="0" touchEnabled="false">
          <t:Heading text="Next level" top="0"/>
          <t:Row id="g_team_need" left="30" top="46"><t:Text size="23" text="${needs}"/><t:Text id="team_need" size="23"/></t:Row>
          <t:Row id="g_next_add_qua" left="30" top="78"><t:Text size="23" text="New:"/><t:Pill id="next_add_qua"/></t:Row>
          <s:Group id="g_next_gift" left="30" right="30" top="156" height="136"><t:Strip id="list" ${fill}/></s:Group>
        </s:Group>${inside}
      </t:Panel>`,
  },
  skins: {
    VoyagePrivilegeTipsSkin: `
      <s:Skin>
        <t:Window title="Voyage Cards" width="660" height="790">
          <t:Paper left="28" right="28" top="64" bottom="34"/>
          <t:Row down="1" gap="6" horizontalCenter="0" top="84">${privileges
            .map(
              ([name, sign, text], i) => `
            <s:Group id="g${i + 1}" width="570" height="126">
              <t:Cell/><s:Image source="medal_${TIER_MOODS[i + 2]}_${sign}_png" left="14" verticalCenter="0"/>
              <t:Row down="1" gap="8" align="left" left="122" verticalCenter="0">
                <t:Text tone="accent" size="26" text="${name}"/><t:Text size="20" text="${text}" width="310"/>
              </t:Row>
              <t:Text id="is_get${i + 1}" tone="good" size="24" text="Owned" right="30" verticalCenter="0"/>
              <t:Button id="btnGo${i + 1}" dye="gold" small="1" label="Go" width="110" right="14" verticalCenter="0"/>
            </s:Group>`,
            )
            .join('')}
          </t:Row>
        </t:Window>
      </s:Skin>`,
  },
};
