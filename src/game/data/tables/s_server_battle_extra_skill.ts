import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_server_battle_extra_skill_item {
  sk_skill_num = 0;
  sk_extra_skill = 0;
}

/** Extra skills that a player gets when he has collected a skill often enough, by that skill. */
export class s_server_battle_extra_skill extends KeyedTable<s_server_battle_extra_skill_item> {
  declare static readonly Ins: s_server_battle_extra_skill;
  protected override readonly rowCls = s_server_battle_extra_skill_item;
}
TBDataMgr.DclIns(s_server_battle_extra_skill, 's_server_battle_extra_skill');
