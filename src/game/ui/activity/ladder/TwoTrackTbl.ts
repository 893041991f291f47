import { errorTip_strGet } from '#core/base/tips';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_gift } from '#game/data/tables/s_gift';
import { OrderState } from '#game/model/RewardOrderMgr';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { LadderTbl, type StepButton } from './LadderTbl';
import { type Rail, railParts, showRail } from './rail';
import { actionOfStep, isDue, type Side, type StepAction } from './steps';
import { type LadderSlots, showTrack, type TrackLook } from './tracks';

const BUY = 10100601;
const GO = 10100602;
const CLAIM = 10100604;
const CLAIMED = 10100606;
const CLAIM_EARLIER_FIRST = 30000008;

const BUTTONS: Readonly<Record<StepAction, StepButton>> = {
  go: { label: GO, skin: ButtonSkin.idle },
  claim: { label: CLAIM, skin: ButtonSkin.main },
  claimEarlier: { label: CLAIM, skin: ButtonSkin.main },
  buyFirst: { label: BUY, skin: ButtonSkin.idle },
  buySecond: { label: BUY, skin: ButtonSkin.idle },
  none: { label: CLAIMED, skin: ButtonSkin.main, enabled: false },
};

/** A side with the package of `s_gift` that it brings. */
export type GiftSide = Side & { readonly gift: number };

/** A step whose button leads to the task, claims both tracks, or sells the track that is still locked. */
export abstract class TwoTrackTbl<P extends Parts = NoParts, D = unknown> extends LadderTbl<P & typeof railParts, D> {
  OnDataChg(): void {
    const { sides, slots } = this;
    showTrack(slots.free, lookOf(sides[0]));
    showTrack(slots.paid, lookOf(sides[1]));
    showRail(this.ui as Ui<typeof railParts>, this.rail);
    this.showButton(this.buttonFor(actionOfStep(...sides)), sides.some(isDue));
  }

  protected abstract get sides(): readonly [GiftSide, GiftSide];
  protected abstract get slots(): LadderSlots;
  protected abstract get rail(): Rail;
  protected abstract go(): void;
  protected abstract claim(): void;
  protected abstract buy(track: 1 | 2): void;

  protected buttonFor(action: StepAction): StepButton {
    return BUTTONS[action];
  }

  protected OnBtnGet(): void {
    const action = actionOfStep(...this.sides);
    if (action === 'go') this.go();
    else if (action === 'claim') this.claim();
    else if (action === 'claimEarlier') errorTip_strGet(CLAIM_EARLIER_FIRST);
    else if (action !== 'none') this.buy(action === 'buyFirst' ? 1 : 2);
  }
}

const lookOf = ({ gift, state, isOpen }: GiftSide): TrackLook => ({
  items: s_gift.Ins.Query(gift),
  isTaken: state === OrderState.claimed,
  isLocked: !isOpen,
});

registerView('TwoTrackTbl', TwoTrackTbl, railParts);
