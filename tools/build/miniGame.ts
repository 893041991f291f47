import { basename } from 'node:path/posix';
import { channelPages, channelRecord, type HostPage } from '../../pages/channels';
import type { Deployment } from '../../pages/Deployment';
import { pageRecord } from '../../pages/renderPage';
import { bundleMiniGame } from './bundle';
import { lastingName } from './lastingNames';
import { LICENCES, licencesOf } from './licences';
import type { Site } from './site';

/** For each host the global name of its functions, its id in the client, and where its developer tool looks for the app id. */
const HOSTS = {
  wechat: { api: 'wx', platform: 1, appId: 'appid' },
  qq: { api: 'qq', platform: 7, appId: 'qqappid' },
  tiktok: { api: 'tt', platform: 6, appId: 'appid' },
};

/** Otherwise the developer tools would translate the scripts again, and WeChat's would leave out the manifest, which no script requires. */
const TOOL_SETTINGS = { es6: false, ignoreDevUnusedFiles: false, ignoreUploadUnusedFiles: false };

/** Whether a file of a release belongs to a mini-game. */
export const isInMiniGame = (path: string): boolean => path.slice(0, path.indexOf('/')) in HOSTS;

/** The sub-package with the game's script: its name and its folder. */
const GAME = 'game';

/**
 * Builds a folder for each host whose app id the settings have. The host's developer tool opens and uploads it. It contains the scripts and
 * what the client shows before it can load anything. All else comes from `miniGames.content`. `record` goes over that of the page for "/".
 */
export async function buildMiniGames(given: Deployment, content: Site, record: HostPage['record'] = {}): Promise<Site> {
  // Hosts allow no other connections.
  const deployment = { ...given, deploy: { ...given.deploy, chatSecure: true } };
  const { miniGames, resources, index } = deployment;
  const hosts = (Object.keys(HOSTS) as (keyof typeof HOSTS)[]).filter((name) => miniGames[name]);
  if (!hosts.length) return new Map();
  const page = channelPages.find(({ name }) => name === index);
  // The launcher would wait for ever for the channel's script, which no host loads.
  if ({ ...channelRecord, ...page?.record }.sdkType !== channelRecord.sdkType)
    throw new Error(`Players of ${index}.html log in through its channel, which mini-games cannot. Choose another page as \`index\`.`);
  const scripts = { preloadjs: [], main_jss: [], digests: {}, adapterDigests: {}, boot: { address: '', code: '', digest: '' } };
  const packaged = [...content].filter(([path]) => path.startsWith('innerRes/') || path === resources.loaderCFG);
  const bundled = await bundleMiniGame();
  const files: Site = new Map([
    ...bundled.map(({ file, code }) => [file, code] as const),
    [LICENCES, licencesOf(bundled.flatMap(({ packages }) => packages))],
    ...packaged,
  ]);
  // Phones delete what they have loaded for earlier releases if it is not in this list.
  const list = JSON.stringify({ files: [...content.keys()].map((path) => basename(path)) });
  const vcs = lastingName('resource/files.json', list);

  return new Map([
    [vcs, list] as const,
    ...hosts.flatMap((name) => {
      const { api, platform, appId } = HOSTS[name];
      const address = { resurl: miniGames.content, vcs: miniGames.content + vcs, useHttps: true };
      const own = { ...page?.record, platform, ...address, ...record };
      const project = { [appId]: miniGames[name], projectname: name, compileType: 'game', setting: TOOL_SETTINGS };
      const game: Site = new Map([
        ...files,
        ['game.js', startScript(api, pageRecord({ ...page, name, record: own }, deployment, scripts))],
        ['game.json', JSON.stringify({ deviceOrientation: 'portrait', subPackages: [{ name: GAME, root: `${GAME}/` }] })],
        ['project.config.json', JSON.stringify(project)],
      ]);
      return [...game].map(([path, file]) => [`${name}/${path}`, file] as const);
    }),
  ]);
}

/** The script with which the host begins. Only there it is sure to know the host's functions, for which the client looks on the global object. */
const startScript = (api: string, record: object) => `GameGlobal.${api} = GameGlobal.${api} || ${api};
GameGlobal.ZXGGameCfg = ${JSON.stringify(record)};
GameGlobal.main_subpackages = ['${GAME}'];
GameGlobal.zxRunScript = function (name, done) {
  ${api}.loadSubpackage({ name: name, success: function () { done(true); }, fail: function () { done(false); } });
};
require('./boot.js');
require('./launcher.js');
GameGlobal.zxindex.ready();
`;
