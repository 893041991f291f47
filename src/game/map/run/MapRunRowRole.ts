import { MapRunRoleBase } from './MapRunRoleBase';

/** Somebody who keeps to one of the three rows in which the heroes run. */
export abstract class MapRunRowRole extends MapRunRoleBase {
  private row = 0;

  /** Counts from 1, the farthest one; 0 for none. */
  get Row(): number {
    return this.row;
  }

  SetRow(row: number): void {
    this.row = row;
  }

  override Reset(): void {
    super.Reset();
    this.row = 0;
  }
}
