import { FormType } from '#wire/FormType';
import type { Visitor } from './Visitor';

const LIST = 'WndEudemonsList';
const PAGE = 'WndEudemonsMain';
const CHOICE = 'WndEudemonsChoice';

/** What other eudemons are given up for: the red dot that offers it, the way there, and the buttons that choose others and begin. */
const RAISES = [
  { dot: 'flag_fuse', way: 'btnFuse', panel: 'WndEudemonsFuse', add: 'add', begin: 'btnCompose' },
  { dot: 'flag1', way: 'tab1', panel: 'EudemonSkillUpPanel', add: 'add', begin: 'btnSkillUp' },
  { dot: 'flag2', way: 'tab2', panel: 'EudemonSkillUpPanel', add: 'add', begin: 'btnSkillUp' },
  { dot: 'flag3', way: 'tab3', panel: 'EudemonTransferPanel', add: 'activeAdd', begin: 'btnTransfer' },
] as const;

/** Takes out what has hatched, and lays new eggs. */
export async function hatchEggs(visitor: Visitor): Promise<void> {
  const EGGS = 'WndEudemonsChoiceItem';
  await visitor.home();
  if (!(await visitor.tap('WndBattle', 'btnEudemon'))) return;
  await visitor.tap(LIST, 'btnGetAll');
  await visitor.player.wait(800);
  await visitor.settle();
  for (const nest of ['eudemon1', 'eudemon2']) {
    if (!/Add egg/.test(visitor.text(LIST, nest))) continue;
    await visitor.tap(LIST, nest);
    if (!(await visitor.tap(EGGS, 'btnConfirm'))) await visitor.close(EGGS);
  }
}

/** Raises the eudemons of his line-up with those that he does not need. */
export async function raiseEudemons(visitor: Visitor): Promise<void> {
  const placed = visitor.player.record.formations[FormType.main]?.posEudemon?.filter(Boolean) ?? [];
  await visitor.home();
  if (!(await visitor.tap('WndBattle', 'btnEudemon')) || !visitor.find(LIST, 'flagEudemon')) return;
  await visitor.tap(LIST, 'btnTab1');
  for (const idEudemon of placed) {
    if (!(await visitor.tap(LIST, 'DataList', { idEudemon }))) continue;
    await raiseEudemon(visitor);
    await visitor.close(PAGE);
  }
}

/** Raises the eudemon whose page is open. */
export async function raiseEudemon(visitor: Visitor): Promise<void> {
  for (const raise of RAISES) while (!visitor.isTired && visitor.find(PAGE, raise.dot) && (await feed(visitor, raise)));
}

async function feed(visitor: Visitor, { way, panel, add, begin }: (typeof RAISES)[number]): Promise<boolean> {
  const before = visitor.diary.changes;
  await visitor.tap(PAGE, way);
  if (await visitor.tap(panel, add)) {
    await chooseSpare(visitor, CHOICE);
    await visitor.tap(panel, begin);
    await visitor.player.wait(1500);
    await visitor.settle();
  }
  while (visitor.front && visitor.front !== PAGE && (await visitor.close(visitor.front)));
  return visitor.diary.changes > before;
}

/** Chooses as many eudemons as a picker asks for, among those that stand in no line-up. */
export async function chooseSpare(visitor: Visitor, picker: string): Promise<void> {
  const placed = new Set(Object.values(visitor.player.record.formations).flatMap(({ posEudemon }) => posEudemon ?? []));
  const needed = Number(visitor.text(picker, 'text_sel').split('/').at(-1));
  const spare = visitor.items<number>(picker, 'DataList').filter((id) => !placed.has(id));
  for (const id of spare.slice(0, needed)) await visitor.tap(picker, 'DataList', (row: number) => row === id, 'btnSel');
  await visitor.tap(picker, 'btnConfirm');
}
