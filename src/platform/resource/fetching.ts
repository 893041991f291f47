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

export async function fetchText(url: string): Promise<string> {
  return (await request(url, 'text')).text;
}

export async function fetchBytes(url: string): Promise<Uint8Array> {
  return (await request(url, 'bytes')).bytes;
}

/** Fetches a picture. A page would have to stop and wait for the browser to make a file of its bytes, so it is taken as a file at once. */
export async function fetchPicture(url: string): Promise<Uint8Array | Blob> {
  const { blob, bytes } = await request(url, 'blob');
  return blob ?? bytes;
}
