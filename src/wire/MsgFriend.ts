/** Friends, and the operations on them. */
import { i32, i64, list, text, u8, u16, u32, u64 } from './layout';
import { messageType } from './message';
import { _MAX_NAMESIZE } from './sizes';

/**
 * Declares the wire layouts of message type 6014, which cover the friend list and the operations
 * on it. Requests name a player by id or by name, and one friend layout serves the full list,
 * single updates and recommendations alike.
 */
const { client, server } = messageType(6014);

export const Create_FriendOperateReq = client(2, { operate: u8, idUser: u64 });
export const Create_Friend_DetailReq = client(4, { idUser: u64 });
export const Create_Friend_OperateByNameReq = client(6, { operate: u8, name: text(_MAX_NAMESIZE) });
export const CreateRecommendUserListReq = client(8);
export const friend = {
  id: u64,
  name: text(_MAX_NAMESIZE),
  szLeagueName: text(_MAX_NAMESIZE),
  online: u8,
  status: u8,
  givingVit: u8,
  receiverVit: u8,
  level: u32,
  vipLev: u8,
  growthVip: u8,
  lookface: u32,
  quality: u8,
  pkPos: i32,
  power: i64,
  lastLoginTime: u32,
  nHeadFrameType: i32,
  nNameFrameType: i32,
};

export const parseFriendList = server(0, list(u16, friend));
export const parseFriendInfo = server(1, friend);
/**
 * Holds both id and name, so the same answer fits requests made by id and by name.
 */
export const OnOperateRet = server(3, { code: u8, operate: u8, idUser: u64, name: text(_MAX_NAMESIZE) });
export const SetAttr = server(5, { value: u32 });
export const OnOnline = server(7, { idUser: u64, online: u8 });
export const parseFriendRecommendList = server(9, list(i32, friend));
