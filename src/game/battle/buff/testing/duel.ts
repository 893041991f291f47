/*
 * Builds a small battle for tests and hands out its roles. The map, the skins and the looks have
 * to be there before the arena brings in the fighters, and one frame passes before the roles are
 * looked up. The caller must await the result, since the looks are published asynchronously.
 */
import '#core/controls/elements';
import { vi } from 'vitest';
import { skinText, useTestSkins } from '#core/window/testing/testWindows';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import type { MapRoleBase } from '#game/battle/role/MapRoleBase';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import { publishLooks } from '#game/battle/role/testing/looks';
import { Arena } from '#game/battle/skill/testing/Arena';
import { MapMgr } from '#game/map/MapMgr';
import { startMap } from '#game/map/testing/startMap';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';

export const KNIGHT = 100001;
export const MAGE = 100002;
export const EUDEMON = 800001;

const tween = (id: string, target: string, ms: number) =>
  `<s:TweenGroup id="${id}"><s:TweenItem target="${target}"><s:To duration="${ms}" alpha="0.5"/></s:TweenItem></s:TweenGroup>`;

/**
 * The tests read bitmapLabel3 and txt, and the word of the poison names the tween rise, so these
 * ids must stay as they are. Each tween's target has to be an id of the same skin.
 */
const skins = {
  Damage_NumberSkin: skinText(`
    <w:Declarations>${tween('DMG', 'all', 100)}${tween('DMG2', 'all', 100)}${tween('Disappear', 'all', 300)}${tween('Disappear2', 'all', 200)}</w:Declarations>
    <s:Group id="all"><s:BitmapLabel id="bitmapLabel3"/></s:Group>`),
  buffSkin: skinText(`<w:Declarations>${tween('rise', 'txt', 500)}</w:Declarations><s:Label id="txt"/>`),
};

/** A knight against a mage, each with a eudemon. Texts appear as their ids. */
export async function duel(): Promise<{ knight: MapRoleBase; mage: MapRoleBase; eudemon: MapRoleBase }> {
  startMap();
  useTestSkins(skins);
  new TestPlayer();
  await publishLooks(KNIGHT, MAGE, EUDEMON);
  MapMgr.Ins.CreateBattleMap('');
  new Arena({ fighters: { 1: KNIGHT }, eudemon: EUDEMON }, { fighters: { 1: MAGE }, eudemon: EUDEMON });
  // From here on the battle type offers nothing but GetEudemonExtInfo, which returns undefined;
  // code that needs more of it must extend this object.
  vi.spyOn(BattleMgr.Ins, 'GetBtlType').mockReturnValue({ Data: { Info: { GetEudemonExtInfo: () => undefined } } } as never);
  testHost.frame();
  const [knight, mage, eudemon] = [RoleMgr.Ins.GetRole(1, 1), RoleMgr.Ins.GetRole(2, 1), RoleMgr.Ins.GetEudemon(1)];
  // Fails the setup at once, and lets the roles be returned without undefined in their types.
  if (!knight || !mage || !eudemon) throw new Error('somebody has not come');
  return { knight, mage, eudemon };
}
