import type { Point } from '#core/base/geometry';
import { Observer } from '#core/host/Observer';
import { UIMgr } from '#core/window/UIMgr';
import { s_config } from '#game/data/tables/s_config';
import { WND } from '#game/ui/windows';
import { Group } from '#platform/ui/Group';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { UIEffect } from '../UIEffect';
import { tmpEft } from '../UIEftParam';
import { Flight, FlightMgr, type FlightPars } from './Flight';

export interface PrizePars extends FlightPars {
  readonly endX: number;
  readonly endY: number;
  /** The prize; it lights up when the flight lands. */
  readonly rewardCtr: UIComponent;
}

/** An effect and its action, if it has several. */
type Light = readonly [effect: string, action?: string];

/** Windows where prizes are drawn. */
export const DRAWS: readonly number[] = [WND.WndLuckyRoulette, WND.WndAct_TreasureSnatcher, WND.WndAct_LuckyCompass, WND.WndActMagicCall];

/** A light that flies from the button of a draw to the prize. It ends early when none of `windows` is open any more. */
export abstract class PrizeFlight extends Flight<PrizePars> {
  protected abstract readonly flying: Light;
  protected abstract readonly landing: Light;
  protected readonly windows: readonly number[] = DRAWS;

  protected override makeHolder(): UIComponent {
    return new Group();
  }

  protected override findTarget({ endX, endY }: PrizePars): Point {
    return { x: endX, y: endY };
  }

  protected override get lastingMs(): number {
    return s_config.Ins.QueryVal('FLY_LUCKROTATE_LASTTIME');
  }

  protected override onStart(holder: UIComponent): void {
    light(holder, this.flying, -1);
  }

  override onLanded(): void {
    light(this.mPars?.rewardCtr, this.landing, 1);
  }

  override OnUpdate(elapsed: number): void {
    if (this.windows.some((id) => UIMgr.Ins.IsWndVisible(id))) super.OnUpdate(elapsed);
    else this.Release();
  }
}

function light(control: UIComponent | undefined, [effect, action = '']: Light, count: number): void {
  UIEffect.AddEffectFront(control, tmpEft.get().SetEft(effect).SetAction(action).SetPlayCount(count));
}

export abstract class PrizeFlightMgr extends FlightMgr<PrizePars> {
  protected override onAllLanded(): void {
    Observer.dispatchEvent(Evt.rewardIconsLanded);
  }
}
