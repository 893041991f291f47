import { expandTemplates, type SkinTemplate } from '#core/skin/templates';

/** What many skins have in common is written once. The client gets the plain layouts. */
const templates: Record<string, SkinTemplate> = {
  Window: ({ title }, inside) => `
    <s:Skin>
      <s:Group id="panel" width="640" height="900" horizontalCenter="0" verticalCenter="0">
        <s:Rect left="0" right="0" top="0" bottom="0" fillColor="#24344d" ellipseWidth="32"/>
        <s:Label text="${title}" size="36" top="24" horizontalCenter="0"/>
        ${inside}
        <s:Button id="btnClose" label="X" right="16" top="16" width="56" height="56"/>
      </s:Group>
    </s:Skin>`,
  RedDot: ({ id, ...place }) => {
    const attributes = Object.entries(place).map(([name, value]) => `${name}="${value}"`);
    return `<s:Rect id="${id}" width="20" height="20" ellipseWidth="20" fillColor="#e02020" ${attributes.join(' ')}/>`;
  },
};

const postbox = `
  <t:Window title="Post" xmlns:s="urn:skin" xmlns:w="urn:skin:tool" xmlns:t="urn:skin:template">
    <w:Declarations>
      <s:TweenGroup id="sT">
        <s:TweenItem target="panel"><s:Set alpha="0"/><s:To duration="200" alpha="1"/></s:TweenItem>
      </s:TweenGroup>
      <s:TweenGroup id="twAll">
        <s:TweenItem target="btnAll"><s:To duration="100" scaleX="1.1" scaleY="1.1"/><s:To duration="100" scaleX="1" scaleY="1"/></s:TweenItem>
      </s:TweenGroup>
    </w:Declarations>
    <s:Button id="tab0" label="All" x="40" y="100" width="270"/>
    <s:Button id="tab1" label="New" x="330" y="100" width="270"/>
    <s:Scroller left="40" right="40" top="170" bottom="130" scrollPolicyH="off"><s:List id="list"/></s:Scroller>
    <s:Label id="txt_none" text="No letters" horizontalCenter="0" verticalCenter="0"/>
    <s:Button id="btnAll" label="Take all" width="240" height="70" anchorOffsetX="120" anchorOffsetY="35" x="320" y="835"/>
    <t:RedDot id="dot" x="425" y="795"/>
  </t:Window>`;

const postbox_tbl = `
  <s:Skin height="80" xmlns:s="urn:skin">
    <s:Rect left="0" right="0" top="2" bottom="2" fillColor="#35496a" ellipseWidth="16"/>
    <s:Label id="txt_title" left="20" verticalCenter="0"/>
    <s:Button id="btnTake" label="Take" right="12" verticalCenter="0"/>
  </s:Skin>`;

export const postboxSkins = {
  PostboxSkin: expandTemplates(postbox, templates),
  postbox_tblSkin: expandTemplates(postbox_tbl, templates),
};
