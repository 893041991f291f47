import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { showRewards } from '#game/ui/common/showRewards';
import { getWnd } from '#game/ui/getWnd';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';

/** The numbers are also the order of the list. */
export enum StageState {
  next = 1,
  locked = 2,
  passed = 3,
}

export interface TblData {
  readonly ItemArr: readonly ItemBase[];
  readonly Info: s_sgmap_item;
  readonly MapType: number;
  readonly state: StageState;
}

const LABELS = { [StageState.next]: 30000000415, [StageState.locked]: 30000000414, [StageState.passed]: 30000000413 };

/** Brings a running battle of the challenge to the front. Returns whether there is one. */
export function resumeChallenge(): boolean {
  const battle = runningBattleOf(Func.heroChallenge);
  if (battle) BtlTypeMgr.Ins.ContinueBtl(battle);
  return !!battle;
}

const parts = { item: each(Component, 0, 2), curstone_des: Label, power_des: Label, btnChallenge: Button };

/** A stage of the hero challenge. */
export class WndActivity_Hero_challengetbl extends BaseItemRenderer<typeof parts, TblData> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnChallenge, () => resumeChallenge() || getWnd('WndForm').OpenForFight(this.data.MapType));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { ItemArr, Info, state } = this.data;
    showRewards(ui.item, ItemArr);
    ui.curstone_des.text = String(s_sgmap.Ins.numberOf(Info.sk_id, this.data.MapType));
    ui.power_des.text = NumValFormate(Info.sk_battle_power);
    ui.btnChallenge.label = strGet(LABELS[state]);
    ui.btnChallenge.enabled = state === StageState.next;
  }
}

registerView('WndActivity_Hero_challengetbl', WndActivity_Hero_challengetbl, parts, 'Activity_Hero_challenge_TblSkin');
