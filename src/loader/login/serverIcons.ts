import type { Image } from '#platform/ui/Image';
import { IN_MAINTENANCE, type s_serverIp } from '../account/s_serverIp';

/** Shows how full a server is, or that it is in maintenance. */
export function UpdateSerIcon(image: Image, server: s_serverIp): void {
  image.source = server.sk_s === IN_MAINTENANCE ? 'server_state_0_png' : `server_state_${server.sk_showicon}_png`;
}

/** Shows the mark of new servers. */
export function UpdateSerIcon2(image: Image, server: s_serverIp): void {
  image.source = server.sk_new ? 'server_new_png' : '';
}
