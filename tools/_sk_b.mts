import { bench } from './bench/skills';
const t = Date.now();
for (const r of await bench()) console.log(r.name, r.value, r.against, r.ratio.toFixed(2));
console.log((Date.now() - t) / 1000, 's');
