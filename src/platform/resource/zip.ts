import { unzipSync } from 'fflate';
import { crc32 } from './crc32';

/** The client's archives are much smaller than this. One that claims to be larger is broken or hostile. */
const MAX_BYTES = 256 * 1024 * 1024;

/** Whether a file name cannot lead out of the folder into which the archive is unpacked. */
function isSafeName(name: string): boolean {
  return !/^(?:[\\/]|[a-z]:)/i.test(name) && !name.split(/[\\/]/).includes('..');
}

/**
 * The layout of the record at the end of an archive, and of the entries in the directory to which it points: their sizes, and the offsets
 * of fields.
 */
const END = { signature: 0x06054b50, bytes: 22, count: 10, directory: 16 };
const ENTRY = { bytes: 46, crc: 16, lengths: [28, 30, 32] };
/** Some tools add a second end record with wider fields, and then leave these empty in the first one. A locator before that points to it. */
const LOCATOR = { signature: 0x07064b50, bytes: 20, end: 8 };
const WIDE_END = { count: 32, directory: 48 };

/** The CRC-32 of each file, in the order of the archive's directory. The library fflate does not read them. */
function checksumsOf(bytes: Uint8Array): number[] {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  let end = bytes.length - END.bytes;
  while (end >= 0 && view.getUint32(end, true) !== END.signature) end--;
  if (end < 0) throw new Error('this is no archive');
  const checksums: number[] = [];
  let [count, entry] = [view.getUint16(end + END.count, true), view.getUint32(end + END.directory, true)];
  const locator = end - LOCATOR.bytes;
  if (locator >= 0 && view.getUint32(locator, true) === LOCATOR.signature) {
    const wideEnd = view.getUint32(locator + LOCATOR.end, true);
    [count, entry] = [view.getUint32(wideEnd + WIDE_END.count, true), view.getUint32(wideEnd + WIDE_END.directory, true)];
  }
  while (checksums.length < count) {
    checksums.push(view.getUint32(entry + ENTRY.crc, true));
    entry += ENTRY.lengths.reduce((sum, field) => sum + view.getUint16(entry + field, true), ENTRY.bytes);
  }
  return checksums;
}

/**
 * The files of a zip archive by name, or only the file `only`. Folders are left out. Throws if this is no archive, a file is damaged, a
 * name leads out of its folder, or the archive is too large.
 */
export function unzip(bytes: Uint8Array, only?: string): Map<string, Uint8Array> {
  const checksums = checksumsOf(bytes);
  const expected = new Map<string, number | undefined>();
  let total = 0;
  const files = unzipSync(bytes, {
    filter: ({ name, originalSize }) => {
      expected.set(name, checksums.shift());
      if (!isSafeName(name)) throw new Error(`the archive has a member that leads out of its folder: ${name}`);
      if (name.endsWith('/') || (only !== undefined && name !== only)) return false;
      total += originalSize;
      if (total > MAX_BYTES) throw new Error('the archive is too large');
      return true;
    },
  });
  const members = new Map(Object.entries(files));
  for (const [name, file] of members) if (crc32(file) !== expected.get(name)) throw new Error(`${name} is damaged`);
  return members;
}
