/*
 * Paints one holder on the area map from his capture record and the bonus of his chain. It keeps
 * no state of its own, so whoever shows it has to call it again when the holder, his HP or the
 * bonus changes.
 */
import { strFormat } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { setImage } from '#game/ui/common/fill';
import { IsMe } from '#game/ui/common/main/players';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { OreVeinCaptureInfo } from './mineRecords';
import { PERCENT, showMiner } from './mineWindows';

const BONUS = 20010415;

const parts = {
  head: Component,
  uname: Label,
  guildName: Label,
  bar: ProgressBar,
  zxPrgVal: Label,
  img_bg: Image,
  g_up: UIComponent,
  upText: Label,
  kaicai: Label,
};

/** The holder of a position, on the map of its area. */
export class MineRole extends ComponentEx<typeof parts> {
  /** `bonus`: that of his chain, in ten-thousandths. */
  SetMineRole(holder: OreVeinCaptureInfo, bonus: number): void {
    const { ui } = this;
    showMiner(ui.head, ui.uname, holder, false);
    ui.guildName.text = holder.guildName;
    // Pictures with 1 mark the player's own guild, those with 2 another one.
    const side = holder.guildName === (ZXGuildMgr.Ins.GetMyGuildInfo()?.guildName ?? '') ? 1 : 2;
    ui.img_bg.source = `ywbg516_${side}_png`;
    setImage(ui.bar, 'thumb', `ywbg528_${side}_png`);
    ui.bar.value = holder.u8HpPercent;
    ui.zxPrgVal.text = strFormat(PERCENT, holder.u8HpPercent);
    // Rounded down to whole percent: 1250 gives 12, while anything below 100 gives 0 and hides the
    // badge.
    const percent = Math.floor(bonus / 100);
    ui.upText.text = strFormat(BONUS, percent);
    visible(ui.g_up, percent > 0);
    // On the player's own position this label takes the place of his name.
    visible(ui.kaicai, IsMe(holder.idUser));
    visible(ui.uname, !IsMe(holder.idUser));
  }
}

registerView('MineRole', MineRole, parts, 'MineRoleSkin');
