/** How much money the player has from tasks, and how much he can withdraw. The limit depends on the team's level. */
import { s_withdrawal_limit } from '#game/data/tables/s_withdrawal_limit';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { UserRecord } from '#wire/UserRecord';

/** Places in the user record. Amounts are in cents. */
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
    /** Whether the player has withdrawn less than his level allows. */
    hasRoom: !!reachedTier && withdrawn < reachedTier.sk_rmb,
  };
}
