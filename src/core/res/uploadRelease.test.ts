/*
 * Checks that pictures not drawn recently leave the graphics device in limited batches, by
 * advancing the clock and counting the remaining uploads.
 */
import { expect, it } from 'vitest';
import { BitmapData, bitmapDataUploaded } from '#platform/display/Texture';
import { testHost } from '#platform/host/testing/TestHost';
import './uploadRelease';

function upload(lastDrawn = 0, data = new BitmapData({ width: 1, height: 1, source: undefined })): BitmapData {
  bitmapDataUploaded(data, { lastDrawn, release: () => (data.upload = undefined) });
  return data;
}

it('frees what has not been drawn for three seconds, fifty a pass, and lets it come back', () => {
  const stale = Array.from({ length: 120 }, () => upload());
  const drawn = upload(Number.POSITIVE_INFINITY);
  const left = () => stale.filter((data) => data.upload).length;
  testHost.advance(2900);
  expect(left()).toBe(120);
  // One pass falls after the 3000 milliseconds and takes 50 of 120. The next two take 50 and 20.
  testHost.advance(250);
  expect(left()).toBe(70);
  testHost.advance(700);
  expect([left(), !!drawn.upload]).toEqual([0, true]);
  upload(0, stale[0]);
  testHost.advance(500);
  expect(left()).toBe(0);
});
