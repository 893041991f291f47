import type { s_chat_item } from '#game/data/tables/s_chat';
import type { s_chat_limit_item } from '#game/data/tables/s_chat_limit';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { Func } from '#wire/Func';
import { type FeatureContent, fill, table } from '#world/content/kit';
import { FIRST_MAP } from '#world/content/tables/maps';
import { SMALL_TALK } from './phrases';
import { pictures } from './pictures';

/** For each channel: the number of lines a day that others can see, and the VIP level from which there is no limit. */
const LIMITS = [
  [E_CHAT_TYPE.eCT_WORLD, 50, 1],
  [E_CHAT_TYPE.eCT_PRIVATE, 200, 1],
  [E_CHAT_TYPE.eCT_GUILD, 200, 1],
  [E_CHAT_TYPE.CS_NORMAL, 20, 3],
];

const speakers = { sk_lev_mix: 8, sk_lev_max: 60, sk_vip_mix: 0, sk_vip_max: 6, sk_quantity_mix: 0, sk_quantity_max: 2 };

export const content: FeatureContent = {
  tables: [
    table<s_chat_item & { sk_id: number }>(
      's_chat',
      ['sk_id'],
      SMALL_TALK.map((sk_desc, i) => ({ sk_id: i + 1, sk_desc, ...speakers })),
    ),
    table<s_chat_limit_item>(
      's_chat_limit',
      ['sk_type', 'sk_lev'],
      LIMITS.map(([sk_type, sk_chat_num, sk_vip_rank]) => ({ sk_type, sk_lev: 1, sk_chat_num, sk_vip_rank })),
    ),
  ],
  settings: { CHAT_MAXMAP_LIMIT: FIRST_MAP, SEND_TIME_INTERVAL: 5, TALK_CHAR_LIMIT: 60, TALK_BUTTON_OFF_X: -62 },
  functions: {
    [Func.chat]: { name: 'Chat', desc: 'Talk with the other players.', icon: 'talk', level: 2 },
    [Func.mainChatButton]: { name: 'Chat', desc: 'The latest line, always in sight.', icon: 'talk', level: 2 },
    [Func.privateChat]: { name: 'Private Chat', desc: 'Talk with a friend alone.', icon: 'envelope', level: 3 },
    [Func.csChat]: { name: 'Realm Chat', desc: 'Talk with the players of other servers.', icon: 'portal', level: 50 },
  },
  pictures,
  templates: {
    /** A channel's tab with its red dot. */
    ChatTab: ({ id, dot, label, group }) => `
      <s:Group${group ? ` id="${group}"` : ''} width="103" height="60">
        <s:ToggleButton id="${id}" skinName="chatTabSkin" label="${label}" ${fill}/><t:Dot id="${dot}" right="-4" top="-8"/>
      </s:Group>`,

    /** A player's line: his head on the `side` "left" or "right", his name, the time, and the text in a bubble. */
    ChatLine: ({ side }) => `
      <s:Component id="head" skinName="playerheadSkin" scaleX="0.76" scaleY="0.76" ${side}="8" top="12"/>
      <t:Ribbon size="22" side="${side}" ${side}="98" top="2" width="264" height="38"/>
      <t:Text id="Time" tone="quiet" size="20" ${side === 'left' ? 'right' : 'left'}="6" top="10"/>
      <s:Group ${side}="100" top="40" bottom="6">
        <s:Image id="tip" ${fill}/>
        <s:Group left="20" right="20" top="14" bottom="16"><s:ZXRichText id="Content" size="23" textColor="0x4A2D18" groundColor="0xEFDCB4" lineSpacing="4" maxWidth="430" imgScaleX="0.8" imgScaleY="0.8"/></s:Group>
      </s:Group>`,
  },
};
