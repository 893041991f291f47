import { strFormat, strGet } from '#core/base/strings';
import { askThen } from '#core/window/askThen';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BitTest } from '#game/model/bits';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Message } from '#game/msg/Message';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgFriend } from '#game/msg/MsgFriend';
import { MsgGuild } from '#game/msg/MsgGuild';
import { MsgVD } from '#game/msg/MsgVD';
import { CheckCostBindMoney, CheckItemNum } from '#game/ui/common/main/spending';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Attr } from '#wire/Attr';
import { FriendOperation } from '#wire/FriendOperation';
import { Item } from '#wire/Item';
import { PlayerFlag } from '#wire/PlayerFlag';
import { _MAX_NAMESIZE, GUILD_NAME_LEN } from '#wire/sizes';
import { RenameMode } from './RenameMode';

const ASK_FOR_FRIEND = 21002152;
const ASK_FOR_NAME = 21002153;
const NEW_NAME = 10000181;
const FRIENDS_NAME = 21002155;
const USE_CARD = 500000587;
const PAY_DIAMONDS = 20003915;
const OWN_TOO_LONG = 30000048;
const GROUP_TOO_LONG = 20004301;
const OWN_UNCHANGED = 20003913;
const GROUP_UNCHANGED = 20004302;
const THAT_IS_YOU = 21002224;

/** The differences between the modes of `WndRename`. */
export interface Naming {
  // Ids of texts.
  readonly tip: number;
  readonly prompt: number;
  /** The tip if the player enters the name that he already has. */
  readonly unchanged: number;
  /** Only for names that are filtered and confirmed: the maximum length in bytes, and the tip for a longer name. */
  readonly field?: { readonly bytes: number; readonly tooLong: number };
  /** The name that is to be changed; undefined while the player has no league or guild. */
  current(): string | undefined;
  /** The price; undefined if the change is free. */
  cost(): ItemBase | undefined;
  /** Calls `goOn` if the player has what it costs, and agrees. */
  pay(cost: ItemBase, goOn: () => void): void;
  request(name: string, isPaid: boolean): Message;
}

const ownName = () => ZXComAttrMgr.Ins.Query(Attr.roleName, '');
const diamondsOf = (setting: string) => new ItemBase(Item.diamonds, s_config.Ins.QueryVal(setting));

const ofGroup = {
  tip: ASK_FOR_NAME,
  prompt: NEW_NAME,
  unchanged: GROUP_UNCHANGED,
  pay: ({ itemType, itemNum }: ItemBase, goOn: () => void) => CheckItemNum(itemType, itemNum, true) && goOn(),
};

export const namings: Readonly<Record<RenameMode, Naming>> = {
  [RenameMode.player]: {
    tip: ASK_FOR_NAME,
    prompt: NEW_NAME,
    unchanged: OWN_UNCHANGED,
    field: { bytes: _MAX_NAMESIZE, tooLong: OWN_TOO_LONG },
    current: ownName,
    cost() {
      if (!BitTest(ZXComAttrMgr.Ins.Query(Attr.flags), PlayerFlag.freeRenameUsed)) return undefined;
      return CheckItemNum(Item.renameCard, 1) ? new ItemBase(Item.renameCard, 1) : new ItemBase(Item.diamonds, ZX_GLOBAL.CHANGENAME_COST);
    },
    pay({ itemType, itemNum }, goOn) {
      if (itemType === Item.renameCard) askThen(strGet(USE_CARD), goOn);
      else askThen(strFormat(PAY_DIAMONDS, itemNum), () => void CheckCostBindMoney(itemNum).then(goOn));
    },
    request: (name) => MsgCard2.CreateMSGCARD_SETUSERNAME(name),
  },
  [RenameMode.league]: {
    ...ofGroup,
    field: { bytes: _MAX_NAMESIZE, tooLong: GROUP_TOO_LONG },
    current: () => ZXLeagueMgr.Ins.GetLeagueInfo()?.name,
    cost: () => diamondsOf('LEAGUE_CHANGE_NAME_COST'),
    request: (name) => MsgVD.CreateLeagueChangeNameReq(name),
  },
  [RenameMode.guild]: {
    ...ofGroup,
    field: { bytes: GUILD_NAME_LEN, tooLong: GROUP_TOO_LONG },
    current: () => ZXGuildMgr.Ins.GetMyGuildInfo()?.guildName,
    cost: () => (ZXGuildMgr.Ins.GetMyGuildInfo()?.bFreeNameFlag ? undefined : diamondsOf('GUILD_CHANGE_NAME_COST')),
    request: (name, isPaid) => MsgGuild.CreateMSGGUILD2_SETGUILD2NAME_REQ(name, isPaid),
  },
  [RenameMode.friend]: {
    tip: ASK_FOR_FRIEND,
    prompt: FRIENDS_NAME,
    unchanged: THAT_IS_YOU,
    current: ownName,
    cost: () => undefined,
    pay: (_cost, goOn) => goOn(),
    request: (name) => MsgFriend.Create_Friend_OperateByNameReq(FriendOperation.apply, name),
  },
};
