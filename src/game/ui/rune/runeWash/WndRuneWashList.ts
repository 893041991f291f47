import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { Pager } from '#game/ui/common/Pager';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { TextInput } from '#platform/ui/TextInput';
import type { RuneInfo } from '../runes/RuneInfo';
import { WndRuneWashList_tbl } from './WndRuneWashList_tbl';
import { hasSkillNamed, washMaterials } from './washMaterials';

const NOTHING_FOUND = 3999999999;
const PAGE_SIZE = 6;

const parts = {
  list: rows(WndRuneWashList_tbl),
  g_none: Group,
  EditStr: TextInput,
  btnSend: Button,
  btnback: Button,
  g_PageBtn: Group,
  pre: Button,
  next: Button,
  pageDes: Label,
};

/** The runes that can be used up in a wash, page by page. The player can search for a skill. */
export class WndRuneWashList extends UIBase<typeof parts> {
  static get Ins(): WndRuneWashList {
    return singleton(this);
  }

  /** The ids of runes that are left out. */
  RuneID: readonly number[] = [];
  private mIdCard = 0;
  /** The skill that the player has searched for. */
  private sought = '';
  private readonly pager = new Pager<RuneInfo>(PAGE_SIZE);

  Open(excludedIds: readonly number[], cardId: number): void {
    this.RuneID = excludedIds;
    this.mIdCard = cardId;
    UIMgr.Ins.OpenWindow(WND.WndRuneWashList);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.pre, () => this.pager.turn(-1) && this.PartUI_Page());
    this.tap(ui.next, () => this.pager.turn(1) && this.PartUI_Page());
    this.tap(ui.btnSend, () => this.OnBtnSearch());
    this.tap(ui.btnback, () => this.search(''));
  }

  override OnUpdateUI(): void {
    this.pager.items = this.found;
    this.PartUI_Page();
  }

  override OnHideWindow(): void {
    this.pager.reset();
    this.sought = '';
  }

  ReloginClearData(): void {
    this.RuneID = [];
    this.mIdCard = 0;
  }

  private get found(): RuneInfo[] {
    return washMaterials(this.RuneID, this.mIdCard).filter((rune) => !this.sought || hasSkillNamed(rune, this.sought));
  }

  private search(skill: string): void {
    this.sought = skill;
    this.pager.reset();
    this.OnUpdateUI();
  }

  private PartUI_Page(): void {
    const { ui, pager } = this;
    ui.list.dataProvider = new ArrayCollection(pager.shown);
    pager.draw(ui.pre, ui.pageDes, ui.next);
    visible(ui.g_PageBtn, pager.count > 1);
    visible(ui.g_none, !pager.items.length);
  }

  private OnBtnSearch(): void {
    const { EditStr: input } = this.ui;
    this.search(input.text.trim());
    input.text = '';
    if (this.pager.items.length) return;
    errorTip_strGet(NOTHING_FOUND);
    this.search('');
  }
}

registerWindow('WndRuneWashList', WndRuneWashList, parts, DIALOG);
