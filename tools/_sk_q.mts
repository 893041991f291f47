import { chromium } from 'playwright-core';
import { findBrowser } from '../tests/browser/findBrowser';
import { bundleAlone } from './build/bundle';
const { code } = await bundleAlone('battle', 'tools/_sk_page.ts', { minify: false });
const browser = await chromium.launch({ ...(await findBrowser()), args: ['--no-sandbox', '--disable-dev-shm-usage'] });
const page = await browser.newPage();
page.on('pageerror', (e) => console.log(e.stack));
await page.route('http://**/*', (r) => r.fulfill({ contentType: 'text/html', body: '<!DOCTYPE html><body></body>', headers: { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' } }));
await page.goto('http://localhost/');
await page.addScriptTag({ content: code });
await page.evaluate('bench.start()');
await page.evaluate('wrap()');
for (let i = 0; i < 3; i++) await page.evaluate('bench.battle()');
console.log(await page.evaluate('spent()'));
console.log(await page.evaluate(`(async () => { const P = WebGL2RenderingContext.prototype; const n = {}; for (const k of Object.getOwnPropertyNames(P)) { let f; try { f = P[k]; } catch { continue; } if (typeof f !== 'function') continue; P[k] = function (...a) { n[k] = (n[k] ?? 0) + 1; return f.apply(this, a); }; } 
await bench.battle(); const own = Object.fromEntries(Object.entries(n).map(([k, v]) => [k, +(v / 300).toFixed(1)]).filter(([, v]) => v > 0.5)); for (const k in n) delete n[k]; await bench.direct(); return JSON.stringify([own, Object.fromEntries(Object.entries(n).map(([k, v]) => [k, +(v / 300).toFixed(1)]).filter(([, v]) => v > 0.5))], null, 1); })()`));
await browser.close();
