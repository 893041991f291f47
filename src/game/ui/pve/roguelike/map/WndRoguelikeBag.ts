/*
 * Lists the temporary items of the run, which it reads from `RoguelikeMgr` and does not keep
 * itself. It redraws when the bag's event arrives while the window is in use.
 */
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemTbl } from '#game/ui/common/items/ItemTbl';
import { WND } from '#game/ui/windows';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { RoguelikeMgr } from '../RoguelikeMgr';

const parts = { DataList: rows(ItemTbl), g_none: UIComponent };

/** What the player has found on this run. */
export class WndRoguelikeBag extends UIBase<typeof parts> {
  static get Ins(): WndRoguelikeBag {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeBag);
  }

  override OnInit(): void {
    this.AddObserver(Evt.roguelikeBagArrived, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    // The list is read afresh at each update, so nothing here has to be cleared on closing.
    const found = RoguelikeMgr.Ins.GetTmpItems();
    fillList(this.ui.DataList, found);
    // An empty bag shows the `g_none` part instead of a blank list.
    visible(this.ui.g_none, !found.length);
  }
}

registerWindow('WndRoguelikeBag', WndRoguelikeBag, parts, DIALOG);
