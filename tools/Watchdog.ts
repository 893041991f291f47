import { relative } from 'node:path';
import type { Reporter, TestCase, TestModule } from 'vitest/node';

/** The longest test may take 15 minutes on a busy machine. */
const PATIENCE_MIN = 20;

/**
 * Ends a run of tests that hangs, and names the file. An endless loop blocks its whole thread, so that the limits of the tests themselves do
 * not help.
 */
export class Watchdog implements Reporter {
  private readonly timers = new Map<string, NodeJS.Timeout>();

  onTestModuleQueued({ moduleId }: TestModule): void {
    this.wait(moduleId);
  }

  onTestCaseResult({ module }: TestCase): void {
    this.wait(module.moduleId);
  }

  onTestModuleEnd({ moduleId }: TestModule): void {
    clearTimeout(this.timers.get(moduleId));
  }

  private wait(file: string): void {
    clearTimeout(this.timers.get(file));
    const giveUp = () => {
      console.error(`${relative('.', file)} hangs: none of its tests has ended for ${PATIENCE_MIN} minutes.`);
      process.exit(1);
    };
    this.timers.set(file, setTimeout(giveUp, PATIENCE_MIN * 60_000));
  }
}
