/*
 * Draws one record of the battle log: when the fight took place, how it ended, the health left and
 * the two players. OnDataChg rewrites the whole row from its record.
 */
import { strFormat, strHtmlFormateParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { showHolder } from '../drawing';
import type { ServerBattleLogRecord } from '../records';
import { ServerBattleMgr } from '../ServerBattleMgr';

const TAKEN = 320000620;
const REPELLED = 320000621;
const HP_LEFT = 320000622;

const parts = {
  time: Label,
  result_desc: Label,
  hp_desc: Label,
  player_head: each(Component, 0, 1),
  player_name: each(Label, 0, 1),
  btnReplay: Button,
};

/** A fight for a position: the attacker on the left, the defender on the right. */
export class FightRow extends BaseItemRenderer<typeof parts, ServerBattleLogRecord> {
  override OnCreateTbl(): void {
    // Reads the record at the tap, so a row that has been given other data replays the fight it
    // shows now.
    this.tap(this.ui.btnReplay, () => ServerBattleMgr.Ins.DoPlayReport(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { nTime, bWin, nLeftHpPer, idUserAtker, idUserDefender } = this.data;
    // The record counts in seconds, the formatter is given milliseconds.
    ui.time.text = getTimeStamp2Str(nTime * SECOND_MS, false, false, false);
    ui.result_desc.textFlow = strHtmlFormateParse(bWin ? TAKEN : REPELLED);
    // Stored in hundredths of a percent: 4550 becomes 45.5.
    ui.hp_desc.text = strFormat(HP_LEFT, nLeftHpPer / 100);
    // The order matters: index 0 is the attacker's head and name, index 1 the defender's.
    for (const [n, id] of [idUserAtker, idUserDefender].entries()) showHolder({ head: ui.player_head[n], name: ui.player_name[n] }, id);
  }
}

registerView('FightRow', FightRow, parts, 'ServerBattle_Record_tblSkin');
