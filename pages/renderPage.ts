import { readFileSync } from 'node:fs';
import { channelRecord, type HostPage } from './channels';
import type { Deployment } from './Deployment';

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

const RETRY_SHOWN = "document.getElementById('loadingRetry').hidden=false";

/** Fills the page template. */
export function renderPage(page: HostPage, deployment: Deployment, scripts: PageScripts): string {
  const record = pageRecord(page, deployment, scripts);
  const adapter = deployment.adapters[page.adapter ?? ''];
  const globals = { zx_allsdk_url: adapter?.url, remoteVCSURL: deployment.remoteDocuments[page.remoteDocument ?? ''] };
  const base = deployment.bases[page.base ?? ''];
  const { boot } = scripts;
  const sections: Record<string, string> = {
    title: escapeHtml(page.title ?? '星辉秘域'),
    language: page.language ?? 'zh',
    base: base ? `<base href="${escapeHtml(base)}">` : '',
    onload: page.startAtOnce ? '' : ' onload="window.zxindex && zxindex.ready()"',
    orientation: page.orientation ?? 'auto',
    notice: escapeHtml(page.notice ?? ''),
    retry: page.language === 'en' ? 'Loading failed. Try again' : '加载失败，点击重试',
    record: inScript(record),
    globals: Object.entries(globals)
      .filter(([, value]) => value)
      .map(([name, value]) => `var ${name} = ${inScript(value)};`)
      .join('\n'),
    script: page.script ? `<script>\n${page.script.trim()}\n</script>` : '',
    boot: page.inlineBoot
      ? `<script>${boot.code.replaceAll('</script', '<\\/script')}</script>`
      : `<script src="${escapeHtml(boot.address)}" integrity="sha256-${boot.digest}" crossorigin="anonymous" onerror="${RETRY_SHOWN}"></script>`,
    start: page.startAtOnce ? '<script>window.zxindex && zxindex.ready();</script>' : '',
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
    ...(page.services && { urls: deployment.services[page.services] ?? {} }),
    preloadjs: scripts.preloadjs,
    main_jss: scripts.main_jss,
    digests: scripts.digests,
    ...(adapterDigest && { adapterDigest }),
    deploy: deployment.deploy,
  };
}

/** A value as it may stand in a script of a page. */
const inScript = (value: unknown) => JSON.stringify(value, null, 2).replaceAll('<', '\\u003c');

const escapeHtml = (text: string) => text.replace(/[&"<]/g, (c) => `&#${c.charCodeAt(0)};`);
