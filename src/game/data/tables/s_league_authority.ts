/*
 * Answers whether a job holds a right by finding the row for the pair and testing its flag.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_league_authority_item {
  sk_allow = 0;
}

export enum LeagueRight {
  rename = 1,
  announce = 2,
}

/** The rights of a family's members, by right and job. */
export class s_league_authority extends BaseDataJsonReader<s_league_authority_item> {
  declare static readonly Ins: s_league_authority;
  protected override readonly rowCls = s_league_authority_item;

  QueryAuthority(right: LeagueRight, job: number): boolean {
    // A pair without a row gives undefined, which becomes false, so a right that the table leaves
    // out is denied.
    return !!this.row(right, job)?.sk_allow;
  }
}
TBDataMgr.DclIns(s_league_authority, 's_league_authority');
