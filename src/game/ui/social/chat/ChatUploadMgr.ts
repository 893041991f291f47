import md5 from 'blueimp-md5';
import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { host } from '#platform/host/Host';
import { Attr } from '#wire/Attr';
import { FriendMgr } from '../friends/FriendMgr';

/** The numbers of the channels in the chat log. */
export const UploadChannel = { guild: 1, world: 2, crossServer: 3, private: 4 } as const;

/** What the SDK is told about a line. The fields of the partner are empty unless he is a friend. */
export interface UploadChat {
  readonly toch: 0;
  readonly msg: string;
  readonly type: number;
  readonly time: number;
  readonly tonick: string;
  readonly to_role_name: string;
  readonly touid: string;
  readonly tolev: number;
}

/** Number in the chat log → number for the SDK. */
const reportType2ChatType2UploadType: Readonly<Record<number, number | undefined>> = { 0: 99, 1: 5, 2: 3, 3: 4, 4: 1 };
/** The only platform whose SDK wants to know what players write. */
const READING_PLATFORM = 13;

/** Copies the player's lines to the operator's chat log. If that fails, it is only logged. */
export class ChatUploadMgr {
  static get Ins(): ChatUploadMgr {
    return singleton(this);
  }

  uploadChat(channel: number, text: string, idPartner = 0, extra: string | null = null): void {
    this.uploadChat2ZX(channel, text, extra);
    this.uploadChat2SDK(channel, text, idPartner);
  }

  uploadChat2ZX(channel: number, text: string, extra: string | null = null): void {
    const base = 'chatDebug' in page.$_GET ? gGameCfg.deploy.testChatLogHost : gGameCfg.deploy.chatLogHost;
    if (!base) return;
    try {
      const fields = Object.entries(this.logFields(channel, text, extra));
      const body = fields.map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`).join('&');
      const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
      host.http.send({ url: `${base}/php/add_chat.php`, method: 'POST', headers, body, as: 'text' }, (reply) =>
        log.Debug(`upload chat: ${reply.text}`),
      );
    } catch (error) {
      // `encodeURIComponent` throws if the text contains half a surrogate pair.
      log.Debug('upload chat: ', error);
    }
  }

  uploadChat2SDK(channel: number, msg: string, idPartner = 0): void {
    if (!this.isUpSdk()) return;
    const friend = FriendMgr.Ins.GetFriend(idPartner);
    const name = friend?.name ?? '';
    const partner = { tonick: name, to_role_name: name, touid: String(friend?.id ?? ''), tolev: friend?.level ?? 0 };
    const record: UploadChat = { toch: 0, msg, type: this.getUploadType(channel), time: TimeSeviceGet.Ins.NowSec, ...partner };
    SDKProxy.Ins.TakeAction(SDK_ACTION.UPLOAD_CHAT, record);
  }

  /** The server's time with four digits for the year: 20260105180000. */
  getTimeServer2YYMMDDHHMMSS(): number {
    const { year, month, day, hour, minute, second } = TimeSeviceGet.Ins.clock;
    return [year, month, day, hour, minute, second].reduce((packed, field) => 100 * packed + field);
  }

  getUploadType(channel: number): number {
    return reportType2ChatType2UploadType[channel] ?? 0;
  }

  isUpSdk(): boolean {
    return gGameCfg.platform === READING_PLATFORM;
  }

  /** The service needs them in this order. */
  private logFields(channel: number, text: string, extra: string | null): object {
    const { SELSVRID, SDKUID, UID, TOKEN } = ZXAccMgr.Ins;
    const timestamp = this.getTimeServer2YYMMDDHHMMSS();
    return {
      p: gGameCfg.productId,
      sdk_type: gGameCfg.sdkType,
      gs_group: gGameCfg.group,
      gs_id: SELSVRID,
      sdk_uid: SDKUID,
      user_id: ZXComAttrMgr.Ins.Query(Attr.roleId, 0),
      username: ZXComAttrMgr.Ins.Query(Attr.roleName, ''),
      chat_type: channel,
      chat: text,
      uid: UID,
      token: TOKEN,
      timestamp,
      sign: md5(`${gGameCfg.group}${SELSVRID}${SDKUID}${timestamp}`),
      extparam: extra,
    };
  }
}
