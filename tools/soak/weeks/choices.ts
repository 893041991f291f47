import { MailDataMgr } from '#game/ui/social/mail/MailDataMgr';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { chooseSpare, raiseEudemon } from './eudemons';
import type { Visitor } from './Visitor';

const MAIL = 'WndMail';
const [EXCHANGE, WISHES, DICE] = ['WndActEudExchange', 'WndActWishLottery', 'WndAct_DiceGame'];
const MOST_GEMS = 12;

/** Some windows offer nothing before one has chosen. */
export async function choose(visitor: Visitor, window: string): Promise<void> {
  if (window === MAIL) await readLetter(visitor);
  if (visitor.find('WndHeroMain', 'AutoEquipFlag')) await visitor.tap('WndHeroMain', 'btnAutoEquip');
  if (window === 'WndEudemonsMain') await raiseEudemon(visitor);
  if (window === 'WndEudemonsChoiceItem') await visitor.tap(window, 'btnConfirm');
  if (window === 'WndOpenBox4in1') await visitor.tap(window, 'list', 0, 'cbSel');
  if (window === 'WndOpenTalentBox') await visitor.tap(window, 'DataList', 0, 'cbSel');
  if (visitor.find('WndHeroList', 'flag_artifact')) await composeGems(visitor);
  // He can ask for each thing only once at a time.
  if (window === 'WndGuildHelpChoose') for (const thing of ['g_item0', 'g_item1']) await visitor.tap(window, thing);
  if (visitor.find(EXCHANGE, 'flag') && (await visitor.tap(EXCHANGE, 'eudemon'))) await chooseSpare(visitor, 'WndActEudExchangeChoice');
  if (visitor.find(WISHES, 'g_choose')) for (const part of ['item0', 'btn']) await visitor.tap(WISHES, part);
  const skipsWalk = visitor.find(DICE, 'checkSkip');
  if (skipsWalk instanceof CheckBox && !skipsWalk.selected) await visitor.tap(DICE, 'checkSkip');
}

/** Gems are composed on the page of any god weapon, also of one that he does not have yet. */
async function composeGems(visitor: Visitor): Promise<void> {
  const PAGE = 'WndGodWeaponMain';
  if (!(await visitor.tap('ArtifactCultivate_tbl')) || !(await visitor.tap(PAGE, 'btnTab1'))) return;
  for (let n = 0; n < MOST_GEMS && visitor.find(PAGE, 'flag1'); n++) {
    await visitor.tap(PAGE, 'ComGodWeaponGemCompose', 'btnRedflag');
    await closeUpTo(visitor, PAGE);
  }
  await visitor.close(PAGE);
}

/** A letter without attachments only wants to be read. */
async function readLetter(visitor: Visitor): Promise<void> {
  const at = visitor.items<number>(MAIL, 'DataList').findIndex((id) => !MailDataMgr.Ins.GetMailData(id)?.bGeted);
  if (at < 0 || !(await visitor.tap(MAIL, 'DataList', at))) return;
  await closeUpTo(visitor, MAIL);
}

/** Some gifts ask which reward he wants before he can claim them. Returns whether he has told it. */
export async function chooseReward(visitor: Visitor): Promise<boolean> {
  const CHOICE = 'WndCustom_GiftChoose';
  return visitor.front === CHOICE && (await visitor.tap(CHOICE, 'DataList', 0)) && visitor.tap(CHOICE, 'btn1');
}

async function closeUpTo(visitor: Visitor, window: string): Promise<void> {
  while (visitor.front && visitor.front !== window && (await visitor.close(visitor.front)));
}
