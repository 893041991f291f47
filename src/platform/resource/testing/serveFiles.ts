import { testHost } from '../../host/testing/TestHost';

/** Lets all code run that waits for resolved promises. */
export const settle = (): Promise<void> => new Promise((resolve) => setImmediate(resolve));

/**
 * Answers requests until none are left, with the file of the requested address or with 404. Objects are sent as JSON. Returns the requested
 * addresses.
 *
 * ```ts
 * resources.load('a_json', done);
 * await serveFiles({ 'resource/a.json': { a: 1 } });
 * ```
 */
export async function serveFiles(files: Record<string, unknown>): Promise<string[]> {
  const asked: string[] = [];
  for (await settle(); testHost.requests.length; await settle())
    for (const request of [...testHost.requests]) {
      asked.push(request.url);
      const file = files[request.url];
      if (file === undefined) request.answer('', 404);
      else request.answer(typeof file === 'string' || file instanceof Uint8Array ? file : JSON.stringify(file));
    }
  return asked;
}

/** The beginning of a PNG file of this size. The test host reads no more of it. */
export function pngOf(width: number, height: number): Uint8Array {
  const bytes = new Uint8Array(24);
  const view = new DataView(bytes.buffer);
  view.setUint32(0, 0x89504e47);
  view.setUint32(16, width);
  view.setUint32(20, height);
  return bytes;
}
