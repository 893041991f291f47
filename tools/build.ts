/**
 * `npm run build settings.json` writes a release to `dist/`: everything that a web server needs. The settings are those of the installation;
 * docs/release.md describes them. Without settings, the pages use the local world's servers, to try a release on this machine.
 */
import { readSettings } from '../pages/settings';
import { allContent } from '../world/content/build/allContent';
import { hearProblems } from '../world/content/problems';
import { localChannel } from './build/localSite';
import { buildRelease, inlineDigests, usablePages, writeRelease } from './build/release';
import { scriptSizes } from './build/site';

const FOLDER = 'dist';
const LOCAL_WORLD = 'http://localhost:8080';

async function build(file: string | undefined): Promise<void> {
  const deployment = file ? readSettings(file) : (await localChannel(LOCAL_WORLD)).deployment;
  const pages = usablePages(deployment, console.log);
  console.log('Building…');
  // Duplicate and unreadable content is an error here. During development it is only a warning.
  const problems: string[] = [];
  hearProblems((problem) => problems.push(problem));
  allContent();
  if (problems.length) throw new Error(problems.join('\n'));

  const site = await buildRelease(deployment, pages);
  writeRelease(FOLDER, site);
  console.log(scriptSizes(site).join('\n'));
  const written = [...site].filter(([path]) => path.endsWith('.html'));
  console.log(`\nFor a content security policy, what stands in the pages themselves:`);
  console.log(`${'the style of every page'.padEnd(28)} ${inlineDigests(String(written[0][1]), 'style').join(' ')}`);
  for (const [path, page] of written) console.log(`${path.padEnd(28)} ${inlineDigests(String(page), 'script').join(' ')}`);
  console.log(`\n${FOLDER}/ is ready to be served.${file ? '' : ` Its pages use the servers of \`npm start\` at ${LOCAL_WORLD}.`}`);
}

build(process.argv[2]).catch((error) => {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
});
