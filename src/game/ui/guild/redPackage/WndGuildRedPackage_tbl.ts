/*
 * Draws one package of a list and opens it when it is tapped. The row's data is the id alone; the
 * record is looked up in `ZXGuildMgr` at each redraw, and whether it is in the guild, finished or
 * expired decides the picture, the state text and the button.
 */
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { PackageLook, packageParts, showPackage } from './packageLooks';
import { hasExpired } from './redPackages';

const LEVEL = 320000188;
const FINISHED = 320000190;
const EXPIRED = 320000191;
const PUT = 'ywwd264_1_png';
const OPEN_IT = 'ywwd264_2_png';

const parts = { ...packageParts, lev: Label, red_state: Label, btnFunc: Button };

/** A red package, by its id. */
export class WndGuildRedPackage_tbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    // Reads the id at the time of the tap, so a row that has since been given another package
    // opens that one.
    this.tap(this.ui.group, () => getWnd('WndGuildRedPackage').OpenRedPackage(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const info = ZXGuildMgr.Ins.GetRPInfo(this.data);
    if (!info) return;
    // A package with `idGuild` 0 is still with its owner and can't be finished, whatever
    // `CheckRPCanGet` would say.
    const isFinished = !!info.idGuild && !ZXGuildMgr.Ins.CheckRPCanGet(this.data, false, false);
    showPackage(ui, info, isFinished ? PackageLook.finished : PackageLook.sealed);
    ui.lev.text = strFormat(LEVEL, info.lev);
    // Expiry is tested first, so a package that is both expired and finished reads as expired.
    ui.red_state.text = hasExpired(info) ? strGet(EXPIRED) : isFinished ? strGet(FINISHED) : '';
    ui.btnFunc.icon = info.idGuild ? OPEN_IT : PUT;
    visible(ui.btnFunc, !isFinished);
    visible(ui.max_str, !isFinished);
  }
}

registerView('WndGuildRedPackage_tbl', WndGuildRedPackage_tbl, parts, 'GuildRedPackage_tblSkin');
