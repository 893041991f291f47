import { banner, emblem, type FeatureContent, table } from '#world/content/kit';
import { passTasks } from '../ladder/gifts';

/** `freeSign` is the size of the picture for the free rewards. */
const passPage = (mood: string, title: string, goal: string, freeSign = 0) => `
  <s:Skin>
    <t:LadderPage mood="${mood}" imageId="bg" title="${title}" goal="${goal}">
      <t:Pill id="guild_active_point" left="26" top="100"/>
      <t:Pill id="time" sign="hourglass" tone="gold" left="26" bottom="26"/>
      <s:Image id="img_guild_elite" width="${freeSign}" height="${freeSign}" right="256" top="66"/>
      <t:PassSign id="img_guild_advance" buttonId="btnGuildAdvance"/>
      <t:Rule id="btnRule2" right="14" top="14"/>
    </t:LadderPage>
  </s:Skin>`;

const TABLES = {
  s_active_order_task: [20, 100, 200, 400, 600, 900],
  s_wish_fight_order_task: [20, 60, 120, 200, 300, 400],
  // The window that sells this pass expects one step for each quick fight.
  s_combat_fight_order_task: [1, 2, 3, 4, 5, 6],
};

export const content: FeatureContent = {
  tables: Object.entries(TABLES).map(([name, goals]) => table(name, ['sk_id'], passTasks(goals))),
  pictures: () => ({ yw008_21_jpg: banner('ember'), yw008_22_jpg: banner('rose'), ywbg732_3_png: emblem('ember', 'crossed-swords') }),
  skins: {
    ActWishFightSkin: passPage('rose', 'Wish Pass', 'Points'),
    FightOrderSkin: passPage('ember', 'Combat Pass', 'Fights'),
    CycleFightSkin: passPage('noon', 'Login Pass', 'Days', 84),
    Activity_advance_tblSkin: '<s:Skin width="668" height="124"><t:LadderRow/></s:Skin>',
    Reward_battle_tblSkin: '<s:Skin width="668" height="150"><t:TaskLadderRow/></s:Skin>',
  },
};
