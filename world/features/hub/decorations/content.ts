import type { s_decorate_item } from '#game/data/tables/s_decorate';
import { DecorateKind } from '#game/model/ZXDecorateMgr';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Func } from '#wire/Func';
import { type FeatureContent, fill, icon, idsOf, Page, shine, table } from '#world/content/kit';
import { badges, bubble, face, headFrame, ribbon } from './pictures';

const ids = idsOf('hub', 1);
/** The counter for the achievements that bring decorations. */
export const ARENA_WINS = 130020;
const WINS_A_DECORATION = 10;

const GREEN = 1;
const BLUE = 2;
const PURPLE = 3;
const ORANGE = 4;
const RED = 5;
/** The effect types. */
const [ATTACK, HEALTH] = [2, 1];
/** The channel with accounts of its own. */
const OTHER_CHANNEL = '639';

export const Decoration = {
  laurelFrame: 60001,
  frostFrame: 60002,
  /** The frame that is animated. */
  radiantFrame: 60128,
  fox: 61001,
  dragon: 61002,
  /** Only for the players of one channel. */
  owl: 61003,
  seaRibbon: 62001,
  royalRibbon: 62002,
  flameRibbon: 62003,
  meadowBubble: 63001,
  skyBubble: 63002,
  sunsetBubble: 63003,
} as const;

const of =
  (type: number) =>
  (id: number, name: string, desc: string, emblem: string, draw: () => Drawing, columns = {}) => ({
    id,
    type,
    name,
    desc,
    emblem,
    draw,
    columns,
  });
type Drawing = ReturnType<typeof face | typeof bubble>;
const [frame, nameFrame, look, chat] = [DecorateKind.headFrame, DecorateKind.nameFrame, DecorateKind.lookFace, DecorateKind.chatBubble].map(
  of,
);

const decorations = [
  frame(Decoration.laurelFrame, 'Laurel Frame', 'For those who have won something.', 'laurel-crown', () => headFrame(GREEN, 'oak-leaf')),
  frame(Decoration.frostFrame, 'Frost Frame', 'It never thaws.', 'snowflake-2', () => headFrame(BLUE, 'snowflake-2')),
  frame(Decoration.radiantFrame, 'Radiant Frame', 'Its light never stands still.', 'sun', () => headFrame(ORANGE, 'sun')),
  look(Decoration.fox, 'Fox', 'Sly, and proud of it.', 'fox-head', () => face('ember', 'fox-head')),
  look(Decoration.dragon, 'Dragon', 'It lends your heroes its strength.', 'dragon-head', () => face('void', 'dragon-head'), {
    sk_attr_type1: ATTACK,
    sk_attr_val1: 20,
    sk_attr_type2: HEALTH,
    sk_attr_val2: 200,
  }),
  look(Decoration.owl, 'Owl', 'It sees everything.', 'owl', () => face('night', 'owl'), { sk_sdk_type: OTHER_CHANNEL }),
  nameFrame(Decoration.seaRibbon, 'Sea Ribbon', 'Your name, on the waves.', 'anchor', () => ribbon(BLUE, 'anchor')),
  nameFrame(Decoration.royalRibbon, 'Royal Ribbon', 'Your name, in violet.', 'crown', () => ribbon(PURPLE, 'crown')),
  nameFrame(Decoration.flameRibbon, 'Flame Ribbon', 'Your name, on fire.', 'flame', () => ribbon(RED, 'flame')),
  chat(Decoration.meadowBubble, 'Meadow Bubble', 'Words that smell of grass.', 'chat-bubble', () => bubble(GREEN)),
  chat(Decoration.skyBubble, 'Sky Bubble', 'Words as light as air.', 'chat-bubble', () => bubble(BLUE)),
  chat(Decoration.sunsetBubble, 'Sunset Bubble', 'Words that warm.', 'chat-bubble', () => bubble(ORANGE)),
];

/** Each of them is the reward of an achievement, except the one for the other channel. */
const earned = decorations.filter(({ id }) => id !== Decoration.owl);

const pictureOf = (id: number) => `decoration_${id}_png`;
const iconOf = (id: number) => `decoration_icon_${id}_png`;

