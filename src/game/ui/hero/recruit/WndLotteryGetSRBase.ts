/*
 * Shows one hero with his full picture, either alone or as a step within the result of a draw.
 * Open stores the type and the wait and asks for the window; OnInit starts the clock and the
 * loading of the picture, and PartUI_Hero fills the window once the picture is there or the limit
 * has passed. A tap that closes the window leads to continueResults, where the result windows may
 * open the next hero here or show their grid. mCardType marks the reveal from Open until endReveal
 * clears it.
 */
import { ZXTimer } from '#core/base/ZXTimer';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { ResetAnimationGroup } from '#core/ui/animations';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsCardStar } from '#game/data/itemKinds';
import { s_card, type s_card_item } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_story } from '#game/data/tables/s_story';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetCardTypeFirstTimeFlag } from '#game/flag/hero/GetCardTypeFirstTimeFlag';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { CardSoundEftMgr } from '#game/sound/CardSoundEftMgr';
import { UISoundEftMgr } from '#game/sound/UISoundEftMgr';
import { Delays } from '#game/ui/common/Delays';
import { MainCommon } from '#game/ui/common/MainCommon';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { Events } from '#platform/events/GameEvent';
import { resources } from '#platform/resource/ResourceManager';
import { GetTime } from '#platform/time/clock';
import { onceWithin } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import { baseStarOf, canShareDraw, HELD_BACK_BY_DRAWS, HUR_STAR, SR_STAR, SSR_STAR, shareDraw } from './revealRules';
import type { WndLotteryGetBase } from './WndLotteryGetBase';

const OPENING_SOUND = 'chouka3_mp3';
const STAR_SOUND = 'star_mp3';
const CHECK_MS = 500;
/** The longest wait for the hero's picture. A later one comes into the open window. */
const PICTURE_LIMIT_MS = 3000;
/** The hero and his name take so long to appear. Whoever taps sooner still means what was there before. */
const SEEN_MS = 600;

/** Quality → the ribbon behind the hero's name, and the colours of the name. */
const RIBBONS: Readonly<Record<string, { image: string; colour?: number; stroke?: number } | undefined>> = {
  SR: { image: 'ywUIeffect003_16_png', colour: 0xffc3fe, stroke: 0x9f29b7 },
  SSR: { image: 'ywUIeffect003_17_png', colour: 0xffce58, stroke: 0x8e4d18 },
  HUR: { image: 'ywUIeffect003_18_png' },
};

const parts = {
  btnReturn0: Group,
  qqShareG: Button,
  img_card: Image,
  img_camp: Image,
  lbl_story: Label,
  card_intro: Label,
  card_name: Label,
  hur_name: Label,
  star2Qua: Image,
  qua_eff: Group,
  image0: Image,
  img_new: Image,
  getSR: Group,
  getSSR: Group,
  getHUR: Group,
  SRAni: TweenGroup,
  SSRAni: TweenGroup,
  HURAni: TweenGroup,
  sT: TweenGroup,
};

/** Reveals one hero with his full picture. */
export abstract class WndLotteryGetSRBase extends UIBase<typeof parts> {
  protected abstract readonly windowId: number;
  /** The hero who is revealed; 0 while the window is closed. */
  private mCardType = 0;
  private mWaitTime = 4000;
  private mEndTime = 0;
  /** When the player can have seen the hero. From then on a tap closes the window. */
  private seenAt = 0;
  /**
   * The clock is compared twice a second, so a window with a wait can close about half a second
   * after mEndTime.
   */
  private readonly mTimer = new ZXTimer(CHECK_MS);
  /** Newly gained types whose reveal has not shown the mark "New" yet. */
  private mArrNewCard: number[] = [];
  /** The item type that the server has sent. It may name a star besides the hero. */
  private mRealType = 0;
  private readonly delays = new Delays();

  /** `waitTime`: milliseconds after which the window closes by itself; 0 for never. */
  Open(cardType: number, waitTime = 0): void {
    if (ZX_GLOBAL.NO_CARD_IMG_SHOW.includes(cardType)) super.SimpleClose();
    else if (!s_card.Ins.Query(cardType)) log.warn(`${cardType} is no hero, and cannot be revealed`);
    else {
      // Both fields are set before the window opens: IsRevealing has to answer true during
      // loading, and OnInit reads the type and the wait.
      this.mCardType = cardType;
      this.mWaitTime = waitTime;
      UIMgr.Ins.OpenWindow(this.windowId);
    }
  }

