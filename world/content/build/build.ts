/** Makes all content, in a process of its own, so that each build reads the sources as they are now. `build.ts FOLDER` */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { gameContent } from '../game';
import { launcherContent } from '../launcher';
import { Content } from './Content';
import { Store } from './Store';

const folder = process.argv[2];
const store = new Store(join(folder, 'files'));
const content = new Content(store);
launcherContent(content);
gameContent(content);
writeFileSync(join(folder, 'index.json'), JSON.stringify(await content.finish()));
store.clean();
