import { expect, test } from 'vitest';
import { Route } from '#tools/tour/Route';
import { Studio } from '#tools/tour/Studio';
import { roadsOf, Tour } from '#tools/tour/Tour';
import { buildContent } from '#world/content/build/buildContent';

const PHONE = { width: 360, height: 640 };
const SCALE = 0.5;

// One road an area, with the windows of that area that it passes: `npm run tour` sees them all.
test('a sample of the windows of each area is drawn without a fault', async () => {
  const files = new Map(new Route([]).ownFiles.map((file) => [file.split('/')[2], file]));
  const studio = await Studio.open(await buildContent());
  const seen: string[] = [];
  const faults: string[] = [];
  try {
    for (const [area, file] of files) {
      const tour = new Tour(studio, new Set(new Route([area]).windows), PHONE);
      const [first] = await roadsOf(file);
      if (first) await tour.follow(first);
      for (const still of new Set(tour.shots.map((shot) => shot.still))) await studio.draw(still, SCALE);
      seen.push(...tour.shots.map(({ title }) => title));
      faults.push(...tour.failures, ...tour.shots.flatMap(({ title, faults }) => faults.map((fault) => `${title}: ${fault}`)));
    }
    expect([...faults, ...studio.complaints]).toEqual([]);
    expect(seen.length).toBeGreaterThanOrEqual(files.size);
  } finally {
    await studio.browser.close();
  }
});
