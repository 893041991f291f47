import { singleton } from '#core/host/singleton';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WICKED_GOODS_LIST_TYPE } from '#game/ui/rune/market/marketTypes';
import { ZxWickedEquipGoodsMgr } from '#game/ui/rune/market/ZxWickedEquipGoodsMgr';
import { UserData } from '#wire/UserData';
import { ZXFlagBase } from '../ZXFlagBase';

/** The time of the check is stored as digits of this base, the lowest first. */
const BASE = 10_000;
const DIGITS = [UserData.wickedEquipCheck1, UserData.wickedEquipCheck2, UserData.wickedEquipCheck3];

/** The red dot of the void market: its log has a trade that the player has not seen. */
export class ExchangeFlag extends ZXFlagBase {
  static get Ins(): ExchangeFlag {
    return singleton(this);
  }

  /** When the player last left the log, in seconds; 0 for never. */
  private mCheckTime = 0;

  override Init(): boolean {
    this.mCheckTime = DIGITS.reduce((time, key, place) => time + UserDataMgr.Ins.GetData(key) * BASE ** place, 0);
    return super.Init();
  }

  GetFlag(): boolean {
    return ZxWickedEquipGoodsMgr.Ins.GetList(WICKED_GOODS_LIST_TYPE.log).some(({ StateTime }) => this.IsUnseen(StateTime));
  }

  GetCheckTime(): number {
    return this.mCheckTime;
  }

  /** Whether a time of the server is later than the player's last look. */
  IsUnseen(stamp: number): boolean {
    return stamp > this.GetCheckTime();
  }

  /** Called when the player has seen the log. */
  SetData(): void {
    this.mCheckTime = TimeSeviceGet.Ins.NowSec;
    for (const [place, key] of DIGITS.entries()) UserDataMgr.Ins.SetData(key, Math.floor(this.mCheckTime / BASE ** place) % BASE);
    this.OnNotifyToUpdate();
  }

  ReloginClearData(): void {
    this.mCheckTime = 0;
  }
}
