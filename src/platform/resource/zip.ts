import { unzipSync } from 'fflate';

/** No archive of the client comes near this; one that claims more is broken or hostile. */
const MAX_BYTES = 256 * 1024 * 1024;

/** Member names that could leave the folder that they are unpacked into. */
function isSafeName(name: string): boolean {
  return !/^(?:[\\/]|[a-z]:)/i.test(name) && !name.split(/[\\/]/).includes('..');
}

/**
 * The files of a zip archive by name, or only the one asked for. Folders are left out.
 * Throws when it is no archive, when a name leads out of its folder, and when it is too large.
 */
export function unzip(bytes: Uint8Array, only?: string): Map<string, Uint8Array> {
  let total = 0;
  const files = unzipSync(bytes, {
    filter: ({ name, originalSize }) => {
      if (!isSafeName(name)) throw new Error(`the archive has a member that leads out of its folder: ${name}`);
      if (name.endsWith('/') || (only !== undefined && name !== only)) return false;
      total += originalSize;
      if (total > MAX_BYTES) throw new Error('the archive is too large');
      return true;
    },
  });
  return new Map(Object.entries(files));
}
