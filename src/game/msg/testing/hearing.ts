import { type NumberedBus, Observer } from '#core/host/Observer';

/** Collects the data of an event from now on. It is `undefined` if the event has none. */
export function hearing(event: number, bus: typeof NumberedBus = Observer): unknown[] {
  const heard: unknown[] = [];
  bus.addEventListener(event, ({ data }) => heard.push(data));
  return heard;
}
