import { Msgh5new } from '#game/msg/Msgh5new';
import { isReady, type StarUpCandidate } from '#game/ui/hero/fusion/starUpRules';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { findView } from '#world/game/testing/screen';
import type { Visitor } from './Visitor';

const TEAM = 5;
/** Heroes with fewer stars than this are raised whoever they are, as material for the others. */
const GREAT_STAR = 7;
const LIST = 'WndHeroList';
const PAGE = 'WndHeroMain';
const TEMPLE = 'WndFusionTemple2';
const CHOICE = 'WndChoiceCard';
const HALL = 'WndLotteryPreview2';
const HEROES_A_ROW = 4;
/** No fusion takes more heroes than this in one place. */
const MOST_MATERIAL = 6;
/** What ten draws cost. */
const TEN_DRAWS = 2000;
/** He keeps these for quick fights and other small things. */
const SMALL_CHANGE = 100;
const GREAT_SCROLL = 7;
const COMMON_SCROLL = 6;

/** His best heroes: those with the most stars, and of these the strongest. */
function bestOf({ player }: Visitor) {
  return Object.values(player.record.heroes)
    .sort((a, b) => (b.u32Star ?? 0) - (a.u32Star ?? 0) || (b.nBattlePower ?? 0) - (a.nBattlePower ?? 0))
    .slice(0, TEAM);
}

const isPlaced = ({ player }: Visitor, id: number) => !!player.record.formations[FormType.main]?.posObj?.includes(id);

/** Gives the best heroes the best equipment, and levels up the lowest of them again and again. Then he places them. */
export async function trainHeroes(visitor: Visitor): Promise<void> {
  await visitor.home();
  for (const { idCard } of bestOf(visitor)) {
    if (visitor.isTired || !(await openHero(visitor, idCard))) continue;
    if (visitor.find(PAGE, 'AutoEquipFlag')) await visitor.tap(PAGE, 'btnAutoEquip');
    await closeUpTo(visitor, LIST);
  }
  const done = new Set<number>();
  while (!visitor.isTired) {
    const [lowest] = bestOf(visitor)
      .filter(({ idCard }) => !done.has(idCard))
      .sort((a, b) => (a.u8Lev ?? 1) - (b.u8Lev ?? 1));
    if (!lowest) break;
    if (!(await levelUp(visitor, lowest.idCard))) done.add(lowest.idCard);
  }
  await visitor.home();
  if (await visitor.tap('WndBarrageTalkBattle', 'btnForm')) await visitor.settle('road');
  await visitor.home();
}

/** Sends what the button on a hero's page sends: five levels at once if he can pay for them, else one. */
async function levelUp(visitor: Visitor, id: number): Promise<boolean> {
  const before = visitor.diary.changes;
  for (const levels of [5, 1]) {
    await visitor.send(Msgh5new.CreateCardUpLev(id, levels));
    if (visitor.diary.changes > before) return true;
  }
  return false;
}

async function openHero(visitor: Visitor, id: number): Promise<boolean> {
  if (!findView(LIST) && !(await visitor.tap('WndBattle', 'btnCard'))) return false;
  await visitor.player.wait(300);
  const at = visitor
    .items<{ idCard: number }[]>(LIST, 'list')
    .flat()
    .findIndex((hero) => hero?.idCard === id);
  return at >= 0 && visitor.tap(LIST, 'list', Math.floor(at / HEROES_A_ROW), `g${at % HEROES_A_ROW}`);
}

async function closeUpTo(visitor: Visitor, name: string): Promise<void> {
  while (visitor.front && visitor.front !== name && (await visitor.close(visitor.front)));
}

/** Raises the stars of the best heroes, as far as the others suffice as material. */
export async function raiseStars(visitor: Visitor): Promise<void> {
  await visitor.home();
  if (!(await visitor.tap('WndBattle', 'btnMap')) || !(await visitor.tap('WndMapEntrance', 'btnFusion'))) return;
  await visitor.player.wait(800);
  const tried = new Set<string>();
  while (!visitor.isTired) {
    const rows = visitor.items<{ item?: StarUpCandidate }>(TEMPLE, 'DataList');
    const at = rows.findIndex(({ item }) => item && isWorthIt(visitor, item) && !tried.has(`${item.cardtype} ${item.star}`));
    const fusion = rows[at]?.item;
    if (!fusion) break;
    const before = visitor.diary.changes;
    await visitor.tap(TEMPLE, 'DataList', at);
    for (const slot of [1, 2, 3]) if (visitor.find(TEMPLE, `g_material${slot}`)) await addMaterial(visitor, slot);
    await visitor.tap(TEMPLE, 'btnMix');
    await visitor.player.wait(1500);
    await visitor.settle();
    if (visitor.diary.changes === before) tried.add(`${fusion.cardtype} ${fusion.star}`);
  }
  await visitor.home();
}

function isWorthIt(visitor: Visitor, fusion: StarUpCandidate): boolean {
  const { cardtype, star } = fusion;
  const isOfTheBest = bestOf(visitor).some((hero) => hero.idCardType === cardtype && hero.u32Star === star);
  return isReady(fusion) && (star < GREAT_STAR || isOfTheBest);
}

async function addMaterial(visitor: Visitor, slot: number): Promise<void> {
  if (!(await visitor.tap(TEMPLE, `g_material${slot}`)) || !findView(CHOICE)) return;
  const cards = visitor.items<{ item?: { idCard: number } }>(CHOICE, 'DataList');
  const spare = cards.flatMap(({ item }, row) => (item && !isPlaced(visitor, item.idCard) ? [row] : []));
  for (const row of spare.slice(0, MOST_MATERIAL)) {
    await visitor.tap(CHOICE, 'DataList', row);
    if (visitor.front !== CHOICE) await visitor.settle();
  }
  await visitor.tap(CHOICE, 'btnConfirm');
  if (findView(CHOICE)) await visitor.close(CHOICE);
}

/** Draws heroes, first for what brings the best, and saves his diamonds for ten draws at once. */
export async function drawHeroes(visitor: Visitor): Promise<void> {
  const { player, diary } = visitor;
  const has = (type: number) => player.has(type);
  const scrolls = () => Math.max(has(COMMON_SCROLL), has(Item.recruitmentScroll));
  const canPay = {
    btnRmb10: () => has(GREAT_SCROLL) >= 10 || has(Item.diamonds) >= TEN_DRAWS + SMALL_CHANGE,
    btnRmb1: () => has(GREAT_SCROLL) > 0,
    btnItem10: () => scrolls() >= 10,
    btnItem1: () => scrolls() > 0 || /free/i.test(visitor.text(HALL, 'btnItem1')),
  };
  visitor.mayPay = true;
  await openHall(visitor);
  for (const [button, isPossible] of Object.entries(canPay)) {
    for (let turn = 0; turn < 4 && !visitor.find(HALL, button); turn++) await visitor.tap(HALL, 'component3');
    while (!visitor.isTired && isPossible()) {
      const before = diary.changes;
      await visitor.tap(HALL, button);
      await player.wait(1000);
      await visitor.tap('WndLotteryShow', 'btnSkip');
      await player.wait(3000);
      await visitor.settle();
      if (diary.changes === before) break;
      if (visitor.front !== HALL) await openHall(visitor);
    }
  }
  visitor.mayPay = false;
  await visitor.home();
}

async function openHall(visitor: Visitor): Promise<void> {
  await visitor.home();
  if (await visitor.tap('WndBattle', 'btnMap')) await visitor.tap('WndMapEntrance', 'btnLottery');
}
