import { host } from '../host/Host';

/** The engine time in whole milliseconds since the start. The ticker, timers and tweens use it. */
export function GetTime(): number {
  return Math.floor(host.clock.now());
}

/** The device's calendar time in milliseconds since 1970. */
export function wallTime(): number {
  return host.clock.wall();
}
