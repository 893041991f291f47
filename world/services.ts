import { channelServer } from './http/channel/channelServer';
import type { LocalServer } from './http/LocalServer';

/**
 * Starts every service of the local world, all in this process: each registers with the one server what it answers.
 * `origin` is the server's address.
 */
export async function startServices(server: LocalServer, _origin: string): Promise<void> {
  // Start-up steps and errors are reported here too; nobody counts them on this machine.
  for (const path of ['/xdata/event/event_uniq.php', '/log/log.php']) server.route(path, () => '');
  const accounts = new Map<string, number>();
  channelServer(server, {
    account: (sdkuid) => {
      const uid = accounts.get(sdkuid) ?? 1001 + accounts.size;
      accounts.set(sdkuid, uid);
      return { uid, token: crypto.randomUUID(), svr: 0 };
    },
    paid: () => {},
  });
}
