import type { Browser, Page } from 'playwright-core';

/** Browsers give the precise time only to pages that are isolated from others. */
const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };

/** Opens an empty page that runs a script, and has the precise time. */
export async function openScriptPage(browser: Browser, script: string): Promise<Page> {
  const page = await browser.newPage();
  await page.route('**/*', (route) => route.fulfill({ contentType: 'text/html', body: '<!DOCTYPE html><body></body>', headers }));
  await page.goto('http://localhost/');
  await page.addScriptTag({ content: script });
  return page;
}
