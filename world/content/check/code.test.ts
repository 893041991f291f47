import { expect, test } from 'vitest';
import { missingInSource } from './code';

const known = {
  texts: new Set([14, 21001101]),
  keys: new Set(['coin_png', 'ring1_json', 'ring2_json']),
  settings: new Set(['MAX_NUM']),
  translations: { '{0}万': '{0}0K' },
};

test.each([
  ['strGet(40)', ['text 40']],
  ['errorTip_strFormat(22_000_000, missing)', ['text 22000000']],
  ['const LATER = 510_000_386;\nerrorTip_strGet(LATER);', ['text 510000386']],
  ['strFormat(isFull ? 13 : HALF, percent)\nconst HALF = 14;', ['text 13']],
  ['const NAMES = { 2: 21001510, 3: 21001101 };', ['text 21001510']],
  ['strGet(TAB_NAMES + page)\nconst TAB_NAMES = 21001100;', []],
  ['wait(86_400_000); Query(100000011); // strGet(7)', []],
  ["image.source = isGold ? 'coin_png' : 'gem_png';", ['gem_png']],
  ["const READY = 'glow';\ntmpEft.get().SetEft(READY).SetEft('spark').SetEft(look)", ['effect glow', 'effect spark']],
  ["loopWhile(sells(1, 2), ui[light], 'gleam', 'd_show'); playOnce(ui.item, isBig ? 'blast' : 'ring1');", ['effect gleam', 'effect blast']],
  ["const BIRDS: string[] = ['dove', 'ring2'];\ntmpEft.get().SetEft(BIRDS[side === 'left' ? 0 : 1])", ['effect dove']],
  [`this.setEffect(part, \`ring\${n}\`, 1); this.setEffect(part, \`star\${n}\`, 1);`, ['effect star*']],
  ["s_config.Ins.QueryVal(isLow ? 'MIN_NUM' : 'MAX_NUM')", ['setting MIN_NUM']],
  ["label.text = translated('{0}万', n) + translated('{0}级', n);", ['"{0}级" in texts/translations.json']],
  [`label.text = \`\${n}万\`; log.Alert('重复' + n);`, ['translated() around "万"', 'translated() around "重复"']],
  [`log.Alert('重复' + n, true); log.warn(\`\${n}万\`); line.split('：');`, []],
])('%s lacks %j', (source, missing) => {
  expect(missingInSource('game/a.ts', source, known)).toEqual(missing.map((what) => `${what} is missing (src/game/a.ts)`));
});
