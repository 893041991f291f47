import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { ZXGodWeaponMgr } from '#game/ui/forge/godWeapon/ZXGodWeaponMgr';
import { canEnter, concernsMist, isMistOpened, ticketTypes } from '#game/ui/pve/mist/mist';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dot of the mist illusion: it can be opened, or one of its maps can be entered. */
export class MistIllusionFlag extends ZXFlagBase {
  static get Ins(): MistIllusionFlag {
    return singleton(this);
  }

  private waits = false;

  get FlagAll(): boolean {
    return this.waits;
  }

  override Init(): boolean {
    this.DoUpdate();
    Observer.addEventListener(Evt.godWeaponsRead, this.OnWeapons, this);
    Observer.addEventListener(Evt.mapProgressChanged, this.OnProgress, this);
    for (const ticket of ticketTypes()) AttrObser.addEventListener(ticket, this.OnNotifyToUpdate, this);
    return super.Init();
  }

  override DoUpdate(): void {
    if (!FuncOpen(Func.mistIllusion)) this.waits = false;
    else if (isMistOpened()) this.waits = Object.keys(ZX_GLOBAL.MistIllusionData).map(Number).some(canEnter);
    else this.waits = ZXGodWeaponMgr.Ins.QueryAllGWInfo().size > 0;
  }

  ReloginClearData(): void {
    this.waits = false;
  }

  private OnWeapons(): void {
    if (!isMistOpened()) this.OnNotifyToUpdate();
  }

  private OnProgress(event: Heard<'mapProgressChanged'>): void {
    if (concernsMist(event)) this.OnNotifyToUpdate();
  }
}
