import type { SkinTemplate } from '#core/skin/templates';
import { CENTRED, fill, idOf, rest } from './attributes';

const TOP_BAR = 84;
const HEADING = 84;

/** The approximate width of a letter and of a word in a banner's text. */
const [LETTER, WORD] = [9.8, 50];

/** Limits the width of a text that is a little too long for one line, so that it fills two lines evenly. */
function evenLines(text: string, room: number): string {
  const width = LETTER * text.length;
  return width > room && width < 2 * room - WORD ? ` maxWidth="${Math.round(width / 2 + WORD)}"` : '';
}

/** Templates for whole screens and their large parts. `mood` and `sign` choose pictures that the build draws (`art/named.ts`). */
export const pageTemplates: Readonly<Record<string, SkinTemplate>> = {
  /**
   * A page that fills the screen, with a backdrop, a heading, and a board at the foot with the return button. The contents begin below the
   * heading. The lowest 130 points are the board, for tabs and buttons. `topBar="1"` leaves room for the bar of amounts.
   */
  Page: (values, inside) => {
    const { title = '', titleId, mood = 'dusk', backdrop = `backdrop_${mood}_jpg`, backdropId, close = 'btnClose', rule, topBar } = values;
    const top = topBar ? TOP_BAR : 0;
    return `
      <s:Group ${fill}${rest(values, 'title', 'titleId', 'mood', 'backdrop', 'backdropId', 'close', 'rule', 'topBar')}>
        <s:Rect fillColor="0x0D1330" ${fill}/>
        <s:Image${idOf(backdropId)} source="${backdrop}" fillMode="cover" ${fill}/>
        <s:Image source="ui_board_png" left="0" right="0" bottom="0" height="124"/>
        <s:Group left="0" right="0" top="${top + HEADING + 12}" bottom="0" touchEnabled="false">${inside}</s:Group>
        ${title || titleId ? `<s:Group left="0" right="0" top="${top + 36}"><t:Title${idOf(titleId)} text="${title}"/></s:Group>` : ''}
        ${rule ? `<t:Rule id="${rule}" right="24" top="${top + 22}"/>` : ''}
        ${close ? `<s:Button id="${close}" skinName="backSkin" left="20" bottom="18"/>` : ''}
      </s:Group>`;
  },

  /**
   * A window with a sheet of paper, and `foot` points below the paper for buttons. The positions of the contents are relative to the
   * window, not to the paper.
   */
  Dialog: (values, inside) => {
    const { foot = '124', rule } = values;
    return `
      <t:Window${rest({ width: '640', ...values }, 'foot', 'rule')}>
        <t:Paper left="28" right="28" top="64" bottom="${foot}"/>${inside}${rule ? `<t:Rule id="${rule}" left="0" top="-4"/>` : ''}
      </t:Window>`;
  },

  /**
   * A wide picture with a title and a text on the left, and a sign on the right. About 660 by 240 looks best. A greater `signRight` keeps the
   * sign away from a button in the corner.
   */
  Banner: (values, inside) => {
    const { mood = 'dusk', sign, signRight = '4', source = `banner_${mood}_jpg`, imageId, title = '', titleId, text = '', textId } = values;
    // Banners in windows have wider margins than those on pages, and are narrower.
    const lines = sign && !textId ? evenLines(text, Number(values.left) > 20 ? 330 : 430) : '';
    const emblem = sign
      ? `<s:Image source="emblem_${mood}_${sign}_png" right="${signRight}" verticalCenter="0" width="220" height="220"/>`
      : '';
    return `
      <s:Group${rest({ height: '240', ...values }, 'mood', 'sign', 'signRight', 'source', 'imageId', 'title', 'titleId', 'text', 'textId')}>
        <s:Image${idOf(imageId)} source="${source}" fillMode="cover" left="5" right="5" top="5" bottom="5"/>${emblem}
        <s:Image source="ui_frame_png" ${fill}/>
        <t:Text${idOf(titleId)} tone="title" size="38" text="${title}" left="30" top="28"/>
        <t:Text${idOf(textId)} tone="light" size="22" text="${text}" left="30" right="${sign ? 230 : 30}" top="82" lineSpacing="4"${lines}/>${inside}
      </s:Group>`;
  },

  /** A card that leads from a hub to another window. `id` names its button, and `textId` a text for its state. */
  Tile: (values, inside) => {
    const { id, mood = 'dusk', sign = 'flat_star', title = '', titleId, text = '', textId, dot } = values;
    return `
      <s:Group${rest({ width: '330', height: '190', ...values }, 'id', 'mood', 'sign', 'title', 'titleId', 'text', 'textId', 'dot')}>
        <s:Button${idOf(id)} skinName="tileSkin" icon="banner_${mood}_jpg" ${fill}/>
        <s:Group ${fill} touchEnabled="false" touchChildren="false">
          <s:Image source="emblem_${mood}_${sign}_png" right="0" bottom="2" width="150" height="150"/>
          <t:Text${idOf(titleId)} tone="title" size="28" text="${title}" left="20" top="16"/>
          <t:Text${idOf(textId)} tone="light" size="20" text="${text}" left="20" right="140" bottom="18"/>
        </s:Group>
        ${dot ? `<t:Dot id="${dot}" right="-6" top="-6"/>` : ''}${inside}
      </s:Group>`;
  },

  /** A pedestal with light from behind, for a hero or a treasure. `id` names the point between the feet. */
  Stage: (values, inside) => `
    <s:Group${rest({ width: '420', height: '420', ...values }, 'id')}>
      <s:Image source="ui_glow_png" ${fill} alpha="0.6"/>
      <s:Image source="ui_pedestal_png" horizontalCenter="0" bottom="0"/>
      <t:Anchor${idOf(values.id)} horizontalCenter="0" bottom="62"/>${inside}
    </s:Group>`,

  /**
   * A panel of paper, or a dark one with `dark="1"`. If the panel grows with the screen, `inner="560"` keeps the contents 560 high, in the
   * middle.
   */
  Panel: (values, inside) => {
    const { dark, inner } = values;
    const middle = `<s:Group left="0" right="0" height="${inner}" verticalCenter="0" touchEnabled="false">${inside}</s:Group>`;
    return `
      <s:Group${rest(values, 'dark', 'inner')}>
        <s:Image source="ui_panel${dark ? '_dark' : ''}_png" ${fill}/>${inner ? middle : inside}
      </s:Group>`;
  },

  /**
   * The background of a row in a list, which fills the row's skin. It is light by default; `look="on"` marks the player's own or the chosen
   * row, and `look="dark"` is dark.
   */
  Cell: (values) => `<s:Image source="ui_cell${values.look ? `_${values.look}` : ''}_png" ${fill}${rest(values, 'look')}/>`,

  /** A list on a sheet of paper that ends with the last row. Another kind of list, such as `t:Grid`, stands inside. */
  ListSheet: (values, inside) => `
    <s:ListSheet touchEnabled="false"${rest({ left: '0', right: '0', ...values }, 'id')}>
      <t:Paper left="0" right="0" top="0"/>${inside || `<t:List id="${values.id}" left="14" right="14" top="14" bottom="14"/>`}
    </s:ListSheet>`,

  /** A grid of slots that scrolls vertically. It has `columns` columns, or as many as fit. */
  Grid: (values) => {
    const { id = 'list', gap = '8', columns, scroller } = values;
    const count = columns ? `requestedColumnCount="${columns}"` : 'columnAlign="justify"';
    return `
      <s:Scroller${idOf(scroller)} scrollPolicyH="off"${rest(values, 'id', 'gap', 'columns', 'scroller')}>
        <s:List id="${id}"><s:layout><s:TileLayout horizontalGap="${gap}" verticalGap="${gap}" ${count}/></s:layout></s:List>
      </s:Scroller>`;
  },

  /** A list that scrolls horizontally, for rewards in a row or tabs that come from data. */
  Strip: (values) => {
    const { id = 'list', gap = '8', scroller } = values;
    return `
      <s:Scroller${idOf(scroller)} scrollPolicyV="off"${rest(values, 'id', 'gap', 'scroller')}>
        <s:List id="${id}"><s:layout><s:HorizontalLayout gap="${gap}" verticalAlign="middle"/></s:layout></s:List>
      </s:Scroller>`;
  },

  /** A long text that scrolls. */
  Prose: (values) => {
    const { id, tone = 'ink', size = '23', text = '' } = values;
    return `
      <s:Scroller scrollPolicyH="off"${rest(values, 'id', 'tone', 'size', 'text')}>
        <s:Group><t:Text${idOf(id)} tone="${tone}" size="${size}" text="${text}" left="0" right="0" lineSpacing="6"/></s:Group>
      </s:Scroller>`;
  },

  /** The sign and the text of an empty list, in the middle of its parent. */
  Empty: (values) => {
    const { sign = 'knapsack', text = 'Nothing here yet', textId, tone = 'quiet' } = values;
    return `
      <t:Row down="1" gap="14" touchEnabled="false" touchChildren="false"${rest({ ...CENTRED, ...values }, 'sign', 'text', 'textId', 'tone')}>
        <s:Image source="sign_${sign}_png" width="120" height="120" alpha="0.45"/><t:Text${idOf(textId)} tone="${tone}" size="26" text="${text}"/>
      </t:Row>`;
  },
};
