import { log } from '#core/host/log';

/** Call for states that must not occur. */
export function error(text: string): never {
  log.error(text);
  throw new Error(`unreachable: ${text}`);
}
