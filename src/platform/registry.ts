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

/** The functions that make the definitions for which nobody has asked yet. */
const unmade = new Map<string, () => void>();

/** Registers a class that is made from a file while the client runs, such as a skin. */
export function registerLoadedDefinition(name: string, definition: unknown): void {
  if (!getDefinitionByName(name)) loaded.add(name);
  registerDefinition(name, definition);
}

/** Like `registerLoadedDefinition`, for a class that is only made when it is first looked up. Then `make` registers it. */
export function registerLater(name: string, make: () => void): void {
  if (!definitions.has(name) && !unmade.has(name)) unmade.set(name, make);
}

onReset(() => {
  for (const name of loaded) {
    names.delete(definitions.get(name));
    definitions.delete(name);
  }
  loaded.clear();
  unmade.clear();
});

export function getDefinitionByName(name: string): unknown {
  const make = unmade.get(name);
  if (make) {
    unmade.delete(name);
    make();
  }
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
