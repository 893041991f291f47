import { setImmediate } from 'node:timers/promises';
import { Accounts } from './account/Accounts';
import { accountService, isVeteran, mayUse, WHITE_LIST } from './account/accountService';
import { dataServer } from './account/dataServer';
import { gameServers } from './account/servers';
import { ChatServer, type ChatState } from './chat/ChatServer';
import { residentsTalk } from './chat/residentsTalk';
import { documents } from './content/tables/documents';
import { takePayment } from './features/shop/pay/orders';
import { attach } from './game/attach';
import { GameServer, type GameServerSettings } from './game/GameServer';
import { Tables } from './game/Tables';
import { World } from './game/World';
import type { Routes } from './http/Answering';
import { channelServer } from './http/channel/channelServer';
import { findRoutes, joinRoutes } from './http/featureRoutes';
import type { LocalServer } from './http/LocalServer';
import { CHAT_CONNECTOR, CHAT_GATE, LOGIN_CHECK_KEY, LOGIN_FREE_SALT } from './http/localDeployment';
import { newMemory } from './saving/Memory';

const CATCH_UP_EVERY_MS = 1000;
/** A world that was left alone for a year needs seconds to catch up. Meanwhile it pauses this often, so that it can be stopped. */
const WITHOUT_PAUSE_MS = 100;
const RESIDENTS_TALK_EVERY_MS = 25_000;

/** What all services use. */
interface Ground {
  readonly server: LocalServer;
  /** The server's address without a scheme. */
  readonly host: string;
  readonly accounts: Accounts;
  readonly world: World;
}

/**
 * Starts every service of the local world, all in this process and behind the one web server. `origin` is the server's address. `memory` is
 * the state from which the world goes on; the services change it in place. `settings` are those of the game servers, which are returned.
 */
export async function startServices(
  server: LocalServer,
  origin: string,
  memory = newMemory(),
  tables = new Tables(documents()),
  settings: Pick<GameServerSettings, 'withoutGuides' | 'resVer'> = {},
): Promise<GameServer[]> {
  const accounts = new Accounts(LOGIN_FREE_SALT, memory.accounts);
  const ground = { server, host: new URL(origin).host, accounts, world: new World(Date.now, memory.games) };
  startWebServices(ground);
  startChat(ground, memory.chat);
  const games = await startGames(ground, { ...settings, tables });
  addRoutes(server, joinRoutes(await findRoutes(), { accounts, games, origin }, server.paths));
  return games;
}

function startWebServices({ server, host, accounts, world }: Ground): void {
  const addressOf = (serverId: number) => `${host}/game/${serverId}`;
  addRoutes(server, { ...accountService(accounts, LOGIN_CHECK_KEY), ...dataServer(addressOf, world.clock) });
  channelServer(server, {
    account: (name, fromThisMachine) => {
      // The channel asks for no password, so it must not open accounts that have one.
      if (!mayUse(name, { fromThisMachine }) || accounts.named(name)?.password) return undefined;
      const { uid, token, history } = accounts.enter(name);
      return { uid, token, svr: history[0] ?? 0 };
    },
    paid: (payment) => takePayment(world.servers, payment),
  });
  // The client also reports its start-up steps and errors. On this machine nobody reads them.
  for (const path of ['/xdata/event/event_uniq.php', '/log/log.php']) server.route(path, () => '');
}

async function startGames({ server, accounts, world }: Ground, settings: Partial<GameServerSettings>): Promise<GameServer[]> {
  const check = (uid: number, token: string) => !!accounts.check(uid, token);
  const nameOf = (uid: number) => accounts.find(uid)?.name ?? '';
  const isOperator = (uid: number) => WHITE_LIST.includes(nameOf(uid));
  const veteran = (uid: number) => (isVeteran(nameOf(uid)) ? nameOf(uid) : undefined);
  const games = gameServers.map(({ id, ageDays, mergedDays }) => {
    const log = (line: string) => console.log(`game server ${id}: ${line}`);
    const game = new GameServer({ ...settings, world, id, ageDays, mergedDays, check, isOperator, veteran, log });
    server.socket(`/game/${id}`, (socket) => attach(socket, (peer) => game.connect(peer)));
    return game;
  });
  while (!catchUpFor(world, WITHOUT_PAUSE_MS)) await setImmediate();
  const timer = setInterval(() => world.catchUp(), CATCH_UP_EVERY_MS);
  server.onClose(() => clearInterval(timer));
  return games;
}

/** Returns whether the world is up to date. */
function catchUpFor(world: World, ms: number): boolean {
  const endsAt = performance.now() + ms;
  return world.catchUp(() => performance.now() < endsAt);
}

function startChat({ server, host, accounts, world }: Ground, state: ChatState): void {
  const check = (uid: number, token: string) => !!accounts.check(uid, token);
  const after = (ms: number, run: () => void) => {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  };
  const chat = new ChatServer({ check, clock: world.clock, after, connector: { host: host + CHAT_CONNECTOR, port: '' } }, state);
  const talk = setInterval(residentsTalk(chat, world), RESIDENTS_TALK_EVERY_MS);
  server.onClose(() => clearInterval(talk));
  server.socket(CHAT_GATE, (socket) => attach(socket, (peer) => chat.connectGate(peer)));
  server.socket(CHAT_CONNECTOR, (socket) => attach(socket, (peer) => chat.connect(peer)));
}

function addRoutes(server: LocalServer, routes: Routes): void {
  for (const [path, service] of Object.entries(routes))
    server.route(path, ({ fields, body, fromThisMachine }) => service(fields, { text: new TextDecoder().decode(body), fromThisMachine }));
}
