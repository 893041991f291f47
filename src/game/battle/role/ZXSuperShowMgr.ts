/** A banner over a role's head. */
export interface SuperShow {
  OffY(dy: number): void;
  Clear(): void;
}

/** Pixels between two banners. */
const APART = 46;

/** The banners over one role. A new one moves the others up. */
export class ZXSuperShowMgr {
  private shows: SuperShow[] = [];

  AddShow(show: SuperShow): void {
    for (const older of this.shows) older.OffY(APART);
    this.shows.push(show);
  }

  DelShow(show: SuperShow): void {
    this.shows = this.shows.filter((other) => other !== show);
  }

  Reset(): void {
    const gone = this.shows;
    this.shows = [];
    for (const show of gone) show.Clear();
  }
}
