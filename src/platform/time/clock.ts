import { host } from '../host/Host';

/** The engine clock: whole milliseconds since start. Ticker, timers and tweens all run on it. */
export function GetTime(): number {
  return Math.floor(host.clock.now());
}

/** The device's calendar time in milliseconds since 1970. */
export function wallTime(): number {
  return host.clock.wall();
}
