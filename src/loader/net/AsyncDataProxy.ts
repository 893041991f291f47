import { type IUpdate, RhythmMgr } from '#core/base/RhythmMgr';
import { gGameCfg } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { host } from '#platform/host/Host';
import { GetTime, wallTime } from '#platform/time/clock';
import { guarded } from '#platform/time/Ticker';
import { SDKProxy } from '../sdk/SDKProxy';

/** The names and values of a form. They are sent unchanged, so texts from players or channels must be encoded with `EncodeURIComponent`. */
export type FormFields = Record<string, string | number | boolean>;

export interface DataRequest {
  /** The address of the service, by default the data server's. */
  url?: string;
  /** The operation, which is appended to the address. */
  act?: string;
  srcInfo?: FormFields;
  /** A value that is passed to the callback. */
  content?: unknown;
  /** Called once. The answer is null if the request has failed. */
  cbFunc(answer: unknown, content: unknown): void;
  cbObj?: unknown;
  /** Whether the fields are sent in the address instead of the body. */
  bGet?: boolean;
  /** How many milliseconds caches may reuse the answer. */
  rTime?: number;
  /** How many failures are allowed. */
  maxRetryTimes?: number;
  /** Called after each failure with the number of failures so far. */
  failCBFunc?(failures: number): void;
  /** An alternative address, and the number of failures after which it is used. */
  webUrl?: string;
  chgWebUrlRetryTimes?: number;
  /** Whether the answer is a plain text instead of JSON. */
  responseText?: boolean;
  bSafe?: boolean;
  /** The time of the last failure and the number of failures, set by `AsyncDataProxy`. */
  $logTime?: number;
  $resendC?: number;
}

const FORM = 'application/x-www-form-urlencoded';
const RETRY_PAUSE_MS = 500;
/** If a server accepts the connection but does not answer within this time, the request has failed. */
const ANSWER_LIMIT_MS = 20_000;

/**
 * Sends requests to the data server, adds the common fields, and repeats failed requests.
 *
 * ```ts
 * AsyncDataProxy.Ins.SafeReq({ act: 'get_notify', bGet: true, srcInfo: { gs_group: 1 }, cbFunc: this.OnNotice, cbObj: this });
 * ```
 */
export class AsyncDataProxy implements IUpdate {
  static get Ins(): AsyncDataProxy {
    return singleton(this);
  }

  /** The failed requests, in the order of their failures. */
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

  /** Repeats the oldest failed request. Each step sends at most one, and later failures wait for the earlier ones. */
  OnUpdate(): void {
    const [head] = this.deqErrReq;
    if (!head || GetTime() - (head.$logTime ?? 0) < RETRY_PAUSE_MS) return;
    this.deqErrReq.shift();
    if (head.bSafe) this.SafeReq(head);
    else this.Req(head);
  }

  /** Loads the text of a file, with at most `tries` attempts. `period` is how many milliseconds caches may reuse the text. */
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
      // The log must not contain fields, answers or the parser's message, which quotes the answer, because they may contain secrets.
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
