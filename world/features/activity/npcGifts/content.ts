import type { s_hero_npc_gift_item } from '#game/data/tables/s_hero_npc_gift';
import { PACKETS_A_DAY } from '#game/ui/activity/npcGifts/ZxActNpcGiftMgr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, idsOf, table } from '#world/content/kit';
import { LEVEL } from './activities';
import { effects, pictures } from './pictures';

/** The number of places in the city where the visitor can stand. */
export const PLACES = 15;
export const VISITOR_GIFT = idsOf('activity', 24).gift(1);

/** The middle of each packet on the board: two in the upper row, three in the lower one. */
const PACKETS = [
  [-115, 130],
  [115, 130],
  [-220, 410],
  [0, 410],
  [220, 410],
];

const packets = PACKETS.map(
  ([x, y], i) => `<s:HbyPacket id="item${i + 1}" horizontalCenter="${x}" top="${y - 125}" touchChildren="false"/>`,
);
const anchors = PACKETS.map(([x, y], i) => `<t:Anchor id="ani${i + 1}" horizontalCenter="${x}" top="${y}" scaleX="1.8" scaleY="1.8"/>`);

const rainWindow = (title: string, mood: string) => `
  <s:Skin>
    <s:Group id="img_g" width="720" height="900" horizontalCenter="0" verticalCenter="0">
      <t:Window title="${title}" width="704" height="900">
        <s:Image source="backdrop_${mood}_jpg" left="22" right="22" top="62" bottom="118"/>
        <s:Image source="ui_frame_png" left="18" right="18" top="58" bottom="114"/>
        <t:ActTime id="lbl_time" horizontalCenter="0" top="96"/>
        <t:Row gap="10" horizontalCenter="0" bottom="50">
          <t:Text tone="light" size="26" text="Envelopes left today:"/><t:Text id="lbl_time0" tone="gold" size="28"/>
        </t:Row>
      </t:Window>
      <s:Group id="item_g" left="20" right="20" top="180" height="540">${packets.join('')}${anchors.join('')}</s:Group>
    </s:Group>
    <t:Anchor id="hby" horizontalCenter="0" verticalCenter="0" scaleX="2" scaleY="2"/>
  </s:Skin>`;

const rainPage = (mood: string, title: string, times: string) => `
  <s:Skin>
    <t:ActGuide mood="${mood}" button="" text="Red envelopes fall on the map every day at ${times}, for a quarter of an hour. The higher your VIP level, the more of them you may open.">
      <t:GuidePicture mood="${mood}" sign="envelope" title="${title}"/>
    </t:ActGuide>
  </s:Skin>`;

export const content: FeatureContent = {
  functions: {
    [Func.giftNpc]: { name: 'Gift Bearer', desc: 'A visitor with presents.', icon: 'present', level: LEVEL },
    [Func.skyDrop]: { name: 'Envelope Rain', desc: 'Red envelopes fall from the sky.', icon: 'envelope', level: LEVEL },
  },
  settings: { NPC_ONE_GIFT_NUM: 3, NPC_PERSON_DAY_NUM: 5 },
  privileges: { [PACKETS_A_DAY]: (vip) => 3 + Math.floor(vip / 2) },
  packages: {
    [VISITOR_GIFT]: [
      [Item.diamonds, 5],
      [Item.gold, 10_000],
    ],
  },
  tables: [
    table<s_hero_npc_gift_item & { sk_id: number }>(
      's_hero_npc_gift',
      ['sk_id'],
      Array.from({ length: PLACES }, (_, i) => ({ sk_id: i + 1, sk_npc: 'npc_gift' })),
    ),
  ],
  pictures,
  effects,
  skins: {
    HbyMainSkin: rainWindow('Envelope Rain', 'night'),
    YearHbyMainSkin: rainWindow('Spring Rain', 'rose'),
    ActRedPackageSkin: rainPage('ember', 'Envelope Rain', '10:40 and 15:40'),
    ActSpringRedPackageSkin: rainPage('rose', 'Spring Rain', '16:40'),
  },
};
