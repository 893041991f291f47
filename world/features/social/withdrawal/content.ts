import type { s_qq_task_item } from '#game/data/tables/s_qq_task';
import type { s_withdrawal_limit_item } from '#game/data/tables/s_withdrawal_limit';
import { type FeatureContent, idsOf, table } from '#world/content/kit';

const ids = idsOf('social', 11);

export enum TaskType {
  days = 1,
  invitees = 2,
  recharge = 3,
  maps = 4,
  floors = 5,
  vip = 6,
}

export const CASH_TASK_LIST = [
  { type: TaskType.days, goal: 1, cents: 30, name: 'Log in' },
  { type: TaskType.days, goal: 7, cents: 70, name: 'Log in on 7 days' },
  { type: TaskType.invitees, goal: 1, cents: 100, name: 'Invite a friend' },
  { type: TaskType.recharge, goal: 1, cents: 100, name: 'Make a purchase' },
  { type: TaskType.maps, goal: 10, cents: 50, name: 'Pass map 10 of the main line' },
  { type: TaskType.maps, goal: 30, cents: 150, name: 'Pass map 30 of the main line' },
  { type: TaskType.floors, goal: 10, cents: 100, name: 'Climb 10 floors of the trial tower' },
  { type: TaskType.vip, goal: 3, cents: 200, name: 'Reach VIP 3' },
].map((task, i) => ({ id: ids.row(1 + i), ...task }));

/** The amount in cents that can be withdrawn in all from each team level on. */
const TIERS = { 5: 30, 10: 60, 20: 100, 30: 200, 40: 300, 50: 450, 60: 600, 70: 800 };

export const content: FeatureContent = {
  tables: [
    table<s_qq_task_item>(
      's_qq_task',
      ['sk_id'],
      CASH_TASK_LIST.map(({ id, type, name, cents }) => ({ sk_id: id, sk_type: type, sk_name: name, sk_rmb: cents, sk_num: 1 })),
    ),
    table<s_withdrawal_limit_item & { sk_id: number }>(
      's_withdrawal_limit',
      ['sk_id'],
      Object.entries(TIERS).map(([level, sk_rmb], i) => ({ sk_id: i + 1, sk_lev: Number(level), sk_rmb })),
    ),
  ],
  templates: {
    /** An amount of money below a picture and a line of text. */
    MoneyNotice: ({ title, sign, text = '', button = 'OK' }) => `
      <t:Dialog title="${title}" width="580" height="560">
        <s:Image source="emblem_gold_${sign}_png" width="210" height="210" horizontalCenter="0" top="72"/>
        <t:Text id="desc" size="24" text="${text}" left="56" right="56" top="288" textAlign="center"/>
        <t:Text id="money" tone="accent" size="52" horizontalCenter="0" top="344"/>
        <t:Button id="btnOK" dye="gold" label="${button}" width="260" horizontalCenter="0" bottom="34"/>
      </t:Dialog>`,
  },
  skins: {
    QQWithdrawal_NumSkin: '<s:Skin><t:MoneyNotice title="Withdrawn" sign="wallet" text="On its way to your account"/></s:Skin>',
    QQWithdrawal_FinishSkin: '<s:Skin><t:MoneyNotice title="Task Done" sign="two_coins"/></s:Skin>',
    QQWithdrawal_FirstSkin:
      '<s:Skin><t:MoneyNotice title="Cash Tasks" sign="envelope" text="Your first tasks alone pay" button="See the tasks"/></s:Skin>',
  },
};
