import type { DisplayObject } from '../display/DisplayObject';
import { Events, type GameEvent } from '../events/GameEvent';
import { touchEventTypes } from '../input/TouchEvent';
import { report } from '../log';
import { getDefinitionByName } from '../registry';
import { clearTimeOut, setTimeOut } from '../time/Ticker';
import { Group } from './Group';
import { describeProperties, registerComponent } from './properties';
import { defineLate, Skin } from './skin/Skin';

const ASK_AGAIN_MS = 5000;

export type SkinClass = new () => Skin;

/** Loads skins by their path. Calls back with the skin's class, or with undefined and a description of the problem. */
export interface SkinLoader {
  load(path: string, done: (skin: SkinClass | undefined, problem?: string) => void): void;
}

let loader: SkinLoader = { load: (_path, done) => done(undefined) };

export function useSkinLoader(next: SkinLoader): void {
  loader = next;
}

/**
 * A component whose look is a skin. While a skin is attached, its named parts are in `parts`.
 *
 * Most components of a window are hidden when it opens, and many get another skin before they are shown. So a skin is built when it is
 * needed: for the next layout if the component can be seen, or when somebody asks for the skin or its parts, or waits for its completion.
 *
 * Subclasses are told of the parts in `partAdded` and `partRemoved`, and return the name of their state in `currentStateName`.
 */
export class Component extends Group {
  private readonly attachedParts: Record<string, unknown> = Object.create(null);
  private wanted: string | SkinClass | undefined;
  private attached?: Skin;
  private named = '';
  private stateMarked = false;
  private usable = true;
  private isMissed = false;
  private asksAgain = 0;

  /** The parts of the present skin, by name. */
  get parts(): Record<string, unknown> {
    this.makeNow();
    return this.attachedParts;
  }

  /** The present skin; undefined until it is loaded. */
  get skin(): Skin | undefined {
    this.makeNow();
    return this.attached;
  }
  set skin(skin: Skin | undefined) {
    this.makeLater(undefined);
    this.attachSkin(skin);
  }

  get skinName(): string | SkinClass | undefined {
    return this.wanted;
  }
  /** Sets the skin: a class, the registered name of one, or a path from which the skin is loaded. */
  set skinName(value: string | SkinClass | undefined) {
    if (this.wanted === value) return;
    this.wanted = value;
    this.isMissed = false;
    this.makeLater(undefined);
    const known = typeof value === 'string' ? getDefinitionByName(value) : value;
    if (typeof known === 'function') this.prepare(known as SkinClass);
    else if (typeof value === 'string' && value) loader.load(value, (cls, problem) => this.onSkinLoaded(cls, value, problem));
    else this.attachSkin(undefined);
  }

  /** Attaches a loaded skin, unless the component has been given another `skinName` meanwhile. */
  protected onSkinLoaded(cls: SkinClass | undefined, path: string, problem = `skin ${path} is not to be had`): void {
    if (this.wanted !== path) return;
    if (cls) this.prepare(cls);
    else {
      if (!this.isMissed) this.skinFailed(problem);
      this.isMissed = true;
      this.attachSkin(undefined);
      clearTimeOut(this.asksAgain);
      this.asksAgain = this.stage ? setTimeOut(this.askAgain, this, ASK_AGAIN_MS) : 0;
    }
  }

  /** What the player sees is asked for until it comes. */
  private askAgain(): void {
    const { wanted } = this;
    if (this.stage && this.isMissed && typeof wanted === 'string')
      loader.load(wanted, (cls, problem) => this.onSkinLoaded(cls, wanted, problem));
  }

  private prepare(cls: SkinClass): void {
    this.isMissed = false;
    this.makeLater(() => this.attachSkin(this.buildSkin(cls)));
    if (this.hasEventListener(Events.SKIN_COMPLETE)) this.makeNow();
  }

  private buildSkin(cls: SkinClass): Skin | undefined {
    try {
      return new cls();
    } catch (error) {
      this.skinFailed(`skin ${typeof this.wanted === 'string' ? this.wanted : cls.name} cannot be built: ${String(error)}`);
      return undefined;
    }
  }

