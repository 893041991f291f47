import type { FTSkillInfo } from '../report/FTSkillInfo';
import type { SC_Data } from './SC_Data';
import type { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/** Hears that a show has ended. The show is about to go back to its pool. */
export type SkillEnded = (show: SC_Data | undefined, mgr: ZXRoleSkillMgrBase) => void;

/** What is asked of a skill manager. Its setters answer the record itself. */
export class SkillCastParam {
  private data?: FTSkillInfo;
  private bQue = true;
  private isShowData = false;
  private updateLayer = false;
  private collaSkType = 0;
  private callFunc?: SkillEnded;
  private retSCID = 0;

  /** Undefined for the shows that belong to no skill. */
  get Data(): FTSkillInfo | undefined {
    return this.data;
  }
  SetData(data: FTSkillInfo | undefined): this {
    this.data = data;
    return this;
  }

  /** Waits for the other shows of its manager; else it plays beside them. */
  get Queue(): boolean {
    return this.bQue;
  }
  SetQueue(queue: boolean): this {
    this.bQue = queue;
    return this;
  }

  /** Whether the skill type is that of a show already. */
  get ShowData(): boolean {
    return this.isShowData;
  }
  SetShowData(on: boolean): this {
    this.isShowData = on;
    return this;
  }

  /** Brings the caster before everybody else. */
  get UpdateLayer(): boolean {
    return this.updateLayer;
  }
  SetUpdateLayer(on: boolean): this {
    this.updateLayer = on;
    return this;
  }

  /** The show of a fighter of two bodies that stands for the skill's own; 0 for none. */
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

  /** Set by the manager: the id of the show that has come of it. */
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

  /** Everything but the data. */
  Reset(): void {
    this.SetQueue(true).SetShowData(false).SetUpdateLayer(false).SetCollaType(0).SetEndCallBack(undefined).SetRetSCID(0);
  }
}
