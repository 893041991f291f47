import { resources } from '#platform/resource/ResourceManager';
import { onceWithin } from '#platform/time/Ticker';
import { FormType } from '#wire/FormType';
import { RoleInfoMgr } from '../battle/role/RoleInfoMgr';
import { s_ani_key } from '../data/tables/s_ani_key';
import { s_sgmap } from '../data/tables/s_sgmap';
import { stripsOf } from '../map/MapLayerRunMap';
import { ZXMapMgr } from '../map/run/ZXMapMgr';
import { FORMATION_POS_NUM } from '../model/FormInfo';
import { ZxCardMgr } from '../model/ZxCardMgr';

const GROUP = 'first_screen';
/** As high as that of the groups behind the loading bar. */
const PRIORITY = 100;
/** After this time the game begins without the files that are still missing. They come into the open screen. */
const LIMIT_MS = 10_000;

/** Loads the ground of the player's map and the figures of his line-up, so that the game does not begin as a black screen. */
export function loadFirstScreen(done: () => void): void {
  // The loader begins with the last one. Without the ground the screen is black.
  const missing = [...figureKeys(), ...groundKeys()].filter((key) => resources.has(key) && !resources.get(key));
  if (!missing.length) {
    done();
    return;
  }
  resources.createGroup(GROUP, missing);
  void resources.loadGroup(GROUP, PRIORITY).then(onceWithin(LIMIT_MS, done));
}

function groundKeys(): string[] {
  const map = s_sgmap.Ins.Query(ZXMapMgr.Ins.shownMap);
  return map ? stripsOf(map.sk_battle_bg) : [];
}

function figureKeys(): string[] {
  const cards = Array.from({ length: FORMATION_POS_NUM }, (_, i) => ZxCardMgr.Ins.GetCInfo_FPos(i + 1, FormType.main));
  return cards.flatMap((card) => {
    const role = card && (RoleInfoMgr.Ins.Query(card.nSkinId) ?? RoleInfoMgr.Ins.Query(card.idCardType));
    return Object.values((role && s_ani_key.Ins.files[role.look]) ?? {}).flatMap(({ img, json, bin }) => [img, json, bin]);
  });
}