  /** Reports that the skin cannot be used. The component then has no look. Subclasses may change the log line. */
  protected skinFailed(problem: string): void {
    report('error', problem);
  }

  protected attachSkin(next: Skin | undefined): void {
    const skin = next instanceof Skin ? next : undefined;
    const old = this.attached;
    if (old) {
      old.currentState = '';
      for (const name of old.late?.keys() ?? []) delete this.attachedParts[name];
      for (const name of old.skinParts) this.setPart(name, undefined);
      for (const element of old.elementsContent) if (element.parent === this) this.removeChild(element);
      old.hostComponent = undefined;
    }
    this.attached = skin;
    if (skin) {
      skin.hostComponent = this;
      for (const name of skin.skinParts) this.takePart(skin, name);
      for (let i = skin.elementsContent.length - 1; i >= 0; i--) this.addChildAt(skin.elementsContent[i], 0);
    }
    this.invalidateSize();
    this.invalidateDisplayList();
    this.stateMarked = false;
    this.invalidateState();
    this.emit(Events.SKIN_COMPLETE);
  }

  /** Called when the skin has made parts that were put off. */
  addLateParts(skin: Skin, names: readonly string[]): void {
    for (const name of names) {
      delete this.attachedParts[name];
      if (skin.skinParts.includes(name)) this.takePart(skin, name);
    }
  }

  private takePart(skin: Skin, name: string): void {
    const group = skin.late?.get(name);
    if (group) defineLate(this.attachedParts, name, group);
    else if (skin.members[name] !== undefined) this.setPart(name, skin.members[name]);
  }

  private setPart(name: string, instance: unknown): void {
    const old = this.attachedParts[name];
    if (old !== undefined) {
      delete this.attachedParts[name];
      this.partRemoved(name, old);
    }
    if (instance !== undefined) {
      this.attachedParts[name] = instance;
      this.partAdded(name, instance);
    }
  }

  protected override addedToStage(): void {
    super.addedToStage();
    this.askAgain();
    for (const binding of this.attached?.bindings ?? []) binding.wake();
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    for (const binding of this.attached?.bindings ?? []) binding.sleep();
  }

  /** A part that is there already. `partAdded` is called for the others when they are made. */
  builtPart(name: string): unknown {
    return this.isPutOff || this.attached?.late?.has(name) ? undefined : this.attachedParts[name];
  }

  protected partAdded(_name: string, _instance: unknown): void {}
  protected partRemoved(_name: string, _instance: unknown): void {}

  /** A component that is not enabled has its disabled look and ignores touches. */
  get enabled(): boolean {
    return this.usable;
  }
  set enabled(value: boolean) {
    if (this.usable === value) return;
    this.usable = value;
    this.invalidateState();
  }

  /** The name of the present state. A name that is set here replaces the state that the component would have by itself. */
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

  /** Updates the skin to the component's state with the next layout. */
  invalidateState(): void {
    if (this.stateMarked) return;
    this.stateMarked = true;
    this.invalidateProperties();
  }

  protected override commitProperties(): void {
    super.commitProperties();
    if (!this.stateMarked || this.isPutOff) return;
    this.stateMarked = false;
    if (!this.attached) return;
    this.attached.currentState = this.currentState;
    this.emit(Events.STATE_CHANGE);
  }

  protected override get touchDefault(): boolean {
    return true;
  }

  /**
   * A disabled component takes touches instead of its children, and ignores them. Its parents still receive them, so that lists can be
   * scrolled.
   */
  override hitTest(stageX: number, stageY: number): DisplayObject | undefined {
    const hit = super.hitTest(stageX, stageY);
    return hit && !this.usable ? this : hit;
  }

  protected override notify(event: GameEvent, capture: boolean): void {
    if (this.usable || !touchEventTypes.has(event.type)) super.notify(event, capture);
  }

  /** Measures the component. A size that the skin sets counts more than the size of its content. */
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