const templates: FeatureContent['templates'] = {
  /** A page: the player with the decoration that he tries on, its description (what is inside), the list, and the button. */
  Wardrobe: (_values, inside) => `
    <s:Group left="0" right="0" top="0" height="216">
      <s:Image source="banner_rose_jpg" fillMode="cover" left="5" right="5" top="5" bottom="5"/><s:Image source="ui_frame_png" ${fill}/>
      <s:Component id="myHead" skinName="playerheadSkin" left="40" top="52"/>
      <s:Group left="176" top="40" width="232" height="44">
        <s:Image source="ui_pill_png" left="10" right="10" top="3" bottom="3"/><t:Ribbon tone="light" size="22" width="232" height="44"/>
      </s:Group>
      <s:Group left="176" right="36" top="98" height="70">
        <s:Image id="bubble" ${fill}/><t:Text id="Content0" size="22" left="20" right="12" verticalCenter="0"/>
      </s:Group>
      <s:Image id="using" right="26" top="34"/>
    </s:Group>
    <t:Panel left="0" right="0" top="226" bottom="124"><t:Grid id="DataList" columns="2" left="16" right="16" top="16" bottom="16"/></t:Panel>
    <s:Group left="10" right="220" bottom="6" height="108">
      <t:Text id="getDesc" tone="gold" size="21" left="0" right="0" bottom="14"/>
    </s:Group>
    <t:Button id="btnUse" dye="gold" width="200" right="4" bottom="20"/>${inside}`,
  /** A text about the chosen decoration. */
  WardrobeText: ({ id }) => `<t:Text id="${id}" tone="light" size="23" left="10" right="220" bottom="64"/>`,
  /** One decoration in a list. Its picture is `wide` by `high` pixels, and what is inside lies behind it. */
  Decoration: ({ wide, high }, inside) => `
    <s:Group id="g_tbl" ${fill} touchChildren="false">
      <t:Cell/><t:Cell id="choose" look="on"/>
      <t:Anchor id="eft" horizontalCenter="0" top="72"/>${inside}
      <s:Image id="decorate" width="${wide}" height="${high}" horizontalCenter="0" verticalCenter="-24"/>
      <s:Image id="img_name" source="ui_pill_png" left="26" right="26" bottom="14" height="40"/>
      <t:Text id="Name" tone="light" size="22" horizontalCenter="0" bottom="20"/>
      <s:Image id="img_owner" source="ywwd326_png" left="12" top="12" width="46" height="46"/>
      <t:Dot id="flag" right="8" top="8"/>
    </s:Group>`,
};

const page = (inside: string) => `<s:Skin><t:Wardrobe>${inside}</t:Wardrobe></s:Skin>`;
const row = (wide: number, high: number, behind = '') =>
  `<s:Skin width="282" height="192"><t:Decoration wide="${wide}" high="${high}">${behind}</t:Decoration></s:Skin>`;
/** The plate under a name, which is all that a player without a ribbon has. */
const plate = `
  <s:Image source="ui_pill_png" width="186" height="34" horizontalCenter="0" verticalCenter="-24"/>
  <t:Text tone="light" size="20" text="Your name" horizontalCenter="0" verticalCenter="-24"/>`;

export const content: FeatureContent = {
  functions: { [Func.decorations]: { name: 'Decorations', desc: 'Frames, ribbons and bubbles.', icon: 'mirror-mirror' } },
  tables: [
    table<s_decorate_item>(
      's_decorate',
      ['sk_id'],
      decorations.map(({ id, type, name, desc, columns }) => ({
        sk_id: id,
        sk_equip_type: type,
        sk_name: name,
        sk_desc: 'An achievement of the arena.',
        sk_item_desc: desc,
        sk_decorate_img: pictureOf(id),
        sk_sdk_type: '0',
        ...{ sk_attr_type1: 0, sk_attr_val1: 0, sk_attr_type2: 0, sk_attr_val2: 0 },
        ...columns,
      })),
    ),
  ],
  items: Object.fromEntries(
    decorations.map(({ id, name, desc }) => [
      id,
      { name, desc, quality: 4, page: Page.things, icon: iconOf(id), from: [Func.achievements], to: Func.decorations },
    ]),
  ),
  goalWays: { [ARENA_WINS]: Func.arena },
  goals: Object.fromEntries(
    earned.map((_, n) => [
      ids.row(n + 1),
      {
        group: AchieveGroup.achievements,
        counter: ARENA_WINS,
        goal: WINS_A_DECORATION * (n + 1),
        text: 'Win {0} fights in the arena',
        gift: ids.gift(n + 1),
      },
    ]),
  ),
  packages: Object.fromEntries(earned.map(({ id }, n) => [ids.gift(n + 1), [[id, 1]]])),
  pictures: () => ({
    ...badges(),
    ...Object.fromEntries(decorations.map(({ id, draw }) => [pictureOf(id), draw()])),
    ...Object.fromEntries(decorations.map(({ id, emblem }) => [iconOf(id), icon(emblem, 'rose')])),
  }),
  effects: () => ({ txxuanzhong: { txxuanzhong: shine('#ffe08a') } }),
  templates,
  skins: {
    appearance_decorateSkin: page('<t:WardrobeText id="itemDesc"/><t:Dot id="flag" right="0" bottom="76"/>'),
    appearance_namecardSkin: page('<t:WardrobeText id="namecard_name"/>'),
    appearance_tipSkin: page('<t:WardrobeText id="tip_name"/>'),
    appearance_iconSkin: page(`
      <t:WardrobeText id="icon_desc"/>
      <t:Text id="attr_title" tone="mist" size="21" text="While it is worn" left="10" bottom="86"/>
      <t:Row id="attr" gap="16" left="10" bottom="44"><t:Times from="1" to="3">
        <t:Row id="attr{n}" gap="4"><s:Image id="Attr_icon{n}" width="30" height="30"/><t:Text id="Attr_num{n}" tone="light" size="22"/></t:Row>
      </t:Times></t:Row>`),
    appearance_decorate_tblSkin: row(112, 112),
    appearance_icon_tblSkin: row(108, 108),
    appearance_namecard_tblSkin: row(210, 38, plate),
    appearance_tip_tblSkin: row(170, 70),
  },
};
