import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Message } from '#game/msg/Message';
import { RequestGuard } from '#game/msg/RequestGuard';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import type { Component } from '#platform/ui/Component';
import type { Evt } from '#wire/Evt';

const PLAIN = { glow: 'ui_dazao02', stream: 'ui_dazao01', flash: 'ui_dazao03' };
const CRITICAL = { glow: 'ui_dzbj02', stream: 'ui_dzbj01', flash: 'ui_dzbj03' };

/** How a success is shown: light streams from the slots, and flashes in the centre. */
export interface Forging {
  readonly slots: readonly DisplayObject[];
  readonly centre: DisplayObject;
  readonly isCritical?: boolean;
  /** The direction of a slot's stream in degrees; `turnOfThree` unless given. */
  readonly turn?: (slot: number) => number;
  /** The show ends with the flash, but after this many milliseconds at the latest. By default it may last as long as that of equipment. */
  readonly limitMs?: number;
}

export const turnOfThree = (slot: number): number => 120 * (slot + 1);
export const turnOfFive = (slot: number): number => (180 + 72 * slot) % 360;

/**
 * What the tabs of the forge have in common: the chosen materials, the request that consumes them, and the show that follows.
 *
 * ```ts
 * private readonly bench = new Workbench<RuneInfo>(Evt.runeMergeAnswered, (rune) => rune.idRune, () => this.PartUI_Buttons());
 *
 * this.bench.send(MsgVD.CreateMergeRuneReq(this.bench.ids));
 * this.bench.forge({ slots, centre }, () => this.ShowResult()); // when the server has agreed
 * this.bench.finish(); // when the tab hides
 * ```
 */
export class Workbench<T> {
  /** The chosen materials, in the order of the slots. */
  chosen: T[] = [];

  private readonly guard: RequestGuard;
  /** What was put there for the player. As soon as he takes or adds something, `chosen` is another list. */
  private suggested?: readonly T[];
  private running?: { readonly timer: number; readonly controls: readonly DisplayObject[]; readonly onFinish: () => void };

  /** `onBusyChanged` runs when `busy` may have changed, also after a wait that ended without an answer. */
  constructor(
    answer: Evt,
    private readonly idOf: (material: T) => number,
    private readonly onBusyChanged: () => void,
  ) {
    this.guard = new RequestGuard(answer);
    this.guard.onFree = onBusyChanged;
  }

  get ids(): number[] {
    return this.chosen.map(this.idOf);
  }

  /** Busy from a request until its refusal, or until the end of the show. */
  get busy(): boolean {
    return this.guard.busy || !!this.running;
  }

  has(material: T): boolean {
    return this.ids.includes(this.idOf(material));
  }

  /** Puts a material on the bench, or takes it off. Returns false if `limit` materials lie there already. */
  toggle(material: T, limit: number): boolean {
    if (this.has(material)) this.chosen = this.chosen.filter((other) => this.idOf(other) !== this.idOf(material));
    else if (this.chosen.length < limit) this.chosen = [...this.chosen, material];
    else return false;
    return true;
  }

  /** Puts materials there for the player, who has not chosen any yet. */
  suggest(materials: T[]): void {
    this.chosen = this.suggested = materials;
  }

  /**
   * Called whenever something may have come or gone, with all that can be chosen now. What the player has chosen himself stays, as far as it
   * is still there. So does a suggestion, whose price he may be reading: it only makes way if part of it has gone, or for a larger one. While
   * the bench is busy, it keeps what it is using.
   */
  renew(all: readonly T[], suggestion?: readonly T[]): void {
    if (this.busy) return;
    const left = this.ids.flatMap((id) => all.find((material) => this.idOf(material) === id) ?? []);
    if (!suggestion || this.chosen !== this.suggested) this.chosen = left;
    else this.suggest(left.length < this.chosen.length || left.length < suggestion.length ? [...suggestion] : left);
  }

  /** Draws the chosen materials. Slots without a material hide. */
  showSlots(slots: Iterable<Component>, draw: (slot: Component, material: T) => void): void {
    for (const [n, slot] of [...slots].entries()) {
      slot.visible = n < this.chosen.length;
      if (slot.visible) draw(slot, this.chosen[n]);
    }
  }

  /** Returns whether the request went out. */
  send(request: Message): boolean {
    if (this.busy || !this.guard.send(request)) return false;
    this.onBusyChanged();
    return true;
  }

  /** Plays the show; `onFinish` runs exactly once. */
  forge({ slots, centre, isCritical, turn = turnOfThree, limitMs }: Forging, onFinish: () => void): void {
    this.finish();
    const { glow, stream, flash } = isCritical ? CRITICAL : PLAIN;
    const timer = setTimeOut(this.finish, this, limitMs ?? ZX_GLOBAL.EQUIP_COMPOUND_SHOW_RESULT_DELAY);
    this.running = { timer, controls: [...slots, centre], onFinish };
    const playFlash = () => playOnce(centre, flash, { onEnd: () => limitMs && this.finish() });
    for (const [n, slot] of slots.entries()) {
      playOnce(slot, glow);
      const light = playOnce(slot, stream, { onEnd: n ? undefined : playFlash });
      if (light) light.rotation = turn(n);
    }
    this.onBusyChanged();
  }

  /** Ends a running show at once. */
  finish(): void {
    const { running } = this;
    if (!running) return;
    this.running = undefined;
    clearTimeOut(running.timer);
    for (const control of running.controls) UIEffect.DelSeqAni(control);
    running.onFinish();
    this.onBusyChanged();
  }
}
