import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_rune_merge } from '#game/data/tables/s_rune_merge';
import { RuneFlag } from '#game/flag/rune/RuneFlag';
import { IsAncientRune } from '#game/ui/common/main/runes';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { RUNE_MAX_QUA, type RuneInfo } from '../runes/RuneInfo';
import { qualityBand } from '../runes/runeViews';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { isForEssence, RuneTip, type TipView } from './RuneTip';
import { WndRuneAncientTip } from './WndRuneAncientTip';
import { WndTipsRuneUp } from './WndTipsRuneUp';

const parts = { img_qua: Image, g_btnUpQua: Group, btnUpQua: Button, flagUpQua: Image, flagExchange: Image };

/** The tip of a rune below the colourful quality. `Open` can be called for every rune that the player owns, and opens the right tip. */
export class WndTipRune extends RuneTip<typeof parts> {
  static get Ins(): WndTipRune {
    return singleton(this);
  }

  Open(rune: RuneInfo, cardId = 0, pos = 0, showBtn = true, isBag = false): void {
    if (IsAncientRune(rune)) WndRuneAncientTip.Ins.Open(rune, cardId, pos, showBtn, false, isBag);
    else if (rune.isColorful) WndTipsRuneUp.Ins.Open(rune, cardId, pos, showBtn);
    else this.show(WND.WndTipRune, { rune, cardId, pos, showBtn, isBag });
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.leadsOn(this.ui.btnUpQua, ({ rune, cardId, pos }) => getWnd('WndRuneUpQuality').Open(rune, cardId, pos));
  }

  protected drawOwn(view: TipView): void {
    const { ui } = this;
    const { rune, cardId, pos } = view;
    ui.btnIdx0.enabled = isForEssence(view) || !!this.mOwner || !!s_rune_merge.Ins.QueryQua(rune.qua);
    ui.img_qua.source = qualityBand(rune.qua);
    visible(ui.g_btnUpQua, rune.qua > RUNE_MAX_QUA);
    ui.flagUpQua.visible = ZXRuneMgr.Ins.GetRuneCanUpQua(rune);
    ui.flagExchange.visible = !!this.mOwner && RuneFlag.Ins.GetCardRuneSet(cardId, pos);
  }
}

registerWindow('WndTipRune', WndTipRune, parts, DIALOG);
