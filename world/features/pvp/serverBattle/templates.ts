/*
 * Builds the markup for the war's windows out of small parts that the skins of those windows
 * share. Each template is a function from the attributes of its tag to a string, and may contain
 * tags of other templates, as `WarTeam` does with `WarPower`. Parts that occur several times in a
 * window put a side, a position or an index into their ids, so that the ids stay distinct. Sizes
 * that have to agree in more than one place come from the constants here or from `./layout`.
 */
import type { SkinTemplate } from '#core/skin/templates';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { fill, rest } from '#world/content/kit';
import { LAND_WIDTH, MAP_SIZE, SITES } from './layout';

/**
 * The side of a position's square. `SITES` gives centres, so `WarMap` subtracts half of it: a site
 * at x 300 gets a slot from 235 to 365.
 */
const SLOT = 130;
/**
 * The numbers have a gap, so they must not be replaced by a running index: each one goes into both
 * the id of its button and the name of its icon.
 */
const REVIVAL_TABS = [0, 1, 2, 3, 4, 7, 8];

/**
 * The width of the bar and also the scale on which `WarSkills` places the skills. Both have to use
 * the same value, or the bar would no longer end at the skill it has reached.
 */
const SKILL_BAR = 556;

/**
 * Returns the name of an attribute, not a value, so one template can serve both servers and mirror
 * itself: `left="14"` for the side `L_` becomes `right="14"` for any other.
 */
const edgeOf = (side: string) => (side === 'L_' ? 'left' : 'right');

/**
 * The key is the name of the tag, so renaming an entry means changing the skins that use it, such
 * as `t:WarPlace` in `WarStanding`. Ids are part of the contract too, because they are put
 * together from the attributes: `WarBanner` with the side `L_` yields `L_svr_name`.
 */
