import type { ChannelRecord, Fields, ProductRecord } from './records';
import { type AdapterHosts, page } from './zxPage';
import type { zxSDKBase } from './zxSDKBase';

/** The base address of an SDK server. */
export const sdkBase = (server: keyof AdapterHosts): string => `${page.zx_allsdk_hosts?.[server] ?? ''}/zxallsdk/`;

/** The common state of the adapter. It is set once and then read by all parts. */
export class CommonState {
  /** The base addresses of the SDK server, with a slash at the end. */
  SDK_URL = sdkBase('sdk');
  SDK_URL_BACKUP = sdkBase('sdkBackup');
  LOG_URL = page.zx_allsdk_hosts?.log && `${page.zx_allsdk_hosts.log}/log/log.php`;
  /** The scheme of every request and script. */
  HTTP_HEAD = '';
  /** The query of the page's address. */
  URL_PARAMS: Record<string, string | undefined> | null = null;
  PRODUCT_DATA: ProductRecord | null = null;
  CHANNEL_DATA: ChannelRecord | null = null;
  curSDKType = 0;
  curProductID = 0;
  /** Channel scripts set these two fields. */
  curChannel = '';
  curPlatform = '';
  curSDKObject: zxSDKBase | null = null;
}

export const common = new CommonState();

/**
 * Encodes a text for a form. Incomplete surrogate pairs, for example at the end of a cut text, are replaced because they cannot be encoded.
 */
export function encoded(text: unknown): string {
  return encodeURIComponent(String(text).replace(/[\ud800-\udbff][\udc00-\udfff]|[\ud800-\udfff]/g, (unit) => (unit[1] ? unit : '\ufffd')));
}

/** The names of values with which others could log in. They are not logged. */
const SECRET = new Set(['sign', 'token', 'session']);

/** A record as JSON for the log. */
export function loggable(record: Fields | null | undefined): string {
  return JSON.stringify(record ?? null, (name, value) => (SECRET.has(name) ? undefined : value));
}
