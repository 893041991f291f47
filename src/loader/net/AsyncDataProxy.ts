import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { gGameCfg } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { host } from '#platform/host/Host';
import { GetTime, wallTime } from '#platform/time/clock';
import { guarded } from '#platform/time/Ticker';
import { SDKProxy } from '../sdk/SDKProxy';

/** Names and values of a form. They go out as they are: encode what a player or a channel wrote with `EncodeURIComponent`. */
export type FormFields = Record<string, string | number | boolean>;

export interface DataRequest {
  /** Address of the service; without one it is the data server. */
  url?: string;
  /** What is asked of it, appended to the address. */
  act?: string;
  srcInfo?: FormFields;
  /** Handed back to the callback. */
  content?: unknown;
  /** Called once; the answer is null when there is none. */
  cbFunc(answer: unknown, content: unknown): void;
  cbObj?: unknown;
  /** Fields in the address instead of the body. */
  bGet?: boolean;
  /** The milliseconds for which caches may serve the same answer. */
  rTime?: number;
  /** Failures allowed before giving up. */
  maxRetryTimes?: number;
  /** Hears the number of failures after each. */
  failCBFunc?(failures: number): void;
  /** A second address, and the number of failures from which on it is used. */
  webUrl?: string;
  chgWebUrlRetryTimes?: number;
  /** The answer is wanted as text. */
  responseText?: boolean;
  bSafe?: boolean;
  /** Kept while the request is under way: time of the last failure and their number. */
  $logTime?: number;
  $resendC?: number;
}

const FORM = 'application/x-www-form-urlencoded';
const RETRY_PAUSE_MS = 500;
/** A server that takes the connection and then says nothing counts as failed. */
const ANSWER_LIMIT_MS = 20_000;

/**
 * Sends requests to the data server, adds what all of them carry, and tries again what failed.
 *
 * ```ts
 * AsyncDataProxy.Ins.SafeReq({ act: 'get_notify', bGet: true, srcInfo: { gs_group: 1 }, cbFunc: this.OnNotice, cbObj: this });
 * ```
 */
export class AsyncDataProxy implements IUpdate {
  static get Ins(): AsyncDataProxy {
    return singleton(this);
  }

  /** Failed requests, in the order of their failures. */
  private readonly deqErrReq: DataRequest[] = [];

  constructor() {
    RhythmMgr.Ins.Register(this);
  }

  SafeReq(request: DataRequest): boolean {
    request.bSafe = true;
    return this.Req(request);
  }

  Req(request: DataRequest): boolean {
    const base = this.baseOf(request);
    if (!base) {
      answer(request, null);
      return true;
    }
    const address = request.act ? `${base}/${request.act}` : base;
    const fields = this.fieldsOf(request);
    host.http.send(
      {
        url: request.bGet ? `${address}?${fields}` : address,
        method: request.bGet ? 'GET' : 'POST',
        headers: { 'Content-Type': FORM },
        body: request.bGet ? undefined : fields,
        as: 'text',
        timeoutMs: ANSWER_LIMIT_MS,
      },
      ({ status, text }) => {
        if (status >= 200 && status < 400) this.onAnswer(request, text);
        else this.onFailure(request);
      },
    );
    return true;
  }

  /** Sends the oldest failed request again, at most one a step; while it has to wait, so do those behind it. */
  OnUpdate(): void {
    const [head] = this.deqErrReq;
    if (!head || GetTime() - (head.$logTime ?? 0) < RETRY_PAUSE_MS) return;
    this.deqErrReq.shift();
    if (head.bSafe) this.SafeReq(head);
    else this.Req(head);
  }

  /**
   * A file's text. Tried again at once after a failure, `tries` times in all.
   * `period` is for how many milliseconds caches may serve the same text.
   */
  GetText(
    address: string,
    progress?: (loaded: number, total: number) => void,
    period?: number,
    onFirstFailure?: () => void,
    tries = 60,
  ): Promise<string> {
    const versions = `pub_v=${gGameCfg.pubVer}&data_v=${gGameCfg.dataVer}`;
    const url = `${address}?${versions}${period ? `&r=${Math.floor(wallTime() / period)}` : ''}`;
    return new Promise((resolve, reject) => {
      let failures = 0;
      const attempt = () => void host.http.send({ url, as: 'text', onProgress: progress, timeoutMs: ANSWER_LIMIT_MS }, onAnswer);
      const onAnswer = ({ status, text }: { status: number; text: string }) => {
        if (status >= 200 && status < 400) return resolve(text);
        failures++;
        log.Print(`post error: ${status} ${failures}/${tries}`);
        if (failures === 1) onFirstFailure?.();
        if (failures < tries) attempt();
        else reject(new Error(`${address} cannot be read`));
      };
      attempt();
    });
  }

  private baseOf(request: DataRequest): string {
    const { webUrl, chgWebUrlRetryTimes } = request;
    const base = request.url || gGameCfg.GetURL(GameCfgURLType.DATA);
    return base && webUrl && chgWebUrlRetryTimes && (request.$resendC ?? 0) >= chgWebUrlRetryTimes ? webUrl : base;
  }

  private fieldsOf({ srcInfo = {}, rTime = 10_000 }: DataRequest): string {
    const all: FormFields = { sdk_type: gGameCfg.sdkType, v: gGameCfg.dataVer, subChannel: SDKProxy.Ins.QuerySubChannelID() };
    if (!Object.hasOwn(srcInfo, 'p')) all.p = gGameCfg.productId;
    all.r = Math.floor(wallTime() / rTime);
    return formText({ ...all, ...srcInfo });
  }

  private onAnswer(request: DataRequest, text: string): void {
    answer(request, !text || request.responseText ? text : this.parse(request, text));
  }

  private parse(request: DataRequest, text: string): unknown {
    try {
      return JSON.parse(text) || null;
    } catch {
      // Fields and answers may hold secrets, and so may the parser's own message, which quotes the answer.
      const what = `${request.url ?? ''} ${request.act ?? ''} ${Object.keys(request.srcInfo ?? {}).join()}`;
      log.SendError(`async data Req crash (${what.trim()}) the answer is no JSON`);
      return null;
    }
  }

  private onFailure(request: DataRequest): void {
    const { maxRetryTimes = 5 } = request;
    request.$logTime = GetTime();
    request.$resendC = (request.$resendC ?? 0) + 1;
    const failures = request.$resendC;
    guarded('data request', () => request.failCBFunc?.(failures));
    if (failures > maxRetryTimes) answer(request, null);
    else this.deqErrReq.push(request);
  }
}

/** "name=value&name=value", in the order of the record. */
export function formText(fields: FormFields): string {
  return Object.entries(fields)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
}

function answer(request: DataRequest, value: unknown): void {
  guarded('data answer', () => request.cbFunc.call(request.cbObj, value, request.content));
}
