import { buildContent } from '#world/content/build/buildContent';

/**
 * Builds the content once before the first test, and keeps it on disk. Otherwise each test file would draw everything itself, at the same
 * time.
 */
export async function setup(): Promise<void> {
  await buildContent();
}
