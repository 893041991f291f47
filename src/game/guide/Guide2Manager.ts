import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class Guide2Manager {
  static get Ins(): Guide2Manager {
    return singleton(this);
  }

  SkipGuide(): void {
    later('Guide2Manager.SkipGuide');
  }

  DoGuide(_id: number): void {
    later('Guide2Manager.DoGuide');
  }

  Init(): void {
    later('Guide2Manager.Init');
  }

  /** A guide is running. */
  get IsGuide(): boolean {
    later('Guide2Manager.IsGuide');
    return false;
  }
}
