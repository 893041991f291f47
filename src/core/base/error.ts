import { log } from '#core/host/log';

/** For states that must not occur. */
export function error(text: string): never {
  log.error(text);
  throw new Error(`unreachable: ${text}`);
}
