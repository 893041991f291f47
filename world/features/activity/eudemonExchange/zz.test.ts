import { writeFileSync } from 'node:fs';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { bandsOf } from '../../eudemon/store/eudemons';
import { bring, EMBERWING } from '../../eudemon/store/testing';
import { openActivity } from '../frame/testing';
import { EXCHANGE } from './activities';
import { getWnd } from '#game/ui/getWnd';
function three(actor: Actor): void {
  const inBand = (type: number, band: number) => [1, 2, 3, 4, 5].map((attribute) => bandsOf(actor.server.tables, type, attribute).at(band)?.sk_min_val ?? 0);
  Object.values(actor.player.formations)[0].posEudemon[0] = bring(actor, 'Strong', EMBERWING, inBand(EMBERWING, -1)).idEudemon;
}
road('zz', { level: 40, items: { [Item.diamonds]: 30 }, prepare: three }, async (player) => {
  await openActivity(player, EXCHANGE);
  await player.tap('WndActEudExchange', 'btnGet');
  await player.sees('WndActEudExchangeChoice');
  const w = getWnd('WndActEudExchangeChoice') as any;
  const all: any[] = []; const find = (o: any): any => { if (o.text === 'In team') all.push(o); (o.children ?? []).forEach(find); };
  find(w.ui.DataList); const out: string[] = [];
  for (let o of all) { for (let i = 0; i < 6 && o; i++, o = o.parent) out.push(`${o.constructor.name} ${Math.round(o.x)},${Math.round(o.y)} ${Math.round(o.width)}x${Math.round(o.height)} sx=${o.scaleX} ew=${o.explicitWidth} l=${o.left} r=${o.right} inc=${o.includeInLayout} vis=${o.visible} ${o.skinName?.name ?? o.skinName ?? ''}`); out.push('-'); }
  writeFileSync('/tmp/helpers/checks/tag.txt', out.join('\n'));
});
