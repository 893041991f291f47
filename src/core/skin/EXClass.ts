import { CompiledSkin, type CompiledSkinClass } from './CompiledSkin';
import type { EXCodeBlock, EXFunction, EXVariable } from './EXCodeBlock';
import type { EXBinding, EXState } from './EXState';

/** The recorded steps of a compiled layout, which are replayed for each skin instance. */
export class EXClass {
  readonly className: string;
  readonly innerClassBlock: EXClass[] = [];
  /** Ids of the elements that components can reach, in the order found. */
  readonly skinParts: string[] = [];
  readonly bindings: EXBinding[] = [];
  readonly stateCode: EXState[] = [];
  /** The elements that belong to states. They exist from the start, and the states place them. */
  readonly stateIds: string[] = [];
  readonly variableBlock: EXVariable[] = [];
  readonly functionBlock: EXFunction[] = [];
  /** The names of the skins that the elements wear. */
  readonly usedSkins = new Set<string>();
  constructCode?: EXCodeBlock;

  constructor(fullName: string) {
    this.className = fullName.slice(fullName.lastIndexOf('.') + 1);
  }

  addFunction(func: EXFunction): void {
    this.functionBlock.push(func);
  }

  getFuncByName(name: string): EXFunction | undefined {
    return this.functionBlock.find((f) => f.name === name);
  }

  getVariableByName(name: string): EXVariable | undefined {
    return this.variableBlock.find((v) => v.name === name);
  }

  toCode(): CompiledSkinClass {
    const record = this;
    const innerClasses = new Map(this.innerClassBlock.map((inner) => [inner.className, inner.toCode()]));
    const blocks = new Map(this.functionBlock.map((f) => [f.name, f.codeBlock]));
    const produced = class extends CompiledSkin {
      static readonly usedSkins = [...new Set([...record.usedSkins, ...[...innerClasses.values()].flatMap((inner) => inner.usedSkins)])];

      constructor() {
        super(record, blocks, innerClasses);
      }
    };
    for (const [name, inner] of innerClasses) Object.defineProperty(produced, name, { value: inner });
    return produced;
  }
}
