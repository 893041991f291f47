/**
 * `build.ts FOLDER NAME` makes all content and keeps it in the store in that folder, as a build with that name. `ContentBuild` starts it
 * and sends it messages. A number begins the work, and says how many pictures are drawn at once; another number adds so many. A text is the
 * path of a file that somebody waits for. The answer is the path and the file's name in the store. A text as the answer is the reason why
 * the build has ended.
 */
import { allContent } from './allContent';
import { Store } from './Store';

/** Ends this process at once. `process.exit` would first finish the pictures that are being drawn. */
const stop = () => process.kill(process.pid, 'SIGKILL');
// A listener never runs while a file is being written, so none is left half written.
for (const event of ['disconnect', 'SIGINT', 'SIGTERM', 'SIGHUP']) process.on(event, stop);
if (!process.connected) stop();

const [folder, name] = process.argv.slice(2);
const store = new Store(folder);
const content = allContent();
process.on('message', async (message: number | string) => {
  try {
    if (typeof message === 'string') return process.send?.([message, await content.keep(message, store)]);
    store.keepBuild(name, await content.finish(store, message));
    store.clean();
    process.exit();
  } catch (error) {
    process.send?.(String(error), () => process.exit(1));
  }
});
