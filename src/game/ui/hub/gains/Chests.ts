import type { UIBase } from '#core/window/UIBase';
import type { ItemBase } from '#game/data/ItemBase';
import { AchieveState } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { AchiState } from '#game/flag/achi';
import { SetBoxImg } from '#game/ui/common/main/badges';
import { UIEffect } from '#game/ui/common/UIEffect';
import { EftPos, tmpEft, type UIEftParam } from '#game/ui/common/UIEftParam';
import { TipsReward } from '#game/ui/hub/gains/TipsReward';
import { playSound } from '#game/ui/hub/playSound';
import { Button } from '#platform/ui/controls/Button';
import type { UIComponent } from '#platform/ui/UIComponent';

const OPENING_SOUND = 'kaiqi_mp3';
const PREVIEWED = 3;

/**
 * The chests along a progress bar. A chest that can be claimed shakes, and its button is hidden; when the claim is confirmed, it opens. The
 * skin has a numbered button and a numbered group for the effect of each chest: see `<t:Chest/>` and `<t:HallChest/>`.
 */
export class Chests {
  /** The chest that was claimed last, until it has opened. */
  private mBoxIndex?: number;
  private isOpening = false;

  /** `sizeOf` returns the number at the end of the chest's animations: 2 for "d_open2". */
  constructor(
    private readonly window: Pick<UIBase, 'ctr' | 'curSkin'>,
    private readonly effectPart: string,
    private readonly sizeOf: (chest: number) => number,
    private readonly buttonPart = 'btnBox',
  ) {}

  /** Whether a chest is opening. */
  get isBusy(): boolean {
    return this.isOpening;
  }

  /** The chest that was claimed and has not begun to open. */
  get awaited(): number | undefined {
    return this.isOpening ? undefined : this.mBoxIndex;
  }

  /** Draws a chest, unless it is opening. */
  show(chest: number, state: AchiState | AchieveState): void {
    if (this.isOpening && chest === this.mBoxIndex) return;
    const button = this.window.ctr(this.buttonPart + chest, Button);
    const isClaimable = state === AchiState.claimable;
    shakeChest(this.holderOf(chest), this.sizeOf(chest), isClaimable);
    if (button) button.visible = !isClaimable;
    SetBoxImg(button, state === AchiState.claimed ? AchieveState.claimed : AchieveState.running);
  }

  /** Shows the rewards of a chest in a bubble. */
  preview(chest: number, rewards: readonly ItemBase[]): void {
    const skin = this.window.curSkin;
    if (skin) TipsReward.Ins.Create(rewards, this.buttonPart + chest, skin);
  }

  previewGift(chest: number, gift: number): void {
    this.preview(chest, s_gift.Ins.Query(gift).slice(0, PREVIEWED));
  }

  /** Call when the claim of a chest has been sent. */
  note(chest: number): void {
    this.mBoxIndex = chest;
    this.isOpening = false;
  }

  /** Opens the claimed chest, and calls `redraw` at the end. If no chest was claimed, it calls `redraw` at once. */
  open(redraw: () => void): void {
    const chest = this.awaited;
    if (chest === undefined) {
      redraw();
      return;
    }
    this.isOpening = true;
    openChest(this.holderOf(chest), this.sizeOf(chest), () => {
      this.forget();
      redraw();
    });
  }

  /** Call in `OnHideWindow`. */
  forget(): void {
    this.mBoxIndex = undefined;
    this.isOpening = false;
  }

  private holderOf(chest: number): UIComponent | undefined {
    return this.window.ctr(`${this.effectPart}${chest}`);
  }
}

/** `size` is the number at the end of the animation's name. */
const chestEffect = (action: string, size: number, scale: number): UIEftParam =>
  tmpEft.get().SetEft('xiangzi').SetAction(`${action}${size}`).SetEftPos(EftPos.bottom).SetScale(scale);

/** Lets a chest shake in `holder` while it can be claimed. */
export function shakeChest(holder: UIComponent | undefined, size: number, isClaimable: boolean, scale = 1): void {
  UIEffect.DelSeqAni(holder);
  if (isClaimable) UIEffect.AddEffectFront(holder, chestEffect('d_baoxiang', size, scale));
}

/** Opens a chest in `holder`, and calls `then` at the end. */
export function openChest(holder: UIComponent | undefined, size: number, then: () => void, scale = 1): void {
  playSound(OPENING_SOUND);
  UIEffect.DelSeqAni(holder);
  if (holder?.parent) UIEffect.AddEffectFront(holder, chestEffect('d_open', size, scale).SetPlayCount(1).SetCB(then));
  else then();
}
