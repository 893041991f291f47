import { common } from './common';
import { SendLog, withPageScheme } from './requests';
import { page } from './zxPage';

const HOUR_MS = 3_600_000;
const RETRY_MS = 1000;
/** The channel whose server does not accept additional query pairs. */
const CHANNEL_WITHOUT_MARKS = 527;

/** What a script must define to count as loaded: a global, a member of `zx_allsdk`, or both. */
interface Wanted {
  globalName: string | null;
  memberName: string | null;
}

function isPresent({ globalName, memberName }: Wanted): boolean {
  return (!globalName || globalName in page) && (!memberName || memberName in (page.zx_allsdk ?? {}));
}

/** The address with an additional `vtime`, which prevents caching. */
function marked(url: string, vtime: number): string {
  if (common.curSDKType === CHANNEL_WITHOUT_MARKS) return url;
  return `${url}${url.includes('?') ? '&' : '?'}vtime=${vtime}`;
}

/** The digest for an address. It is stored under the path relative to the SDK server, or under the whole address. */
function integrityOf(url: string): string | undefined {
  const address = url.replace(/[?&]vtime=.*$/, '');
  const base = [common.SDK_URL, common.SDK_URL_BACKUP].find((start) => start && address.startsWith(start)) ?? '';
  const digest = page.zx_allsdk_integrity?.[address.slice(base.length)];
  return digest && `sha256-${digest}`;
}

/** Adds a script to the page. Returns null if there is no digest for it. */
export function WriteScriptTag(url: string, useDocumentWrite = false, charset: string | null = null): HTMLScriptElement | null {
  const integrity = integrityOf(url);
  const { document } = page;
  if (!integrity || !document) return null;
  const element = document.createElement('script');
  element.src = marked(withPageScheme(url) ?? url, Math.ceil(Date.now() / HOUR_MS));
  element.integrity = integrity;
  element.crossOrigin = 'anonymous';
  if (charset) element.charset = charset;
  if (useDocumentWrite) {
    document.write(element.outerHTML);
    return null;
  }
  document.body.appendChild(element);
  return element;
}

/**
 * Loads a script, unless its globals already exist, and then calls `onDone`. If the script does not load or does not define them, it is
 * requested again every second from both addresses in turns, without a limit.
 */
export function onWriteScriptTag(
  url: string,
  backupUrl: string | null,
  useDocumentWrite: boolean,
  charset: string | null,
  globalName: string | null,
  memberName: string | null,
  onDone: () => void,
): void {
  const wanted = { globalName, memberName };
  const load = (primary: string, backup: string | null, address: string) => {
    if (isPresent(wanted)) {
      onDone();
      return;
    }
    const retry = () => {
      setTimeout(() => {
        const next = backup ?? primary;
        const again = marked(next, Date.now());
        SendLog({ msg: `ReDownload:${again}` }, null, 'zx_download');
        load(next, backup && primary, again);
      }, RETRY_MS);
    };
    const element = WriteScriptTag(address, useDocumentWrite, charset);
    if (element) {
      element.onload =
        element.onerror =
        element.onabort =
          () => {
            element.onload = element.onerror = element.onabort = null;
            if (isPresent(wanted)) onDone();
            else retry();
          };
    } else if (!useDocumentWrite) retry();
  };
  load(url, backupUrl, url);
}
