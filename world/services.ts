import { Accounts } from './account/Accounts';
import { type Answering, accountService, isVeteran, WHITE_LIST } from './account/accountService';
import { dataServer } from './account/dataServer';
import { gameServers } from './account/servers';
import { ChatServer } from './chat/ChatServer';
import { documents } from './content/tables/documents';
import { attach } from './game/attach';
import { GameServer } from './game/GameServer';
import { Tables } from './game/Tables';
import { channelServer } from './http/channel/channelServer';
import type { LocalServer } from './http/LocalServer';
import { CHAT_CONNECTOR, CHAT_GATE, LOGIN_CHECK_KEY, LOGIN_FREE_SALT } from './http/localDeployment';

/**
 * Starts every service of the local world, all in this process: each registers with the one server what it answers.
 * `origin` is the server's address. Answers the game servers.
 */
export async function startServices(server: LocalServer, origin: string): Promise<GameServer[]> {
  const { host } = new URL(origin);
  const answer = (services: Record<string, Answering>) => {
    for (const [path, service] of Object.entries(services)) server.route(path, ({ fields }) => service(fields));
  };
  const accounts = new Accounts(LOGIN_FREE_SALT);
  answer(accountService(accounts, LOGIN_CHECK_KEY));
  answer(dataServer((id) => `${host}/game/${id}`));
  channelServer(server, {
    account: (name) => {
      const { uid, token, history } = accounts.enter(name);
      return { uid, token, svr: history[0] ?? 0 };
    },
    paid: () => {},
  });
  // Start-up steps and errors are reported here too; nobody counts them on this machine.
  for (const path of ['/xdata/event/event_uniq.php', '/log/log.php']) server.route(path, () => '');

  const world = { check: (uid: number, token: string) => !!accounts.check(uid, token), clock: Date.now };
  const tables = new Tables(documents());
  const nameOf = (uid: number) => accounts.find(uid)?.name ?? '';
  const isOperator = (uid: number) => WHITE_LIST.includes(nameOf(uid));
  const veteran = (uid: number) => (isVeteran(nameOf(uid)) ? nameOf(uid) : undefined);
  const games = gameServers.map(({ id }) => {
    const log = (line: string) => console.log(`game server ${id}: ${line}`);
    const game = new GameServer({ ...world, tables, id, isOperator, veteran, log });
    server.socket(`/game/${id}`, (socket) => attach(socket, (peer) => game.connect(peer)));
    return game;
  });

  const after = (ms: number, run: () => void) => {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  };
  const chat = new ChatServer({ ...world, after, connector: { host: host + CHAT_CONNECTOR, port: '' } });
  server.socket(CHAT_GATE, (socket) => attach(socket, (peer) => chat.connectGate(peer)));
  server.socket(CHAT_CONNECTOR, (socket) => attach(socket, (peer) => chat.connect(peer)));
  return games;
}