export const templates: Record<string, SkinTemplate> = {
  /** The background of the map with its thirty positions. */
  WarMap: () => `
    <s:Image source="server_battle_map_jpg" horizontalCenter="0" width="${LAND_WIDTH}" height="${MAP_SIZE.height}"/>
    <s:Group horizontalCenter="0" width="${MAP_SIZE.width}" height="${MAP_SIZE.height}" touchEnabled="false">
      ${SITES.map(({ pos, x, y }) => `<s:MapSlot id="p${pos}" x="${x - SLOT / 2}" y="${y - SLOT / 2}" width="${SLOT}" height="${SLOT}"/>`).join('')}
    </s:Group>`,

  /** One of the two servers at the top of the map. */
  WarBanner: ({ side }) => `
    <s:Group ${edgeOf(side)}="14" top="10" width="250" height="84">
      <s:Image id="${side}svr_icon" ${edgeOf(side)}="0" width="84" height="84"/>
      <t:Text id="${side}svr_name" tone="title" size="30" ${edgeOf(side)}="92" top="4"/>
      <t:Text id="${side}pos_num" tone="gold" size="21" ${edgeOf(side)}="92" bottom="8"/>
      <t:Tag group="${side}myself" text="Yours" ${edgeOf(side)}="156" top="4"/>
    </s:Group>`,

  /** The leader's skills on their bar, each where the bar ends when the points suffice for it. */
  WarSkills: () => {
    // Both the number of skills and their places follow from this list. The index `n` links the
    // button, its dot and its label to the threshold at the same place in the list.
    const thresholds = ZX_GLOBAL.SERVER_BATTLE_SKILL_NEED_POINT;
    // The highest threshold marks the right end of the bar, whatever the order of the list.
    const most = Math.max(...thresholds);
    // Places are proportional to the points: if the highest threshold were 100, a skill for 25
    // points would stand at 556 * 25 / 100 = 139.
    const skills = thresholds.map(
      (points, n) => `
        <s:Group x="${Math.round((SKILL_BAR * points) / most)}" y="0" width="56" height="84">
          <s:Button id="btnbuff${n}" skinName="entrySkin" width="56" height="56"/><t:Dot id="flagbuff${n}" right="-6" top="-6"/>
          <t:Text id="buff_need_point${n}" tone="gold" size="20" horizontalCenter="0" bottom="0"/>
        </s:Group>`,
    );
    // The two offsets belong together. A button is 56 wide, so its centre lies 28 to the right of
    // its group, and 9 + 28 = 37 is where the bar begins. Moving one without the other would shift
    // all skills against the bar. The group ends at 12 + 84 = 96, just above the bar at 98.
    return `<t:Bar id="buff_bar" x="37" y="98" width="${SKILL_BAR}" height="18"/><s:Group x="9" y="12">${skills.join('')}</s:Group>`;
  },

  /** One of the two servers of a pairing. */
  WarRival: ({ side }) => `
    <s:Group ${edgeOf(side)}="8" top="8" width="124" height="128">
      <s:Image id="${side}icon" horizontalCenter="0" top="6" width="84" height="84"/>
      <t:Text id="${side}name" size="25" horizontalCenter="0" bottom="6"/>
      <t:Tag group="${side}myself" text="Yours" horizontalCenter="0" top="-4"/>
      <s:Image id="${side}result" horizontalCenter="0" top="54"/>
    </s:Group>`,

  /** A server that can be backed: its team, its leader and the button for the guess. */
  WarTeam: ({ side }) => `
    <s:Group ${edgeOf(side)}="14" top="12" width="296" bottom="12">
      <s:Group id="${side}g_team" left="0" right="0" height="96" touchEnabled="true" touchChildren="false">
        <t:Cell/><s:Image id="${side}svr_icon" left="8" verticalCenter="0" width="78" height="78"/>
        <t:Text id="${side}svr_name" size="27" left="94" top="12"/><t:Text id="${side}svr_member" tone="quiet" size="20" right="16" top="18"/>
        <t:WarPower id="${side}svr_power" left="94" bottom="16"/>
      </s:Group>
      <s:Component id="${side}leader_head" skinName="playerheadSkin" scaleX="0.7" scaleY="0.7" left="8" top="104"/>
      <t:Text id="${side}leader_name" size="22" left="94" right="0" top="110" maxLines="1"/>
      <t:WarPower id="${side}leader_power" left="94" top="146"/>
      <t:Text id="${side}rate" tone="accent" size="22" ${edgeOf(side)}="4" top="192"/>
      <s:Group horizontalCenter="0" bottom="2" width="190" height="60">
        <t:Button id="${side}btnGuess" dye="gold" small="1" label="Back them" ${fill}/><t:Dot id="${side}Flag" right="-6" top="-6"/>
      </s:Group>
    </s:Group>`,

  /** A place for a champion in the unlock window, taken or empty. */
  WarChampion: ({ n }) => `
      <s:Group width="200" height="290">
        <s:Image source="ui_pedestal_png" horizontalCenter="0" top="168" width="180" height="58"/>
        <s:Group id="g_card${n}" ${fill}>
          <s:UIMapRole id="card_role${n}" horizontalCenter="0" top="6" width="200" height="320" scaleX="0.6" scaleY="0.6" touchEnabled="false"/>
          <s:Image source="ui_pill_png" left="10" right="10" top="220" height="38"/>
          <t:Text id="card_name${n}" tone="light" size="22" left="14" right="14" top="228" textAlign="center" maxLines="1"/><t:WarPower id="card_power${n}" tone="gold" horizontalCenter="0" bottom="4"/>
        </s:Group>
        <s:Group id="Artifact_g${n}" left="8" top="10" width="48" height="48" visible="false">
          <t:Anchor id="Artifact_ani${n}" x="24" y="24"/><s:Image id="btnArtifact${n}" ${fill}/>
        </s:Group>
        <s:Group id="g_nocard${n}" ${fill}>
          <s:Image source="icon_night_swordman_png" horizontalCenter="0" top="56" width="140" height="140" alpha="0.6"/>
          <t:Text tone="mist" size="22" text="Still wanted" horizontalCenter="0" top="232"/>
        </s:Group>
      </s:Group>`,

  /** A battle power after its icon. */
  WarPower: ({ id, tone = 'accent', ...place }) => `
    <t:Row gap="6"${rest(place)}>
      <s:Image source="sign_crossed_swords_png" width="26" height="26"/><t:Text id="${id}" tone="${tone}" size="22"/>
    </t:Row>`,

  /** The background of a line of the rankings, with its medal or its place. */
  WarPlace: ({ look }) => `
    <t:Cell${look ? ` look="${look}"` : ''}/>
    <s:Image id="bg" left="34" verticalCenter="0" width="72" height="72"/>
    <t:Text id="pos" size="24" left="6" width="128" textAlign="center" verticalCenter="0"/>`,

  // The empty default matters, since without it the string would contain `look="undefined"`.
  // `WarPlace` leaves the attribute out of its cell when it gets an empty one.
  WarStanding: ({ look = '' }) => `
    <t:WarPlace look="${look}"/>
    <t:Text id="sName" size="25" left="150" top="17" maxLines="1"/><t:WarPower id="power" tone="quiet" left="150" bottom="18"/>
    <t:Text id="score" tone="accent" size="30" right="20" width="110" textAlign="center" verticalCenter="0"/>`,

  // Both rows start at about the same place, so they would cover each other if shown together.
  // Their items are numbered through, with the second row going on at 3, which keeps the ids
  // distinct within one line.
  WarPrize: ({ look = '' }) => `
    <t:WarPlace look="${look}"/>
    <t:Row id="g_item" gap="10" left="150" verticalCenter="0"><t:Times to="2"><t:Slot id="item{n}" size="88"/></t:Times></t:Row>
    <t:Row id="g_auction" gap="6" left="146" verticalCenter="0">
      <t:Times from="3" to="7"><s:Component id="item{n}" skinName="Auction_lotSkin"/></t:Times>
    </t:Row>`,

  // Joined with an empty string, because an array put into a template string would leave commas
  // between the buttons. The camp 7 gives `btnCamp7` with the icon `ywbg388_7_png`.
  RevivalCamps: () =>
    REVIVAL_TABS.map(
      (camp) => `<s:ToggleButton id="btnCamp${camp}" skinName="campButtonSkin" width="66" height="66" icon="ywbg388_${camp}_png"/>`,
    ).join(''),
};
