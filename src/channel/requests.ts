import { common, encoded, loggable } from './common';
import type { Fields } from './records';
import { page, VersionType } from './zxPage';

/** Gets the answer text, or null when the request failed. */
export type Answer = ((text: string | null) => void) | null;

interface RequestKind {
  method: 'POST' | 'GET';
  contentType: string;
  json: boolean;
  /** The message for the log if the request fails. */
  failure: string;
}

const FORM_TYPE = 'application/x-www-form-urlencoded;';

const KINDS = {
  form: { method: 'POST', contentType: FORM_TYPE, json: false, failure: 'HttpPost error' },
  json: { method: 'POST', contentType: 'application/json', json: true, failure: 'HttpPost_JSON error' },
  jsonAsForm: { method: 'POST', contentType: `${FORM_TYPE} charset=UTF-8`, json: true, failure: 'HttpPost_JSON error' },
  get: { method: 'GET', contentType: FORM_TYPE, json: false, failure: 'HttpPost error' },
} as const satisfies Record<string, RequestKind>;

export const HttpPost = (url: string, record: Fields, cb: Answer = null, replaceScheme = true): void =>
  send(KINDS.form, url, record, cb, replaceScheme);

export const HttpPost_JSON_EX = (url: string, record: Fields, cb: Answer = null, replaceScheme = true): void =>
  send(KINDS.json, url, record, cb, replaceScheme);

/** Sends JSON with the content type of a form, because some services only accept this. */
export const HttpPost_JSON = (url: string, record: Fields, cb: Answer = null, replaceScheme = true): void =>
  send(KINDS.jsonAsForm, url, record, cb, replaceScheme);

export const HttpGet = (url: string, record: Fields, cb: Answer = null, replaceScheme = true): void =>
  send(KINDS.get, url, record, cb, replaceScheme);

/** Creates a request; null if the host does not support this. */
export function CreateXMLHttpRequest(): XMLHttpRequest | null {
  return page.XMLHttpRequest ? new page.XMLHttpRequest() : null;
}

/**
 * Joins the fields, such as "a=1&b=x". Nothing is encoded, because a channel's signed values must not change. Callers must encode free
 * texts.
 */
export function JsonToGetParams(record: Fields): string {
  try {
    return Object.entries(record)
      .map(([name, value]) => `${name}=${value}`)
      .join('&');
  } catch (error) {
    SendLog({ msg: 'JsonToGetParams' }, error);
    return '';
  }
}

/** The address with the scheme of this page; undefined if the address has no scheme. */
export function withPageScheme(url: string): string | undefined {
  const rest = url.split('://')[1];
  return rest === undefined ? undefined : `${common.HTTP_HEAD}://${rest}`;
}

/** Sends a record to the adapter's log. Errors are ignored. */
export function SendLog(record: Fields, error: unknown = null, flag = 'zxallsdk'): void {
  try {
    const url = page.zx_allsdk_version_type === VersionType.overseas ? common.PRODUCT_DATA?.OVERSEAS_LOG_URL : common.LOG_URL;
    if (!url) return;
    const { message, stack } = (error ?? {}) as Partial<Error>;
    const told = error ? { ...record, e: JSON.stringify(error), e_msg: message, e_stack: stack } : record;
    HttpPost(url, { data: encoded(JSON.stringify(told)), flag });
  } catch {
    // Errors of the log cannot be reported anywhere.
  }
}

function send(kind: RequestKind, url: string, record: Fields, cb: Answer, replaceScheme: boolean): void {
  const request = CreateXMLHttpRequest();
  if (!request) return;
  const address = replaceScheme ? withPageScheme(url) : url;
  const end = (ok: boolean) => {
    request.onload = request.onerror = request.ontimeout = request.onabort = null;
    if (!cb) return;
    // The query of a GET request is not logged, because it contains the secrets of the record.
    if (!ok) SendLog({ msg: kind.failure, url: address ?? url, senddata: loggable(record) }, null, 'zx_httperror');
    cb(ok ? request.responseText : null);
  };
  request.onload = () => end(request.status >= 1 && request.status <= 399);
  request.onerror = request.ontimeout = request.onabort = () => end(false);
  if (address === undefined) {
    end(false);
    return;
  }
  const text = kind.json ? JSON.stringify(record) : JsonToGetParams(record);
  const get = kind.method === 'GET';
  try {
    request.open(kind.method, get ? `${address}?${text}` : address, true);
    request.setRequestHeader('Content-Type', kind.contentType);
    request.send(get ? null : text);
  } catch {
    end(false);
  }
}
