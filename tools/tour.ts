/**
 * `npm run tour` follows the roads and openers, and writes a picture of every window, and contact sheets of them, into a folder below
 * dist/tour/ or TOUR_DIR. It prints the faults of each window and the windows to which nothing leads. If there are any, it fails.
 *
 * ```
 * npm run tour social/mail bag         features and areas
 * npm run tour WndMail WndBag          windows whose names begin with these words
 * npm run tour phone tall tablet       on these screens; the default is a phone
 * npm run tour guild longNames         with names as long as the game allows
 * ```
 */
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildContent } from '#world/content/build/buildContent';
import type { Shot } from './tour/Camera';
import { drawSheets, type Picture } from './tour/drawSheets';
import { showLongNames } from './tour/longNames';
import { Route } from './tour/Route';
import { Studio } from './tour/Studio';
import { roadsOf, type Screen, Tour } from './tour/Tour';

/** The screens. `columns` is the number of pictures side by side on a contact sheet. */
const SCREENS: Readonly<Record<string, Screen & { columns: number }>> = {
  phone: { width: 360, height: 640, columns: 4 },
  tall: { width: 360, height: 800, columns: 5 },
  tablet: { width: 600, height: 800, columns: 3 },
  desktop: { width: 1024, height: 576, columns: 3 },
};
/** The pixels of a picture for each unit of the stage. */
const SCALE = 0.8;

const fileNameOf = (text: string) => text.replace(/\W+/g, '-').slice(0, 100);

// As in the tests, the device's time zone differs from the servers'.
process.env.TZ = 'America/Sao_Paulo';
const asked = process.argv.slice(2);
const words = asked.filter((word) => !(word in SCREENS) && word !== 'longNames');
const screens = asked.filter((word) => word in SCREENS);
if (asked.includes('longNames')) showLongNames();
const route = new Route(words);
const studio = await Studio.open(await buildContent());
try {
  for (const screen of screens.length ? screens : ['phone']) await tourOn(screen);
} finally {
  await studio.browser.close();
}

async function tourOn(screen: string): Promise<void> {
  const tour = new Tour(studio, new Set(route.views.map(({ name }) => name)), SCREENS[screen]);
  for (const file of route.ownFiles) for (const road of await roadsOf(file)) await tour.follow(road);
  for (const window of route.windows)
    for (const file of tour.hasSeen(window) ? [] : route.otherFilesNaming(window))
      for (const road of await roadsOf(file)) if (!tour.hasSeen(window)) await tour.follow(road);

  const pictures = await develop(tour.shots);
  const folder = join(process.env.TOUR_DIR ?? join('dist/tour', fileNameOf(words.join(' ')) || 'all'), screen);
  const sheets = save(folder, pictures, await drawSheets(studio.browser, pictures, SCREENS[screen].columns));

  const wrong = pictures.filter(({ faults }) => faults.length);
  const unreached = route.windows.filter((window) => !tour.hasSeen(window));
  for (const failure of tour.failures) console.log(`${failure}\n`);
  for (const { title, faults } of wrong) console.log([title, ...faults].join('\n  '));
  if (unreached.length) console.log(`No road or opener reaches ${unreached.join(', ')}.`);
  const counts = `${wrong.length} with faults, ${unreached.length} windows not reached, ${tour.failures.length} roads failed`;
  console.log(`${screen}: ${pictures.length} pictures, ${counts}\n${sheets.join('\n')}`);
  if (wrong.length || unreached.length || tour.failures.length) process.exitCode = 1;
}

/** Draws the pictures, feature by feature. Windows and pages whose best moment was the same share a picture. */
async function develop(shots: readonly Shot[]): Promise<Picture[]> {
  const placeOf = ({ title }: Shot) => route.views.findIndex(({ name }) => name === title.split(':')[0]);
  const pictures: Picture[] = [];
  for (const still of new Set(shots.toSorted((a, b) => placeOf(a) - placeOf(b)).map((shot) => shot.still))) {
    const same = shots.filter((shot) => shot.still === still);
    const png = await studio.draw(still, SCALE);
    const ids = same.map(({ id }) => id);
    const faults = new Set([...same.flatMap((shot) => shot.faults), ...(await studio.judge(still, ids)), ...studio.complaints.splice(0)]);
    pictures.push({ title: same.map(({ title }) => title).join(', '), png, faults: [...faults] });
  }
  return pictures;
}

/** Saves the pictures and replaces those of the last tour in the folder. Returns the paths of the contact sheets. */
function save(folder: string, pictures: readonly Picture[], sheets: readonly Buffer[]): string[] {
  mkdirSync(folder, { recursive: true });
  for (const file of readdirSync(folder)) if (file.endsWith('.png')) rmSync(join(folder, file));
  const write = (name: string, png: Buffer) => {
    const path = join(folder, `${fileNameOf(name)}.png`);
    writeFileSync(path, png);
    return path;
  };
  for (const { title, png } of pictures) write(title, png);
  return sheets.map((sheet, i) => write(`sheet ${i + 1}`, sheet));
}
