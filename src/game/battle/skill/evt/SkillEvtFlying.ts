import type { EventName } from '../data/eventForms';
import type { IMapSkillObjEnd, MapSkillObj } from '../MapSkillObj';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Sends something to the targets, and is over when the last of it is. */
export abstract class SkillEvtFlying<N extends EventName> extends ZXSkillEvtBase<N> implements IMapSkillObjEnd {
  private flying: readonly MapSkillObj[] = [];

  override Beg(): boolean {
    this.flying = [];
    return super.Beg();
  }

  /** Sends the object on its way. */
  protected launch(object: MapSkillObj): void {
    this.flying = [...this.flying, object];
    object.SetCBObj(this);
    object.Load();
  }

  onMapSkillObjEnd(object: MapSkillObj): void {
    this.flying = this.flying.filter((other) => other !== object);
    if (!this.flying.length) this.isEnd = true;
  }

  /** Whether nothing was sent, or everything has arrived. */
  protected get isOver(): boolean {
    return !this.flying.length;
  }

  /** What still flies strikes for a cast that is over by now, so it goes with it. */
  override OnRelease(): void {
    for (const object of this.flying) {
      object.SetCBObj(undefined);
      object.Release();
    }
    this.flying = [];
    super.OnRelease();
  }
}
