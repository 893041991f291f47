import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_config } from '#game/data/tables/s_config';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { setComponentGray } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { FULL_GEM_STAR, ZxGodGemMgr } from '../gems/ZxGodGemMgr';
import { heartPicture } from '../hearts/heartViews';
import { ZxGodWeaponHeartMgr } from '../hearts/ZxGodWeaponHeartMgr';
import type { UserGodWeaponInfo } from './ZXGodWeaponMgr';

/** What is set into a god weapon: six gems with up to three suits, and a heart, whose parts have the number 7. */
export const socketParts = {
  item: Group,
  g_gem: each(Group, 1, 7),
  gem: each(Component, 1, 6),
  gem7: Image,
  empty: each(Image, 1, 7),
  gem_ani: each(Group, 1, 7),
  gflag: each(Image, 1, 7),
  ring: Image,
  lock: Image,
  g_gem_group: Group,
  gemact: each(Group, 1, 3),
  icon: each(Image, 1, 3),
  sactive: each(Image, 1, 3),
  ani: each(Group, 1, 3),
};

export const HEART_SOCKET = 7;

type SocketUi = Ui<typeof socketParts>;

export const hasHeartSocket = (weapon: UserGodWeaponInfo | undefined): boolean =>
  !!weapon && weapon.nStar >= s_config.Ins.QueryVal('GOD_WEAPON_HEART_UNLOCK_STAR');

export const suitsOfWeapon = (type: number): number[] => [...ZxGodGemMgr.Ins.GetActArrByWeaPon(type).keys()];

export function showGems(ui: SocketUi, { nType, WearGemArr }: UserGodWeaponInfo): void {
  for (const [position, slot] of ui.gem.entries()) {
    const gem = WearGemArr[position - 1];
    slot.visible = !!gem;
    ui.empty[position].visible = !gem;
    if (gem) item.SetParam(slot, tmpItemParam.get().SetItemType(gem).SetIsEquipGem(true).SetTipNone());
    loopWhile(s_gem_star.GetStar(gem) >= FULL_GEM_STAR, ui.gem_ani[position], 'fwzb', 'd_show');
  }
  const suits = suitsOfWeapon(nType);
  for (const [n, badge] of ui.gemact.entries()) {
    const suit = suits.at(n - 1);
    visible(badge, !!suit);
    UIEffect.DelSeqAni(ui.ani[n]);
    if (!suit) continue;
    const full = ZxGodGemMgr.Ins.GetNumBytype(nType, suit);
    ui.icon[n].source = s_gem_suit.Ins.QueryImgByType(suit);
    ui.sactive[n].source = `ywbg736_${full}_png`;
    loopWhile(true, ui.ani[n], 'fwsl', `ani${full}`);
  }
}

export function showHeartSocket(ui: SocketUi, weapon: UserGodWeaponInfo): void {
  const heart = ZxGodWeaponHeartMgr.Ins.QueryGodWeaponHeart(weapon.idGodWeaponHeart);
  const isLocked = !heart && !hasHeartSocket(weapon);
  ui.ring.source = heart ? 'ywbg776_1_png' : 'ywbg776_0_png';
  setComponentGray(ui.ring, isLocked);
  ui.gem7.source = heart && heartPicture(heart);
  ui.gem7.visible = !!heart;
  ui.lock.visible = isLocked;
  ui.empty[HEART_SOCKET].visible = !heart && !isLocked;
  loopWhile(!!heart, ui.gem_ani[HEART_SOCKET], 'sqzx', 'd_show');
}
