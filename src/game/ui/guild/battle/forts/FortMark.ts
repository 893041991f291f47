import { strFormat, strGet } from '#core/base/strings';
import { translated } from '#core/base/translated';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_guild_battle_item } from '#game/data/tables/s_guild_battle';
import { PowerFormate } from '#game/data/text/numberTexts';
import { clockText } from '#game/data/timeOfDay';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { loopWhile } from '#game/ui/common/loopWhile';
import { setComponentGray } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { GuildBattleFortRole } from '../battleRecords';
import { GuildBattlePhase } from '../phases';
import { firstStage, passedStage } from '../stages';
import { ZXGuildBattleMgr } from '../ZXGuildBattleMgr';
import { fortPicture, showFighter, showFortHp } from './fortAttack';

const OPENS_AT = 410000368;
const NEEDS_STAGE = 410000369;

const parts = {
  imgFort: Image,
  rect1: UIComponent,
  fortName: Label,
  gPlayer: Group,
  head: Component,
  Name: Label,
  imgCamp: Image,
  power: Label,
  g_hp: Group,
  barHp: ZXProgressBar,
  labHp: Label,
  gLock: Group,
  lockDesc: Label,
  imgNone: UIComponent,
};

/** A fort on the map of the battle. */
export class FortMark extends ComponentEx<typeof parts> {
  show(row: s_guild_battle_item, phase: GuildBattlePhase): void {
    const { ui } = this;
    const isFortPhase = phase === GuildBattlePhase.forts;
    const fort = isFortPhase ? ZXGuildBattleMgr.Ins.heldFort(row.sk_id) : undefined;
    const isLocked = passedStage() < row.sk_need_map;
    ui.imgFort.source = fortPicture(row.sk_id);
    ui.fortName.text = row.sk_name;
    for (const part of [ui.gPlayer, ui.g_hp]) visible(part, !!fort);
    if (fort) this.showHolder(fort);
    setComponentGray(ui.imgFort, phase === GuildBattlePhase.map && isLocked);
    visible(ui.gLock, phase !== GuildBattlePhase.none && !fort);
    visible(ui.imgNone, isFortPhase && !isLocked);
    visible(ui.lockDesc, !isFortPhase || isLocked);
    const openings = ZX_GLOBAL.GUILD_BATTLE_FORT_TIME.map(({ beg }) => clockText(beg)).join(translated('、'));
    ui.lockDesc.text = isLocked ? strFormat(NEEDS_STAGE, row.sk_need_map - firstStage() + 1) : openings + strGet(OPENS_AT);
    loopWhile(isFortPhase, ui.rect1, 'ui_guangxiaojian');
  }

  private showHolder(fort: GuildBattleFortRole): void {
    const { ui } = this;
    showFighter(ui.head, ui.Name, fort.user);
    ui.imgCamp.source = `ywbg516_${ZXGuildBattleMgr.Ins.CheckFortOwn(fort.nFortId) ? 1 : 2}_png`;
    ui.power.text = PowerFormate(fort.user.i64BattlePower);
    showFortHp(ui.barHp, ui.labHp, fort);
  }
}

registerView('FortMark', FortMark, parts, 'GuildBattle_main_compBSkin');
