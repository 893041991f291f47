/** The player's money from cash tasks, and the tiers in which he can withdraw it. */
import { s_withdrawal_limit } from '#game/data/tables/s_withdrawal_limit';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { UserRecord } from '#wire/UserRecord';

/** The slots of the user record, in cents. */
export const WalletSlot = { takesPart: 0, withdrawn: 2, balance: 3 } as const;

export function wallet() {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.taskWithdrawal);
  const level = ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0);
  const withdrawn = record.GetData(WalletSlot.withdrawn);
  const reachedTier = s_withdrawal_limit.Ins.QueryCurLev(level);
  return {
    level,
    withdrawn,
    balance: record.GetData(WalletSlot.balance),
    reachedTier,
    nextTier: s_withdrawal_limit.Ins.QueryNextLev(level),
    /** The tier that he has reached allows him more than he has withdrawn. */
    hasRoom: !!reachedTier && withdrawn < reachedTier.sk_rmb,
  };
}
