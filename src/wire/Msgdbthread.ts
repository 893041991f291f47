/** The ping, the answer to a role name, and gift codes. */
import { i32, text, u32, u64 } from './layout';
import { messageType } from './message';

const { client, server } = messageType(4016);

export const CreatePing = client(14, { seq: u32 });
export const CreateACTIVEGIFTCODE_REQ = client(15, { idRole: u64, code: text(128) });
/** The codes 1, 3, 4 and 5 mean that the name was refused. */
export const OnNameRet = server(5, { code: i32 });
export const RecPing = server(14, { seq: u32 });
export const OnACTIVEGIFTCODERet = server(16, { code: i32 });
