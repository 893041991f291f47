/** Stored battle reports, the details of tournament players, and the blessing raffle. */
import { list, text, u8, u32, u64 } from './layout';
import { messageType } from './message';
import { _MAX_NAMESIZE } from './sizes';

const { client, server } = messageType(7019);

export const CreateQueryBattleReport = client(1, { idReport: u64 });
export const CreateQueryMsUserInfo = client(2, { idSelf: u64, idUser: u64, formation: u8 });
export const JoinNationalTreasureReq = client(3);
/** `first` is the number of joiners that the client already has. */
export const QueryNationalTreasureJoinerInfoReq = client(4, { round: u32, first: u32 });
export const QueryNationalTreasureRoundReq = client(5);
export const joiner = {
  AwardFlag: u8,
  GrowthVip: u8,
  LookFace: u32,
  LookFaceFrame: u32,
  Name: text(_MAX_NAMESIZE),
  TimeStamp: u32,
  serverid: u32,
  NameFrame: u32,
};

export const MSBlessJoinerInfo = server(1, { round: u32, joiners: list(u8, joiner) });
export const MSBlessRound = server(2, {
  CurRound: u32,
  JoinerNum: u32,
  MaxPrg: u32,
  joinFlag: u8,
  gifts: list(u8, { nNeedNum: u32, idPackage: u32 }),
  winners: list(u8, joiner),
  rounds: list(u8, u32),
});
