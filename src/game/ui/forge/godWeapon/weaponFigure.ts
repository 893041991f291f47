import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { s_god_weapon_star } from '#game/data/tables/s_god_weapon_star';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { setComponentWithColorFilter } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { UIComponent } from '#platform/ui/UIComponent';

/** Shows a weapon as it looks with this many stars. One that the player lacks stands still, in the dark. */
export function showWeaponFigure(place: UIComponent, type: number, star: number, isOwned: boolean): void {
  const figure = RoleInfoMgr.Ins.Query(type);
  UIEffect.DelSeqAni(place);
  setComponentWithColorFilter(place, ZX_GLOBAL.GOD_WEAPON_DARK, !isOwned);
  if (!figure) return;
  const action = `ani${s_god_weapon_star.Star2Rank(star)}`;
  const animation = UIEffect.AddEffectFront(place, tmpEft.get().SetEft(figure.look).SetScale(figure.scaleD).SetAction(action));
  if (!isOwned) animation?.GotoAndStop(1);
}
