/** The player's wish in the magic call. */
import type { s_magic_lottery_item } from '#game/data/tables/s_magic_lottery';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UserRecord } from '#wire/UserRecord';

/** The only kind of lock that a wish can have. */
export const BY_VIP = 1;

export function magicWish(): { readonly wishId: number; readonly isDone: boolean } {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.magicCall);
  return { wishId: record.GetData(0), isDone: !!record.GetData(1) };
}

export const isWishLocked = ({ sk_unlock_type, sk_unlock_val }: s_magic_lottery_item, vipLevel: number): boolean =>
  sk_unlock_type === BY_VIP && vipLevel < sk_unlock_val;
