/*
 * Builds a one-bone-picture skeleton in memory, registers and serves its three files, and then
 * fills the tables that lead from a role id to that look. The table entries refer to the look by
 * the same name that the files carry, so both must change together.
 */
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { ZXActionInfoMgr } from '#game/battle/role/ZXActionInfoMgr';
import { s_ani_key } from '#game/data/tables/s_ani_key';
import { resources } from '#platform/resource/ResourceManager';
import { pngOf, serveFiles } from '#platform/resource/testing/serveFiles';
import { writeSkeleton } from '#world/anim/writeSkeleton';

const ACTIONS = ['stand', 'run', 'attack', 'hit', 'die', 'show', 'appear'];
/** An action with a number of repeats lasts half a second. */
const FRAMES = 21;

/** Gives each of these ids the look of a figure that is loaded. It has the usual actions and is 100 by 160 pixels large. */
export async function publishLooks(...ids: number[]): Promise<void> {
  const look = 'figure';
  const skeleton = writeSkeleton([
    {
      name: 'armatureName',
      bones: [{ name: 'root' }, { name: 'weapon', parent: 'root', x: 30, y: -60 }],
      slots: [{ name: 'body', bone: 'root', items: [{ picture: 'a' }] }],
      animations: Object.fromEntries(ACTIONS.map((action) => [`d_${action}`, { frames: FRAMES }])),
    },
  ]);
  const files = {
    [`${look}_ske_dbbin`]: skeleton,
    [`${look}_tex_json`]: { frames: { a: { x: 0, y: 0, w: 8, h: 8 } } },
    [`${look}_tex_png`]: pngOf(8, 8),
  };
  // Types are matched to the files by position: the skeleton is "bin", the atlas "json" and the
  // picture "image". Reordering either list alone would register a file under the wrong type.
  const types = ['bin', 'json', 'image'];
  resources.addManifest({ items: Object.keys(files).map((name, i) => ({ name, url: name, type: types[i] })) });
  for (const name of Object.keys(files)) resources.load(name, () => {});
  await serveFiles(files);
  s_ani_key.Ins.init('s_ani_key_json', {
    s_ani_key_field: ['look', 'action', 'bin'],
    s_ani_key_keyIndex: [0, 1],
    s_ani_key: ACTIONS.map((action) => [look, `d_${action}`, 'x']),
  });
  // The ids share the one look: 7 and 8 give { 7: { look: 'figure' }, 8: { look: 'figure' } }.
  RoleInfoMgr.Ins.Init('', { roles: Object.fromEntries(ids.map((id) => [id, { look }])) });
  ZXActionInfoMgr.Ins.Init('', { default: { stand: { boxRole: { w: 100, h: 160 } } } });
}
