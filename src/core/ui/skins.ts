import { skinFiles } from '#core/skin/skinFiles';
import { Events } from '#platform/events/GameEvent';
import { getDefinitionByName } from '#platform/registry';
import type { Component } from '#platform/ui/Component';

/** Calls back when a skin is loaded, or at once if it already is. If it cannot be loaded, the callback gets the reason. */
export function whenSkinLoaded(name: string, done: (problem?: string) => void): void {
  if (!name || (getDefinitionByName(name) && !skinFiles.isLoading(name))) done();
  else skinFiles.load(name, (_skin, problem) => done(problem));
}

export function LoadSkin(name: string): Promise<void> {
  return new Promise((resolve) => whenSkinLoaded(name, () => resolve()));
}

/** Resolved once the component has its skin. */
export function LoadCtrlSkin(component: Component | undefined): Promise<void> {
  if (!component) return Promise.reject(new Error('not existed comp'));
  if (component.skin) return Promise.resolve();
  return new Promise((resolve) => component.once(Events.SKIN_COMPLETE, () => resolve()));
}
