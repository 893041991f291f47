import { readFileSync } from 'node:fs';
import { GameCfgURLType as URLS } from '../src/core/host/GameCfgURLType';
import { channelRecord, type HostPage } from './channels';
import type { Deployment } from './Deployment';
import { launcherWords } from './words';

/** The scripts of one build, as pages name them. */
export interface PageScripts {
  /** The engine with the launcher, then whatever else runs before the start. */
  preloadjs: string[];
  main_jss: string[];
  boot: { address: string; code: string; digest: string };
  /** SHA-256 digests (base64) by address. */
  digests: Record<string, string>;
  /** The same of the adapter scripts, by product. */
  adapterDigests: Record<string, string>;
}

/** The flag of error reports. Without one, pages report nothing. */
const ERROR_LOG_FLAG = 'tvmq';
const RETRY = '加载失败，点击重试';
const START = 'window.zxindex && zxindex.ready();';

/** Fills the page template. */
export function renderPage(page: HostPage, deployment: Deployment, scripts: PageScripts): string {
  const record = pageRecord(page, deployment, scripts);
  const adapter = deployment.adapters[page.adapter ?? ''];
  const globals = { zx_allsdk_url: adapter?.url, remoteVCSURL: deployment.remoteDocuments[page.remoteDocument ?? ''] };
  const base = deployment.bases[page.base ?? ''] || deployment.bases.default;
  const { boot } = scripts;
  const sections: Record<string, string> = {
    title: escapeHtml(page.title ?? '星辉秘域'),
    language: page.language ?? 'zh',
    base: base ? `<base href="${escapeHtml(base)}">` : '',
    preload: page.remoteDocument ? '' : preloadOf(scripts),
    orientation: page.orientation ?? 'auto',
    notice: escapeHtml(page.notice ?? ''),
    retry: escapeHtml(launcherWords[page.language ?? '']?.[RETRY] ?? RETRY),
    record: inScript(record),
    globals: Object.entries(globals)
      .filter(([, value]) => value)
      .map(([name, value]) => `var ${name} = ${inScript(value)};`)
      .concat(page.startAtOnce ? [] : `window.addEventListener('load', function () { ${START} });`)
      .join('\n'),
    script: page.script ? `<script>\n${page.script.trim()}\n</script>` : '',
    boot: page.inlineBoot
      ? `<script>${boot.code.replaceAll('</script', '<\\/script')}</script>`
      : `<script id="boot" src="${escapeHtml(boot.address)}" ${verified(boot.digest)}></script>`,
    start: page.startAtOnce ? `<script>${START}</script>` : '',
  };
  const template = readFileSync(new URL('template.html', import.meta.url), 'utf8');
  return template.replace(
    /\{\{(\w+)\}\}\n?/g,
    (mark, name: string) => sections[name] && sections[name] + (mark.endsWith('\n') ? '\n' : ''),
  );
}

/** `ZXGGameCfg` of a page. */
export function pageRecord(page: HostPage, deployment: Deployment, scripts: PageScripts): Record<string, unknown> {
  const { cfgExt, ...own } = page.record ?? {};
  const record: Record<string, unknown> = { ...channelRecord, ...deployment.resources, ...own };
  // On pages for development, each error would open a message.
  if (deployment.deploy.logHost && record.sdkType !== 0) record.errorLogFlag ||= ERROR_LOG_FLAG;
  const agreements = deployment.agreements[page.agreements ?? ''];
  const certificate = deployment.certificates[page.certificate ?? ''];
  const adapterDigest = deployment.adapters[page.adapter ?? '']?.digest ?? scripts.adapterDigests[String(record.productId)];
  return {
    ...record,
    cfgExt: {
      ...(cfgExt as object),
      ...(agreements && { agreeUrl: ['', ...agreements] }),
      ...(certificate && { cetifiDesc: [...certificate, '适龄提示：本游戏适合12周岁及以上玩家'].join('\n') }),
    },
    ...(page.services && { urls: withSecure(deployment.services[page.services] ?? {}) }),
    preloadjs: scripts.preloadjs,
    main_jss: scripts.main_jss,
    digests: scripts.digests,
    ...(adapterDigest && { adapterDigest }),
    deploy: deployment.deploy,
    words: launcherWords[page.language ?? ''],
  };
}

/** Adds the secure addresses that are missing. Without them, pages loaded over HTTPS would use the services of other regions. */
function withSecure(urls: Record<string, string>): Record<string, string> {
  const plain = Object.entries(urls).filter(([name]) => !name.startsWith('https'));
  return { ...Object.fromEntries(plain.map(([name, url]) => [URLS.HttpsName(name), url.replace(/^http:/, 'https:')])), ...urls };
}

const verified = (digest: string) => `integrity="sha256-${digest}" crossorigin="anonymous"`;

/** Lets the browser load the launcher while it is still reading the page. A remote document may name another one. */
function preloadOf({ preloadjs: [launcher], digests }: PageScripts): string {
  return `<link rel="preload" as="script" href="${escapeHtml(launcher)}" ${verified(digests[launcher])}>`;
}

/** A value as it may stand in a script of a page. */
const inScript = (value: unknown) => JSON.stringify(value, null, 2).replaceAll('<', '\\u003c');

const escapeHtml = (text: string) => text.replace(/[&"<]/g, (c) => `&#${c.charCodeAt(0)};`);
