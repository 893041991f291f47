export type ScriptFactory = (require: (name: string) => unknown, exports: object, module: { exports: object }) => void;

/** Runs one of the client's scripts, which are CommonJS modules wrapped in this call: `zxDefine("game.js", (require, exports) => {…})`. */
export type Define = (name: string, factory: ScriptFactory) => void;

/** The client's scripts by file name. A later script requires what an earlier one exported. */
export class ScriptModules {
  private readonly exports = new Map<string, object>();
  /** Script elements whose code threw: browsers report those as loaded. */
  private readonly failed = new WeakSet<object>();

  /** `runningScript` returns the element whose code is running. */
  constructor(private readonly runningScript: () => object | null | undefined) {}

  readonly define: Define = (name, factory) => {
    const module = { exports: {} };
    try {
      factory((other) => this.require(other), module.exports, module);
    } catch (error) {
      const script = this.runningScript();
      if (script) this.failed.add(script);
      throw error;
    }
    this.exports.set(name, module.exports);
  };

  hasFailed(script: object): boolean {
    return this.failed.has(script);
  }

  private require(name: string): object {
    const found = this.exports.get(name.replace(/^\.\//, ''));
    if (!found) throw new Error(`${name} has not been loaded`);
    return found;
  }
}
