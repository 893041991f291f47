/** Entering and leaving maps. */
import { u8, u32 } from './layout';
import { messageType } from './message';

const { client } = messageType(6022);

export const CreateEnterMap = client(3, { a: u32, b: u32 });
/** This message has the same number as `CreateEndMap`. */
export const CreateBattleEnd = client(4, { a: u32, b: u8, c: u8, d: u32 });
export const CreateEndMap = client(4, { a: u32, b: u32 });
export const CreateWipeOut = client(6, { map: u32, n: u8 });
export const CreateRelive = client(52, { n: u8 });
