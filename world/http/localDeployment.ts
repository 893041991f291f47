import { channelRecord, type HostPage } from '../../pages/channels';
import { type Deployment, emptyDeployment } from '../../pages/Deployment';
import { CHANNEL_LOGIN, CHANNEL_TYPES, LOCAL_CHANNEL, LOCAL_PRODUCT } from './channel/record';
import { HOSTS } from './hosts/StandInHost';

/** The keys that the local world's clients and services share. */
export const LOGIN_CHECK_KEY = 'local';
export const LOGIN_FREE_SALT = 'local';
export const QUESTIONNAIRE_KEY = 'local';
export const localQuestionnaire = (host: string) => ({
  questionnaireHost: host,
  questionnaireKey: QUESTIONNAIRE_KEY,
  questionnaireSecure: false,
});
export const INVITE_SECRET = 'local';
export const localInvites = (origin: string) => ({ gatewayHost: origin, inviteSecret: INVITE_SECRET, inviteSecure: false });
export const PHONE_ROUTER_KEY = 'localphonerouter';
export const localPhoneRouter = (origin: string) => ({ phoneRouterHost: origin, phoneRouterKey: PHONE_ROUTER_KEY });
/** The chat servers are paths of the local web server, and have no ports of their own. */
export const CHAT_GATE = '/chat/gate';
export const CHAT_CONNECTOR = '/chat/connector';

const record = {
  productId: LOCAL_PRODUCT,
  verCfgUrl: '',
  gsGroupA: 0,
  namesInConsole: true,
  cfgExt: { agreeUrl: ['', 'agreement/user.json', 'agreement/privacy.json'] },
};

const english = { title: 'Starveil', language: 'en' };

/** The pages of the local world: one without a publishing channel, and one with the local channel. */
export const localPages: HostPage[] = [
  { name: 'index', ...english, record: { ...record, sdkType: 0 } },
  { name: 'channel', ...english, record: { ...record, sdkType: LOCAL_CHANNEL } },
];

/** A page for each mini-game host. `hostScript` makes the host's stand-in. */
export const hostPages = (hostScript: string): HostPage[] =>
  Object.entries(HOSTS).map(([name, host]) => ({ name, ...english, record: { ...record, ...host.record }, script: hostScript }));

/** The deployment of the local world. Every service has the same address. */
export function localDeployment(origin: string, integrity: Record<string, string> = {}): Deployment {
  const host = new URL(origin).host;
  const channel = { gameid: 'local', LoginReqUrl: origin + CHANNEL_LOGIN };
  const product = { versionType: 1, record: {}, channels: Object.fromEntries(CHANNEL_TYPES.map((type) => [type, channel])) };
  return {
    ...emptyDeployment,
    deploy: {
      adapterCdn: host,
      adapterWeb: host,
      adapterWebSecure: host,
      stepHost: origin,
      logHost: origin,
      accountHost: origin,
      testAccountHost: origin,
      dataHost: origin,
      testDataHost: origin,
      wordFilterHost: origin,
      miniGameLogHost: origin,
      contentHost: origin,
      loginCheckKey: LOGIN_CHECK_KEY,
      loginFreeSalt: LOGIN_FREE_SALT,
      chatHost: host + CHAT_GATE,
      chatLogHost: origin,
      chatPort: '',
      chatSecure: false,
      ...localQuestionnaire(host),
      ...localPhoneRouter(origin),
      ...localInvites(origin),
      promotionHost: origin,
    },
    adapter: {
      hosts: { sdk: origin, sdkBackup: origin, log: origin },
      integrity,
      products: { [LOCAL_PRODUCT]: product, [channelRecord.productId]: product },
    },
  };
}
