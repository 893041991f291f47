/*
 * Describes one master rank of a theme and the bonus it gives. The colour of the bonus tells
 * whether the rank is reached, and the mark singles out the rank that is in force now.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_saint_skin_theme, type s_saint_skin_theme_item } from '#game/data/tables/s_saint_skin_theme';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ZxGodAreaMgr } from './ZxGodAreaMgr';

const THEME_COMPLETE = 440000513;
const THEME_AT_RANK = 440000514;
const THEME_BONUS = 420000502;

const REACHED = 0x7c533e;
const AHEAD = 0x595959;

const parts = { master_lev: Label, master_eff: Label, isSelect: Image };

/** One master rank of a theme. */
export class WndSaintMasterTbl extends BaseItemRenderer<typeof parts, s_saint_skin_theme_item> {
  override OnCreateTbl(): void {
    // These colours don't depend on the row, so they are set once; the colour of `master_eff` is
    // chosen with each row.
    Object.assign(this.ui.master_lev, { textColor: 0xfed062, strokeColor: 0x865003 });
  }

  OnDataChg(): void {
    const { ui } = this;
    const { sk_type: theme, sk_rank: rank, sk_attr_add } = this.data;
    const name = s_saint_skin_theme.Ins.QueryThemeByid(theme)?.sk_name ?? '';
    const level = ZxGodAreaMgr.Ins.MasterLev(theme);
    // Both tests are needed. An incomplete theme has level 0, which alone would pass for rank 0,
    // and `IsActMaster` can accept a rank that the level hasn't reached yet.
    const isReached = level >= rank && ZxGodAreaMgr.Ins.IsActMaster(theme, rank);
    // Rank 0 stands for the complete theme and has a text without a number.
    ui.master_lev.text = rank ? strFormat(THEME_AT_RANK, name, rank) : strFormat(THEME_COMPLETE, name);
    // The bonus is in ten-thousandths: 1000 is shown as 10.
    ui.master_eff.text = strFormat(THEME_BONUS, name, sk_attr_add / 100);
    ui.master_eff.textColor = isReached ? REACHED : AHEAD;
    ui.isSelect.visible = isReached && level === rank;
  }
}

registerView('WndSaintMasterTbl', WndSaintMasterTbl, parts, 'Saint_Master_tblSkin');
