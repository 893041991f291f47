import { MaxNameLen } from '#game/net/URLS';
import { _MAX_NAMESIZE } from '#wire/sizes';
import { unicodeToUtf8, unicodeZnEnNum } from '#wire/utf8';

/** What a role can be called after a nickname of the host; empty if nothing. Each byte beyond ASCII counts twice towards the limit. */
export function roleNameOf(nickName: string): string {
  const size = unicodeToUtf8(nickName).reduce((sum, byte) => sum + (byte < 0x80 ? 1 : 2), 0);
  return size < _MAX_NAMESIZE ? unicodeZnEnNum(nickName).slice(0, MaxNameLen) : '';
}
