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
 * The chests along a bar of progress. One that can be claimed shakes in place of its button; one whose claim is confirmed opens.
 * The skin has a button and a group for the effect for each, by their numbers: see `<t:Chest/>` and `<t:HallChest/>`.
 */
export class Chests {
  /** The chest whose claim is on its way. */
  private mBoxIndex?: number;
  private isOpening = false;

  /** `sizeOf` gives the number of a chest's look among the actions of the effect. */
  constructor(
    private readonly window: Pick<UIBase, 'ctr' | 'curSkin'>,
    private readonly effectPart: string,
    private readonly sizeOf: (chest: number) => number,
    private readonly buttonPart = 'btnBox',
  ) {}

  /** Whether a chest opens just now. */
  get isBusy(): boolean {
    return this.isOpening;
  }

  /** The noted chest, until it begins to open. */
  get awaited(): number | undefined {
    return this.isOpening ? undefined : this.mBoxIndex;
  }

  /** A chest that is opening is left alone. */
  show(chest: number, state: AchiState | AchieveState): void {
    if (this.isOpening && chest === this.mBoxIndex) return;
    const button = this.window.ctr(this.buttonPart + chest, Button);
    const isClaimable = state === AchiState.claimable;
    shakeChest(this.holderOf(chest), this.sizeOf(chest), isClaimable);
    if (button) button.visible = !isClaimable;
    SetBoxImg(button, state === AchiState.claimed ? AchieveState.claimed : AchieveState.running);
  }

  /** Shows what is in it. */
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

  /** Opens the awaited chest and then redraws; without one it redraws at once. */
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

/** `size` is the number of the chest's look among the actions of the effect. */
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
