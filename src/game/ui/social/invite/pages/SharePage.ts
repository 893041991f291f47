import { each, type NoParts, type Parts, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { ShareFlag } from '#game/flag/social/ShareFlag';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';

const TABS = [
  { window: WND.WndAct_InviteFriend_Share, dot: 'Share_ShareFlag' },
  { window: WND.WndAct_InviteFriend_Lev, dot: 'Share_LevFlag' },
  { window: WND.WndAct_InviteFriend_Power, dot: 'Share_PowerFlag' },
  { window: WND.WndAct_InviteFriend_Ach, dot: 'Share_AchFlag' },
] as const;

const tabParts = { btnPage: each(ToggleButton, 0, 3), pageFlag: each(UIComponent, 0, 3) };

/** The base of the four pages for sharing. It has tabs that lead to the others. Overriding methods must call those of this class. */
export abstract class SharePage<P extends Parts = NoParts> extends UIBase<P & typeof tabParts> {
  protected readonly subscriptions = new Subscriptions(this);

  override OnCreateWindow(): void {
    this.tap(this.tabs.btnPage, (tab) => this.turnTo(TABS[tab].window));
  }

  override OnInit(): void {
    this.subscriptions.onFlag(ShareFlag.Ins, this.OnFlag);
    this.OnFlag();
    // The previous page is closed only now, so that there is no gap while the skin is loaded.
    for (const { window } of TABS) if (window !== this.curSkin?.ID) UIMgr.Ins.CloseWindow(window);
  }

  protected OnFlag(): void {
    for (const [tab, { window, dot }] of TABS.entries()) {
      this.tabs.btnPage[tab].selected = window === this.curSkin?.ID;
      visible(this.tabs.pageFlag[tab], ShareFlag.Ins[dot]);
    }
  }

  private turnTo(window: number): void {
    this.OnFlag();
    if (window !== this.curSkin?.ID) UIMgr.Ins.OpenWindow(window);
  }

  private get tabs(): Ui<typeof tabParts> {
    return this.ui as Ui<typeof tabParts>;
  }
}

registerView('SharePage', SharePage, tabParts);
