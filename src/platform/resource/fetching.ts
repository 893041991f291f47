import { type HttpAnswer, type HttpRequest, host } from '../host/Host';
import { ResourceError } from './ResourceError';

/** A request without any data for this long is given up, because it would occupy its place in the queue for ever. */
const SILENCE_MS = 20_000;

function request(url: string, as: HttpRequest['as']): Promise<HttpAnswer> {
  return new Promise((resolve, reject) => {
    host.http.send({ url, as, silenceMs: SILENCE_MS }, (answer) => {
      if (answer.status >= 200 && answer.status < 400) resolve(answer);
      else reject(new ResourceError(url, answer.status ? `answered with ${answer.status}` : 'no answer'));
    });
  });
}

/** These may stand before the first tag. */
const DECLARATIONS_AND_COMMENTS = /<\?.*?\?>|<!--.*?-->/gs;
const PAGE = /^\s*<(!doctype html|html|head|body|meta|title|script)\b/i;

/**
 * A network that wants a login answers with its own page, whatever was asked for. No file of the game is a page, so this is a failure like any
 * other.
 */
export function refusePage<File extends string | Uint8Array>(url: string, file: File): File {
  const isPage = typeof file === 'string' ? /^\s*</.test(file) && PAGE.test(file.replace(DECLARATIONS_AND_COMMENTS, '')) : isMarkup(file);
  if (isPage) throw new ResourceError(url, 'is another page');
  return file;
}

/** Whether bytes are markup, which no picture, sound, figure or archive is. */
function isMarkup(bytes: Uint8Array): boolean {
  return /^(\xEF\xBB\xBF)?\s*</.test(String.fromCharCode(...bytes.subarray(0, 40)));
}

export async function fetchText(url: string): Promise<string> {
  return refusePage(url, (await request(url, 'text')).text);
}

export async function fetchBytes(url: string): Promise<Uint8Array> {
  return refusePage(url, (await request(url, 'bytes')).bytes);
}

/** Fetches a picture. A page would have to stop and wait for the browser to make a file of its bytes, so it is taken as a file at once. */
export async function fetchPicture(url: string): Promise<Uint8Array | Blob> {
  const { blob, bytes } = await request(url, 'blob');
  return blob ?? bytes;
}
