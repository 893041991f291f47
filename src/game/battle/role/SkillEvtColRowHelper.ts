import { arrStableSort } from '#core/base/data';
import { random_shuffle } from '#core/base/random';
import type { FTRoleTarget } from '#game/battle/report/FTRoleTarget';
import { columnOf, rowOf } from './BattleFunc';
import { MapRoleBase } from './MapRoleBase';

/** A target: an entry of the report, or a role itself. */
export type SkillTarget = FTRoleTarget | MapRoleBase;

/** A position of the formation, and the target that stands there. */
export interface TargetInfo {
  camp: number;
  pos: number;
  info?: SkillTarget;
}

/** Which positions of a formation a skill goes through. */
export enum Walk {
  /** Only those of the targets. */
  targets = 0,
  /** Whole rows, or whole columns, that hold a target. */
  rows = 1,
  columns = 2,
  /** All nine places. */
  all = 3,
}

export const IsMapRole = (target: unknown): target is MapRoleBase => target instanceof MapRoleBase;

/** The role of a target. */
export function mapRoleOf(target: SkillTarget | undefined, onlyInBattle = false): MapRoleBase | undefined {
  return IsMapRole(target) ? target : target?.GetMapRole(onlyInBattle);
}

const PLACES = Array.from({ length: 9 }, (_, i) => i + 1);

const groupOf = (walk: number): ((pos: number) => number) | undefined =>
  walk === Walk.rows ? rowOf : walk === Walk.columns ? columnOf : undefined;

const groupsOf = (positions: readonly number[], group: (pos: number) => number) => [...new Set(positions.map(group))].sort((a, b) => a - b);

/** Sorts the targets from front to back. Those without a role keep their places. */
function sortFrontToBack(targets: (SkillTarget | undefined)[]): void {
  arrStableSort(targets, (a, b) => (mapRoleOf(a) && mapRoleOf(b) && Number(a?.CampPos) > Number(b?.CampPos) ? 1 : 0));
}

/** The order in which a skill reaches its targets. */
export class SkillEvtColRowHelper {
  private targets: (SkillTarget | undefined)[] = [];
  private mTargetsPos: number[] = [];
  private mTarCamp = 0;

  /** `walk` says which positions are visited. Except with `Walk.targets`, positions without a target count as well. */
  SetInfo(targets: readonly (SkillTarget | undefined)[], walk: number, sort: boolean, shuffle = false): void {
    this.targets = [...targets];
    this.mTarCamp = targets.find((target) => target)?.Camp ?? 0;
    if (walk === Walk.targets) {
      if (shuffle) random_shuffle(this.targets);
      else if (sort) sortFrontToBack(this.targets);
      this.mTargetsPos = this.targets.flatMap((target) => (target ? [target.CampPos] : []));
      return;
    }
    const group = groupOf(walk);
    const held = targets.flatMap((target) => (mapRoleOf(target, true) && target ? [target.CampPos] : []));
    const places = group ? groupsOf(held, group).flatMap((n) => PLACES.filter((pos) => group(pos) === n)) : [...PLACES];
    if (shuffle) random_shuffle(places);
    this.place(targets, places);
  }

  /** Uses an order that was chosen before. */
  SetInfoPos(targets: readonly (SkillTarget | undefined)[], positions: readonly number[], _walk: number): void {
    this.mTarCamp = targets.find((target) => target)?.Camp ?? 0;
    this.place(targets, positions);
  }

  /** If a role is hit more than once, it has several targets, and each of them gets its turn. */
  private place(targets: readonly (SkillTarget | undefined)[], positions: readonly number[]): void {
    const left = [...targets];
    this.mTargetsPos = [...positions];
    this.targets = positions.map((pos) => {
      const next = left.findIndex((target) => target?.CampPos === pos);
      return next < 0 ? undefined : left.splice(next, 1)[0];
    });
  }

  /** Brings rows, or columns, together; within one the order stays. */
  SortRC(walk: number): void {
    if (walk === Walk.targets) return;
    const group = groupOf(walk);
    this.place(
      this.targets,
      group ? groupsOf(this.mTargetsPos, group).flatMap((n) => this.mTargetsPos.filter((pos) => group(pos) === n)) : [],
    );
  }

  /** Whether the next one belongs to the same row, or column, as this place. */
  NextCheck(walk: number, pos: number): boolean {
    const group = groupOf(walk);
    const next = this.mTargetsPos[0];
    return !!group && next !== undefined && group(next) === group(pos);
  }

  GetTargetInfo(_flag: boolean, take = true): TargetInfo | undefined {
    if (!this.targets.length) return undefined;
    const found = { camp: this.mTarCamp, pos: this.mTargetsPos[0] ?? 0, info: this.targets[0] };
    if (take) {
      this.targets.shift();
      this.mTargetsPos.shift();
    }
    return found;
  }

  /** Reverses the targets, not the positions. */
  ReversTargets(): void {
    this.targets.reverse();
  }

  IsEnd(): boolean {
    return !this.targets.length;
  }

  get TarLength(): number {
    return this.targets.length;
  }

  get TarCamp(): number {
    return this.mTarCamp;
  }

  get TarPos(): readonly number[] {
    return this.mTargetsPos;
  }

  Clear(): void {
    this.targets = [];
    this.mTargetsPos = [];
  }
}
