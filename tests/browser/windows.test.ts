import { expect, test } from 'vitest';
import { Route } from '#tools/tour/Route';
import { Studio } from '#tools/tour/Studio';
import { roadsOf, Tour } from '#tools/tour/Tour';
import { buildContent } from '#world/content/build/buildContent';

const PHONE = { width: 360, height: 640 };
const SCALE = 0.5;

// This takes one file of roads for each area, however many windows there are. `npm run tour` shows all of them.
test('a sample of the windows of each area is drawn without a fault', async () => {
  const route = new Route([]);
  const files = new Map(route.ownFiles.map((file) => [file.split('/')[2], file]));
  const studio = await Studio.open(await buildContent());
  try {
    const tour = new Tour(studio, new Set(route.windows), PHONE);
    for (const file of files.values()) {
      const [first] = await roadsOf(file);
      if (first) await tour.follow(first);
    }
    for (const still of new Set(tour.shots.map((shot) => shot.still))) await studio.draw(still, SCALE);
    const faults = tour.shots.flatMap(({ title, faults }) => faults.map((fault) => `${title}: ${fault}`));
    expect([...tour.failures, ...faults, ...studio.complaints]).toEqual([]);
    expect(tour.shots.length).toBeGreaterThanOrEqual(files.size);
  } finally {
    await studio.browser.close();
  }
});
