/** Creates the role of an account that has none. */
import { countedText, text, u16, u32 } from './layout';
import { messageType, NO_ACTION } from './message';
import { _MAX_NAMESIZE } from './sizes';

const { client } = messageType(1001);

export const create = client(NO_ACTION, { name: text(_MAX_NAMESIZE), lookFace: u32, avatarUrl: countedText(u16) });
