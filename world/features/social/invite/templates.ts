import type { SkinTemplate } from '#core/skin/templates';
import { rest } from '#world/content/kit';

const TRACK_WIDTH = 610;

export const templates: Readonly<Record<string, SkinTemplate>> = {
  /**
   * A page of the share activity. What is inside is placed below the banner. `button` and `dot` are the names of the invite button and its
   * red dot.
   */
  SharePage: ({ mood, sign, title, text, button = 'btnInvite', dot }, inside) => `
    <t:Page title="Share" mood="${mood}">
      <t:Banner mood="${mood}" sign="${sign}" title="${title}" text="${text}" left="24" right="24" top="0">
        <s:Group left="26" bottom="16">
          <t:Button id="${button}" dye="gold" small="1" label="Invite" width="190"/>${dot ? `<t:Dot id="${dot}" right="-4" top="-4"/>` : ''}
        </s:Group>
      </t:Banner>
      <s:Group left="24" right="24" top="254" bottom="140">${inside}</s:Group>
      <t:Tabs id="btnPage" dot="pageFlag" names="Shares,Level,Power,Feats" wide="140" right="16" bottom="22"/>
    </t:Page>`,

  /** A `SharePage` with a list of share tasks and their box. */
  ShareTasks: (values) => `
    <t:SharePage${rest(values)}>
      <t:Panel left="0" right="0" top="0" bottom="0">
        <t:Text tone="quiet" size="20" text="Friends invited" left="28" top="22"/>
        <t:Text id="invitedFriends" tone="accent" size="34" left="28" top="48"/>
        <s:Group left="210" right="130" top="40" height="30">
          <s:ProgressBar id="prg" skinName="bar_greenSkin" left="0" right="0" top="0" bottom="0"/>
          <t:Text id="prgNum" tone="bar" size="20" horizontalCenter="0" verticalCenter="0"/>
        </s:Group>
        <s:Button id="btnBox" skinName="Activity_ChestSkin" width="92" height="92" right="24" top="8"/>
        <t:List id="DataList" left="12" right="12" top="108" bottom="14"/>
      </t:Panel>
    </t:SharePage>`,

  /** The rewards on one tab of the invite window, side by side. Below them is a progress bar or, with `notes`, a second line of text. */
  InviteTrack: ({ tab, places, notes }) => {
    const width = Math.floor(TRACK_WIDTH / Number(places));
    const below = notes ? '' : `<s:ProgressBar id="ProBar${tab}" skinName="bar_greenSkin" left="20" right="20" top="216" height="24"/>`;
    return `
      <s:Group id="g_reward${tab}" left="0" right="0" top="0" bottom="0">
        <t:Row gap="0" align="top" horizontalCenter="0" top="24">
          <t:Times to="${Number(places) - 1}">
            <s:Group width="${width}" height="216">
              <t:Slot id="item${tab}_{n}" size="96" left="${(width - 96) / 2}" top="0"/>
              <s:Image id="get_${tab}_{n}" source="ywwd326_png" width="60" height="60" horizontalCenter="0" top="18" touchEnabled="false"/>
              <t:Dot id="flagBox${tab}_{n}" horizontalCenter="42" top="-8"/>
              <t:Text id="desc${tab}_{n}" size="20" left="6" right="6" top="108" textAlign="center"/>
              ${notes ? `<t:Text id="adesc${tab}_{n}" tone="good" size="20" horizontalCenter="0" top="188"/>` : ''}
            </s:Group>
          </t:Times>
        </t:Row>${below}
      </s:Group>`;
  },
};
