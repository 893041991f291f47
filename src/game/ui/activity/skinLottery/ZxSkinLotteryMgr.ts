import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCommon';
import { UserSkinLotteryInfo } from './UserSkinLotteryInfo';

/** The skin lottery as the server last sent it: the board, and the results of the last draw. */
export class ZxSkinLotteryMgr {
  static get Ins(): ZxSkinLotteryMgr {
    return singleton(this);
  }

  /** A relogin need not clear the results, because they are only read right after they have arrived. */
  static readonly keptAtRelogin = ['results'];

  private record?: UserSkinLotteryInfo;
  private results: readonly ItemBase[] = [];

  GetUserSkinLotteryInfo(): UserSkinLotteryInfo | undefined {
    return this.record;
  }

  getResultList(): readonly ItemBase[] {
    return this.results;
  }

  /** Seconds until the next free reset. */
  GetLeftRefreshTime(): number {
    const since = this.record?.nResetTime;
    return since ? Math.max(since + s_config.Ins.QueryVal('SKIN_LOTTERY_RESET_CD') - TimeSeviceGet.Ins.NowSec, 0) : 0;
  }

  UserSkinLotteryInfo(buf: InBuffer): void {
    const before = prizesOf(this.record);
    this.record = Object.assign(new UserSkinLotteryInfo(), readRecord(buf, wire.UserSkinLotteryInfo));
    Observer.dispatchEvent(Evt.skinLotteryChanged);
    // This event redraws the board. A draw does not raise it, as its slots are to be marked only when its lights have landed.
    if (prizesOf(this.record) !== before) Observer.dispatchEvent(Evt.skinCandidatesChanged1);
  }

  SkinLotteryResultList(buf: InBuffer): void {
    this.results = readRecord(buf, wire.SkinLotteryResultList).map(({ itemType, amount }) => new ItemBase(itemType, amount));
    getWnd('WndAct_SkinLottery').PlayAni(this.results);
    Observer.dispatchEvent(Evt.skinLotteryResultsRead);
  }

  ReloginClearData(): void {
    this.record = undefined;
  }
}

const prizesOf = (record?: UserSkinLotteryInfo): string => `${record?.idAwardsArr}/${record?.idChoiceAwards}`;
