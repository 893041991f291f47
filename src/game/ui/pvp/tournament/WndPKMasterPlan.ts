/*
 * Draws the bracket and the champion from the matches of the shown edition. A redraw walks through
 * SLOTS, lets seatOf find the player of each slot, and gives the result to the slot's view. The
 * window keeps no data itself, so stored matches appear as soon as an event calls OnUpdateUI. The
 * champion is a separate step, because his details can arrive later than the bracket.
 */
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { Heard } from '#game/msg/EventData';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { BracketSlot } from './BracketSlot';
import { SLOTS, seatOf } from './bracket';
import { replayBattle, shownEdition } from './MasterPage';
import { FINAL } from './schedule';

/**
 * Adding and removing the effect must use the same name.
 */
const GLOW = 'ui_hbzw';

/** For slot 12, "h12" is the player, and "w12" the mark of the winner. */
const slotParts: object = Object.fromEntries(
  SLOTS.flatMap(([, slots]) => slots).flatMap((slot) => [
    [`h${slot}`, BracketSlot],
    [`w${slot}`, UIComponent],
  ]),
);

/**
 * The slot parts have the type `object`, so names such as h12 are unknown to the type checker.
 * OnUpdateUI gets them through `ctr` with their class instead.
 */
const parts = { ...slotParts, h0: UIComponent, h0_pos: Label, img_head: Image, g_lev: UIComponent, lev: Label, btnReplay: Button };

/**
 * Looks up the edition at each call, so the result is never from an edition shown earlier. Groups
 * count from 0 within a round.
 */
const matchOf = (round: number, group: number) => shownEdition().GetChamptionInfo(round, group);

/** The plan of the last eight players, with the champion in the middle. */
export class WndPKMasterPlan extends UIBase<typeof parts> {
  static get Ins(): WndPKMasterPlan {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndPKMasterPlan);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnReplay, () => replayBattle(matchOf(FINAL, 0)?.idBattle));
  }

  override OnInit(): void {
    for (const event of [Evt.masterBracketStored, Evt.masterBattlesStored]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.playerDetailsArrived, this.OnPlayerArrived);
  }

  override OnUpdateUI(): void {
    for (const [round, slots] of SLOTS)
      for (const [index, slot] of slots.entries()) {
        // Two neighbours share a group: index 3 of the quarterfinals is slot 4, the second fighter
        // of group 1.
        const seat = seatOf(matchOf, round, index);
        // The battle passed here is the one that led to this slot. For slot 34, index 1 of the
        // semifinals, it is that of quarterfinal group 1, played by slots 3 and 4.
        this.ctr(`h${slot}`, BracketSlot)?.Show(round, seat, matchOf(round - 1, index)?.idBattle);
        visible(this.ctr(`w${slot}`, UIComponent), seat.hasWon);
      }
    this.PartUI_Champion();
  }

  /**
   * The event names one player, and details of anybody but the winner of the final do not change
   * the middle.
   */
  private OnPlayerArrived({ data: id }: Heard<'playerDetailsArrived'>): void {
    if (id === matchOf(FINAL, 0)?.idWinner) this.PartUI_Champion();
  }

  /**
   * A champion counts as present when the final has a winner and his details are known. Until then
   * the place shows "1" without picture, level or replay button. The other branch also removes the
   * glow, which could remain from an earlier draw.
   */
  private PartUI_Champion(): void {
    const { ui } = this;
    const id = matchOf(FINAL, 0)?.idWinner;
    const champion = id ? shownEdition().GetPlayerInfo(id) : undefined;
    for (const part of [ui.g_lev, ui.img_head, ui.btnReplay]) visible(part, !!champion);
    ui.h0_pos.text = champion ? '' : '1';
    if (champion) {
      ui.lev.text = String(champion.lev);
      head.SetImg(ui.img_head, tmpHeadParam.get().SetCardType(champion.lookface).SetPlayerID(champion.id).SetSvip(champion.vip));
      UIEffect.AddEffectFront(ui.h0, tmpEft.get().SetEft(GLOW));
    } else UIEffect.DelSeqAni(ui.h0, GLOW);
  }
}

registerWindow('WndPKMasterPlan', WndPKMasterPlan, parts);
