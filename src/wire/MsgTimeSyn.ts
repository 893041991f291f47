/** The server's clock. */
import { u64 } from './layout';
import { messageType } from './message';

/**
 * Pairs an empty clock request with a reply of u64 seconds.
 */
const { client, server } = messageType(6017);

export const CreateGetTime = client(0);
export const SetTimeDifValve = server(0, { seconds: u64 });
