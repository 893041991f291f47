/*
 * Builds the markup of the week card pages as strings, one template for a single card and one for
 * a card that shares the page. Both place two items to be had at once above two daily rewards, and
 * get them from the same two helpers. The helpers put a number at the end of each id, and that
 * number is how an element is told from its twins.
 */
import type { SkinTemplate } from '#core/skin/templates';

/**
 * The gGet picture lies over the slot because it comes after it. It ignores touches, so a tap
 * still reaches the slot below.
 */
const slot = (n: number, size: number) => `
  <s:Group id="gItem${n}" width="${size}" height="${size}">
    <t:Slot id="item${n}" size="${size}"/>
    <s:Image id="gGet${n}" source="ywwd190_png" horizontalCenter="0" verticalCenter="0" touchEnabled="false"/>
  </s:Group>`;

/** A daily reward. `name` and `icon` are the names of its label and its picture. */
const dailyLine = (n: number, name: string, icon: string, width: number, size: number) => `
  <s:Group id="gDay${n}" width="${width}" height="${size + 34}">
    <t:Cell/>
    <t:Text id="${name}${n}" size="${size}" left="14" verticalCenter="-1"/>
    <t:Row gap="4" right="14" verticalCenter="-1">
      <s:Image id="${icon}${n}" width="${size + 14}" height="${size + 14}"/><t:Text id="num${n}" tone="accent" size="${size}"/>
    </t:Row>
  </s:Group>`;

/**
 * The two templates name the parts of a daily line differently: szName and icon for the single
 * card, name and img for the pair. Code that finds elements by id has to use the set of its own
 * template. In the single card, the content passed as `inside` comes after the button, so it is
 * drawn on top where they overlap.
 */
export const templates: Readonly<Record<string, SkinTemplate>> = {
  /** A single week card that fills the page. */
  WeekCard: (_, inside) => `
    <t:Panel left="0" right="0" top="0" bottom="4" inner="720">
      <t:Heading text="At once" top="34"/>
      <t:Row gap="30" horizontalCenter="0" top="90">${slot(0, 130)}${slot(1, 130)}</t:Row>
      <t:Heading text="Every day" top="258"/>
      <t:Row down="1" gap="10" horizontalCenter="0" top="312">${[0, 1].map((n) => dailyLine(n, 'szName', 'icon', 540, 28)).join('')}</t:Row>
      <t:Text id="time" size="26" horizontalCenter="0" top="490"/>
      <t:Button id="btnBuy" dye="gold" width="300" horizontalCenter="0" top="548"/>${inside}
    </t:Panel>`,

  /** Card `n` of two cards side by side. */
  WeekCardOfTwo: ({ n, mood, sign, title }) => {
    // Card 0 takes the places 0 and 1, card 1 takes 2 and 3. The ids therefore stay unique when
    // both cards stand on one page.
    const places = [2 * Number(n), 2 * Number(n) + 1];
    return `
      <t:Panel width="342" height="100%">
        <s:Group left="12" right="12" top="12" bottom="468" touchEnabled="false">
          <s:Image source="banner_${mood}_jpg" fillMode="cover" left="0" right="0" top="0" bottom="0"/>
          <s:Image source="emblem_${mood}_${sign}_png" right="-2" verticalCenter="0" width="108" height="108"/>
          <t:Text tone="title" size="28" text="${title}" left="12" verticalCenter="0"/>
        </s:Group>
        <t:Text tone="accent" size="22" text="At once" horizontalCenter="0" bottom="434"/>
        <t:Row gap="14" horizontalCenter="0" bottom="330">${places.map((place) => slot(place, 96)).join('')}</t:Row>
        <t:Text tone="accent" size="22" text="Every day" horizontalCenter="0" bottom="292"/>
        <t:Row down="1" gap="6" horizontalCenter="0" bottom="170">${places.map((place) => dailyLine(place, 'name', 'img', 314, 20)).join('')}</t:Row>
        <t:Text id="time${n}" size="22" horizontalCenter="0" bottom="112"/>
        <t:Button id="btnGet${n}" dye="gold" small="1" width="230" height="68" horizontalCenter="0" bottom="26"/>
      </t:Panel>`;
  },
};
