import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_guild_battle } from '#game/data/tables/s_guild_battle';
import { getWnd } from '#game/ui/getWnd';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';
import { ZXGuildMgr } from '../../home/ZXGuildMgr';
import { type GuildBattleLog, IsAtk } from '../battleRecords';
import { showFighter } from './fortAttack';

const ATTACKING = { won: 410000358, lost: 410000359, again: 410000363, hpLost: 420000284 };
const DEFENDING = { won: 410000360, lost: 410000361, again: 410000362, hpLost: 420000286 };
const HP_GAINED = 420000285;
const Colour = { won: 0x006600, lost: 0xf20000, gained: 0x00be00, drained: 0xae0000 };

const parts = { head: Component, Name: Label, desc: Label, time: Label, gHp: Label, btnFight: Button, btnPlay: Button };

/** A fight for a fort, as the player's guild saw it. */
export class WndGuildBattleRecord_Tbl extends BaseItemRenderer<typeof parts, GuildBattleLog> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnFight, () => getWnd('WndGuildBattleReport').Open());
    this.tap(this.ui.btnPlay, () => ReportMgr.Ins.QueryReport(this.data.nBattleRepot, Ranking.guildFort, Func.guildBattle));
  }

  OnDataChg(): void {
    const { ui, data: log } = this;
    const isAttack = IsAtk(log, ZXGuildMgr.Ins.GetMyGuildInfo()?.idGuild ?? 0);
    const texts = isAttack ? ATTACKING : DEFENDING;
    const outcome = log.u8Win === isAttack ? 'won' : 'lost';
    showFighter(ui.head, ui.Name, isAttack ? log.defender : log.atker);
    ui.desc.text = strFormat(texts[outcome], s_guild_battle.Ins.Query(log.nFort)?.sk_name ?? '');
    ui.desc.textColor = Colour[outcome];
    visible(ui.btnFight, outcome === 'lost');
    ui.btnFight.label = strGet(texts.again);
    visible(ui.gHp, !log.u8Win);
    ui.gHp.text = strFormat(log.hpChange >= 0 ? HP_GAINED : texts.hpLost, Math.abs(log.hpChange) / 100);
    ui.gHp.textColor = log.hpChange >= 0 ? Colour.gained : Colour.drained;
    const at = new Date(log.nTime * SECOND_MS);
    ui.time.text = [at.getHours(), at.getMinutes(), at.getSeconds()].join(':');
  }
}

registerView('WndGuildBattleRecord_Tbl', WndGuildBattleRecord_Tbl, parts, 'GuildBattle_Record_tblSkin');
