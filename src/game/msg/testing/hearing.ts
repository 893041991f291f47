import { Observer } from '#core/host/Observer';

/** Notes what an event brings along, from now on. `undefined` stands for one without data. */
export function hearing(event: number, bus: Pick<typeof Observer, 'addEventListener'> = Observer): unknown[] {
  const heard: unknown[] = [];
  bus.addEventListener(event, ({ data }) => heard.push(data));
  return heard;
}
