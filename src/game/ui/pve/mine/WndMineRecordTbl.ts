import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_ore_vein } from '#game/data/tables/s_ore_vein';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { MineFlag } from '#game/flag/pve/MineFlag';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { type GuildOreVeinCaptureInfo, placeOf } from './mineRecords';
import { showMiner } from './mineWindows';

export enum RecordTab {
  defences = 0,
  attacks = 1,
  positions = 2,
  collections = 3,
}

export type RecordLine =
  | { readonly tab: RecordTab.defences | RecordTab.attacks; readonly event: EventInfo; readonly avatarUrl?: string }
  | { readonly tab: RecordTab.collections; readonly event: EventInfo }
  | { readonly tab: RecordTab.positions; readonly held: GuildOreVeinCaptureInfo };

const IN_AREA = 34500267;
const HOLDS = 34500268;
const REVENGE = 34500275;
const VISIT = 34500276;
/** Text ids for the results of a fight. `gained` and `lost` are added if the holder has won, and tell how his HP has changed. */
const DEFENCE = { won: 34500273, failed: 34500274, robbed: 420000164, gained: 420000287, lost: 420000286 };
const ATTACK = { won: 34500271, failed: 34500272, robbed: 420000163, gained: 420000285, lost: 420000284 };
const GOOD = { textColor: 0x8af534, strokeColor: 0x3a700e };
const BAD = { textColor: 0xff5959, strokeColor: 0xa41e1e };
const GREEN = 0x00be00;
const RED = 0xae0000;

const parts = {
  head: Component,
  Name: Label,
  fightRes: Label,
  fightRes0: Label,
  itemVal: Label,
  g_rob: Label,
  g_reach: UIComponent,
  reachNum: Label,
  flagNew: UIComponent,
  btnReport: Button,
  btnFight: Button,
};

/** A line in the records of the mine: a fight, a position of the guild, or ore that was collected. */
export class WndMineRecordTbl extends BaseItemRenderer<typeof parts, RecordLine> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnReport, () => 'event' in this.data && ReportMgr.Ins.QueryMineReport(this.data.event));
    this.tap(this.ui.btnFight, () => this.OnBtnFight());
  }

  OnDataChg(): void {
    const { ui, data: line } = this;
    for (const part of [ui.g_rob, ui.g_reach, ui.flagNew, ui.btnReport, ui.btnFight]) visible(part, false);
    ui.fightRes.text = ui.fightRes0.text = '';
    ui.itemVal.text = 'event' in line ? getTimeStamp2Str(line.event.time * SECOND_MS) : '';
    this.colour(GOOD);
    if (line.tab === RecordTab.positions) this.PartUI_Position(line.held);
    else if (line.tab === RecordTab.collections) this.PartUI_Collection(line.event);
    else this.PartUI_Fight(line.event, line.tab === RecordTab.attacks, line.avatarUrl);
  }

  private PartUI_Fight(event: EventInfo, isAttack: boolean, avatarUrl?: string): void {
    const { ui } = this;
    const { other_name: szName, other_lookface: u32Lookface, other_lev: lev, u8Vip: vip, u8GrowthVip: vipGrowth, nHeadFrame } = event;
    const idUser = isAttack ? event.defender : event.atker;
    showMiner(ui.head, ui.Name, { idUser, szName, u32Lookface, lev, vip, vipGrowth, headFrame: nHeadFrame, avatarUrl });
    const [texts, isWon] = [isAttack ? ATTACK : DEFENCE, event.atkwin === isAttack];
    ui.fightRes.text = strGet(isWon ? texts.won : texts.failed);
    this.colour(isWon ? GOOD : BAD);
    const { i32ChangeValue: ore, i32Money: hpChange } = event;
    visible(ui.g_rob, ore > 0 || !event.atkwin);
    ui.g_rob.text = ore > 0 ? strFormat(texts.robbed, ore) : strFormat(hpChange > 0 ? texts.gained : texts.lost, Math.abs(hpChange) / 100);
    ui.g_rob.textColor = (ore > 0 ? isAttack : hpChange > 0) ? GREEN : RED;
    visible(ui.flagNew, !isAttack && event.time > MineFlag.Ins.lastLook.time);
    visible(ui.btnReport, true);
    visible(ui.btnFight, !isAttack && !isWon);
    ui.btnFight.label = strGet(REVENGE);
  }

  private PartUI_Position(held: GuildOreVeinCaptureInfo): void {
    const { ui } = this;
    showMiner(ui.head, ui.Name, held);
    ui.fightRes.text = strFormat(HOLDS, s_sgmap.Ins.Query(s_ore_vein.Ins.Query(held.u8ViePos)?.sk_map_id ?? 0)?.sk_name ?? '');
    ui.fightRes0.text = strFormat(IN_AREA, held.group);
    visible(ui.btnFight, true);
    ui.btnFight.label = strGet(VISIT);
  }

  private PartUI_Collection({ i32ChangeValue }: EventInfo): void {
    const { ui } = this;
    head.SetMyHead(ui.head);
    SetUserNameWithGrowthVip(ui.Name, ZXComAttrMgr.Ins.Query(Attr.roleName, ''), ZXComAttrMgr.Ins.Query(Attr.growthVipLevel, 0));
    visible(ui.g_reach, true);
    ui.reachNum.text = String(i32ChangeValue);
  }

  private colour(colours: typeof GOOD): void {
    for (const label of [this.ui.fightRes, this.ui.fightRes0]) Object.assign(label, colours);
  }

  private OnBtnFight(): void {
    const { data: line } = this;
    getWnd('WndMineRecord').SimpleClose();
    const main = getWnd('WndMineMain');
    main.SetOpFocus('event' in line ? placeOf(line.event.nData).group : line.held.group);
    main.OpenFor();
  }
}

registerView('WndMineRecordTbl', WndMineRecordTbl, parts, 'MineMap_Report_tblSkin');
