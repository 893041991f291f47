/*
 * Draws one row of the fight records: the opponent's head and name, the outcome, and how long ago
 * the fight took place. The play button hands the row's event to WndMSExpeditionRecord, which
 * requests the replay.
 */
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { RobTimeStr } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

const WITH_SERVER = 420000244;
const WON = { text: 420000232, colour: 0x006600 };
const LOST = { text: 420000233, colour: 0xf20000 };
const SERVERS_A_GROUP = 1000;

const parts = { pHead: Component, pName: Label, time0: Label, time1: Label, btnPlay: Button };

/** One fight of the expedition. */
export class WndMSExpeditionRecord_Tbl extends BaseItemRenderer<typeof parts, EventInfo> {
  override OnCreateTbl(): void {
    // The event is read at the tap and not when the handler is attached, so a row that has been
    // given new data replays the fight it shows now.
    this.tap(this.ui.btnPlay, () => getWnd('WndMSExpeditionRecord').OnBtnPlay(this.data));
  }

  OnDataChg(): void {
    const { ui, data: event } = this;
    // The server number is the id's remainder by 1000, but at least 1: 3012 gives 12, and 2000
    // gives 0, which becomes 1. With id 0 the name stands alone.
    const name = event.u32GsId ? strFormat(WITH_SERVER, Math.max(1, event.u32GsId % SERVERS_A_GROUP), event.other_name) : event.other_name;
    const { text, colour } = event.atkwin ? WON : LOST;
    const face = tmpHeadParam.get().SetCardType(event.other_lookface).SetLev(event.other_lev).SetSvip(event.u8Vip);
    head.SetHead(ui.pHead, face.SetDecorate(event.nHeadFrame));
    SetUserNameWithGrowthVip(ui.pName, name, event.u8GrowthVip);
    ui.time0.text = strGet(text);
    ui.time0.textColor = colour;
    // Both times are in seconds, and their difference is converted to milliseconds: 90 seconds
    // become 90000.
    ui.time1.text = RobTimeStr((TimeSeviceGet.Ins.NowSec - event.u32TimeStamp) * SECOND_MS);
  }
}

registerView('WndMSExpeditionRecord_Tbl', WndMSExpeditionRecord_Tbl, parts, 'ms_Expedition_RecordSkinTbl');
