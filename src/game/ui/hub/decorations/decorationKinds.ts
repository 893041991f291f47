import { gGameCfg } from '#core/host/GameCfg';
import { s_decorate, s_decorate_item } from '#game/data/tables/s_decorate';
import { gPlatUserInfo } from '#game/model/PlatformUserInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { DecorateKind, ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import type { Message } from '#game/msg/Message';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { MsgVD } from '#game/msg/MsgVD';
import { gamePF } from '#game/net/gamePF';
import { Attr } from '#wire/Attr';

export enum DECORATE_MAIN_TAB {
  LOOK_FACE = 0,
  HEAD_FREAM = 1,
  NAME_FREAM = 2,
  CHAT_BUBBLE = 3,
}

/** The differences between the kinds of decorations. */
export interface DecorationKind {
  readonly tab: DECORATE_MAIN_TAB;
  /** The kind's `sk_equip_type`. */
  readonly type: number;
  readonly rowSkin: string;
  /** The id of the decoration that the player wears; 0 for none. */
  worn(): number;
  /** The list entry for "no decoration". */
  plain(): s_decorate_item;
  wear(row: s_decorate_item): Message;
  takeOff(worn: number): Message[];
}

/** On this platform, the plain head shows the avatar of the player's account. */
const AVATAR_PLATFORM = 1;
const PLAIN_HEAD = 100110;

const byEquipping = {
  wear: ({ sk_id }: s_decorate_item) => MsgKVRE.CreateEquipDecorateReq(sk_id, ZXComAttrMgr.Ins.Query(Attr.roleId)),
  takeOff: (worn: number) => [MsgKVRE.CreateEquipDecorateReq(worn, 0)],
};

export const headFrames: DecorationKind = {
  ...byEquipping,
  tab: DECORATE_MAIN_TAB.HEAD_FREAM,
  type: DecorateKind.headFrame,
  rowSkin: 'appearance_decorate_tblSkin',
  worn: () => ZXDecorateMgr.Ins.GetUsingDecorate(),
  plain: () => new s_decorate_item().Rest(),
};

export const nameFrames: DecorationKind = {
  ...byEquipping,
  tab: DECORATE_MAIN_TAB.NAME_FREAM,
  type: DecorateKind.nameFrame,
  rowSkin: 'appearance_namecard_tblSkin',
  worn: () => ZXDecorateMgr.Ins.GetUsingNameDecorate(),
  plain: () => new s_decorate_item().RestNameFrame(),
};

export const chatBubbles: DecorationKind = {
  ...byEquipping,
  tab: DECORATE_MAIN_TAB.CHAT_BUBBLE,
  type: DecorateKind.chatBubble,
  rowSkin: 'appearance_tip_tblSkin',
  worn: () => ZXDecorateMgr.Ins.GetUsingChatBubble(),
  plain: () => new s_decorate_item().RestBubble(),
};

export const lookFaces: DecorationKind = {
  tab: DECORATE_MAIN_TAB.LOOK_FACE,
  type: DecorateKind.lookFace,
  rowSkin: 'appearance_icon_tblSkin',
  worn: () => ZXDecorateMgr.Ins.GetUsingLookFaceDecorate(),
  plain: () =>
    gamePF === AVATAR_PLATFORM && gPlatUserInfo.avatarUrl ? new s_decorate_item().RestWxIcon() : new s_decorate_item().RestIcon(),
  wear: ({ sk_id, sk_decorate_img }) => MsgVD.CreateModifyLookface(sk_id, sk_decorate_img),
  takeOff() {
    const { avatarUrl } = gPlatUserInfo;
    // A player who has not shared his avatar has none.
    if (gamePF !== AVATAR_PLATFORM || !avatarUrl) return [MsgVD.CreateModifyLookface(PLAIN_HEAD, `card_${PLAIN_HEAD}_png`)];
    return [PLAIN_HEAD, 0].map((look) => MsgVD.CreateModifyLookface(look, avatarUrl));
  },
};

export function tabOf(idDecoration: number): DECORATE_MAIN_TAB {
  const type = ZXDecorateMgr.Ins.QueryTypeById(idDecoration);
  return [headFrames, nameFrames, chatBubbles].find((kind) => kind.type === type)?.tab ?? DECORATE_MAIN_TAB.LOOK_FACE;
}

/**
 * The list of a kind: the worn decoration, the plain entry, those that the player owns, those that he can unlock, and the rest. Each group
 * is sorted by id.
 */
export function listOf(kind: DecorationKind): s_decorate_item[] {
  const stateOf = ({ sk_id }: s_decorate_item) => ZXDecorateMgr.Ins.GetUDInfoState(sk_id);
  const list = s_decorate.Ins.QueryByType(kind.type).filter(isOfThisChannel);
  list.sort((a, b) => stateOf(b) - stateOf(a) || a.sk_id - b.sk_id);
  list.splice(kind.worn() ? 1 : 0, 0, kind.plain());
  return list;
}

function isOfThisChannel({ sk_sdk_type }: s_decorate_item): boolean {
  const channels = String(sk_sdk_type).split(',').map(Number);
  return channels.includes(gGameCfg.sdkType) || (channels.length === 1 && channels[0] === 0);
}
