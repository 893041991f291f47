import { buildContent } from '#world/content/build/buildContent';

/** Before the first test: what has been drawn is kept on disk. Otherwise each file would draw all of it, side by side. */
export async function setup(): Promise<void> {
  await buildContent();
}
