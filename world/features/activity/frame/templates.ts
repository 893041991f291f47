import type { SkinTemplate } from '#core/skin/templates';
import { fill, idOf, rest } from '#world/content/kit';

/** The heights of the strip of tabs above a page and of the main screens' bar below it. */
const [HEAD, FOOT] = [150, 134];
/** The width of the corner for the back button, at the left of the strip. */
const CORNER = 100;
const BANNER = 240;
/** The background of a page continues below the transparent upper edge of the bar. */
const ground = 'left="0" right="0" top="0" bottom="-8"';

const strip = (sides: string, colour = '0x161F47') =>
  `<s:Rect fillColor="${colour}" ${sides} top="0" height="${HEAD}"/><s:Rect fillColor="0xEEB243" ${sides} top="${HEAD - 4}" height="4"/>`;

const tabs = `<t:Strip id="TypeList" gap="0" left="${CORNER}" right="0" top="4" height="${HEAD - 10}"/>`;

/** This is no `t:Bar`, because that one slides. A row that now shows another line must show its value at once. */
const lineBar = `
  <s:Group right="22" width="160" top="50" height="30">
    <s:ProgressBar id="prg_bar" skinName="bar_greenSkin" ${fill}/><t:Text id="prg_num" tone="bar" size="20" horizontalCenter="0" verticalCenter="0"/>
  </s:Group>`;

/** The templates of activity pages; `docs/activities.md` shows them in use. */
export const templates: Readonly<Record<string, SkinTemplate>> = {
  /**
   * The area of a page between the tabs and the bar at the bottom, 720 by 996 pixels on the smallest screen. What is inside is placed on
   * that area. With `alone="Title"` the page has no tabs above it, and shows a title and `btnClose` instead.
   */
  ActArea: (values, inside) => {
    const { mood = 'dusk', backdrop = `backdrop_${mood}_jpg`, backdropId, alone } = values;
    const head = `${strip('left="0" right="0"')}<s:Group left="0" right="0" top="62"><t:Title text="${alone}"/></s:Group><t:ActBack id="btnClose"/>`;
    return `
      <s:Group left="0" right="0" top="${HEAD}" bottom="${FOOT}"${rest(values, 'mood', 'backdrop', 'backdropId', 'alone')}>
        <s:Rect fillColor="0x0D1330" ${ground}/><s:Image${idOf(backdropId)} source="${backdrop}" fillMode="cover" ${ground}/>${inside}
      </s:Group>${alone ? head : ''}`;
  },

  /**
   * The part of a page that stays in the middle of taller screens. What is inside is placed on an area of 720 by 996 pixels, the smallest
   * one.
   */
  ActMiddle: (_, inside) => `
    <s:Group width="720" height="996" horizontalCenter="0" verticalCenter="0" touchEnabled="false">${inside}</s:Group>`,

  /**
   * A page with a banner (`mood`, `sign`, `title`, `text`, and `imageId`, `titleId`, `textId` as for `t:Banner`). What is inside is placed
   * below the banner, on 696 by 724 pixels on the smallest screen. `time="1"` adds `left_desc` and `left_time`, `rule="1"` adds `btnRule`,
   * and `list="list"` adds a list on a sheet, which ends with the last row and leaves `foot` pixels free at the bottom.
   */
  ActPage: (values, inside) => {
    const { mood = 'dusk', alone, time, rule, list, foot = '0', timeText = 'Ends in' } = values;
    const rows = `<t:ListSheet id="${list}" top="0" bottom="${foot}"/>`;
    return `
      <t:ActArea mood="${mood}"${alone ? ` alone="${alone}"` : ''}>
        <t:Banner left="12" right="12" top="10" height="${BANNER}"${rule ? ' signRight="18"' : ''}${rest(values, 'alone', 'time', 'rule', 'list', 'foot', 'timeText')}>
          ${time ? `<t:ActTime text="${timeText}" left="26" bottom="22"/>` : ''}${rule ? '<t:Rule right="14" top="14"/>' : ''}
        </t:Banner>
        <s:Group left="12" right="12" top="${BANNER + 20}" bottom="12">${list ? rows : ''}${inside}</s:Group>
      </t:ActArea>`;
  },

  /** The remaining time with a text before it. `id` and `descId` replace the names "left_time" and "left_desc". */
  ActTime: (values) => {
    const { id = 'left_time', descId = 'left_desc', text = 'Ends in' } = values;
    return `
      <s:Group height="42"${rest(values, 'id', 'descId', 'text')}>
        <s:Image source="ui_pill_png" ${fill}/>
        <t:Row gap="8" left="12" right="18" verticalCenter="0">
          <s:Image source="sign_hourglass_png" width="28" height="28"/>
          <t:Text id="${descId}" tone="mist" size="21" text="${text}"/><t:Text id="${id}" tone="gold" size="22"/>
        </t:Row>
      </s:Group>`;
  },

  /**
   * A reward line for `ActLineTbl`, in a skin of 668 by 160 pixels. `button`, `titleId` and `dot` replace the names of those parts.
   * `progress=""` leaves out the progress bar.
   */
  ActLine: ({ button = 'btnDo', titleId = 'title', dot = 'flagGet', progress = '1' }, inside) => `
    <t:Cell/>
    <t:Text id="${titleId}" size="24" left="20" right="20" top="14" maxLines="1"/>
    <t:Slots size="92" left="18" bottom="16"/>
    ${progress && lineBar}
    <s:Button id="${button}" skinName="Button_uf_redwSkin" right="18" width="168" height="58" bottom="${progress ? 16 : 33}"/>
    <t:Dot id="${dot}" right="10" bottom="${progress ? 52 : 69}"/>${inside}`,

  /** The tabs of a window with pages. With `back` the strip includes the corner, and `back` is the name of the back button in it. */
  ActTabs: ({ back, colour }, inside) =>
    `${strip(`left="${back ? 0 : CORNER}" right="0"`, colour)}${inside}${tabs}${back ? `<t:ActBack id="${back}"/>` : ''}`,

  ActCorner: () => strip(`left="0" width="${CORNER}"`),
  ActBack: (values) => `<s:Button skinName="backSkin" left="14" top="36"${rest(values)}/>`,
};
