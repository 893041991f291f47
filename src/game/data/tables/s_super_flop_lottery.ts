import { getWnd } from '#game/ui/getWnd';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { ZXGoFuncMgr } from '../../flag/ZXGoFuncMgr';
import { GetSrvOpenDay } from '../../model/time';
import { ZXComAttrMgr } from '../../model/ZXComAttrMgr';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** For each unlocking condition, the player's value and the function in which he can raise it. */
const UNLOCKS: Record<number, { value(): number; go(): void } | undefined> = {
  1: { value: () => attribute(Attr.highestMap), go: () => getWnd('WndBattle').OnBtnTab(TabNo.fight) },
  2: { value: () => ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.trialTower), go: () => ZXGoFuncMgr.Ins.OnGoFunc(Func.trialTower) },
  3: { value: () => attribute(Attr.growthVipLevel), go: () => ZXGoFuncMgr.Ins.OnGoFunc(Func.growthVip) },
  4: { value: () => attribute(Attr.vipLevel), go: () => ZXGoFuncMgr.Ins.OnGoFunc(Func.rechargeVip) },
};

const attribute = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);

export class s_super_flop_lottery_item {
  sk_id = 0;
  /** 1: a single flop; 2: ten at once. */
  sk_type = 0;
  // The first and the last day since the server's opening.
  sk_svrday_begin = 0;
  sk_svrday_end = 0;
  sk_unlock_type = 0;
  sk_unlock_val = 0;
  sk_award_id = 0;
  sk_item_type = 0;
  sk_item_num = 0;
  sk_max_num = 0;
  sk_desc = '';

  IsUnlock(): boolean {
    return (UNLOCKS[this.sk_unlock_type]?.value() ?? 0) >= this.sk_unlock_val;
  }

  OnGo(): void {
    UNLOCKS[this.sk_unlock_type]?.go();
  }
}

/** The super flop at the weekend. Its groups of prizes change with the age of the server. */
export class s_super_flop_lottery extends KeyedTable<s_super_flop_lottery_item> {
  declare static readonly Ins: s_super_flop_lottery;
  protected override readonly rowCls = s_super_flop_lottery_item;

  /** Today's groups. */
  QueryGroup(type: number): s_super_flop_lottery_item[] {
    const today = GetSrvOpenDay();
    return this.rows().filter((row) => row.sk_type === type && row.sk_svrday_begin <= today && today <= row.sk_svrday_end);
  }
}
TBDataMgr.DclIns(s_super_flop_lottery, 's_super_flop_lottery');
