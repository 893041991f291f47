import { onReset } from './reset';

/**
 * Classes that are looked up by name at run time, under their qualified names ("zx.game.WndBattle").
 * Bundlers rename classes, so a class's own name is never used for this.
 */
const definitions = new Map<string, unknown>();
const names = new Map<unknown, string>();

/** The first class registered under a name keeps it. */
export function registerDefinition(name: string, definition: unknown): void {
  if (!definitions.has(name)) definitions.set(name, definition);
  if (!names.has(definition)) names.set(definition, name);
}

/** The names of definitions that came from files, and not with the scripts. */
const loaded = new Set<string>();

/** Registers a class that is made from a file while the client runs, such as a skin. */
export function registerLoadedDefinition(name: string, definition: unknown): void {
  if (!definitions.has(name)) loaded.add(name);
  registerDefinition(name, definition);
}

onReset(() => {
  for (const name of loaded) {
    names.delete(definitions.get(name));
    definitions.delete(name);
  }
  loaded.clear();
});

export function getDefinitionByName(name: string): unknown {
  return definitions.get(name);
}

/** All definitions by name. */
export function allDefinitions(): ReadonlyMap<string, unknown> {
  return definitions;
}

/** The name of a definition; empty if it was never registered. */
export function nameOfDefinition(definition: unknown): string {
  return names.get(definition) ?? '';
}
