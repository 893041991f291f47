import { singleton } from '#core/host/singleton';
import { ResetAnimationGroup } from '#core/ui/animations';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { UISoundEftMgr } from '#game/sound/UISoundEftMgr';
import { Delays } from '#game/ui/common/Delays';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { EftPos, tmpEft } from '#game/ui/common/UIEftParam';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { resources } from '#platform/resource/ResourceManager';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { baseStarOf } from './revealRules';
import { WndLotteryGet } from './WndLotteryGet';
import { WndLotteryGet2 } from './WndLotteryGet2';
import type { WndLotteryGetBase } from './WndLotteryGetBase';

const ANGEL = 'choukatianshi';
const ANGEL_FILES = [`${ANGEL}_tex_json`, `${ANGEL}_tex_png`, `${ANGEL}_ske_dbbin`];
const ANGEL_GROUP = 'tianshi';
const HALL_GROUP = 'ui_lottery';
const RESULT_GROUP = 'ui_lottery2';
const OPENING_SOUND = 'chouka4_mp3';
const STONES_SOUND = 'chouka_mp3';
const PRIORITY = 10;
const ANGEL_LIMIT_MS = 5000;
const CLOSE_AFTER_SKIP_MS = 50;
/** The picture of a hero's stone, by his star. */
const STONES: Readonly<Record<number, number | undefined>> = { 3: 1, 5: 2, 7: 3 };

enum Stage {
  closed = 0,
  opening = 1,
  loading = 2,
  stones = 3,
  fading = 4,
}

const parts = {
  btnSkip: Button,
  white: Group,
  item_one: Image,
  item: each(Image, 1, 10),
  L1: TweenGroup,
  L2: TweenGroup,
  L3_star3: TweenGroup,
  L4: TweenGroup,
  L5: TweenGroup,
  Skip: TweenGroup,
};

/** The animation between a draw and its result. Meanwhile it loads the pictures that the result needs. */
export class WndLotteryShow extends UIBase<typeof parts> {
  static get Ins(): WndLotteryShow {
    return singleton(this);
  }

  /** Despite its name, true when the result shows its buttons. */
  private mHideBtn = true;
  private mState = Stage.closed;
  /** How often the angel's animation has played to its end. */
  private mBonesCount = 0;
  /** Whether the result's pictures are loaded, or have taken too long. */
  private mIsComplete = false;
  /** Counts the openings. A wait that began in an earlier one does nothing when it ends. */
  private run = 0;
  private readonly delays = new Delays();

  static readonly keptAtRelogin = ['run'];

  Open(showButtons = true): void {
    this.mHideBtn = showButtons;
    this.mState = Stage.opening;
    this.mBonesCount = 0;
    UIMgr.Ins.OpenWindow(WND.WndLotteryShow);
  }

  IsSkinShow(): boolean {
    return !!this.curSkin;
  }

