import type { DisplayObject } from '../display/DisplayObject';
import { Events, type GameEvent } from '../events/GameEvent';
import { touchEventTypes } from '../input/TouchEvent';
import { report } from '../log';
import { getDefinitionByName } from '../registry';
import { Group } from './Group';
import { describeProperties, registerComponent } from './properties';
import { Skin } from './skin/Skin';

export type SkinClass = new () => Skin;

/** Where skins come from that are named by a path: calls back with the class, or with none and what went wrong. */
export interface SkinLoader {
  load(path: string, done: (skin: SkinClass | undefined, problem?: string) => void): void;
}

let loader: SkinLoader = { load: (_path, done) => done(undefined) };

export function useSkinLoader(next: SkinLoader): void {
  loader = next;
}

/**
 * A component whose look is a skin. The skin's named parts stand in `parts` while it is attached.
 *
 * Subclasses hear of their parts in `partAdded` and `partRemoved`, and name their look in `currentStateName`.
 */
export class Component extends Group {
  /** The parts of the skin in force, by name. */
  readonly parts: Record<string, unknown> = Object.create(null);

  private wanted: string | SkinClass | undefined;
  private attached?: Skin;
  private named = '';
  private stateMarked = false;
  private usable = true;

  /** The skin in force; none until it has arrived. */
  get skin(): Skin | undefined {
    return this.attached;
  }
  set skin(skin: Skin | undefined) {
    this.attachSkin(skin);
  }

  get skinName(): string | SkinClass | undefined {
    return this.wanted;
  }
  /** A class, or a name that one is registered under, attaches at once; any other text is a path to load from. */
  set skinName(value: string | SkinClass | undefined) {
    if (this.wanted === value) return;
    this.wanted = value;
    const known = typeof value === 'string' ? getDefinitionByName(value) : value;
    if (typeof known === 'function') this.attachSkin(this.buildSkin(known as SkinClass));
    else if (typeof value === 'string' && value) loader.load(value, (cls, problem) => this.onSkinLoaded(cls, value, problem));
    else this.attachSkin(undefined);
  }

  /** A late answer for a name that is not wanted any more is ignored. */
  protected onSkinLoaded(cls: SkinClass | undefined, path: string, problem = `skin ${path} is not to be had`): void {
    if (this.wanted !== path) return;
    this.stateMarked = true;
    if (!cls) this.skinFailed(problem);
    this.attachSkin(cls && this.buildSkin(cls));
  }

  private buildSkin(cls: SkinClass): Skin | undefined {
    try {
      return new cls();
    } catch (error) {
      this.skinFailed(`skin ${typeof this.wanted === 'string' ? this.wanted : cls.name} cannot be built: ${String(error)}`);
      return undefined;
    }
  }

  /** The component goes on without a look; subclasses may word the one log line. */
  protected skinFailed(problem: string): void {
    report('error', problem);
  }

  protected attachSkin(next: Skin | undefined): void {
    const skin = next instanceof Skin ? next : undefined;
    const old = this.attached;
    if (old) {
      old.currentState = '';
      for (const name of old.skinParts) this.setPart(name, undefined);
      for (const element of old.elementsContent) if (element.parent === this) this.removeChild(element);
      old.hostComponent = undefined;
    }
    this.attached = skin;
    if (skin) {
      skin.hostComponent = this;
      for (const name of skin.skinParts) if (skin.members[name] !== undefined) this.setPart(name, skin.members[name]);
      for (let i = skin.elementsContent.length - 1; i >= 0; i--) this.addChildAt(skin.elementsContent[i], 0);
    }
    this.invalidateSize();
    this.invalidateDisplayList();
    this.stateMarked = false;
    this.invalidateState();
    this.emit(Events.SKIN_COMPLETE);
  }

  private setPart(name: string, instance: unknown): void {
    const old = this.parts[name];
    if (old !== undefined) {
      delete this.parts[name];
      this.partRemoved(name, old);
    }
    if (instance !== undefined) {
      this.parts[name] = instance;
      this.partAdded(name, instance);
    }
  }

  protected override addedToStage(): void {
    super.addedToStage();
    for (const binding of this.attached?.bindings ?? []) binding.wake();
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    for (const binding of this.attached?.bindings ?? []) binding.sleep();
  }

  protected partAdded(_name: string, _instance: unknown): void {}
  protected partRemoved(_name: string, _instance: unknown): void {}

  /** False: drawn in its disabled look, and touches do nothing. */
  get enabled(): boolean {
    return this.usable;
  }
  set enabled(value: boolean) {
    if (this.usable === value) return;
    this.usable = value;
    this.invalidateState();
  }

  /** A state set by name rules over the one that the component would be in by itself. */
  get currentState(): string {
    return this.named || this.currentStateName();
  }
  set currentState(name: string) {
    if (this.named === name) return;
    this.named = name;
    this.invalidateState();
  }

  protected currentStateName(): string {
    return this.usable ? '' : 'disabled';
  }

  /** The look is brought in line at the next commit. */
  invalidateState(): void {
    if (this.stateMarked) return;
    this.stateMarked = true;
    this.invalidateProperties();
  }

  protected override commitProperties(): void {
    super.commitProperties();
    if (!this.stateMarked) return;
    this.stateMarked = false;
    if (!this.attached) return;
    this.attached.currentState = this.currentState;
    this.emit(Events.STATE_CHANGE);
  }

  protected override get touchDefault(): boolean {
    return true;
  }

  /** A disabled component stands in for its children, and hears no touches; who holds it still does, so that lists scroll. */
  override hitTest(stageX: number, stageY: number): DisplayObject | undefined {
    const hit = super.hitTest(stageX, stageY);
    return hit && !this.usable ? this : hit;
  }

  protected override notify(event: GameEvent, capture: boolean): void {
    if (this.usable || !touchEventTypes.has(event.type)) super.notify(event, capture);
  }

  /** The skin's own size counts before that of its content. */
  protected override measure(): void {
    super.measure();
    const skin = this.attached;
    if (!skin) return;
    const size = (own: number, content: number, min: number, max: number) =>
      Number.isNaN(own) ? Math.min(Math.max(content, min), max) : own;
    this.measuredWidth = size(skin.width, this.measuredWidth, skin.minWidth, skin.maxWidth);
    this.measuredHeight = size(skin.height, this.measuredHeight, skin.minHeight, skin.maxHeight);
  }
}

describeProperties(Component, { skinName: 'Class', enabled: 'boolean', currentState: 'string' });
registerComponent('Component', Component);
