import type { EventName } from '../data/eventForms';
import type { IMapSkillObjEnd, MapSkillObj } from '../MapSkillObj';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** Sends objects to the targets, and ends when all of them have arrived. */
export abstract class SkillEvtFlying<N extends EventName> extends ZXSkillEvtBase<N> implements IMapSkillObjEnd {
  private flying: readonly MapSkillObj[] = [];

  override Beg(): boolean {
    this.flying = [];
    return super.Beg();
  }

  /** Starts an object. */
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

  /** Removes the objects that still fly, because their cast is over. */
  override OnRelease(): void {
    for (const object of this.flying) {
      object.SetCBObj(undefined);
      object.Release();
    }
    this.flying = [];
    super.OnRelease();
  }
}
