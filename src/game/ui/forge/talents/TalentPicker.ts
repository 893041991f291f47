import { strGet } from '#core/base/strings';
import { each, rows } from '#core/ui/parts';
import { ChoiceWindow } from '#game/ui/hero/choose/ChoiceWindow';
import { PositionTabs } from '#game/ui/rune/talents/PositionTabs';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { WndChoiceTalentTbl } from './WndChoiceTalentTbl';

export const pickerParts = {
  DataList: rows(WndChoiceTalentTbl),
  title: Label,
  lbl_none: Label,
  gTab: Group,
  btnTab: each(ToggleButton, 0, 4),
  btnGo: Button,
};

/** Picks talents, by their ids, under tabs for their positions. */
export abstract class TalentPicker extends ChoiceWindow<number, typeof pickerParts> {
  protected readonly mTab = new PositionTabs(() => this.OnUpdateUI());
  protected abstract readonly words: { readonly title: number; readonly none: number };

  /** Leads to where the player can get more talents. */
  protected abstract OnBtnGo(): void;

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    const { ui } = this;
    this.tap(ui.btnTab, (pos) => this.mTab.choose(ui.btnTab, pos));
    this.tap(ui.btnGo, () => this.OnBtnGo());
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    const { ui, words } = this;
    ui.title.text = strGet(words.title);
    ui.lbl_none.text = strGet(words.none);
    this.mTab.show(ui.btnTab);
  }
}
