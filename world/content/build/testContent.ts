import { posix } from 'node:path';
import { strToU8 } from 'fflate';
import { allContent } from './allContent';
import type { Content } from './Content';

/** Files by path. Each is made when it is first read. */
class TestFiles extends Map<string, Uint8Array> {
  constructor(private readonly content: Content) {
    super();
  }

  override get(address: string): Uint8Array | undefined {
    const path = posix.normalize(address);
    if (!super.has(path)) {
      const bytes = this.content.standIn(path);
      if (bytes !== undefined) this.set(path, typeof bytes === 'string' ? strToU8(bytes) : bytes);
    }
    return super.get(path);
  }

  override has(address: string): boolean {
    return this.get(address) !== undefined;
  }
}

let files: TestFiles | undefined;

/** The content for a client in a test. Tables, texts, skins and animations are real. Pictures have the right size, but are not drawn. */
export const testContent = (): ReadonlyMap<string, Uint8Array> => (files ??= new TestFiles(allContent()));
