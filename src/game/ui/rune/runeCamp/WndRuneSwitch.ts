/*
 * Fits the general camp-switch window to runes by supplying what it shows, what it sends and what
 * it costs. Open keeps only the rune's id; subject and cost look the rune up in ZXRuneMgr whenever
 * they run, and request sends the bare id.
 */
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_rune_quality } from '#game/data/tables/s_rune_quality';
import type { Message } from '#game/msg/Message';
import { MsgVD } from '#game/msg/MsgVD';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { CampSwitchWindow, campSwitchParts } from '#game/ui/forge/campSpin/CampSwitchWindow';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import type { RuneInfo } from '../runes/RuneInfo';
import { runeParam } from '../runes/runeViews';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { WndTipsRuneUp } from '../runeTips/WndTipsRuneUp';

/** Gives a rune a random new camp. */
export class WndRuneSwitch extends CampSwitchWindow {
  static get Ins(): WndRuneSwitch {
    return singleton(this);
  }

  private mIdRune = 0;

  constructor() {
    super(Evt.runeCampAnswered);
  }

  private get rune(): RuneInfo | undefined {
    return ZXRuneMgr.Ins.GetRuneInfo(this.mIdRune);
  }

  Open(idRune = 0): void {
    // An id of 0 means no rune, so the window is not opened and the stored id stays as it was.
    if (!idRune) return;
    this.mIdRune = idRune;
    UIMgr.Ins.OpenWindow(WND.WndRuneSwitch);
  }

  override OnHideWindow(): void {
    // The base class goes first, while the id is still set and the rune can still be looked up.
    super.OnHideWindow();
    this.mIdRune = 0;
  }

  protected subject(): { param: ItemParam; camp: number } {
    // If the manager has no rune for the id, the window takes the one held by WndTipsRuneUp.
    const param = this.rune ? runeParam(this.rune) : WndTipsRuneUp.Ins.GetRuneParam();
    return { param, camp: param.TmpCamp };
  }

  protected request(): Message {
    return MsgVD.CreateRuneChangeCampReq(this.mIdRune);
  }

  protected override cost(): ItemBase {
    // Only a colourful rune whose quality has a row is priced by that row; a missing rune also
    // falls back to the base cost.
    const row = this.rune?.isColorful && s_rune_quality.Ins.Query(this.rune.qua);
    return row ? new ItemBase(row.sk_refresh_camp_cost_type, row.sk_refresh_camp_cost_num) : super.cost();
  }
}

registerWindow('WndRuneSwitch', WndRuneSwitch, campSwitchParts, { skin: 'CampSwitchSkin', need_black: true, ani: true });
