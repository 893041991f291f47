import { EncodeURIComponent } from '#core/base/data';
import { strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { fields, number, text } from '#platform/resource/checked';
import { GetTime } from '#platform/time/clock';
import { AsyncDataProxy } from '../net/AsyncDataProxy';
import { SDKProxy } from '../sdk/SDKProxy';
import { Agreement, agreementTexts } from './agreements';

const PRIVACY = 90004;

export const NoticeEvents = {
  /** The request for the texts has ended, with or without success. */
  NOTICE: 'noticeUpdate',
  /** The player group and the official account are known. */
  GROUP: 'qqInfoUpdate',
} as const;

const ASK_AGAIN_MS = 3000;
/** Separates the parts of a text. */
const MARKER = '====';

/** The operator's notices, the player group, and the privacy policy. */
export class NoticeMgr extends EventDispatcher {
  static get Ins(): NoticeMgr {
    return singleton(this);
  }

  /** The notice, the notice of the coming update, and the strategy text. */
  private content: readonly string[] = [];
  private newServerTime = 0;
  private lastRequest = Number.NEGATIVE_INFINITY;
  private group = '';
  private account = '';
  private accountPrefix = '';
  private privacy = '';
  private privacyAsked = false;

  GetNotice(): string {
    return this.content[0] ?? '';
  }
  GetPreNotice(): string {
    return this.content[1] ?? '';
  }
  GetStrategy(): string {
    return this.content[2] ?? '';
  }
  GetQQInfo(): string {
    return this.group;
  }
  GetGZH(): string {
    return this.account;
  }
  GetGZHPre(): string {
    return this.accountPrefix;
  }
  /** The opening time of the next new server in seconds; 0 for none. */
  GetGsTs(): number {
    return this.newServerTime;
  }

  /** Requests the texts. The event is sent when the request has ended, even if it has failed. */
  Req(): void {
    if (GetTime() - this.lastRequest < ASK_AGAIN_MS) this.emit(NoticeEvents.NOTICE);
    else this.request();
  }

  private request(): void {
    this.lastRequest = GetTime();
    AsyncDataProxy.Ins.SafeReq({
      act: 'get_notify',
      bGet: true,
      srcInfo: { gs_group: gGameCfg.group },
      cbFunc: (reply) => {
        const { v, new_gs_ts, content } = fields(reply);
        if (v) this.newServerTime = number(new_gs_ts);
        if (v && text(content)) this.content = text(content).split(MARKER);
        this.emit(NoticeEvents.NOTICE);
      },
    });
  }

  ReqQQInfo(): void {
    if (this.group) this.emit(NoticeEvents.GROUP);
    else this.requestGroup();
  }

  private requestGroup(): void {
    AsyncDataProxy.Ins.SafeReq({
      act: 'get_sdk_cfg',
      bGet: true,
      srcInfo: {
        p: gGameCfg.productId,
        info: EncodeURIComponent(JSON.stringify({ cfg: [1, 4] })),
        channel: SDKProxy.Ins.QuerySubChannelID(),
        gs_group: gGameCfg.group,
      },
      cbFunc: (reply) => {
        if (reply && fields(reply).code !== 1) this.takeGroupInfo(fields(reply));
      },
    });
  }

  private takeGroupInfo(reply: Readonly<Record<string, unknown>>): void {
    const both = [reply['1'], reply['4']].map((part) => decoded(text(part))).filter(Boolean);
    const pieces = both.join('\n').replaceAll('\\n', '\n').split(MARKER);
    this.group = pieces[0];
    this.accountPrefix = pieces.length > 2 ? pieces[1] : '';
    this.account = (pieces.length > 2 ? pieces[2] : pieces[1]) ?? '';
    this.emit(NoticeEvents.GROUP);
  }

  /** The privacy policy. Until the document is loaded, this is a short text of the launcher. */
  GetPrivacyPolicy(): string {
    if (this.privacy) return this.privacy;
    const fetched = agreementTexts.get(Agreement.privacy);
    if (fetched) return fetched;
    this.privacy = strGet(PRIVACY);
    const url = gGameCfg.cfgExt.agreeUrl?.[Agreement.privacy];
    if (!this.privacyAsked && url) {
      this.privacyAsked = true;
      const cbFunc = (document: unknown) => {
        if (document) this.privacy = text(document);
        this.emit(NoticeEvents.NOTICE);
      };
      AsyncDataProxy.Ins.SafeReq({ url, bGet: true, responseText: true, cbFunc });
    }
    return this.privacy;
  }
}

/** Decodes a text. If this fails, for example because of a single "%", the text stays unchanged. */
function decoded(encoded: string): string {
  try {
    return decodeURIComponent(encoded);
  } catch {
    return encoded;
  }
}
