import { KeyedTable } from '../reader/KeyedTable';
import { type KeyMap, keyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';
import { ZX_GLOBAL } from '../ZX_GLOBAL';

/** The item type of a talent's pieces is the talent's type plus this number. */
const CHIP = 400_000;

export class s_card_talent_item {
  sk_id = 0;
  sk_name = '';
  /** The position that the talent fits. */
  sk_type = 0;
  sk_quality = 0;
  /** Groups all qualities of one talent. */
  sk_talent_group = 0;
  /** The team level from which the talent is available. */
  sk_team_lev = 0;
  sk_master_skill = 0;
  /** The vow points for which the player receives the talent, and the item that the vow's window shows. */
  sk_vow_val = 0;
  sk_wish_item = 0;
  sk_comment = '';

  get pos(): number {
    return this.sk_type;
  }

  CheckCamp(pos: number): boolean {
    return this.sk_type === pos;
  }
}

type ByGroup = KeyMap<s_card_talent_item>;

/** Talents, as items. */
export class s_card_talent extends KeyedTable<s_card_talent_item> {
  declare static readonly Ins: s_card_talent;
  protected override readonly rowCls = s_card_talent_item;
  private readonly groups = this.list('sk_talent_group');
  private readonly best = this.highest('sk_quality', 'sk_talent_group');

  QueryName(talentType: number): string {
    return this.getItem(talentType)?.sk_name ?? '';
  }

  QueryPos(talentType: number): number {
    return this.getItem(talentType)?.pos ?? 0;
  }

  /**
   * The talents of a group in the table's order, which is also the order of a vow's steps. The same group always gives the same list, even
   * if it is empty.
   */
  QueryByGroup(group: number): s_card_talent_item[] {
    return (this.groups.map()[group] ??= []);
  }

  QueryListByGroup(group: number): number[] {
    return this.groups.get(group).map((row) => row.sk_id);
  }

  /** The talents of a group with a better quality. */
  QueryUp(group: number, quality: number): s_card_talent_item[] {
    return this.groups.get(group).filter((row) => row.sk_quality > quality);
  }

  QueryByLev(quality: number): s_card_talent_item[] {
    return this.rows().filter((row) => row.sk_quality === quality);
  }

  // The best talent of each group.

  QuertGroupMax(group: number): s_card_talent_item | undefined {
    return this.best.row(group);
  }

  QueryAllGroupMax(): ByGroup {
    return this.best.map();
  }

  /** The best talents for a position. Position 0 stands for all. */
  QueryMaxByType(pos: number): ByGroup {
    return this.bestWhere((row) => !pos || row.CheckCamp(pos));
  }

  QueryMaxByLeague(teamLevel: number): ByGroup {
    return this.bestWhere((row) => row.sk_team_lev <= teamLevel);
  }

  private bestWhere(fits: (row: s_card_talent_item) => boolean): ByGroup {
    const found = this.best.values().filter(fits);
    return Object.assign(keyMap(), Object.fromEntries(found.map((row) => [row.sk_talent_group, row])));
  }

  QueryChip(chip: number): s_card_talent_item | undefined {
    return this.getItem(chip - CHIP);
  }

  QueryChipType(talentType: number): number {
    return talentType + CHIP;
  }

  /** Whether the talent is only material for improving other talents. */
  static GetIsMaterial(talentType: number): boolean {
    return ZX_GLOBAL.Material_Talent.includes(talentType);
  }
}
TBDataMgr.DclIns(s_card_talent, 's_card_talent');
