/**
 * `npm run soak` runs the long tests, which are not a part of `npm test`. `npm run soak battles 500 7` runs one of them 500 times,
 * beginning with seed 7. If several processes share the work, a third number limits them. Those that walk roads also take areas and
 * features: `npm run soak late hero/souls bag`.
 */
import { readdirSync } from 'node:fs';

const [wanted, ...share] = process.argv.slice(2);
const names = readdirSync('tools/soak').flatMap((file) => /^(\w+)\.ts$/.exec(file)?.[1] ?? []);
if (wanted && !names.includes(wanted)) {
  console.error(`There is no soak "${wanted}", only ${names.join(', ')}.`);
  process.exit(2);
}
for (const name of wanted ? [wanted] : names) {
  const { soak } = (await import(`./soak/${name}.ts`)) as { soak: (...share: (string | number)[]) => Promise<string> };
  console.log(await soak(...share.map((word) => (/^\d+$/.test(word) ? Number(word) : word))));
}
