/** `build.ts FOLDER NAME` makes all content and keeps it in the store in that folder, as a build with that name. */
import { allContent } from './allContent';
import { Store } from './Store';

const [folder, name] = process.argv.slice(2);
const store = new Store(folder);
store.keepBuild(name, await allContent().finish(store));
store.clean();
