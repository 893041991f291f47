/** Claims that lapse on purpose, by the reason for it. Each is given by the beginning of its request. */
const LAPSES: Readonly<Record<string, readonly string[]>> = {
  'a card pays on the days on which its owner comes': [
    'MsgVD.CreateUserMonthCardSignReq {"cardId":1,"withPackage":0',
    'MsgVD.CreateUserMonthCardSignReq {"cardId":2,"withPackage":0',
    'Msgh5new.CreateGetDailyWeekCardAwardReq',
    'MsgCommon.ReusItemOpenPackageReq',
  ],
  'a free gift is there again on the next day': [
    'MsgAchieve2.CreateGet {"achieveId":3650001',
    'MsgAchieve2.CreateGet {"achieveId":3652001',
    'MsgAchieve2.CreateGet {"achieveId":3700001',
    'Msgh5new.CreateActivityReceiveGift {"lineId":626001',
    'Msgh5new.CreateActivityReceiveGift {"lineId":2817001',
    'MsgVD.CreateGrowthVipGiftReceiveReq',
    'MsgVD.CreateMonthSignGiftReq',
    'MsgVD.CreateQueryLeagueDepotReceive',
    'Msgh5new.ActNpcClickReq',
    'Msgh5new.SkyDropRedPackageReq',
  ],
  'a free try is not a reward': [
    'MsgLottery.CreatePickCard',
    'MsgCommon.CreateUserWishLotteryReq',
    'MsgCommon.NewSvrLottery',
    'MsgCommon.DiceGameThrow',
  ],
  'a battle that was not fought is not won': ['MsgVD.CreateSweepMap', 'Msgh5new.CreatePKReq', 'MsgT7VQ2.CreateUserMineOp'],
  'the chest holds the income of some hours': ['Msgh5new.CreateGetOfflinePrize'],
  'the boxes of the guild are owed to those who have built on that day': ['MsgGuild.CreateGetActiveGiftReq'],
  'a gift of each friend waits, and as long as it does there is no second one': [
    'MsgFriend.Create_FriendOperateReq {"operate":6',
    'MsgFriend.Create_FriendOperateReq {"operate":9',
  ],
  'the envelope was for everybody, and the others have emptied it': ['MsgT7VQ2.CreateRedPackageReq'],
  'a mail waits in any case': ['MsgPackage.'],
  'only operators have commands': ['MsgTalk.'],
};

export const isMeantToLapse = (request: string): boolean =>
  Object.values(LAPSES).some((requests) => requests.some((beginning) => request.startsWith(beginning)));
