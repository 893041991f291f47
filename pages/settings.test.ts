import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { describe, expect, it, onTestFinished } from 'vitest';
import { channelPages } from './channels';
import { complete, findProblems, missingSettings, readSettings } from './settings';

describe('settings', () => {
  it.each([
    [{ dataHost: 'https://data.test' }, 'dataHost does not exist'],
    [{ deploy: { acountHost: 'https://account.test' } }, 'deploy.acountHost does not exist'],
    [{ services: { english: { as: 'https://account.test' } } }, 'services.english.as does not exist'],
    [{ agreements: { vorn: ['a', 'b'] } }, 'agreements.vorn does not exist. Here can be: 8qex2, Vorn, Tarvosse.'],
    [{ adapter: { products: { 95: { versionTyp: 1 } } } }, 'adapter.products.95.versionTyp does not exist'],
    [{ deploy: { accountHost: 'account.test' } }, 'deploy.accountHost is "account.test", but must be like "https://account.example.com"'],
    [{ deploy: { dataHost: 'https://data.test/' } }, 'deploy.dataHost is "https://data.test/", but must be like'],
    [{ deploy: { chatHost: 'wss://chat.test' } }, 'deploy.chatHost is "wss://chat.test", but must be like "chat.example.com"'],
    [{ deploy: { chatHost: 'chat.test:7500' } }, 'deploy.chatHost is "chat.test:7500", but the chat\'s port is 7401.'],
    [{ deploy: { chatHost: 'chat.test/gate', chatPort: 7500 } }, "but the chat's port is 7500."],
    [{ deploy: { chatPort: 'wss' } }, 'deploy.chatPort is "wss", but must be a port'],
    [{ deploy: { chatPort: 70_000 } }, 'deploy.chatPort is 70000, but must be a port'],
    [{ deploy: { loginCheckKey: '…' } }, 'deploy.loginCheckKey is "…", but must be a text of your own'],
    [{ bases: { default: 'https://cdn.test/game' } }, 'bases.default is "https://cdn.test/game", but must be like'],
    [
      { resources: { loaderCFG: 'https://cdn.test/loader.json' } },
      'resources.loaderCFG is "https://cdn.test/loader.json", but must be a path',
    ],
    [{ miniGames: { content: 'https://cdn.test/game/' } }, 'miniGames.content is "https://cdn.test/game/", but must be like'],
    [{ miniGames: { content: 'https://cdn.test/wx/a/wx/1/' } }, 'must be like "https://game.example.com/wx/1/"'],
    [{ miniGames: { wechat: 'wx0123456789abcdef' } }, 'miniGames.content is missing'],
    [{ index: 'home' }, 'index is "home", but must be the name of a page: base, '],
    [[], 'is [], but must be a record'],
  ])('%j are refused', (given, problem) => {
    expect(findProblems(given)).toEqual([expect.stringContaining(problem)]);
  });

  it('may leave out parts of what has a usual value', () => {
    const given = { resources: { loaderCFG: 'resource/loader.2.json' }, adapter: { hosts: { sdk: 'https://sdk.test' } } };
    expect([given, { deploy: { chatHost: 'chat.test:7500/gate', chatPort: '' } }].map(findProblems)).toEqual([[], []]);
    expect(complete(given as never)).toMatchObject({
      resources: { loaderCFG: 'resource/loader.2.json', secLoaderCFG: 'resource/default.res.json' },
      adapter: { hosts: { sdk: 'https://sdk.test' }, products: {} },
    });
  });

  it.each([
    ['nowhere.json', 'nowhere.json: There is no such file.'],
    ['README.md', 'README.md: This is no JSON'],
  ])('are not read from %s', (file, problem) => {
    expect(() => readSettings(file)).toThrow(problem);
  });

  it('are read from a file with a byte order mark', () => {
    const folder = mkdtempSync(join(tmpdir(), 'settings-'));
    onTestFinished(() => rmSync(folder, { recursive: true }));
    writeFileSync(join(folder, 'a.json'), '\ufeff{"content":"own"}');
    expect(readSettings(join(folder, 'a.json')).content).toBe(join(folder, 'own'));
  });

  it('are missing where a page could not log anybody in', () => {
    const deploy = { accountHost: 'https://account.test', dataHost: 'https://data.test', loginCheckKey: 'key' };
    const missing = (name: string, more = {}) =>
      channelPages.filter((page) => page.name === name).map((page) => missingSettings(page, complete({ deploy, ...more })));
    expect(missing('base')).toEqual([['deploy.loginFreeSalt']]);
    expect(missing('base', { deploy: { ...deploy, loginFreeSalt: 'salt' } })).toEqual([[]]);
    expect(missing('plexam-english')).toEqual([['adapters.microClient']]);
    expect(missing('plexam-english-test')).toEqual([
      ['deploy.adapterCdn', 'adapter.products.48', 'adapter.integrity["channel/zxSDK61202.js"]'],
    ]);
  });
});