  /** Already true while the window's skin is loading. */
  IsRevealing(): boolean {
    return this.mCardType !== 0;
  }

  IsSkinShow(): boolean {
    return !!this.curSkin;
  }

  /**
   * The result window reads this list when it chooses the heroes to reveal first. That has to
   * happen before the reveals, as each of them takes its type out.
   */
  GetArrNewCard(): readonly number[] {
    return this.mArrNewCard;
  }

  PushNewCard(cardType: number): void {
    this.mArrNewCard.push(cardType);
  }

  /**
   * Holds for one reveal only: OnInit reads the value, and endReveal sets it back to 0.
   */
  setRealType(itemType: number): void {
    this.mRealType = itemType;
  }

  /** Closes the reveal, and goes on with the result of the draw. */
  override SimpleClose(): void {
    if (!this.curSkin) return;
    this.ui.img_card.source = undefined;
    // The window closes before the results go on, because continueResults may open it again at
    // once for the next hero, and a later close would hit that reveal.
    super.SimpleClose();
    continueResults();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnReturn0, () => GetTime() >= this.seenAt && this.SimpleClose());
    this.tap(this.ui.qqShareG, shareDraw);
  }

  override OnShowPlayTw(): void {
    ResetAnimationGroup(this.ui.sT);
  }

  override OnInit(): void {
    UISoundEftMgr.Ins.PlayEft(OPENING_SOUND);
    // This is the latest moment for the first tap. PartUI_Hero moves it forward: if the picture
    // comes after 200 ms, taps count from 800 ms on instead of 3600.
    this.seenAt = GetTime() + PICTURE_LIMIT_MS + SEEN_MS;
    this.mTimer.addEventListener(Events.TIMER, this.OnTimer, this);
    this.mEndTime = GetTime() + this.mWaitTime;
    if (this.mWaitTime) this.mTimer.start();
    // The last two digits of a star item's type are its star, so a type ending in 05 gives 5.
    // Other types fall back to the base star of the hero.
    const baseStar = IsCardStar(this.mRealType) ? this.mRealType % 100 : baseStarOf(this.mCardType);
    visible(this.ui.qqShareG, s_card_frame.Ins.QueryQua(baseStar) === 'SSR' && canShareDraw());
    this.reveal();
  }

  override OnHideWindow(): void {
    this.mTimer.stop();
    // OnInit adds the listener on each opening, so it has to be removed here.
    this.mTimer.removeEventListener(Events.TIMER, this.OnTimer, this);
    this.delays.cancel();
    // After a draw of a single SSR the result window keeps its held notices back, so they are
    // released here, at the end of his reveal.
    if (results().some((result) => result.GetAgain())) Observer.dispatchEvent(Evt.heldAchievementTips, HELD_BACK_BY_DRAWS);
    this.endReveal();
  }

  /**
   * The window was asked for but did not appear. The results must still go on, or the heroes
   * queued behind this one would wait for a reveal that never ends.
   */
  override OnNeverShown(): void {
    this.endReveal();
    continueResults();
  }

  ReloginClearData(): void {
    this.mArrNewCard = [];
  }

  private reveal(): void {
    const row = s_card.Ins.Query(this.mCardType);
    if (!row) return;
    const owned = ZxCardMgr.Ins.QueryType(row.sk_id);
    // A single owned card of this type shows its actual star. With none or several it is unclear
    // which card is meant, so the star of the table is used.
    const star = owned.length === 1 ? owned[0].u32Star : row.sk_star;
    this.PartUI_Background(star);
    const picture = IconInfoMgr.Ins.QueryCardModelPic(row.sk_id);
    // The picture may arrive seconds later, when the window has been closed, hence the guard
    // around the callback.
    const show = this.whileShown(() => this.PartUI_Hero(row, star, picture));
    resources.load(picture, onceWithin(PICTURE_LIMIT_MS, show));
  }

  private endReveal(): void {
    const queue = GetCardTypeFirstTimeFlag.Ins;
    // Cleared before Notify, so that code which runs in answer and asks IsRevealing gets false.
    this.mCardType = this.mRealType = this.mEndTime = 0;
    queue.Notify();
    if (!queue.GetArrShow().length) getWnd('WndTipCompose').ShowArrDelay();
  }

  private OnTimer(): void {
    if (this.mWaitTime && GetTime() >= this.mEndTime) super.SimpleClose();
  }

  private PartUI_Background(star: number): void {
    const { ui } = this;
    for (const [at, ground, animation] of [
      [SR_STAR, ui.getSR, ui.SRAni],
      [SSR_STAR, ui.getSSR, ui.SSRAni],
      [HUR_STAR, ui.getHUR, ui.HURAni],
    ] as const) {
      // A star that equals none of the three levels leaves all grounds hidden. The animations are
      // reset in every case, since the hero before may have used another one.
      ground.visible = star === at;
      ResetAnimationGroup(animation);
      if (star === at) this.PlayUITween(animation, 0);
    }
  }

  private PartUI_Hero(row: s_card_item, star: number, picture: string): void {
    const { ui } = this;
    this.seenAt = GetTime() + SEEN_MS;
    // The hero before may finish what he is saying.
    if (row.sk_sound) CardSoundEftMgr.Ins.PlayEft(row.sk_sound, false);
    ui.img_card.source = picture;
    ui.img_camp.source = row.IsGodKing ? `ywbg388_8_${row.sk_sub_camp}_png` : `ywbg388_${row.sk_camp}_png`;
    ui.lbl_story.text = s_story.Ins.Query(row.sk_id)?.sk_BriefContent ?? '';
    ui.card_intro.text = row.sk_intro;
    visible(ui.lbl_story, ui.lbl_story.text !== row.sk_intro);
    this.PartUI_Name(row.sk_name, star);
    ui.img_new.visible = this.mArrNewCard.includes(row.sk_id);
    // Removes every entry of the type. With A, A, B in the list, the first reveal of A shows the
    // mark and leaves B, so a second A appears without it.
    this.mArrNewCard = this.mArrNewCard.filter((type) => type !== row.sk_id);

    // Star sounds of the hero before must not mix with these. Three stars sound at the delay, then
    // one gap and two gaps later.
    this.delays.cancel();
    for (let i = 0; i < star; i++)
      this.delays.after(ZX_GLOBAL.LOTTERY_STAR_DELAY + i * ZX_GLOBAL.LOTTERY_STAR_GAP, () => UISoundEftMgr.Ins.PlayEft(STAR_SOUND));
    this.PlayUITween(ui.sT, 0);
  }

  private PartUI_Name(name: string, star: number): void {
    const { ui } = this;
    // Qualities without a ribbon of their own borrow that of SR.
    const ribbon = RIBBONS[s_card_frame.Ins.QueryQua(star)] ?? RIBBONS.SR;
    ui.card_name.text = ui.hur_name.text = name;
    ui.card_name.visible = star !== HUR_STAR;
    ui.hur_name.visible = star === HUR_STAR;
    ui.image0.source = ribbon?.image;
    if (ribbon?.colour && ribbon.stroke) Object.assign(ui.card_name, { textColor: ribbon.colour, strokeColor: ribbon.stroke });
    MainCommon.SetStarQuaImage(ui.star2Qua, star);
    const glow = MainCommon.GetStarQuaEff(star);
    // The window is reused from hero to hero, so the old glow goes first, even if the new star has
    // none.
    UIEffect.DelSeqAni(ui.qua_eff);
    if (glow) UIEffect.AddEffectFront(ui.qua_eff, tmpEft.get().SetEft(glow));
  }
}

const results = (): WndLotteryGetBase[] => [getWnd('WndLotteryGet'), getWnd('WndLotteryGet2')];

/**
 * Both result windows are asked, and one without an open result ignores the call. The event is
 * sent in either case; the recruitment hall listens to it to enable its buttons again.
 */
function continueResults(): void {
  for (const result of results()) result.TimerContinue();
  Observer.dispatchEvent(Evt.cardRevealLeft);
}

registerView('WndLotteryGetSRBase', WndLotteryGetSRBase, parts);
