import type { HttpAnswer } from '#platform/host/Host';
import { testHost } from '#platform/host/testing/TestHost';
import { setTimeOut } from '#platform/time/Ticker';

/** What comes in place of a file: nothing, as in a tunnel, or the page of a hotel that wants a login. */
export type Loss = 'nothing' | 'a page';

const FILE = /(^|\/)resource\//;
const PAGE = '<!DOCTYPE html><html><body>Please log in to use this network.</body></html>';
/** A request fails as soon as that. */
const FAILS_MS = 50;

/** The way of the client's files. It notes which are asked for, and loses them while `loss` is set. */
export class LostFiles {
  loss?: Loss;
  /** The files that were asked for since somebody has emptied this. */
  readonly asked = new Set<string>();

  constructor() {
    const { http, images, sounds } = testHost;
    const { send } = http;
    http.send = (request, done) => {
      const { url } = request;
      const [path] = url.split('?');
      if (!FILE.test(path)) return send(request, done);
      this.asked.add(path);
      if (!this.loss) return send(request, done);
      const text = this.loss === 'a page' ? PAGE : '';
      const answer: HttpAnswer = { status: text ? 200 : 0, text, bytes: new TextEncoder().encode(text), url };
      let isOpen = true;
      setTimeOut(() => isOpen && done(answer), undefined, FAILS_MS);
      return () => void (isOpen = false);
    };
    // The test's host takes any bytes for a picture or a sound.
    for (const reader of [images, sounds]) {
      const { decode } = reader as { decode: (bytes: Uint8Array) => Promise<unknown> };
      const read = async (bytes: Uint8Array) => {
        if (new TextDecoder().decode(bytes.subarray(0, PAGE.length)) === PAGE) throw new Error('cannot be decoded');
        return decode.call(reader, bytes);
      };
      Object.assign(reader, { decode: read });
    }
  }
}
