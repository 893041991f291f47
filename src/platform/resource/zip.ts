import { unzipSync } from 'fflate';
import { crc32 } from './crc32';

/** No archive of the client comes near this; one that claims more is broken or hostile. */
const MAX_BYTES = 256 * 1024 * 1024;

/** Member names that could leave the folder that they are unpacked into. */
function isSafeName(name: string): boolean {
  return !/^(?:[\\/]|[a-z]:)/i.test(name) && !name.split(/[\\/]/).includes('..');
}

/** The record at the end of an archive, and the entries of the directory that it points to: sizes, and where the fields lie. */
const END = { signature: 0x06054b50, bytes: 22, count: 10, directory: 16 };
const ENTRY = { bytes: 46, crc: 16, lengths: [28, 30, 32] };

/** The CRC-32 of each member, in the order of the archive's directory. fflate does not read them. */
function checksumsOf(bytes: Uint8Array): number[] {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  let end = bytes.length - END.bytes;
  while (end >= 0 && view.getUint32(end, true) !== END.signature) end--;
  if (end < 0) throw new Error('this is no archive');
  const checksums: number[] = [];
  let entry = view.getUint32(end + END.directory, true);
  while (checksums.length < view.getUint16(end + END.count, true)) {
    checksums.push(view.getUint32(entry + ENTRY.crc, true));
    entry += ENTRY.lengths.reduce((sum, field) => sum + view.getUint16(entry + field, true), ENTRY.bytes);
  }
  return checksums;
}

/**
 * The files of a zip archive by name, or only the one asked for. Folders are left out.
 * Throws when it is no archive, when a file is damaged, when a name leads out of its folder, and when it is too large.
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
