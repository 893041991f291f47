import { readFileSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import type { BootServices } from '../src/boot/HostRecord';
import type { AdapterHosts } from '../src/channel/zxPage';
import { DeploySettings } from '../src/core/host/DeploySettings';
import { GameCfgURLType as URLS } from '../src/core/host/GameCfgURLType';
import { channelPages, channelRecord, type HostPage } from './channels';
import { type Deployment, emptyDeployment } from './Deployment';

/** Returns what is wrong with a setting, a sentence each. `name` is its whole name, such as "deploy.dataHost". */
type Check = (value: unknown, name: string) => string[];

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null && !Array.isArray(value);

const form =
  (fits: (value: unknown) => boolean, expected: string): Check =>
  (value, name) =>
    fits(value) ? [] : [`${name} is ${JSON.stringify(value)}, but must be ${expected}.`];

/** An empty text is as good as none. */
const like = (pattern: RegExp, expected: string) => form((value) => typeof value === 'string' && (!value || pattern.test(value)), expected);

/** "…" stands in the examples for what only the operator knows. */
const text = form((value) => (typeof value === 'string' && value !== '…') || typeof value === 'number', 'a text of your own');
const flag = form((value) => typeof value === 'boolean', 'true or false');
const record = form(isRecord, 'a record: {…}');
const texts = form((value) => Array.isArray(value) && value.every((entry) => typeof entry === 'string'), 'a list of texts');
const address = like(/^https?:\/\/[^\s/]/, 'an address such as "https://docs.example.com/terms.json"');
const origin = like(
  /^https?:\/\/[^\s/](\S*[^\s/])?$/,
  'like "https://account.example.com", with the scheme and without a slash at the end',
);
const host = like(/^[^\s/:]+(:\d+)?(\/\S*[^\s/])?$/, 'like "chat.example.com", without a scheme and a slash at the end');
const base = like(/^https?:\/\/[^\s/]\S*\/$/, 'like "https://cdn.example.com/game/", with the scheme and a slash at the end');
const miniGameContent = like(
  /^https:\/\/[^\s/]+\/((?!wx\/)[^\s/]+\/)*wx\/[^\s/]+\/$/,
  'like "https://game.example.com/wx/1/", with https and a single "/wx/", before the last folder',
);
const port = form(
  (value) => value === '' || (/^\d+$/.test(String(value)) && Number(value) > 0 && Number(value) < 65536),
  'a port, such as 7401, or "" if the chat needs none',
);
const path = like(/^[^\s/:][^\s:]*$/, 'a path in the content, such as "resource/loader.res.json"; `bases` names another host');

const each =
  (check: Check): Check =>
  (value, name) =>
    isRecord(value) ? Object.entries(value).flatMap(([key, entry]) => check(entry, `${name}.${key}`)) : record(value, name);

/** With a misspelt name, the pages would be built without the server that it was meant for. */
const fields =
  (checks: Record<string, Check>): Check =>
  (value, name) => {
    if (!isRecord(value)) return record(value, name);
    return Object.entries(value).flatMap(([key, entry]) => {
      const whole = name ? `${name}.${key}` : key;
      if (Object.hasOwn(checks, key)) return checks[key](entry, whole);
      return [`${whole} does not exist. Here can be: ${Object.keys(checks).join(', ')}.`];
    });
  };

const all = (names: readonly string[], check: Check): Record<string, Check> => Object.fromEntries(names.map((name) => [name, check]));

/** A setting with an entry for each name that the pages have in this field. */
const byPage = (field: keyof HostPage, check: Check, ...more: string[]): Check =>
  fields(all([...more, ...channelPages.map((page) => page[field]).filter((name) => typeof name === 'string')], check));

const bootServices: Record<keyof BootServices, Check> = {
  adapterCdn: host,
  adapterWeb: host,
  adapterWebSecure: host,
  stepHost: origin,
  logHost: origin,
  stepAddress66005: address,
};

const adapterHosts: Record<keyof AdapterHosts, Check> = {
  sdk: origin,
  sdkBackup: origin,
  review: origin,
  overseas: origin,
  log: origin,
  iosStatistics: origin,
};

function launcherSetting(name: string, value: unknown): Check {
  if (typeof value === 'boolean') return flag;
  if (name === 'chatPort') return port;
  if (name === 'chatHost' || name === 'questionnaireHost') return host;
  return name.endsWith('Host') ? origin : text;
}

const launcherSettings = Object.entries(new DeploySettings()).map(([name, value]) => [name, launcherSetting(name, value)]);
const endpoints = [URLS.AS, URLS.DATA, URLS.wfilter, URLS.Log, URLS.white].flatMap((name) => [name, URLS.HttpsName(name)]);
const pageNames = channelPages.map(({ name }) => name);

const checks: Record<keyof Deployment, Check> = {
  index: form((value) => pageNames.includes(String(value)), `the name of a page: ${pageNames.join(', ')}`),
  content: text,
  deploy: fields({ ...Object.fromEntries(launcherSettings), ...bootServices }),
  resources: fields(all(Object.keys(emptyDeployment.resources), path)),
  bases: byPage('base', base, 'default'),
  miniGames: fields({ content: miniGameContent, wechat: text, qq: text, tiktok: text }),
  services: byPage('services', fields(all(endpoints, origin))),
  adapters: byPage('adapter', fields({ url: address, digest: text })),
  agreements: byPage('agreements', texts),
  remoteDocuments: byPage('remoteDocument', address),
  certificates: byPage('certificate', texts),
  adapter: fields({
    hosts: fields(adapterHosts),
    integrity: each(text),
    products: each(fields({ versionType: form(Number.isInteger, 'a number'), record, channels: each(record) })),
  }),
};

/** The client puts the port behind the host, so the host can only have one of its own, or a path, if the port is empty. */
function findChatProblem(given: unknown): string[] {
  const { chatHost, chatPort } = { ...new DeploySettings(), ...(given as Partial<Deployment>).deploy };
  if (chatPort === '' || !/[:/]/.test(String(chatHost))) return [];
  return [
    `deploy.chatHost is ${JSON.stringify(chatHost)}, but the chat's port is ${chatPort}. Set deploy.chatPort to "", or name only the host.`,
  ];
}

/** A mini-game has no page beside which its content could lie. */
function findMiniGameProblem(given: unknown): string[] {
  const { miniGames } = given as Partial<Deployment>;
  return miniGames && !miniGames.content ? ['miniGames.content is missing, the address of a copy of dist/.'] : [];
}

/** What is wrong with these settings, a sentence each. */
export function findProblems(given: unknown): string[] {
  const problems = fields(checks)(given, '');
  return problems.length ? problems : [...findChatProblem(given), ...findMiniGameProblem(given)];
}

/** The given settings, and those of `emptyDeployment` for the others. */
export function complete(given: Partial<Deployment>): Deployment {
  const { resources, miniGames, adapter } = emptyDeployment;
  return {
    ...emptyDeployment,
    ...given,
    resources: { ...resources, ...given.resources },
    miniGames: { ...miniGames, ...given.miniGames },
    adapter: { ...adapter, ...given.adapter },
  };
}

/** Reads a file with settings. Throws if there is anything wrong with it, with a line for each problem. */
export function readSettings(file: string): Deployment {
  let given: Partial<Deployment>;
  try {
    // Some editors begin a file with a byte order mark.
    given = JSON.parse(readFileSync(file, 'utf8').replace(/^\ufeff/, ''));
  } catch (error) {
    const why =
      (error as NodeJS.ErrnoException).code === 'ENOENT' ? 'There is no such file' : `This is no JSON (${(error as Error).message})`;
    throw new Error(`${file}: ${why}. README.md has an example.`);
  }
  const problems = findProblems(given);
  if (problems.length) throw new Error(problems.map((problem) => `${file}: ${problem}`).join('\n'));
  const settings = complete(given);
  return { ...settings, content: settings.content && resolve(dirname(file), settings.content) };
}

/** The settings without which nobody can log in on this page. */
export function missingSettings(page: HostPage, { deploy, services, adapters, adapter }: Deployment): string[] {
  const { sdkType, productId } = { ...channelRecord, ...page.record };
  const region = services[page.services ?? ''];
  const needed: Record<string, unknown> = {
    'deploy.accountHost': region?.asUrl || deploy.accountHost,
    'deploy.dataHost': region?.dataUrl || deploy.dataHost,
    'deploy.loginCheckKey': deploy.loginCheckKey,
  };
  if (sdkType === channelRecord.sdkType) needed['deploy.loginFreeSalt'] = deploy.loginFreeSalt;
  else if (page.adapter) needed[`adapters.${page.adapter}`] = adapters[page.adapter];
  else {
    // The adapter runs only scripts whose digest it knows. Without the channel's script nobody would ever see a login.
    const script = `channel/zxSDK${sdkType}.js`;
    needed['deploy.adapterCdn'] = deploy.adapterCdn;
    needed[`adapter.products.${productId}`] = adapter.products[productId];
    needed[`adapter.integrity["${script}"]`] = adapter.integrity[script];
  }
  return Object.keys(needed).filter((name) => !needed[name]);
}
