/**
 * `npm start` builds the client, starts the local world and serves both. The last line that it prints is the address. `PORT` sets the port;
 * 0 takes any free one. `HOST`, an address of this machine, lets a phone on the same network in. `WORLD` names the folder in which the
 * world is kept. `PAGES` is the address of another web server whose pages may use this world. When a page is opened after a change in the
 * sources, the client is built again.
 */
import { serve } from './serve';

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit());
await serve();
