import type { Page } from './Page';

/** The answer text, or none when the request failed; the status, 0 when none came; the address that answered, after redirects. */
export type HttpCallback = (text: string | null, status: number, address: string) => void;

/** Form-encoded requests, from before there is an engine. */
export class ZXIndexCore {
  constructor(private readonly page: Page) {}

  /** None where the host has no such thing. */
  zxCreateHttpReq(): XMLHttpRequest | null {
    const { XMLHttpRequest } = this.page;
    return XMLHttpRequest ? new XMLHttpRequest() : null;
  }

  /** Sets no time limit. Without a callback nobody listens to the answer. */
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
