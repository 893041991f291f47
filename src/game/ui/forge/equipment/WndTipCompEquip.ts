/*
 * Explains a kind of equipment from a star and a position, without a particular piece. The star
 * gives the quality, which sets the colours and the background. The table rows for star and
 * position fill the base lines, and the first of them names the suit that is shown below.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_equip } from '#game/data/tables/s_equip';
import { s_equip_suit, type s_equip_suit_item } from '#game/data/tables/s_equip_suit';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { SetTextWithQua } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { SetFakeStarEquip } from './SetFakeStarEquip';
import { SUIT_TIERS } from './suits';
import { equipTipFrame, showEffect, suitCondition } from './tipLines';

const STARS = 22000018;

/** What the equipment of a star and a position is: a piece for each profession, and their suit. */
export class WndTipCompEquip extends UIBase<typeof equipTipFrame> {
  static get Ins(): WndTipCompEquip {
    return singleton(this);
  }

  private mStar = 0;
  private mPos = 0;

  Open(star: number, pos: number): void {
    // A star or position of 0 names no equipment; the window is not opened and the former values
    // stay.
    if (!star || !pos) return;
    this.mStar = star;
    this.mPos = pos;
    UIMgr.Ins.OpenWindow(WND.WndTipCompEquip);
  }

  override OnUpdateUI(): void {
    const { ui, mStar: star, mPos: pos } = this;
    const quality = ZX_GLOBAL.GetEquipQua(star);
    const kinds = s_equip.Ins.QueryComp(star, pos);
    SetFakeStarEquip(ui.item, pos, star);
    // Must be set before the name, which reads this label back as its last part.
    ui.equip_pos.text = ZX_GLOBAL.GetEquipPosName(pos);
    SetTextWithQua(
      ui.equip_name,
      ZX_GLOBAL.GetQua2Str(quality) + strFormat(STARS, ZX_GLOBAL.GetEquipShowStar(star)) + ui.equip_pos.text,
      quality,
    );
    ui.img_qua.source = `ywbg206_${quality}_png`;
    for (const [n, group] of ui.g_base.entries()) {
      visible(group, n < kinds.length);
      // A hidden group has no row in `kinds`, so reading on would fail.
      if (!group.visible) continue;
      ui.base_icon[n].source = `or024_${kinds[n].sk_profession}_png`;
      SetTextWithQua(ui.base_attr[n], kinds[n].sk_name, quality);
    }
    // Without a row the suit ID falls back to 0 instead of failing.
    this.PartUI_Suit(s_equip_suit.Ins.QuerySuit(kinds[0]?.sk_suit_id ?? 0));
  }

  private PartUI_Suit(bonuses: readonly s_equip_suit_item[]): void {
    const { ui } = this;
    const shown = bonuses.flatMap(({ arrEft }) => arrEft.slice(0, 1));
    visible(ui.g_suit, bonuses.length > 0);
    for (const [n, group] of ui.suitLine.entries()) {
      visible(group, n < shown.length);
      if (!group.visible) continue;
      showEffect(ui.suit_icon[n], ui.suit_attr[n], shown[n]);
      ui.suit_num[n].text = suitCondition(this.mStar, SUIT_TIERS[n]);
    }
  }
}

registerWindow('WndTipCompEquip', WndTipCompEquip, equipTipFrame, { need_black: true, ani: true });
