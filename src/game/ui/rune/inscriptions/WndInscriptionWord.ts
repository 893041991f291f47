import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_inscription_word, type s_inscription_word_item } from '#game/data/tables/s_inscription_word';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { WndInscriptionWordTbl } from './WndInscriptionWordTbl';

const parts = { btnTab: each(ToggleButton, 0, 1), list: rows(WndInscriptionWordTbl) };

/** The attributes that inscriptions can have: the common ones on one tab, the exclusive ones on the other. */
export class WndInscriptionWord extends UIBase<typeof parts> {
  static get Ins(): WndInscriptionWord {
    return singleton(this);
  }

  private mTab = 0;
  private readonly mList = new ArrayCollection<s_inscription_word_item>();

  Open(tab = 0): void {
    this.mTab = tab;
    UIMgr.Ins.OpenWindow(WND.WndInscriptionWord);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnTab, (tab) => {
      this.mTab = tab;
      this.OnUpdateUI();
    });
  }

  override OnUpdateUI(): void {
    selectOnly(this.ui.btnTab, this.mTab);
    fillList(this.ui.list, [...s_inscription_word.Ins.Query(this.mTab)], this.mTab);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mTab = 0;
  }
}

registerWindow('WndInscriptionWord', WndInscriptionWord, parts, DIALOG);
