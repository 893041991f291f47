import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { WndActBack } from '../frame/WndActBack';
import { crazyRow } from './crazyRounds';

/** Parts of the skin that only the result of a real draw needs. */
const UNUSED = ['g_one', 'btnAgain', 'btnReturn', 'g_cost', 'btnShare', 'btnSkip', 'di2'];

const parts = { mult: each(Component, 0, 9) };

/** The ten heroes of one draw type in a round. */
export class Wnd_ShowGetCard extends UIBase<typeof parts> {
  static get Ins(): Wnd_ShowGetCard {
    return singleton(this);
  }

  private type = 0;
  private round = 0;

  OpenGift(type: number, round: number): void {
    this.type = type;
    this.round = round;
    UIMgr.Ins.OpenWindow(WND.Wnd_ShowGetCard);
  }

  override OnUpdateUI(): void {
    const drawn = s_gift.Ins.Query(crazyRow(this.round, this.type)?.sk_package ?? 0);
    for (const part of UNUSED) visible(this.ctr(part), false);
    for (const [i, slot] of this.ui.mult.entries()) {
      visible(slot, i < drawn.length);
      if (i < drawn.length) item.SetType(slot, drawn[i].itemType);
    }
  }

  override OnHideWindow(): void {
    this.type = this.round = 0;
    WndActBack.Ins.SlipBack();
  }

  override OnNeverShown(): void {
    this.OnHideWindow();
  }
}

registerWindow('Wnd_ShowGetCard', Wnd_ShowGetCard, parts, DIALOG);