  GetClsIns(): WndLotteryGetBase {
    return this.mHideBtn ? WndLotteryGet.Ins : WndLotteryGet2.Ins;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnSkip, () => this.OnBtnSkip());
    this.AddCtrlLsn(ui.L1, this.beginLoading, Events.COMPLETE);
    this.AddCtrlLsn(ui.L3_star3, this.showResult, Events.COMPLETE);
    this.AddCtrlLsn(ui.L4, this.SimpleClose, Events.COMPLETE);
  }

  /** The animation begins here and not in `OnUpdateUI`, which also runs when a new day begins. */
  override OnInit(): void {
    super.OnInit();
    const { ui } = this;
    for (const animation of [ui.L5, ui.L4, ui.L3_star3, ui.Skip, ui.L2, ui.L1]) ResetAnimationGroup(animation);
    visible(ui.btnSkip, !MainCommon.HasInGuide());
    this.GetClsIns().ActionEnd = true;
    for (const { comp, eft, playcount, time } of ZX_GLOBAL.LOTTERY_SHOW_EFT)
      this.delays.after(time, () => UIEffect.AddEffectFront(this.ctr(comp), tmpEft.get().SetEft(eft).SetPlayCount(playcount)));
    // A sound that comes after its moment is not played. This one is small, and there before the angel.
    resources.load(OPENING_SOUND, () => {});
    this.loadThen(ANGEL_GROUP, ANGEL_FILES, ANGEL_LIMIT_MS, () => this.beginOpening());
  }

  override OnHideWindow(): void {
    this.run++;
    this.delays.cancel();
    UIEffect.DelSeqAni(this.ui.white);
    this.mState = Stage.closed;
    this.mBonesCount = 0;
    this.mIsComplete = false;
    this.mHideBtn = true;
  }

  /** Shows the result even if this window's skin could not be loaded. */
  override OnNeverShown(): void {
    this.GetClsIns().Open(true, this.mHideBtn);
  }

  /** Calls `goOn` when the files are loaded, have failed to load, or have taken too long. */
  private loadThen(group: string, keys: readonly string[], limitMs: number, goOn: () => void): void {
    const { run, mState: stage } = this;
    let isOver = false;
    const end = () => {
      if (isOver || run !== this.run || stage !== this.mState) return;
      isOver = true;
      goOn();
    };
    this.delays.after(limitMs, end);
    resources.createGroup(
      group,
      keys.filter((key) => resources.has(key)),
    );
    void resources.loadGroup(group, PRIORITY).then(end);
  }

  private beginOpening(): void {
    this.playAngel();
    this.PlayUITween(this.ui.L1, 0);
    UISoundEftMgr.Ins.PlayEft(OPENING_SOUND);
    // If the angel could not be loaded, her animation never reports its end.
    this.delays.after(ANGEL_LIMIT_MS, () => this.mBonesCount || this.OnAngelShown());
  }

  private playAngel(): void {
    const angel = tmpEft.get().SetEft(ANGEL).SetEftPos(EftPos.bottom);
    if (this.mState >= Stage.stones) angel.SetAction('d_ani');
    else angel.SetAction('d_show').SetPlayCount(1).SetCB(this.OnAngelShown, this);
    UIEffect.AddEffectFront(this.ui.white, angel);
  }

  private OnAngelShown(): void {
    this.mBonesCount++;
    this.endLoading();
    this.playAngel();
  }

  private beginLoading(): void {
    if (this.mState !== Stage.opening) return;
    this.mState = Stage.loading;
    this.PlayUITween(this.ui.L2, 0);
    const ofHall =
      resources.hasGroup(HALL_GROUP) && !resources.isGroupLoaded(HALL_GROUP) ? resources.group(HALL_GROUP).map(({ name }) => name) : [];
    this.loadThen(RESULT_GROUP, [...this.GetClsIns().GetPreLoadedReses(), ...ofHall], ZX_GLOBAL.LOTTERY_SHOW_L2, () => {
      this.mIsComplete = true;
      this.PlayUITween(this.ui.Skip, 0);
      this.endLoading();
    });
  }

  private endLoading(): void {
    if (this.mState !== Stage.loading || !this.mIsComplete || !this.mBonesCount) return;
    this.ui.L2.pause();
    this.mState = Stage.stones;
    this.UpdateStone();
    this.PlayUITween(this.ui.L3_star3, 0);
    UISoundEftMgr.Ins.PlayEft(STONES_SOUND);
  }

  private UpdateStone(): void {
    const { ui } = this;
    const stones = ZXLotteryMgr.Ins.GetLInfoList().map(({ itemType }) => {
      const star = baseStarOf(itemType);
      return star ? `ywUIeffect026_${STONES[star] ?? 0}_png` : undefined;
    });
    ui.item_one.source = stones.length === 1 ? stones[0] : undefined;
    for (const [n, image] of ui.item.entries()) image.source = stones.length > 1 ? stones[n - 1] : undefined;
  }

  private showResult(): void {
    if (this.mState !== Stage.stones) return;
    this.mState = Stage.fading;
    this.GetClsIns().Open(false, this.mHideBtn);
    this.PlayUITween(this.ui.L4, 0);
  }

  private OnBtnSkip(): void {
    if (this.mState === Stage.closed) return;
    // While this window fades out, the result is open already. Opening it again would reveal its first hero twice.
    if (this.mState !== Stage.fading) this.GetClsIns().Open(true, this.mHideBtn);
    this.mState = Stage.closed;
    this.ui.L3_star3.pause();
    this.PlayUITween(this.ui.L5, 0);
    this.delays.after(CLOSE_AFTER_SKIP_MS, () => this.SimpleClose());
  }
}

registerWindow('WndLotteryShow', WndLotteryShow, parts, { needSkins: ['lottery_getSkin', 'lottery_getSRSkin'], tellsResult: true });
