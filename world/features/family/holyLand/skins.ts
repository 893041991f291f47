import { fill } from '#world/content/kit';
import { LINES, MAPS_A_CHAPTER } from './lines';

const WIDTH = 680;
const HEIGHT = 770;
/** The size of the picture around the path, which fills the largest screens. */
export const LAND_SIZE = [920, 950] as const;
const SMALL = 54;
const LARGE = 84;
/** From the bottom up: the distance of each point from the middle. Every other line is mirrored. */
const BENDS = [-200, 0, 200, 40, -170, 60];

const pointSkin = (size: number) =>
  `<s:Skin states="up,down,disabled" width="${size}" height="${size}"><s:Image id="iconDisplay" ${fill}/></s:Skin>`;

/** Every third map is a large point with a chest. */
function pathSkin(line: number): string {
  const points = BENDS.slice(0, MAPS_A_CHAPTER).map((bend, i) => ({ x: WIDTH / 2 + (line % 2 ? -bend : bend), y: HEIGHT - 60 - 108 * i }));
  const stones = points.slice(1).flatMap((to, i) =>
    [1, 2, 3, 4, 5, 6].map((step) => {
      const [x, y] = [points[i].x + ((to.x - points[i].x) * step) / 6, points[i].y + ((to.y - points[i].y) * step) / 6];
      const size = step === 6 ? 30 : 14;
      const place = `x="${Math.round(x - size / 2)}" y="${Math.round(y - size / 2)}" width="${size}" height="${size}"`;
      return `<s:Rect ${place} ellipseWidth="${size}" fillColor="#f3e2b8" strokeColor="#1a1026" strokeWeight="3"/>`;
    }),
  );
  const buttons = points.map(({ x, y }, i) => {
    const [kind, size] = i % 3 === 2 ? ['L', LARGE] : ['S', SMALL];
    return `<s:Button id="m${i + 1}" skinName="League_HolyLandMap_${kind}Skin" x="${x - size / 2}" y="${y - size / 2}" width="${size}" height="${size}" touchEnabled="false"/>`;
  });
  return `
    <s:Skin width="${WIDTH}" height="${HEIGHT}">
      <w:Declarations>
        <s:TweenGroup id="arrowtween"><s:TweenItem target="arrow" loop="true"><s:To duration="400" alpha="0.4"/><s:To duration="400" alpha="1"/></s:TweenItem></s:TweenGroup>
      </w:Declarations>
      <s:Image source="holy_land_${line}_jpg" horizontalCenter="0" verticalCenter="0"/>${stones.join('')}${buttons.join('')}
      <s:Image id="arrow" source="sign_plain_arrow_png" width="44" height="44" anchorOffsetX="22" anchorOffsetY="122"/>
      <s:Group id="head" width="200" height="140" anchorOffsetX="100" anchorOffsetY="140" touchEnabled="false">
        <s:Group id="eftModel" horizontalCenter="0" bottom="12" width="0" height="0"/>
        <t:Text id="map_name" tone="light" size="22" horizontalCenter="0" top="0"/>
        <s:Group id="eft_name" horizontalCenter="0" top="14" width="0" height="0"/>
      </s:Group>
    </s:Skin>`;
}

const card = ({ name, mood, sign }: (typeof LINES)[number], n: number) => `
  <s:Group height="166">
    <s:Image source="banner_${mood}_jpg" fillMode="cover" left="5" right="5" top="5" bottom="5"/><s:Image source="ui_frame_png" ${fill}/>
    <s:Image source="emblem_${mood}_${sign}_png" left="6" verticalCenter="0" width="140" height="140"/>
    <t:Text tone="title" size="30" text="${name}" left="150" top="28"/>
    <t:Bar id="achi_bar${n}" textId="achi_num${n}" left="150" right="302" bottom="36" height="28"/>
    <t:HallChest n="${n}" effect="box_eft" right="200" bottom="22"/>
    <t:Button id="btnEnter${n}" dye="gold" small="1" label="Enter" width="150" right="22" verticalCenter="0"/>
    <t:Dot id="flagEnter${n}" right="16" top="40"/><t:Anchor id="eft_btl${n}" left="76" top="78"/>
  </s:Group>`;

export const skins = {
  HolyLandSkin: `
    <s:Skin>
      <t:ModePage title="Holy Land" mood="dusk" rule="btnRule">
        <t:Row down="1" gap="14" align="justify" left="24" right="24" verticalCenter="-65">${LINES.map(card).join('')}</t:Row>
        <t:Row gap="10" right="36" bottom="46"><t:Text tone="mist" size="23" text="Finished ways reopen in"/><t:Text id="reset_time" tone="gold" size="26"/></t:Row>
      </t:ModePage>
    </s:Skin>`,
  League_HolyLandMap_SSkin: pointSkin(SMALL),
  League_HolyLandMap_LSkin: pointSkin(LARGE),
  ...Object.fromEntries(LINES.map((_, line) => [`League_HolyLandMap_tbl${line + 1}Skin`, pathSkin(line)])),
};
