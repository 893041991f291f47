import type { SkinTemplate } from '#core/skin/templates';
import { fill, idOf, rest } from '#world/content/kit';

/** A list of log lines on a dark background. The player cannot scroll it. */
const logView = (id: string, scroller: string | undefined, height: number, more: string | undefined, others: string) => `
  <s:Group height="${height + 24}"${others}>
    <s:Image source="ui_panel_dark_png" ${fill}/>
    <s:Scroller${idOf(scroller)} scrollPolicyH="off" scrollPolicyV="off" left="20" right="${more ? 120 : 20}" top="12" height="${height}" touchChildren="false">
      <s:List id="${id}"><s:layout><s:VerticalLayout gap="0" horizontalAlign="justify"/></s:layout></s:List>
    </s:Scroller>
    ${more ? `<t:Button id="${more}" small="1" label="More" width="104" height="48" right="8" verticalCenter="0"/>` : ''}
  </s:Group>`;

/** The skin parts that draws share. */
export const templates: Readonly<Record<string, SkinTemplate>> = {
  /** The parts for a row of `DrawLogTbl`, in a skin 30 pixels high. */
  LogLine: () => `
    <t:Row gap="8" left="0" verticalCenter="0">
      <t:Text id="Playername" tone="light" size="20"/><t:Text id="itemName" tone="light" size="20"/>
    </t:Row>`,

  /** The parts for `NewestLine`: the list `id` in its `scroller`. `more` is the name of the button that opens the whole log. */
  NewestLine: (values) => {
    const { id = 'list_log', scroller = 'scroller_log', more } = values;
    return logView(id, scroller, 30, more, rest(values, 'id', 'scroller', 'more'));
  },

  /** The list for `LogTicker`, which shows this many `lines` at a time. */
  LogTicker: (values) => {
    const { id = 'ListLog', lines = '3', more } = values;
    return logView(id, undefined, 30 * Number(lines), more, rest(values, 'id', 'lines', 'more'));
  },

  /** The window for `DrawLogWindow`. */
  LogWindow: ({ id = 'list_log', title = 'Winners' }) => `
    <t:Window title="${title}" width="660" height="800">
      <t:Dark left="28" right="28" top="64" bottom="34"/>
      <t:List id="${id}" gap="14" left="52" right="44" top="84" bottom="54"/>
      <t:Empty id="g_none" sign="trophy" tone="mist" text="Nobody has won yet."/>
    </t:Window>`,

  /** The window for `ChanceWindow`. `tabs` has up to three names. What is inside is placed at the bottom. */
  ChanceWindow: ({ title = 'Prizes', tabs, note = '' }, inside) => `
    <t:Window title="${title}" width="660" height="940">
      ${tabs ? `<t:Tabs id="btnTab" from="1" names="${tabs}" wide="190" left="40" top="64"/>` : ''}
      <t:Paper left="28" right="28" top="${tabs ? 126 : 64}" bottom="96"/>
      <t:List id="list_award" left="42" right="42" top="${tabs ? 142 : 80}" bottom="112"/>
      <t:Text tone="mist" size="20" text="${note}" left="44" right="44" bottom="30" height="56" textAlign="center" verticalAlign="middle"/>${inside}
    </t:Window>`,

  /** The area of a page with a title, a time (`timeId`), `btnRule` and a line of `text` at the top instead of a banner. */
  DrawPage: (values, inside) => {
    const { mood = 'dusk', title = '', text = '', timeId = 'left_time', timeText = 'Ends in', rule = 'btnRule' } = values;
    return `
      <t:ActArea mood="${mood}">
        <s:Group width="720" horizontalCenter="0" top="0" bottom="0">
          <t:Text tone="title" size="40" text="${title}" left="26" top="14"/>
          <t:Text tone="light" size="21" text="${text}" left="28" right="90" top="68"/>
          <t:ActTime id="${timeId}" text="${timeText}" left="22" top="106"/>
          <t:Rule id="${rule}" right="22" top="20"/>${inside}
        </s:Group>
      </t:ActArea>`;
  },

  /** The button for `showPayment`, for one draw or, with `ten="1"`, for ten. `dot` is the name of its red dot. */
  LotteryButton: (values) => {
    const { id, ten, dot } = values;
    return `
      <s:Group width="260" height="108"${rest(values, 'id', 'ten', 'dot')}>
        <s:Button id="${id}" skinName="btn_draw${ten ? 'Ten' : 'One'}Skin" ${fill}/>${dot ? `<t:Dot id="${dot}" right="-4" top="-4"/>` : ''}
      </s:Group>`;
  },

  /** A large picture on a pedestal, 360 by 360 pixels. `id` is the name of the point at which effects are shown. */
  DrawStage: (values) => {
    const { id, mood = 'gold', sign } = values;
    return `
      <s:Group width="360" height="360" touchEnabled="false" touchChildren="false"${rest(values, 'id', 'mood', 'sign')}>
        <s:Image source="ui_pedestal_png" horizontalCenter="0" bottom="0"/>
        <s:Image source="emblem_${mood}_${sign}_png" horizontalCenter="0" top="0" width="320" height="320"/>
        <t:Anchor${idOf(id)} x="180" y="160" scaleX="2.2" scaleY="2.2"/>
      </s:Group>`;
  },

  /** A dialog with one question in `Content0`. What is inside is placed below it. */
  Question: ({ title = 'Please Confirm' }, inside) => `
    <t:Dialog title="${title}" width="600" height="460">
      <t:Text id="Content0" size="26" left="64" right="64" top="84" height="180" lineSpacing="6" textAlign="center" verticalAlign="middle"/>${inside}
      <t:Row gap="36" horizontalCenter="0" bottom="32">
        <t:Button id="Btn_No" label="Cancel" width="220"/><t:Button id="Btn_Yes" dye="gold" label="Confirm" width="220"/>
      </t:Row>
    </t:Dialog>`,
};

/** The skin of a button with a caption, and the price below it on a dark background. */
export const drawButtonSkin = (dye: string, outline: string, caption: string): string => `
  <s:Skin states="up,down,disabled" minWidth="200" minHeight="100">
    <s:Group ${fill} scaleX.down="0.95" scaleY.down="0.95">
      <s:Image source="ui_btn_${dye}_png" source.disabled="ui_btn_gray_png" ${fill}/>
      <s:Label text="${caption}" horizontalCenter="0" top="13" size="28" textColor="0xFFFCF0" stroke="3" strokeColor="${outline}"/>
      <s:Image id="imgBak" source="ui_pill_png" horizontalCenter="0" bottom="18" width="140" height="38"/>
      <t:Row gap="4" horizontalCenter="0" bottom="19" height="36">
        <s:Image id="iconDisplay" width="34" height="34"/>
        <s:Label id="labelDisplay" size="24" textColor="0xFFFCF0" stroke="3" strokeColor="${outline}"/>
      </t:Row>
    </s:Group>
  </s:Skin>`;

export const LOG_LINE_SKIN = '<s:Skin width="520" height="30"><t:LogLine/></s:Skin>';
