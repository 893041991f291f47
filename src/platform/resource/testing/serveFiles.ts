import { testHost } from '../../host/testing/TestHost';

/** Lets everything run that waits for a promise. */
export const settle = (): Promise<void> => new Promise((resolve) => setImmediate(resolve));

/**
 * Answers requests until none is left: with the file of that address, as it is or as JSON, or with 404.
 * Returns the addresses that were asked for.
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

/** The head of a PNG file of this size: all that the test host looks at. */
export function pngOf(width: number, height: number): Uint8Array {
  const bytes = new Uint8Array(24);
  const view = new DataView(bytes.buffer);
  view.setUint32(0, 0x89504e47);
  view.setUint32(16, width);
  view.setUint32(20, height);
  return bytes;
}
