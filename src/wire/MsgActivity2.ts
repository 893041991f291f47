/** A single activity request. */
import { fixed, i16, i32, u16, unused } from './layout';
import { messageType } from './message';

const { client, server } = messageType(6019);

export const CreateDoActivity = client(1, { ActID: i32, b: u16, one: fixed(i16, 1), c: i32, nothing: unused(i32) });
export const OnIgnored2 = server(2);
