/*
 * Announces a red package that the player can take from, as a button that floats over other
 * screens. InitListener has to run once at the start, as its listeners are what opens the window.
 * OnPackages looks for a suitable new package and Open remembers its id. From then on OnUpdateUI
 * keeps checking that package and closes the button when nothing can be taken from it.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import type { Heard } from '#game/msg/EventData';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { packageParts, showPackage } from './packageLooks';
import { hasTakesLeft } from './redPackages';
import { WndGuildRedPackageOpen } from './WndGuildRedPackageOpen';

/** Floats over every screen while a new red package waits. */
export class WndGuildRedPackageButton extends UIBase<typeof packageParts> {
  static get Ins(): WndGuildRedPackageButton {
    return singleton(this);
  }

  /**
   * The package last announced, or 0 for none. It stays after closing, so the same package is not
   * announced twice in a row.
   */
  private idShown = 0;

  InitListener(): void {
    this.ReloginClearData();
    // These two go straight to Observer because they must be heard while the window is closed.
    Observer.addEventListener(Evt.guildRedPackagesOpening, this.SimpleClose, this);
    Observer.addEventListener(Evt.guildRedPackagesChanged, this.OnPackages, this);
  }

  Open(id: number): void {
    // Stored before opening, since OnUpdateUI looks the package up by this id.
    this.idShown = id;
    if (BattleMgr.Ins.IsEnteredGame()) UIMgr.Ins.OpenRefresh(WND.WndGuildRedPackageButton);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.group, () => {
      // The id goes to the opening window before this one closes.
      WndGuildRedPackageOpen.Ins.Open(this.idShown);
      this.SimpleClose();
    });
  }

  override OnInit(): void {
    closeWithGuild(this);
    this.AddObserver(Evt.guildRedPackageLogsChanged, this.OnUpdateUI);
  }

  /** Closes when the player has opened the package from the list, or others have emptied it. */
  override OnUpdateUI(): void {
    const info = ZXGuildMgr.Ins.GetRPInfo(this.idShown);
    if (info && ZXGuildMgr.Ins.CheckRPCanGet(this.idShown, true, false)) showPackage(this.ui, info);
    else this.SimpleClose();
  }

  ReloginClearData(): void {
    this.SimpleClose();
    // Forgets the announced package, so that after a new login any package can count as new.
    this.idShown = 0;
  }

  /** News about a single package from which somebody has taken already does not announce a new one. */
  private OnPackages({ data: ids }: Heard<'guildRedPackagesChanged'>): void {
    const guild = ZXGuildMgr.Ins;
    // Nothing is announced without a guild or without takes left for today. A lone id whose
    // package has a receivedNum of 3 is just news of a take; with 0 it goes on to the search
    // below. Several ids at once are searched in any case.
    if (!guild.GetMyGuildInfo() || !hasTakesLeft() || (ids.length === 1 && guild.GetRPInfo(ids[0])?.receivedNum)) return;
    // The first package that can be taken from wins, and the one already announced is skipped.
    const fresh = ids.find((id) => id !== this.idShown && guild.CheckRPCanGet(id, true, false));
    if (fresh) this.Open(fresh);
  }
}

registerWindow('WndGuildRedPackageButton', WndGuildRedPackageButton, packageParts, { opensByItself: true, belowMask: true });
