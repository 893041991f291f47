import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_days_recharge, type s_days_recharge_item } from '#game/data/tables/s_days_recharge';
import { BitTest } from '#game/model/bits';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { GetRmb } from '#game/ui/common/money';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';
import { UserRecord } from '#wire/UserRecord';
import { PayWindow } from '../pay/PayWindow';
import type { RechargePage } from './RechargePage';
import { rechargeDays, stateOfDay } from './rechargeDays';
import { WndAct_AccumulateTbl_rmb } from './WndAct_AccumulateTbl_rmb';

const A_DAY_COUNTS_FROM = 440000624;
/** The least amount, in units of money, with which a day counts. */
const LEAST_RECHARGE = 6;

const extraReward = () => s_achieve.Ins.QueryCanGet(AchieveType.essenceDayReward);

const parts = { DataList: rows(WndAct_AccumulateTbl_rmb), price: Label, btnLogin: Button, flagLogin: UIComponent, imgGet: UIComponent };

/** A page of the recharge centre. The player is rewarded for recharging on several days, and gets a small gift each day. */
export class WndAct_Accumulate extends PayWindow<typeof parts> implements RechargePage {
  static get Ins(): WndAct_Accumulate {
    return singleton(this);
  }

  private readonly claiming = new ClaimGuard([Evt.userRecordArrived, UserRecord.rechargeDays]);
  private readonly claimingExtra = new ClaimGuard(Evt.achievementsChanged, OnGetRet);

  OpenWnd(): void {
    UIMgr.Ins.OpenWindow(WND.WndAct_Accumulate);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndAct_Accumulate);
  }

  /** Whether the player can claim something. */
  CheckFlag(): boolean {
    const record = rechargeDays();
    return !!extraReward() || Array.from({ length: record.days }, (_, i) => stateOfDay(i + 1, record)).includes('claimable');
  }

  Claim(day: number): void {
    this.claiming.send(MsgCommon.CreateDaysRechargeRecvAwardReq(day));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnLogin, () => {
      const reward = extraReward();
      if (reward) this.claimingExtra.send(MsgAchieve2.CreateGet(reward.sk_id));
    });
  }

  override OnInit(): void {
    for (const event of [Evt.userRecordArrived, Evt.activityChanged, Evt.activityLineClaimed]) this.AddObserver(event, this.OnUpdateUI);
    this.subscriptions.on(AchieveObserver, AchieveType.essenceDayReward, this.PartUI_Header);
  }

  override OnUpdateUI(): void {
    const { stage, claimed } = rechargeDays();
    const isClaimed = ({ sk_days }: s_days_recharge_item) => Number(BitTest(claimed, sk_days - 1));
    const days = [...s_days_recharge.Ins.QueryByStage(stage)].sort((a, b) => isClaimed(a) - isClaimed(b) || a.sk_days - b.sk_days);
    fillList(this.ui.DataList, days);
    this.PartUI_Header();
  }

  private PartUI_Header(): void {
    this.ui.price.text = strGet(A_DAY_COUNTS_FROM) + GetRmb(LEAST_RECHARGE);
    visible(this.ui.flagLogin, !!extraReward());
    visible(this.ui.imgGet, !extraReward());
  }
}

registerWindow('WndAct_Accumulate', WndAct_Accumulate, parts);
