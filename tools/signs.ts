/** `npx tsx tools/signs.ts dragon egg` lists the signs of the icon set whose names contain one of these words. */
import { signNames } from '../world/content/art/signs';

for (const word of process.argv.slice(2))
  console.log(
    `${word}: ${signNames()
      .filter((name) => name.includes(word))
      .join(' ')}`,
  );
