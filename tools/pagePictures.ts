/** `npx tsx tools/pagePictures.ts` draws the pictures that the page shows before anything is loaded. They are kept beside the pages. */
import { writeFileSync } from 'node:fs';
import { pagePictures } from '../world/content/art/splash';
import { encode } from '../world/content/build/pixels';

for (const [file, draw] of Object.entries(pagePictures))
  writeFileSync(`pages/resource/loading/res/${file}`, await encode(draw().svg, 'jpg'));
