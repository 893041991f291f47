import { MaxNameLen } from '#game/net/URLS';
import { _MAX_NAMESIZE } from '#wire/sizes';
import { unicodeToUtf8, unicodeZnEnNum } from '#wire/utf8';

/** Turns a nickname from WeChat into a name for a role. Empty if it is too long. Each byte of a letter beyond ASCII counts twice. */
export function roleNameOf(nickName: string): string {
  const size = unicodeToUtf8(nickName).reduce((sum, byte) => sum + (byte < 0x80 ? 1 : 2), 0);
  return size < _MAX_NAMESIZE ? unicodeZnEnNum(nickName).slice(0, MaxNameLen) : '';
}
