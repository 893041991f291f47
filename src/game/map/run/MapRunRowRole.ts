import { MapRunRoleBase } from './MapRunRoleBase';

/** A role that keeps to one of the three rows in which the heroes run. */
export abstract class MapRunRowRole extends MapRunRoleBase {
  private row = 0;

  /** Rows count from 1, the farthest one; 0 is none. */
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
