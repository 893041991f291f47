import type { SkinClass } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Skin } from '#platform/ui/skin/Skin';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { EXClass } from './EXClass';
import { type AssignTarget, type EXCodeBlock, PlainText, Ref } from './EXCodeBlock';
import { onParsePropertySet } from './onParsePropertySet';

/** The class of a compiled layout, with the names of the other skins that its elements wear. */
export interface CompiledSkinClass extends SkinClass {
  readonly usedSkins: readonly string[];
}

/** A skin that is built by replaying a compiled layout. */
export class CompiledSkin extends Skin {
  constructor(
    record: EXClass,
    private readonly blocks: ReadonlyMap<string, EXCodeBlock>,
    private readonly innerClasses: ReadonlyMap<string, SkinClass>,
  ) {
    super();
    this.skinParts = record.skinParts;
    for (const variable of record.variableBlock) this.members[variable.name] = this.FormateValue(variable.defaultValue);
    if (record.constructCode) this.RealizeCodeBlock(record.constructCode);
    this.states = record.stateCode.map((state) => state.toCode(this));
    for (const binding of record.bindings) binding.toCode(this);
  }

  /** Evaluates a recorded value and creates the objects to which it refers. */
  FormateValue(value: unknown): unknown {
    if (Array.isArray(value)) return value.map((item) => this.FormateValue(item));
    if (value instanceof PlainText) return value.text;
    if (typeof value !== 'string') return value;
    if (value.startsWith(Ref.CREATE)) {
      const block = this.blocks.get(value.slice(Ref.CREATE.length));
      return block && this.RealizeCodeBlock(block);
    }
    if (value.startsWith(Ref.MEMBER)) return this.members[value.slice(Ref.MEMBER.length)];
    return value.startsWith(Ref.CLASS) ? this.innerClasses.get(value.slice(Ref.CLASS.length)) : value;
  }

  RealizeCodeBlock(block: EXCodeBlock): object | undefined {
    const { clazz } = block;
    const created = clazz && new clazz();
    // The object gets its name before its properties are set, because their values may refer to it.
    if (block.id) this.members[block.id] = created;
    for (const { target, value, prop } of block.assignLine) {
      if (block.late && prop === 'elementsContent' && created instanceof Group) {
        this.putOff(created, block.late, () => this.FormateValue(value) as UIComponent[]);
        continue;
      }
      const worked = this.FormateValue(value);
      const object = target && this.objectOf(target, created);
      if (object && prop) onParsePropertySet(object, prop, worked);
    }
    return created;
  }

  private objectOf(target: AssignTarget, created: object | undefined): object | undefined {
    if (target === 't') return created;
    return target === 'this' ? this : (this.members[target.slice(Ref.MEMBER.length)] as object | undefined);
  }
}
