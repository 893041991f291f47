import { common } from './common';
import { SendLog, withPageScheme } from './requests';
import { page } from './zxPage';

const HOUR_MS = 3_600_000;
const RETRY_MS = 1000;
/** Its server takes no addresses with additions. */
const CHANNEL_WITHOUT_MARKS = 527;

/** What a script must have put up to count as there: a global, a member of `zx_allsdk`, or both. */
interface Wanted {
  globalName: string | null;
  memberName: string | null;
}

function isPresent({ globalName, memberName }: Wanted): boolean {
  return (!globalName || globalName in page) && (!memberName || memberName in (page.zx_allsdk ?? {}));
}

/** An address with one more `vtime`, which gets it past caches. */
function marked(url: string, vtime: number): string {
  if (common.curSDKType === CHANNEL_WITHOUT_MARKS) return url;
  return `${url}${url.includes('?') ? '&' : '?'}vtime=${vtime}`;
}

/** The digest that the client holds for an address: by its path below the SDK server, or by the whole of it. */
function integrityOf(url: string): string | undefined {
  const address = url.replace(/[?&]vtime=.*$/, '');
  const base = [common.SDK_URL, common.SDK_URL_BACKUP].find((start) => start && address.startsWith(start)) ?? '';
  const digest = page.zx_allsdk_integrity?.[address.slice(base.length)];
  return digest && `sha256-${digest}`;
}

/** Adds a script to the page; none when the client holds no digest to check it against. */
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
 * Loads a script unless what it defines is there already, then calls `onDone`. A script that does not load, or loads without defining
 * what it should, is fetched again every second, from both addresses in turn, without end.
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
