import type { Page } from './Page';

/**
 * Gets the text of the answer, or null if the request has failed; the status, or 0 if there was no answer; and the final address after
 * redirects.
 */
export type HttpCallback = (text: string | null, status: number, address: string) => void;

/** Sends form-encoded requests before the engine exists. */
export class ZXIndexCore {
  constructor(private readonly page: Page) {}

  /** Creates a request; null if the host does not support this. */
  zxCreateHttpReq(): XMLHttpRequest | null {
    const { XMLHttpRequest } = this.page;
    return XMLHttpRequest ? new XMLHttpRequest() : null;
  }

  /** Sends a request without a time limit. Without a callback, the answer is ignored. */
  zxHttpPost(address: string, body: string, callback?: HttpCallback, method = 'POST'): void {
    const request = this.zxCreateHttpReq();
    if (!request) {
      callback?.(null, 0, '');
      return;
    }
    const end = (status: number) => {
      request.onload = request.onerror = request.ontimeout = request.onabort = null;
      const good = (status >= 200 && status < 300) || status === 304;
      callback?.(good ? request.responseText : null, status, request.responseURL);
    };
    if (callback) {
      request.onload = () => end(request.status);
      request.onerror = request.ontimeout = request.onabort = () => end(0);
    }
    try {
      request.open(method, address, true);
      request.setRequestHeader('Content-Type', 'application/x-www-form-urlencoded;');
      request.send(body);
    } catch {
      end(0);
    }
  }
}
