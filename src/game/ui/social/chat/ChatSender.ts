import { strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { s_chat_limit } from '#game/data/tables/s_chat_limit';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { CheckDistalk } from '#game/ui/common/main/players';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Attr } from '#wire/Attr';
import { ConfirmKey } from '#wire/ConfirmKey';
import { MapType } from '#wire/MapType';
import { getUtf8ByteLen } from '#wire/utf8';
import type { FriendInfo } from '../friends/FriendInfo';
import { FriendMgr } from '../friends/FriendMgr';
import { ChatUploadMgr, UploadChannel } from './ChatUploadMgr';
import { CSChatLimitMgr } from './CSChatLimitMgr';
import { sendChannelOf } from './channels';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';
import { LineSender, typedLine } from './LineSender';
import { ZXChatMgr } from './ZXChatMgr';

const { eCT_WORLD, eCT_GUILD, eCT_PRIVATE, CS_NORMAL } = E_CHAT_TYPE;

const TOO_LONG = 310000049;
const PASS_STAGE_FIRST = 10000051;
const PARTNER_IS_AWAY = 20010451;
const NO_LONGER_FRIENDS = 20010461;

/** For the channels of the game server: the attribute that counts today's lines, and the channel's number in the chat log. */
const COUNTED: Readonly<Partial<Record<number, { readonly today: number; readonly upload: number }>>> = {
  [eCT_WORLD]: { today: Attr.worldChatLines, upload: UploadChannel.world },
  [eCT_GUILD]: { today: Attr.guildChatLines, upload: UploadChannel.guild },
  [eCT_PRIVATE]: { today: Attr.privateChatLines, upload: UploadChannel.private },
};

/** A line when the player sends it: the channel that was shown, the partner if it is the private one, and what he has typed. */
export interface Draft {
  readonly shown: number;
  readonly partner?: FriendInfo;
  readonly input: string;
  /** Called when the line was sent, or was shown to the player only. */
  readonly done: () => void;
}

/** The guild or the partner to whom a line goes. Channels that everybody reads have none. */
export const targetOf = (channel: number, partner?: FriendInfo): number | undefined =>
  channel === eCT_GUILD ? ZXGuildMgr.Ins.GetMyGuildInfo()?.idGuild : partner?.id;

const attr = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);

/** Adds to `LineSender` what only the chat window needs: who may write, a question about offline partners, and the limit per day. */
export class ChatSender {
  private readonly sender = new LineSender(true);

  SecondsLeft(shown: number): number {
    return this.sender.SecondsLeft(sendChannelOf(shown));
  }

  /** Forgets a line that is still being checked. */
  Reset(): void {
    this.sender.Done();
  }

  Send(draft: Draft): void {
    const { sender } = this;
    const channel = sendChannelOf(draft.shown);
    if (!CheckDistalk() || sender.mSending || (channel === eCT_PRIVATE && !draft.partner)) return;
    const typed = typedLine(draft.input);
    if (!typed || !isAllowed(channel, typed) || !sender.MaySend(channel, typed, draft.partner?.id)) return;
    sender.Check(typed, (_accepted, masked) => {
      const deliver = () => this.deliver(draft, typed, masked);
      if (!isAway(draft.partner)) deliver();
      else {
        const question = tmpConfirmInfo.get().SetBtnNum(2).SetContent(strGet(PARTNER_IS_AWAY)).SetCostWarn(true);
        question.SetCheckType(ConfirmKey.absentPartner).SetCbFunc(deliver).SetOnHideFunc(sender.Done, sender).OpenWnd();
      }
    });
  }

  private deliver({ shown, partner, done }: Draft, typed: string, masked: string): void {
    const channel = sendChannelOf(shown);
    this.sender.Done();
    if (partner && !FriendMgr.Ins.IsFriend(partner.id)) {
      errorTip_strGet(NO_LONGER_FRIENDS);
      return;
    }
    if (masked && CheckIsSendMySelf(channel)) ZXChatMgr.Ins.parseRecvMySelfChatMsg(masked, shown, partner?.id);
    else if (masked) {
      if (!this.sender.Send(channel, masked, targetOf(channel, partner))) return;
      const upload = COUNTED[channel]?.upload;
      if (upload) ChatUploadMgr.Ins.uploadChat(upload, masked, partner?.id);
    }
    this.sender.Note(channel, typed);
    if (partner) ZXChatMgr.Ins.mLastSendID = partner.id;
    done();
  }
}

/** `FriendMgr` knows better than `partner` whether he is online. */
const isAway = (partner?: FriendInfo) => !!partner && !(FriendMgr.Ins.GetFriend(partner.id) ?? partner).online;

/** If not, the player is told why. */
function isAllowed(channel: number, text: string): boolean {
  const neededMap = s_config.Ins.QueryVal('CHAT_MAXMAP_LIMIT');
  if (getUtf8ByteLen(text) > ZX_GLOBAL.BARRAGE_MAX_LENGTH) errorTip_strGet(TOO_LONG);
  else if ((channel === eCT_WORLD || channel === CS_NORMAL) && neededMap > attr(Attr.highestMap))
    errorTip_strFormat(PASS_STAGE_FIRST, s_sgmap.Ins.numberOf(neededMap, MapType.mainLine));
  else return true;
  return false;
}

/**
 * Whether only the player himself gets to see his lines, because he has reached the limit of the day. It depends on his level, and
 * does not exist from a certain VIP level on.
 */
export function CheckIsSendMySelf(channel: number): boolean {
  const limit = s_chat_limit.Ins.QueryByLev(channel, attr(Attr.teamLevel));
  if (!limit) return true;
  const counter = COUNTED[channel]?.today;
  return attr(Attr.vipLevel) < limit.sk_vip_rank && (counter ? attr(counter) : CSChatLimitMgr.Ins.sentToday) >= limit.sk_chat_num;
}
