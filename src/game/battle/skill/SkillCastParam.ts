import type { FTSkillInfo } from '../report/FTSkillInfo';
import type { SC_Data } from './SC_Data';
import type { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/** Called when a show has ended, just before that returns to its pool. */
export type SkillEnded = (show: SC_Data | undefined, mgr: ZXRoleSkillMgrBase) => void;

/** A request to a skill manager. Its setters return the record itself. */
export class SkillCastParam {
  private data?: FTSkillInfo;
  private bQue = true;
  private isShowData = false;
  private updateLayer = false;
  private collaSkType = 0;
  private callFunc?: SkillEnded;
  private retSCID = 0;

  /** Undefined for shows that belong to no skill. */
  get Data(): FTSkillInfo | undefined {
    return this.data;
  }
  SetData(data: FTSkillInfo | undefined): this {
    this.data = data;
    return this;
  }

  /** Whether the show waits for the others of its manager. If not, it plays beside them. */
  get Queue(): boolean {
    return this.bQue;
  }
  SetQueue(queue: boolean): this {
    this.bQue = queue;
    return this;
  }

  /** Whether the skill type is the id of a show already. */
  get ShowData(): boolean {
    return this.isShowData;
  }
  SetShowData(on: boolean): this {
    this.isShowData = on;
    return this;
  }

  /** Whether the caster is brought in front of everybody else. */
  get UpdateLayer(): boolean {
    return this.updateLayer;
  }
  SetUpdateLayer(on: boolean): this {
    this.updateLayer = on;
    return this;
  }

  /** The show that a fighter with two bodies plays instead of the skill's own one; 0 for none. */
  get collaType(): number {
    return this.collaSkType;
  }
  SetCollaType(type: number): this {
    this.collaSkType = type;
    return this;
  }

  get EndCallBack(): SkillEnded | undefined {
    return this.callFunc;
  }
  SetEndCallBack(callback: SkillEnded | undefined): this {
    this.callFunc = callback;
    return this;
  }

  /** The id of the show, which the manager sets. */
  get RetSCID(): number {
    return this.retSCID;
  }
  SetRetSCID(id: number): this {
    this.retSCID = id;
    return this;
  }

  Clone(into = new SkillCastParam()): SkillCastParam {
    return into
      .SetData(this.data)
      .SetQueue(this.bQue)
      .SetShowData(this.isShowData)
      .SetEndCallBack(this.callFunc)
      .SetCollaType(this.collaSkType)
      .SetUpdateLayer(this.updateLayer);
  }

  /** Resets everything but the data. */
  Reset(): void {
    this.SetQueue(true).SetShowData(false).SetUpdateLayer(false).SetCollaType(0).SetEndCallBack(undefined).SetRetSCID(0);
  }
}
