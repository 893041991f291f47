/*
 * Equips the first hero of a prepared player with a god weapon and checks which effects hang on
 * the fighters' action layers. It first reads the team on the map, then opens a battle and waits
 * until an effect appears before comparing again.
 */
import { expect } from 'vitest';
import type { MapRoleBase } from '#game/battle/role/MapRoleBase';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import { ROLE_LAYERS } from '#game/battle/role/roleConst';
import { RunMapMgr } from '#game/map/run/RunMapMgr';
import { godWeapons } from '#world/features/forge/godWeapon/content';
import { road } from '#world/game/testing/road';

const [{ type, hero }] = godWeapons;

const PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** The effects on the bones of one side's fighters. */
const glows = (at: (place: number) => MapRoleBase | undefined) =>
  PLACES.flatMap((place) => at(place)?.GetLayer(ROLE_LAYERS.action).children ?? []).flatMap((part) => ('Tag' in part && part.Tag) || []);

road(
  "a god weapon glows in its owner's hand, on the road and in battle",
  {
    level: 60,
    prepare({ player }) {
      const [first] = Object.values(player.heroes);
      Object.assign(first, { idCardType: hero, u32GodWeaponType: type, u16GodWeaponStar: 11 });
    },
  },
  async (player) => {
    // Comparing the whole list over nine places also fails if a second tagged effect turns up, on
    // this fighter or on another.
    expect(glows((place) => RunMapMgr.Ins.Team.GetCard(place))).toEqual(['sk_weapon_3']);
    await player.tap('WndBarrageTalkBattle', 'btnTask');
    const inBattle = () => glows((place) => RoleMgr.Ins.GetRole(1, place));
    await player.until(() => inBattle().length > 0);
    expect(inBattle()).toEqual(['sk_weapon_3']);
  },
);
