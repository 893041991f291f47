/** `build.ts FOLDER NAME`: makes all content, and keeps it in the store in that folder as the build of that name. */
import { gameContent } from '../game';
import { launcherContent } from '../launcher';
import { Content } from './Content';
import { Store } from './Store';

const [folder, name] = process.argv.slice(2);
const store = new Store(folder);
const content = new Content(store);
launcherContent(content);
gameContent(content);
store.keepBuild(name, await content.finish());
store.clean();
