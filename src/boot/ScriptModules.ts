export type ScriptFactory = (require: (name: string) => unknown, exports: object, module: { exports: object }) => void;

/** Runs one of the client's scripts, which are CommonJS modules wrapped in this call: `zxDefine("game.js", (require, exports) => {…})`. */
export type Define = (name: string, factory: ScriptFactory) => void;

/** The client's scripts by file name. Later scripts import the exports of earlier ones. */
export class ScriptModules {
  private readonly exports = new Map<string, object>();
  /** The script elements whose code has thrown an error. Browsers report them as loaded. */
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
