/*
 * Draws one line of the chat and reacts to taps on it. `rowOfLine` chooses among three row
 * classes, each registered with its own skin, while the abstract base class does the drawing for
 * all of them. The line has to be decoded beforehand, because the row shows `traneStr` and a tap
 * depends on `coded`. A tap on the words ends in `followLine`, unless a running match holds it
 * back.
 */
import { ZXRichText } from '#core/controls/text/ZXRichText';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIMgr } from '#core/window/UIMgr';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetChatBubble, SetNameFrame } from '#game/ui/common/helpers';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { nameWithServer } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { followLine } from '../coded/codedLines';
import { E_CHAT_TYPE } from '../E_CHAT_TYPE';
import type { RecvChatMsg } from '../RecvChatMsg';

/** The skin for lines of the system has only `Content`. */
const parts = {
  Content: ZXRichText,
  Time: optional(Label),
  Name: optional(Label),
  head: optional(Component),
  namecard: optional(Image),
  tip: optional(Image),
};

/** One line of the chat. There are three kinds, with different skins. */
export abstract class WndBarrageTalkTbl extends BaseItemRenderer<typeof parts, RecvChatMsg> {
  override OnCreateTbl(): void {
    this.tap(this.ui.Content, () => this.OnContent());
    // In the `CS_NORMAL` channel a tap on the head leaves the chat window open.
    this.tap(this.ui.head, () => this.data.type !== E_CHAT_TYPE.CS_NORMAL && UIMgr.Ins.CloseWindow(WND.WndBarrageTalk2));
  }

  OnDataChg(): void {
    const { ui, data: line } = this;
    ui.Content.text = line.traneStr;
    // `nTime` is in seconds, the text function takes milliseconds: 90 becomes 90000.
    if (ui.Time) ui.Time.text = getTimeStamp2Str(line.nTime * SECOND_MS);
    if (ui.namecard) SetNameFrame(ui.namecard, line.nNameFrame, ui.Name);
    if (ui.tip) SetChatBubble(ui.tip, line.nChatBubble);
    // Only in this channel do the names of other players get their server added. If the line has
    // no server, 0 is passed.
    const isFromAfar = line.type === E_CHAT_TYPE.CS_NORMAL && !line.isMe;
    SetUserNameWithGrowthVip(ui.Name, isFromAfar ? nameWithServer(line.gs ?? 0, line.name) : line.name, line.growthVip);
    const face = tmpHeadParam.get().SetPlayerID(line.idSender).SetCardType(line.lookface);
    head.SetHead(ui.head, face.SetLev(line.lev).SetSvip(line.vip).SetDecorate(line.headFrame));
  }

  /** If the player is in the middle of a map with several fields, he is first asked whether he wants to give it up. */
  private OnContent(): void {
    // The line is kept here because `follow` may run later, after an answer from the player, and
    // the row could show another line by then.
    const line = this.data;
    const follow = () => followLine(line);
    // Both checks receive `follow`, so that they can run it later themselves. The second is made
    // only if the first returns true, and the line is followed at once only if both do.
    if (line.coded && getWnd('WndForm3v3').CheckEnd(follow) && getWnd('WndForm5v5').CheckEnd(follow)) follow();
  }
}

/**
 * This class and the next add nothing. They exist so that each kind of line has a class to
 * register with its skin.
 */
export class WndBarrageTalkTbl_Other extends WndBarrageTalkTbl {}

export class WndBarrageTalkTbl1_Me extends WndBarrageTalkTbl {}

export class WndBarrageTalkTbl2_Sys extends WndBarrageTalkTbl {
  override OnDataChg(): void {
    super.OnDataChg();
    // This has to come after the base method, which sets the new text. Otherwise the previous
    // content would be validated.
    this.validateNow();
  }
}

export const ROW_SKINS = { other: 'Barrage_TalktblSkin', own: 'Barrage_Talktbl1Skin', system: 'Barrage_Talktbl2Skin' };

/**
 * The sender is tested before `isMe`, so a line whose sender id is 0 gets the system row in any
 * case. Without a line there is no row class.
 */
export function rowOfLine(line: RecvChatMsg | undefined) {
  if (!line) return undefined;
  if (!line.idSender) return WndBarrageTalkTbl2_Sys;
  return line.isMe ? WndBarrageTalkTbl1_Me : WndBarrageTalkTbl_Other;
}

registerView('WndBarrageTalkTbl_Other', WndBarrageTalkTbl_Other, parts, ROW_SKINS.other);
registerView('WndBarrageTalkTbl1_Me', WndBarrageTalkTbl1_Me, parts, ROW_SKINS.own);
registerView('WndBarrageTalkTbl2_Sys', WndBarrageTalkTbl2_Sys, parts, ROW_SKINS.system);
