import type { SkinTemplate } from '#core/skin/templates';
import { fill, idOf, rest } from '#world/content/kit';

const PLACE = 98;

/** The nine places of one side's formation. The front column, places 1 to 3, faces the other side. */
function places(side: string, edge: string): string {
  return Array.from({ length: 9 }, (_, i) => {
    const column = Math.floor(i / 3);
    const box = `width="92" height="92" left="${PLACE * (edge === 'left' ? 2 - column : column)}" top="${PLACE * (i % 3)}"`;
    return `
      <s:Image source="ui_cell_dark_png" alpha="0.6" ${box}/>
      <s:Group id="${side}pos${i + 1}" visible="false" ${box}><t:Slot id="${side}card${i + 1}" size="92"/></s:Group>`;
  }).join('');
}

/** The skin parts that the master tournament and the server PK share. */
export const templates: Record<string, SkinTemplate> = {
  /** The frame above the tab bar. What is inside is placed at its upper left. */
  CupFrame: ({ mood, title = '', titleId }, inside) => {
    const tabs = ['Hall', 'My match', 'Guess', 'Bracket'].map(
      (label, n) => `<t:DottedTab id="btnTab${n}" group="g_tab${n}" label="${label}" dot="flag${n}" wide="140"/>`,
    );
    return `
      <s:Rect fillColor="0x0D1330" ${fill}/>
      <s:Image id="bg" source="backdrop_${mood}_jpg" fillMode="cover" ${fill}/>
      <s:Group width="720" horizontalCenter="0" top="0" bottom="140">
        <s:Group left="0" right="0" top="44"><t:Title${idOf(titleId)} text="${title}"/></s:Group>
        <t:Rule right="24" top="30"/>
        <t:Row gap="10" left="18" top="100">${inside}</t:Row>
        <t:BarrageBar id="g_barrage"/>
        <s:Button id="btnClose" skinName="backSkin" left="20" bottom="0"/>
        <t:Row gap="4" right="16" bottom="12">${tabs.join('')}</t:Row>
      </s:Group>`;
  },

  BarrageBar: (values) => `
    <t:Row gap="14" right="20" top="122"${rest(values)}>
      <s:Group height="56"><s:Image source="ui_pill_png" ${fill}/><t:Check id="check_barrage" dark="1" label="Cheers" left="14" right="18" verticalCenter="0"/></s:Group>
      <t:Button id="btnBarrrage" small="1" label="Cheer" width="130" height="56"/>
    </t:Row>`,

  /** The area for a tab's page in the frame, 688 by 840 pixels. */
  CupPage: (_, inside) => `
    <s:Group width="688" horizontalCenter="0" top="204" bottom="236" touchEnabled="false">
      <s:Group left="0" right="0" height="840" verticalCenter="0" touchEnabled="false">${inside}</s:Group>
    </s:Group>`,

  /**
   * A page of standings: the round at the top, the player's own places at the bottom. What is inside lies between 100 and 680 pixels from
   * the top.
   */
  CupHall: ({ likes }, inside) => `
    <t:CupPage>
      <t:Panel dark="1" left="0" right="0" top="0" height="88">
        <t:Text id="cur_round" tone="gold" size="30" left="24" verticalCenter="0"/>
        <t:Row down="1" gap="2" align="right" right="24" verticalCenter="0">
          <t:Text id="cur_state" tone="mist" size="21"/><t:Text id="left_time" tone="light" size="23"/>
        </t:Row>
      </t:Panel>
      ${inside}
      <t:Panel dark="1" left="0" right="0" bottom="0" height="148">
        <t:Row down="1" gap="0" left="28" verticalCenter="0">
          <t:Stat id="my_pos" name="Your place" dark="1" width="360"/>
          <t:Stat id="my_history_pos" name="Your best place" dark="1" width="360"/>
          ${likes ? '<t:Stat id="my_like" name="Likes today" dark="1" width="360"/>' : ''}
        </t:Row>
        <t:Button id="btnForm" dye="gold" label="Line-up" width="220" right="24" verticalCenter="0"/>
      </t:Panel>
    </t:CupPage>`,

  /** Eight cards, the best three in the upper row. With `servers` the heads are plain pictures, each with its server below. */
  BestEight: ({ servers }) => {
    const ground = servers ? 'ui_cell_dark_png' : 'ui_round_png';
    const card = (n: number, width: number, height: number, face: number) => {
      const top = (n > 3 ? 46 : 80) + (servers ? 0 : 14);
      const picture = servers
        ? `<s:Image id="head${n}" width="${face - 12}" height="${face - 12}" horizontalCenter="0" verticalCenter="0"/>`
        : `<s:Component id="head${n}" skinName="playerheadSkin" scaleX="${face / 110}" scaleY="${face / 110}"/>`;
      return `
        <t:Panel dark="1" width="${width}" height="${height}">
          ${n > 3 ? '' : `<s:Image source="ui_glow_png" horizontalCenter="0" top="30" width="${width}" height="230" alpha="0.5"/>`}
          <t:Text tone="${n > 3 ? 'gold' : 'title'}" size="${n > 3 ? 24 : 40}" text="No. ${n}" horizontalCenter="0" top="${n > 3 ? 12 : 20}"/>
          <s:Group width="${face}" height="${face}" horizontalCenter="0" top="${top}"><s:Image source="${ground}" ${fill}/>${picture}</s:Group>
          <t:Text id="pos_name${n}" tone="light" size="${n > 3 ? 20 : 24}" left="4" right="4" top="${top + face + 6}" textAlign="center" maxLines="1"/>
          <t:Row down="1" gap="0" horizontalCenter="0" top="${top + face + (n > 3 ? 30 : 36)}">
            <t:Row gap="2"><s:Image source="sign_upgrade_png" width="20" height="20"/><t:Text id="pos_lev${n}" tone="gold" size="20"/></t:Row>
            ${servers ? `<t:Text id="pos_gs${n}" tone="mist" size="20"/>` : ''}
          </t:Row>
        </t:Panel>`;
    };
    return `
      <t:Row gap="10" align="bottom" horizontalCenter="0" top="104">${card(2, 212, 296, 116)}${card(1, 240, 326, 140)}${card(3, 212, 296, 116)}</t:Row>
      <t:Row gap="6" horizontalCenter="0" top="444">${[4, 5, 6, 7, 8].map((n) => card(n, 132, 232, 96)).join('')}</t:Row>`;
  },

  /** One side of a match, at the given `edge`. `bond` and `medal` are the names of those two parts without the side's prefix. */
  MatchSide: ({ side, edge, bond, medal }) => `
    <t:Panel dark="1" ${edge}="0" top="0" width="338" height="520">
      <s:Component id="${side}head" skinName="playerheadSkin" horizontalCenter="0" top="20" visible="false"/>
      <s:Image id="${side}win" source="ywwd189_1_png" horizontalCenter="${edge === 'left' ? 62 : -62}" top="6" width="60" height="60"/>
      <t:Bond id="${side}${bond}" ${edge}="22" top="16"/>
      <t:JobMedal id="${side}job" image="${side}${medal}" ${edge}="26" top="84"/>
      <t:Text id="${side}name" tone="light" size="24" horizontalCenter="0" top="140" maxWidth="216" maxLines="1"/>
      <s:Group id="${side}gPower" horizontalCenter="0" top="172"><t:Cost id="${side}power" icon="sign_crossed_swords_png" tone="gold"/></s:Group>
      <s:Group width="288" height="288" horizontalCenter="0" bottom="16">${places(side, edge)}</s:Group>
    </t:Panel>`,

  /** The page of the player's own match, or of the match to guess. `records`, `guessL` and `guessR` are the names of its buttons. */
  MatchPage: ({ bond, medal, records, guessL, guessR, empty = '' }) => {
    const backing = (side: string, edge: string, button: string) => `
      <t:Text id="${side}rate" tone="gold" size="26" ${edge}="22" top="16"/>
      <t:Text id="${side}name2" tone="light" size="22" ${edge}="20" width="220" textAlign="center" top="70" maxLines="1"/>
      <t:Button id="${button}" dye="gold" ${edge}="20" width="220" height="76" top="108"/>
      <t:Dot id="${button}Flag" ${edge === 'left' ? 'left="216"' : 'right="14"'} top="102"/>`;
    return `
      <t:CupPage>
        <t:Panel dark="1" left="0" right="0" top="0" height="68">
          <s:Group id="gRound" left="24" verticalCenter="0"><t:Text id="cur_round" tone="gold" size="28"/></s:Group>
          <t:Text id="left_time" tone="light" size="22" right="24" verticalCenter="0"/>
        </t:Panel>
        <t:Text id="no_data" tone="light" size="28" text="${empty}" left="60" right="60" top="320" textAlign="center"/>
        <s:Group id="g_main" left="0" right="0" top="80" height="520">
          <t:MatchSide side="L_" edge="left" bond="${bond}" medal="${medal}"/>
          <t:MatchSide side="R_" edge="right" bond="${bond}" medal="${medal}"/>
          <t:Text tone="title" size="52" text="VS" horizontalCenter="0" top="42"/>
          <t:Button id="btnReplay" small="1" label="Replay" width="120" height="54" horizontalCenter="0" top="124"/>
        </s:Group>
        <s:Group id="g_ready" left="0" right="0" bottom="0" height="228" touchEnabled="false">
          <t:Text id="tip_fail" tone="light" size="26" horizontalCenter="0" top="34"/>
          <t:Row gap="30" horizontalCenter="0" top="108">
            <t:Button id="${records}" label="Records" width="240"/><t:Button id="btnForm" dye="gold" label="Line-up" width="240"/>
          </t:Row>
        </s:Group>
        <t:Panel id="g_guess" dark="1" inner="202" left="0" right="0" bottom="0" height="226">
          <t:Bar id="bar_guess" dye="blue" left="100" right="100" top="18" height="30"/>
          ${backing('L_', 'left', guessL)}${backing('R_', 'right', guessR)}
          <t:Purse id="guess_point" iconId="guess_point_icon" wide="150" horizontalCenter="0" top="66"/>
          <t:Button id="btnGuessRecord" small="1" label="Records" width="150" height="56" horizontalCenter="0" top="122"/>
        </t:Panel>
      </t:CupPage>`;
  },

  /** A window with a list of `RecordRow`s. */
  RecordList: ({ list, title = '' }) => `
    <t:Dialog titleId="title" title="${title}" width="680" foot="30">
      <t:List id="${list}" left="40" right="40" top="78" bottom="44" minHeight="260" maxHeight="778"/>
      <t:Empty id="g_none" sign="scroll_unfurled" text="No records yet"/>
    </t:Dialog>`,

  RecordFighter: ({ n, edge }) => `
    <s:Group ${edge}="6" top="0" bottom="0" width="176">
      <s:Component id="head${n}" skinName="playerheadSkin" scaleX="0.86" scaleY="0.86" horizontalCenter="0" top="26"/>
      <s:Image id="win${n}" source="ywwd189_1_png" right="6" top="8" width="52" height="52" touchEnabled="false"/>
      <t:Tag group="bet${n}" text="Backed" horizontalCenter="0" top="98"/>
      <t:Text id="name${n}" size="21" left="0" right="0" bottom="14" textAlign="center" maxLines="1"/>
    </s:Group>`,
};
