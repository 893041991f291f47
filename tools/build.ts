/**
 * `npm run build [settings.json]` builds the scripts and a host page for each distribution channel, in `dist/`. The settings are those of
 * the installation; pages/Deployment.ts describes them.
 */
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { channelPages } from '../pages/channels';
import { readDeployment } from '../pages/Deployment';
import { allContent } from '../world/content/build/allContent';
import { hearProblems } from '../world/content/problems';
import { buildSite, scriptSizes } from './build/site';

// Duplicate and unreadable content is an error here. During development it is only a warning.
hearProblems((problem) => {
  console.error(problem);
  process.exitCode = 1;
});
allContent();
if (process.exitCode) process.exit();

const site = await buildSite({ deployment: readDeployment(process.argv[2]), pages: channelPages, versioned: true });
rmSync('dist', { recursive: true, force: true });
for (const [path, content] of site) {
  mkdirSync(dirname(`dist/${path}`), { recursive: true });
  writeFileSync(`dist/${path}`, content);
}
console.log(scriptSizes(site).join('\n'));
