import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_magic_lottery } from '#game/data/tables/s_magic_lottery';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { OVER_HUBS } from '../draws/overHubs';
import { checkNotOver } from '../frame/page/ending';
import { WndLimitActLotterySelectTbl } from './WndLimitActLotterySelectTbl';

const REALLY_WISH = 440000565;

const parts = { award_list: rows(WndLimitActLotterySelectTbl) };

/** Chooses the wish of the magic call. */
export class WndActMagicCallSelect extends UIBase<typeof parts> {
  static get Ins(): WndActMagicCallSelect {
    return singleton(this);
  }

  /** The wish that it was opened with. */
  wishId = 0;
  private readonly wishing = new RequestGuard([Evt.userRecordArrived, UserRecord.magicCall]);

  OpenWnd(wishId: number): void {
    this.wishId = wishId;
    UIMgr.Ins.OpenWindow(WND.WndActMagicCallSelect);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndActMagicCallSelect);
  }

  OnBtnSelect(wishId: number): void {
    const wish = () => {
      if (this.wishing.send(MsgCommon.SelectMagicLotteryWishAwardReq(wishId))) this.CloseWnd();
    };
    if (checkNotOver(Act.magicCall)) askThen(strGet(REALLY_WISH), wish);
  }

  override OnInit(): void {
    for (const event of [Evt.magicCallAnswered, Evt.stoneBundleAnswered]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.userRecordArrived, this.OnRecord);
  }

  override OnUpdateUI(): void {
    fillList(this.ui.award_list, s_magic_lottery.Ins.QueryAll());
    MoveListFocus(this.ui.award_list, 0, 0);
  }

  ReloginClearData(): void {
    this.wishId = 0;
  }

  private OnRecord({ data: type }: Heard<'userRecordArrived'>): void {
    if (type === UserRecord.magicCall) this.OnUpdateUI();
  }
}

registerWindow('WndActMagicCallSelect', WndActMagicCallSelect, parts, OVER_HUBS);
