import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { ZXGoFuncMgr } from '../../flag/ZXGoFuncMgr';
import { GetSrvOpenDay } from '../../model/time';
import { ZXComAttrMgr } from '../../model/ZXComAttrMgr';
import { WndBattle } from '../../ui/hub/tabs/WndBattle';
import { ZXActivityMapMgr } from '../../ui/pve/ZXActivityMapMgr';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** What a group can ask for, and where it grows. */
const UNLOCKS: Record<number, { value(): number; go(): void } | undefined> = {
  1: { value: () => attribute(Attr.highestMap), go: () => WndBattle.Ins.OnBtnTab(0) },
  2: { value: () => ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.trialTower), go: () => ZXGoFuncMgr.Ins.OnGoFunc(Func.trialTower) },
  3: { value: () => attribute(Attr.growthVipLevel), go: () => ZXGoFuncMgr.Ins.OnGoFunc(Func.growthVip) },
  4: { value: () => attribute(Attr.vipLevel), go: () => ZXGoFuncMgr.Ins.OnGoFunc(Func.rechargeVip) },
};

const attribute = (id: number) => ZXComAttrMgr.Ins.Query(id, 0);

export class s_super_flop_lottery_item {
  declare sk_id: number;
  /** 1 a single flop, 2 ten at once. */
  declare sk_type: number;
  // Days of the server, both included.
  declare sk_svrday_begin: number;
  declare sk_svrday_end: number;
  declare sk_unlock_type: number;
  declare sk_unlock_val: number;
  declare sk_award_id: number;
  declare sk_item_type: number;
  declare sk_item_num: number;
  declare sk_max_num: number;
  declare sk_desc: string;

  IsUnlock(): boolean {
    return (UNLOCKS[this.sk_unlock_type]?.value() ?? 0) >= this.sk_unlock_val;
  }

  OnGo(): void {
    UNLOCKS[this.sk_unlock_type]?.go();
  }
}

/** The great flop at the weekend: groups of prizes that come and go with the age of the server. */
export class s_super_flop_lottery extends KeyedTable<s_super_flop_lottery_item> {
  declare static readonly Ins: s_super_flop_lottery;
  protected override readonly rowCls = s_super_flop_lottery_item;

  /** What is offered today. */
  QueryGroup(type: number): s_super_flop_lottery_item[] {
    const today = GetSrvOpenDay();
    return this.rows().filter((row) => row.sk_type === type && row.sk_svrday_begin <= today && today <= row.sk_svrday_end);
  }
}
TBDataMgr.DclIns(s_super_flop_lottery, 's_super_flop_lottery');
