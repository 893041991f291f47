/** Achievements: their values and the claiming of rewards. */
import { i32, list, u8, u16, u32, unused } from './layout';
import { messageType } from './message';

const { client, server } = messageType(6012);

export const CreateGet = client(2, { achieveId: i32, flag: u8 });
export const CreateGetAll = client(3, { achieveType: i32, flag: u8 });
export const CreateClientAchReq = client(5, { achieveType: u32, value: i32 });
export const achievement = { achieveType: i32, getVal: i32, curVal: i32 };
export const parseAcieveUserValList = server(0, list(u16, achievement));
export const parseAcieveUserVal = server(1, achievement);
/** A negative `achieveId` means that nothing was claimed. */
export const OnGetRet = server(2, { achieveId: i32 });
export const OnGetAllRet = server(4, { unused: unused(u8) });
export const OnIgnored6 = server(6, { unused1: unused(u32), unused2: unused(u8) });
