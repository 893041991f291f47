import type { SkinTemplate } from '#core/skin/templates';
import { type FeatureContent, fill, idOf, rest } from '#world/content/kit';

const place = (id: string) =>
  `<t:Text id="${id}" size="30" width="72" height="72" left="14" verticalCenter="0" textAlign="center" verticalAlign="middle"/>`;

const templates: Record<string, SkinTemplate> = {
  /**
   * A line of a ranking, 104 pixels high: `pos`, `head`, `namecard`, the name (`nameId`), `power`, and `score` below its `caption`.
   * `look="on"` is for the player's own line, `faceless="1"` for guilds. `room` is the width that stays free on the right for what is
   * inside. With `beside="1"` the score makes room for it by itself, while it is shown. `ownId` names the ground of the player's own line, for
   * a window that uses one skin for all lines.
   */
  RankLine: ({ look, faceless, nameId = 'Name', caption = '', captionId, room = '0', beside, ownId }, inside) => {
    const left = faceless ? 104 : 196;
    const name = faceless
      ? `<t:Text id="${nameId}" size="25" left="${left}" top="17" maxWidth="330" maxLines="1"/>`
      : `
      <s:Component id="head" skinName="playerheadSkin" scaleX="0.76" scaleY="0.76" left="96" top="12"/>
      <t:Ribbon id="${nameId}" size="25" left="${left - 21}" top="10" width="262" height="44"/>`;
    const own = ownId ? `<t:Cell id="${ownId}" look="on" visible="false"/>` : '';
    return `
      <t:Cell${look ? ` look="${look}"` : ''}/>${own}${place('pos')}${name}
      <t:Row id="g_power" gap="6" left="${left}" bottom="16">
        <s:Image source="sign_crossed_swords_png" width="26" height="26"/><t:Text id="power" tone="quiet" size="22"/>
      </t:Row>
      <t:Row gap="14" right="${24 + Number(room)}" verticalCenter="0">
        <t:Row id="g_score" down="1" gap="2" align="right">
          ${caption || captionId ? `<t:Text${idOf(captionId)} tone="quiet" size="20" text="${caption}"/>` : ''}
          <t:Text id="score" tone="accent" size="27"/>
        </t:Row>${beside ? inside : ''}
      </t:Row>${beside ? '' : inside}`;
  },

  /** The player's own line below a ranking. */
  OwnRank: (values) => `<s:Component skinName="Rank_ownSkin" height="104"${rest({ id: 'my_tbl', ...values })}/>`,

  /** The background of a reward row, 112 pixels high, with its places in `topPos` or `pos`. What is inside shows the rewards. */
  RewardLine: ({ look }, inside) => `
    <t:Cell${look ? ` look="${look}"` : ''}/>
    <s:Group left="20" width="100" top="0" bottom="0">${place('topPos')}</s:Group>
    <t:Text id="pos" size="27" left="6" width="128" textAlign="center" verticalCenter="0"/>${inside}`,

  /** The reward for the player's own place. `posId` is the name of the place's label, `slots` that of the three slots. */
  OwnReward: (values) => `
    <s:Group height="112"${rest(values, 'posId', 'slots')}>
      <s:Image source="ui_cell_on_png" ${fill}/>
      <t:Row down="1" gap="4" left="6" width="140" verticalCenter="0">
        <t:Text tone="quiet" size="20" text="Your place"/><t:Text id="${values.posId ?? 'pos'}" tone="accent" size="26"/>
      </t:Row>
      <t:Slots id="${values.slots ?? 'item'}" to="2" size="84" gap="10" right="18" verticalCenter="0"/>
    </s:Group>`,
};

export const content: FeatureContent = {
  templates,
  counts: { 's_pk_daypos_award.sk_high_pos': { of: 'place', to: 'sk_low_pos', end: 'meant' } },
};
