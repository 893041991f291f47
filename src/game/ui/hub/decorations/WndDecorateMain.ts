import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_decorate, type s_decorate_item } from '#game/data/tables/s_decorate';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { chatBubbles, DECORATE_MAIN_TAB, lookFaces, nameFrames, tabOf } from './decorationKinds';
import { WndDecorate } from './WndDecorate';
import { WndDecorateBubble } from './WndDecorateBubble';
import { WndDecorateIcon } from './WndDecorateIcon';
import { WndDecorateNamecard } from './WndDecorateNamecard';

const parts = {
  btnTab: each(ToggleButton, 0, 3),
  ComDecorateIcon: WndDecorateIcon,
  ComDecorateHeadFrame: WndDecorate,
  ComDecorateNameFrame: WndDecorateNamecard,
  ComDecorateChatBubble: WndDecorateBubble,
};

/** The player's decorations, a page for each kind. */
export class WndDecorateMain extends UIBase<typeof parts> {
  static get Ins(): WndDecorateMain {
    return singleton(this);
  }

  private mTab = DECORATE_MAIN_TAB.LOOK_FACE;
  /** The decoration that the page chooses when it is shown. */
  private sinfo?: s_decorate_item;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndDecorateMain);
  }

  /** Opens the page of the head frames, with this one chosen. */
  OpenByInfo(idDecoration: number): void {
    this.OpenByType(DECORATE_MAIN_TAB.HEAD_FREAM, idDecoration);
  }

  OpenByType(tab: DECORATE_MAIN_TAB, idDecoration: number): void {
    this.mTab = tab;
    this.sinfo = s_decorate.Ins.Query(idDecoration);
    this.Open();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => {
      this.mTab = tab;
      this.OnUpdateUI();
    });
  }

  override OnInit(): void {
    for (const event of [Evt.decorationsArrived, Evt.bagRecordChanged, Evt.lookFaceAnswered]) this.AddObserver(event, this.OnUpdateUI);
    for (const event of [Evt.decorationAnswered, Evt.wornDecorationAnswered]) this.AddObserver(event, this.OnDecorationChanged);
  }

  override OnUpdateUI(): void {
    for (const [tab, page] of this.pages.entries()) {
      const isShown = tab === this.mTab;
      this.ui.btnTab[tab].selected = isShown;
      visible(page, isShown);
      if (isShown) page.UpdSkinName(this.sinfo);
      else page.OnClear();
    }
    this.sinfo = undefined;
  }

  override OnHideWindow(): void {
    this.mTab = DECORATE_MAIN_TAB.LOOK_FACE;
    for (const page of this.pages) page.OnClear();
  }

  /** The pages by tab. */
  private get pages() {
    const { ui } = this;
    return [ui.ComDecorateIcon, ui.ComDecorateHeadFrame, ui.ComDecorateNameFrame, ui.ComDecorateChatBubble];
  }

  /** After a change the page chooses the decoration that is worn now. */
  private OnDecorationChanged(): void {
    this.pages[this.mTab].OnClear();
    this.OnUpdateUI();
  }
}

const needSkins = [lookFaces, nameFrames, chatBubbles].map(({ rowSkin }) => rowSkin);
registerWindow('WndDecorateMain', WndDecorateMain, parts, { need_black: true, ani: true, needSkins });
registerEntrance(Func.decorations, { open: (itemType) => WndDecorateMain.Ins.OpenByType(tabOf(itemType), itemType) });
