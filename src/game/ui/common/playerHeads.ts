import { errorTip_strGet } from '#core/base/tips';
import { ctr } from '#core/ui/controls';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_decorate } from '#game/data/tables/s_decorate';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { getWnd } from '#game/ui/getWnd';
import { UrlHeadMgr } from '#game/ui/social/chat/UrlHeadMgr';
import type { GameEvent } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import type { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Attr } from '#wire/Attr';
import { partOf, setImage, setText, show } from './fill';
import { HeadParam, tmpHeadParam } from './HeadParam';
import { loopWhile } from './loopWhile';
import { IsMe, IsUserID } from './main/players';

/** A head in a skin. `head_param` tells the handler of a tap whose head it is. */
type HeadControl = Component & { head_param?: HeadParam };

const NO_PICTURE = 'card_100110_png';
const NO_FRAME = 'HeadFrame_0_png';
/** The one head frame that is an animation. */
const DECOTATE_SK_ID = 60128;
const THAT_IS_YOU = 310000117;
/** The VIP badge has three pictures: up to level 5, up to level 10, and above. */
const BADGES = [5, 10];

/** Draws a player's face. Until his avatar is known, that is what he has chosen in the game. */
export function SetImg(image: Image | undefined, param: HeadParam): void {
  if (!image) return;
  const { head } = param;
  // The control may have shown somebody else before, whose face must not stay.
  image.source = undefined;
  if (head) image.source = s_decorate.Ins.Query(head)?.sk_decorate_img ?? IconInfoMgr.Ins.QueryCard(head) ?? NO_PICTURE;
  showAvatar(image, param);
}

/** Players choose the address of their avatar themselves, so only web addresses are accepted. */
const isOnWeb = (url: string) => /^(https?:)?\/\//.test(url);

/** The question for an avatar that each picture waits for. Answers to earlier questions are ignored. */
const awaited = new WeakMap<Image, object>();

function showAvatar(image: Image, { avatarUrl, playerID, playerStr }: HeadParam): void {
  awaited.delete(image);
  if (isOnWeb(avatarUrl)) {
    image.source = avatarUrl;
    return;
  }
  const question = {};
  awaited.set(image, question);
  const answer = (url: string) => {
    if (isOnWeb(url) && awaited.get(image) === question) image.source = url;
  };
  if (playerID) UrlHeadMgr.Ins.ReqUrlHead(playerID, answer);
  else if (playerStr) UrlHeadMgr.Ins.ReqUrlHeadStr(playerStr, answer);
}

export function SetHead(control: HeadControl | undefined, param: HeadParam): void {
  if (!control) return;
  control.touchChildren = false;
  SetImg(pictureOf(control, 'img_head'), param);
  show(control, 'g_lev', param.lev >= 1);
  setText(control, 'lev', param.lev);
  showVip(control, param.svip);
  if (param.tip) {
    control.addEventListener(TouchEvents.TAP, ShowPlayerInfo);
    control.head_param = (control.head_param?.get() ?? new HeadParam()).CloneFrom(param);
  } else control.removeEventListener(TouchEvents.TAP, ShowPlayerInfo);
  showFrame(control, param.decorate);
}

function pictureOf(control: Component, name: string): Image | undefined {
  const part = ctr(control, name);
  return part instanceof Image ? part : undefined;
}

function showVip(control: Component, level: number): void {
  show(control, 'g_svip', level >= 0);
  if (level < 0) return;
  setText(control, 'svip', level);
  setImage(control, 'img_svip', `ywbg358_${1 + BADGES.filter((last) => level > last).length}_png`);
}

function showFrame(control: Component, frame: number): void {
  setImage(control, 'img_decorate', s_decorate.Ins.Query(frame)?.sk_decorate_img ?? NO_FRAME);
  const moves = frame === DECOTATE_SK_ID;
  show(control, 'img_decorate', !moves);
  const effect = partOf(control, 'effect');
  loopWhile(moves, effect, `HeadFrame_${DECOTATE_SK_ID}`, 'd_show');
}

/** Shows the player's own head, which does not answer taps. */
export function SetMyHead(control: Component | undefined, frame = 0): void {
  const attributes = ZXComAttrMgr.Ins;
  const param = tmpHeadParam
    .get()
    .SetUserHead(true)
    .SetLev(attributes.Query(Attr.teamLevel))
    .SetSvip(attributes.Query(Attr.vipLevel))
    .SetCardType(attributes.Query(Attr.lookFace, 0, 0))
    .SetDecorate(frame || ZXDecorateMgr.Ins.GetUsingDecorate())
    .SetTip(false);
  SetHead(control, param);
}

/** Shows only the face, for small lists. */
export function SetPlayer(control: Component | undefined, param: HeadParam): void {
  if (!control) return;
  control.touchChildren = false;
  SetImg(pictureOf(control, 'head'), param);
}

/** A head was tapped: opens what that player shows of himself. */
export function ShowPlayerInfo({ currentTarget }: GameEvent): void {
  const param = (currentTarget as HeadControl | undefined)?.head_param;
  if (!param) return;
  const { playerID, form } = param;
  if (IsMe(playerID)) errorTip_strGet(THAT_IS_YOU);
  else if (IsUserID(playerID)) {
    const open = () => getWnd('WndPlayerInfo').Open(playerID, form);
    if (getWnd('WndForm3v3').CheckEnd(open)) open();
  }
}
