/*
 * Draws one hatch slot from its number, keeping no state of its own. `show` sets what changes
 * rarely, such as the name, the pictures and the lock, while `showTime` sets the countdown and the
 * hatch button and can be repeated as time passes. Neither does the other's part, so a full redraw
 * needs both.
 */
import { strFormat } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_eudemon_egg } from '#game/data/tables/s_eudemon_egg';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { NumberToChinese } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { SlotPrivilege, slotState } from '#game/flag/eudemon/eudemonDots';
import { countdownText } from '#game/model/timeTexts';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';
import { secondsLeft } from './HatchCollector';

const OPENS_AT = 410000501;
const SLOT_NAME = 410000503;
/**
 * Pictures for a slot without an egg, used also when the egg's table row is not found.
 */
const EMPTY = { egg: 'ywbg590_0_png', ground: 'ywbg593_0_png' };

const parts = {
  imgBg: Image,
  imgEgg: Image,
  gTop: Group,
  eName: Label,
  gLock: Group,
  descLock: Label,
  imgAdd: Image,
  btnAdd: Button,
  gTime: Group,
  barTime: ProgressBar,
  descTime: Label,
  btnHatch: Button,
  flag: Image,
};

/** A slot in which an egg hatches: locked, empty, counting down or ready. Its window answers a tap anywhere on it. */
export class HatchSlot extends ComponentEx<typeof parts> {
  show(slot: number): void {
    const { ui } = this;
    const state = slotState(slot);
    // A locked slot is not asked for an egg, so it falls back to the empty pictures and the
    // numbered name.
    const hatch = state === 'locked' ? undefined : ZxEudemonMgr.Ins.GetHatchByPos(slot);
    const egg = hatch && s_eudemon_egg.Ins.Query(hatch.nEudemonType);
    const number = ZX_GLOBAL.IS_NEED_UNIT_CONVERSION ? slot : NumberToChinese(slot);
    ui.eName.text = egg ? s_item_type.Ins.QueryName(egg.sk_id) : strFormat(SLOT_NAME, number);
    ui.imgEgg.source = egg?.sk_headimage ?? EMPTY.egg;
    ui.imgBg.source = egg?.sk_eggimage ?? EMPTY.ground;
    visible(ui.gTop, state !== 'locked');
    visible(ui.gLock, state === 'locked');
    for (const part of [ui.imgAdd, ui.btnAdd]) visible(part, state === 'empty');
    if (state !== 'locked') return;
    // The order of the two privileges is the order in which their levels enter the text.
    const [growthVip, vip] = [SlotPrivilege.growthVip, SlotPrivilege.vip].map((privilege) => s_vip2.Ins.QueryMinLev(privilege, slot));
    ui.descLock.text = strFormat(OPENS_AT, growthVip, vip);
  }

  /** Returns whether its egg is still counting down. */
  showTime(slot: number): boolean {
    const { ui } = this;
    const hatch = ZxEudemonMgr.Ins.GetHatchByPos(slot);
    // 0 stands for both an empty slot and a finished egg; the check of `hatch` below tells them
    // apart.
    const left = hatch ? secondsLeft(hatch) : 0;
    visible(ui.btnHatch, !!hatch && !left);
    visible(ui.gTime, left > 0);
    if (!hatch || !left) return false;
    const whole = s_eudemon_egg.Ins.Query(hatch.nEudemonType)?.sk_hatch_time;
    ui.descTime.text = countdownText(left);
    // Percent of the time already passed, rounded down: 3600 seconds in total with 900 left gives
    // 75. A missing or zero total gives 0 and avoids a division by zero.
    ui.barTime.value = whole ? Math.floor(((whole - left) / whole) * 100) : 0;
    return true;
  }
}

registerView('HatchSlot', HatchSlot, parts, 'EudemonsList_slotSkin');
