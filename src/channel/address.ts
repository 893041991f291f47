import { SendLog } from './requests';
import { page } from './zxPage';

/**
 * Reads the query of an address, which is the text between its first "?" and the next one. Each value is everything after the first "=" of
 * its pair. Nothing is decoded, so that signatures stay valid.
 */
export function GetURLParams(address: string): Record<string, string | undefined> | null {
  try {
    // The object has no prototype, because a key may be called __proto__.
    const params: Record<string, string | undefined> = Object.create(null);
    for (const pair of (address.split('?')[1] ?? '').split('&')) {
      const at = pair.indexOf('=');
      if (pair) params[at < 0 ? pair : pair.slice(0, at)] = at < 0 ? '' : pair.slice(at + 1);
    }
    return params;
  } catch (error) {
    SendLog({ msg: 'GetURLParams' }, error);
    return null;
  }
}

export function GetCurURLParams(): Record<string, string | undefined> | null {
  try {
    return GetURLParams((page as { location: Location }).location.href);
  } catch (error) {
    SendLog({ msg: 'GetCurURLParams' }, error);
    return null;
  }
}

/** The scheme of the page's address. */
export function GetHttpHead(): string {
  try {
    return (page as { location: Location }).location.href.split('://')[0] || 'https';
  } catch (error) {
    SendLog({ msg: 'GetHttpHead' }, error);
    return 'https';
  }
}
