import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpComfInfo } from '#core/window/ConfirmInfo';
import { UIBase } from '#core/window/UIBase';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { POSTBOX_CHANGED, Postbox } from './Postbox';
import { WndPostbox_Tbl } from './WndPostbox_Tbl';

const parts = {
  list: rows(WndPostbox_Tbl),
  txt_none: Label,
  /** All letters, and those with something to take. */
  tab: each(Button, 0, 1),
  btnAll: Button,
  dot: UIComponent,
  twAll: TweenGroup,
};

/** The window with the player's letters, each in a row. */
export class WndPostbox extends UIBase<typeof parts> {
  static get Ins(): WndPostbox {
    return singleton(this);
  }

  private tab = 0;

  override OnCreateWindow(): void {
    this.tap(this.ui.tab, (n) => this.OnTab(n));
    this.tap(this.ui.btnAll, () => this.OnBtnAll());
  }

  override OnInit(): void {
    this.AddObserver(POSTBOX_CHANGED, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { letters, hasNew } = Postbox.Ins;
    const listed = this.tab ? letters.filter((letter) => !letter.taken) : letters;
    fillList(ui.list, listed, this.tab);
    for (const [n, button] of ui.tab.entries()) button.enabled = n !== this.tab;
    visible(ui.txt_none, !listed.length);
    visible(ui.dot, hasNew);
    ui.btnAll.enabled = hasNew;
  }

  private OnTab(n: number): void {
    this.tab = n;
    this.OnUpdateUI();
  }

  private OnBtnAll(): void {
    tmpComfInfo.get().SetBtnNum(2).SetContent('Take everything?').SetCbFunc(this.TakeAll, this).OpenWnd();
  }

  private TakeAll(): void {
    Postbox.Ins.Take(...Postbox.Ins.letters.map((letter) => letter.id));
    this.PlayUITween(this.ui.twAll, 0);
  }
}

registerWindow('WndPostbox', WndPostbox, parts, DIALOG);
