import { singleton } from '#core/host/singleton';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { UIBase } from '#core/window/UIBase';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { s_guide2_item } from '#game/data/tables/s_guide2';
import { WND } from '#game/ui/windows';
import type { Bitmap } from '#platform/display/Bitmap';
import { Rectangle } from '#platform/display/geometry';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { darkLayer, holeOver } from './darkLayer';
import { Guide2Manager } from './Guide2Manager';
import { GuideRect } from './GuideRect';
import { WndFinger } from './WndFinger';
import { WndFingerMgr } from './WndFingerMgr';

/** While it waits, the way out shows after so long. */
const SKIP_AFTER_MS = 4000;
/** Whoever touches the way out within this time after it has come means what it covers. */
const UNSEEN_MS = 400;
const DEFAULT_DARKNESS = 0.35;

const parts = {
  btnSkip: Button,
  guideRect: GuideRect,
  black: Group,
  gGuide: Group,
  blackR: UIComponent,
  gIntro: Group,
  intro: Label,
  sT1: TweenGroup,
};

/** The overlay of a guide. While a step waits for its control it covers the screen; then it leaves a hole over the control. */
export class WndGuide2 extends UIBase<typeof parts> {
  static get Ins(): WndGuide2 {
    return singleton(this);
  }

  private readonly mFinger = new WndFinger();
  /** Set while the guide waits and shows no control. */
  private mDoInBack = true;
  private mTimeOutSkip = 0;
  private mCtrl?: UIComponent;
  private mInfo?: s_guide2_item;
  private dark?: Bitmap;

  Open(): void {
    this.mDoInBack = true;
    UIMgr.Ins.OpenRefresh(WND.WndGuide2);
  }

  Close(): void {
    UIMgr.Ins.CloseWindow(WND.WndGuide2);
  }

  DoBack(): void {
    this.mDoInBack = true;
    this.OnUpdateUI();
  }

  /** Opens it again if a change of tabs has closed it meanwhile. */
  DoShow(control: UIComponent, row: s_guide2_item): void {
    this.mCtrl = control;
    this.mInfo = row;
    this.mDoInBack = false;
    UIMgr.Ins.OpenRefresh(WND.WndGuide2);
  }

  UpdatePos(control: UIComponent, row: s_guide2_item): void {
    this.mCtrl = control;
    this.mInfo = row;
    if (!this.mDoInBack) this.OnUpdateUI();
  }

  IsGuideing(): boolean {
    return UIMgr.Ins.IsWndVisible(WND.WndGuide2);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnSkip, () => Guide2Manager.Ins.SkipGuide());
  }

  override OnInit(): void {
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, this.OnUpdateUI, this);
    UIMgr.Ins.AddListener(UIEvent.ON_OPEN_WINDOW, this.OnOpenWindow, this);
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    const { ui, mCtrl, mInfo, mDoInBack: waits } = this;
    ui.gGuide.visible = !waits;
    ui.blackR.visible = waits;
    ui.guideRect.control = waits ? undefined : mCtrl;
    if (waits) this.mFinger.Release();
    else if (mCtrl && mInfo) this.pointAt(mCtrl, mInfo);

    if (waits) {
      this.hideSkip();
      this.mTimeOutSkip = setTimeOut(this.offerSkip, this, SKIP_AFTER_MS);
    } else this.offerSkip();
  }

  override OnHideWindow(): void {
    this.mCtrl = this.mInfo = undefined;
    this.mDoInBack = true;
    this.mFinger.Release();
    ZXScrObserver.removeEventListener(ZXScrObserver.SIZE_CHG, this.OnUpdateUI, this);
    UIMgr.Ins.RemoveListener(UIEvent.ON_OPEN_WINDOW, this.OnOpenWindow, this);
    this.ui.sT1.stop();
    this.ui.guideRect.control = undefined;
    this.hideSkip();
    this.dropDark();
  }

  override OnNeverShown(): void {
    this.OnHideWindow();
  }

  /** The overlay lets no finger through that could open the window again. */
  private OnOpenWindow({ data: id }: { readonly data: number }): void {
    const window = UIMgr.Ins.QuerySkin(id);
    if (window) window.isAwaited = true;
  }

  private pointAt(control: UIComponent, row: s_guide2_item): void {
    const { ui, curSkin } = this;
    const { width, height } = control;
    const { sk_ctrl_offX: offX, sk_ctrl_offY: offY } = row;
    const onStage = control.localToGlobal();
    const { x, y } = ui.gGuide.globalToLocal(onStage.x, onStage.y);
    this.DrawMask(new Rectangle(x + offX, y + offY, width, height), row);
    WndFingerMgr.ShowFinger(this.mFinger, control, curSkin, { offX, offY });

    ui.gIntro.visible = !!row.sk_intro;
    if (!row.sk_intro) return;
    ui.gIntro.x = x + width / 2 + row.sk_intro_offX;
    ui.gIntro.y = y + height / 2 + row.sk_intro_offY;
    ui.intro.text = row.sk_intro;
    this.PlayUITween(ui.sT1, 0);
  }

  private DrawMask(box: Rectangle, { sk_ctrl_r, sk_black_alpha }: s_guide2_item): void {
    this.dropDark();
    this.dark = this.ui.black.addChild(darkLayer(holeOver(box, sk_ctrl_r), sk_black_alpha ?? DEFAULT_DARKNESS));
  }

  private dropDark(): void {
    this.dark?.parent?.removeChild(this.dark);
    this.dark?.texture?.data.dispose();
    this.dark = undefined;
  }

  /** Also before any row is shown, for a first step whose control never comes must not lock the game. */
  private offerSkip(): void {
    const { btnSkip } = this.ui;
    if (this.mInfo?.sk_skip_hide) this.hideSkip();
    else if (!btnSkip.visible) {
      clearTimeOut(this.mTimeOutSkip);
      // For a moment it takes no touch, because a finger there means what it has just covered.
      Object.assign(btnSkip, { visible: true, touchEnabled: false });
      this.mTimeOutSkip = setTimeOut(() => (btnSkip.touchEnabled = true), this, UNSEEN_MS);
    }
  }

  private hideSkip(): void {
    clearTimeOut(this.mTimeOutSkip);
    this.ui.btnSkip.visible = false;
  }
}

registerWindow('WndGuide2', WndGuide2, parts, { opensByItself: true });
