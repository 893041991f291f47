/*
 * Shows the locked entrance and lets a player who owns a god weapon unlock it. A successful answer
 * from the server plays an effect, the end of the effect closes the window, and hiding the window
 * leads on to the maps. That last step depends on the opened flag, so closing the window without
 * unlocking leads nowhere.
 */
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { playOnce } from '#game/ui/common/playOnce';
import { showWeaponFigure } from '#game/ui/forge/godWeapon/weaponFigure';
import { starOfWeapon } from '#game/ui/forge/godWeapon/weaponRules';
import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { isMistOpened } from './mist';

/** The god weapon whose dark shape is shown if the player has none. If the table lacks it, its first weapon is used. */
const ANY_WEAPON = 8000;
const ENOUGH = 0x7dea5a;
const TOO_FEW = 0xff7a66;

const parts = { model: UIComponent, g_eft: UIComponent, num: Label, btnOpen: Button };

/**
 * Falls back from the preferred weapon to the first row of the table, and to 0 if the table is
 * empty.
 */
const missingWeapon = (): number => (s_god_weapon.Ins.Query(ANY_WEAPON) ?? Object.values(s_god_weapon.Ins.QueryAll()).at(0))?.sk_id ?? 0;

/** The closed gate of the mist illusion. The player opens it with a god weapon, and it stays open. */
export class WndMistIllusionOpen extends UIBase<typeof parts> {
  static get Ins(): WndMistIllusionOpen {
    return singleton(this);
  }

  /**
   * Pairs the request to open with the event that answers it.
   */
  private readonly opening = new RequestGuard(Evt.mapModeOpenAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndMistIllusionOpen);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnOpen, () => this.OnBtnOpen());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // Takes the first key of the weapon map. With no weapon it is undefined, which gives "0/1",
    // the other colour, a disabled button and the figure of a missing weapon.
    const [owned] = ZXGodWeaponMgr.Ins.QueryAllGWInfo().keys();
    ui.num.text = `${owned ? 1 : 0}/1`;
    ui.num.textColor = owned ? ENOUGH : TOO_FEW;
    ui.btnOpen.enabled = !!owned;
    const shown = owned ?? missingWeapon();
    showWeaponFigure(ui.model, shown, starOfWeapon(shown), !!owned);
  }

  override OnHideWindow(): void {
    // The main window's module imports this one, so it is fetched by name here and the imports do
    // not form a circle.
    if (isMistOpened()) getWnd('WndMistIllusionMain').Open();
  }

  private OnBtnOpen(): void {
    // The button can still be tapped while the effect plays. Once the flag is set, such a tap
    // sends nothing.
    if (isMistOpened()) return;
    this.opening.send(
      MsgCommon.OpenMap(MapType.mistIllusion),
      this.whileShown((ok) => ok && this.OnOpened()),
    );
  }

  private OnOpened(): void {
    // Closing waits for the end of the effect, because hiding the window is what brings up the
    // maps.
    playOnce(this.ui.g_eft, 'slcf_sj', { onEnd: () => this.SimpleClose() });
  }
}

registerWindow('WndMistIllusionOpen', WndMistIllusionOpen, parts, DIALOG);
