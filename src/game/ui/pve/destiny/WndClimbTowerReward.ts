import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_destiny_tower_rank } from '#game/data/tables/s_destiny_tower_rank';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { WndClimbTowerRewardTbl } from './WndClimbTowerRewardTbl';

const parts = { DataList: rows(WndClimbTowerRewardTbl) };

/** The divisions of the multi-server ranking, the highest first. */
export class WndClimbTowerReward extends UIBase<typeof parts> {
  static get Ins(): WndClimbTowerReward {
    return singleton(this);
  }

  OpenWindow(): void {
    MsgT7VQ2.CreateQueryMsDesitnyTowerToptenz().send();
    UIMgr.Ins.OpenWindow(WND.WndClimbTowerReward);
  }

  override OnInit(): void {
    this.AddObserver(Evt.destinyTowerRecordArrived, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    this.ui.DataList.dataProvider = new ArrayCollection([...s_destiny_tower_rank.Ins.GetArr()].reverse());
  }
}

registerWindow('WndClimbTowerReward', WndClimbTowerReward, parts, DIALOG);
