import { FuncOpen } from '#game/flag/check';
import { MINUTE_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import type { Gamer } from '#world/game/testing/Gamer';
import { DotTrail } from '../players/DotTrail';
import type { Diary } from './Diary';
import { hatchEggs, raiseEudemons } from './eudemons';
import { drawHeroes, raiseStars, trainHeroes } from './heroes';
import { takeOffers } from './offers';
import { buyStones, climb, climbElementTowers, fightInArena, fightInDungeons, fightQuickly, goTo, sendShips, visitGuild } from './outings';
import { Visitor } from './Visitor';

const VISIT_S = (15 * MINUTE_MS) / 1000;
const ROUNDS = 2;
const HUD = 'WndBattleInfo';
/** This window opens in place of the first battle of a chapter. */
const NEW_CHAPTER = 'WndLegendJourney';
const MOST_OFFERS = 5;
const MOST_TASKS = 12;
const TAPS_A_TASK = 5;
const MOST_MAPS = 30;
/** After two defeats he comes back when he is this much stronger. */
const [DEFEATS, STRONGER] = [2, 1.04];

/**
 * Whom he fights, which heroes he gives up for others, what he buys for diamonds, and whether he looks for the game in the host's search is
 * his own choice.
 */
const BY_CHOICE =
  /^(WndPKMain2 btnTarget|WndHeroMain starPanel|WndBarrageTalkBattle btn(Form|QuickFight)|WndMapEntrance (btnFusion|btnMine|btnContract)|WndGuildMain (g_guild_boss|btnBattle|btnSeek)|WndFamilyMain2|WndRmbShop|WndAdventure|WndDailyBattle)|"(Challenge|Enter|Fight|Search|Stone Shop|VIP Gifts)"$/;

/** A sensible player who never pays. He follows guides, tasks and red dots, raises his five best heroes, and fights until he loses twice. */
export class Newcomer extends Visitor {
  private powerAtDefeat = 0;

  constructor(player: Gamer, diary: Diary) {
    super(player, diary, VISIT_S);
  }

  /** Plays for a quarter of an hour, or until there is nothing left to do. */
  async visit(): Promise<void> {
    this.rest();
    await this.home();
    // After a login, offers pop up one after another.
    for (let n = 0; n < MOST_OFFERS && !(await this.tap('WndBarrageTalkBattle', 'eftBX')); n++) await this.home();
    await this.home();
    for (let round = 0, before = -1; round < ROUNDS && !this.isTired && before !== this.diary.changes; round++) {
      before = this.diary.changes;
      await this.ifOpen(Func.recruitment, drawHeroes);
      if (round === 0) await this.ifOpen(Func.fusionTemple, raiseStars);
      await trainHeroes(this);
      await this.doTasks();
      await this.fightOn();
      if (round === 0) await this.goOut();
      // There are more of them than he has time for, so they come last.
      this.diary.deadDots = await this.followDots();
    }
    await this.home();
  }

  /** Takes all that he can get where a red dot is. Returns those that stay. */
  private async followDots(): Promise<Set<string>> {
    const tried = new Set<string>();
    const trail = new DotTrail(this, { leaves: BY_CHOICE, errands: [(_, { name }) => takeOffers(this, name, tried)], takesAll: true });
    await trail.follow();
    // Tabs change their places when others come and go.
    return new Set(trail.dead.map(({ name }) => name.replace(/ TypeList \d+ /, ' TypeList ')));
  }

  private async ifOpen(func: number, errand: (visitor: Visitor) => Promise<void>): Promise<void> {
    if (FuncOpen(func) && !this.isTired) await errand(this);
  }

  private async goOut(): Promise<void> {
    await this.ifOpen(Func.quickFight, fightQuickly);
    await this.ifOpen(Func.voyages, sendShips);
    await this.ifOpen(Func.eudemons, hatchEggs);
    await this.ifOpen(Func.eudemons, raiseEudemons);
    for (const [func, tab, errand] of [
      [Func.dailyDungeons, 'btnAdventure', fightInDungeons],
      [Func.arena, 'btnAdventure', fightInArena],
      [Func.trialTower, 'btnTrialBattle', (visitor: Visitor) => climb(visitor, 'trial tower', 'WndTrialTower')],
      [Func.elementTowers, 'btnTrialBattle', climbElementTowers],
    ] as const)
      await this.ifOpen(func, async () => {
        if (await goTo(this, tab, func)) await errand(this);
      });
    await this.ifOpen(Func.cityShop, buyStones);
    await this.ifOpen(Func.guild, visitGuild);
  }

  /** Does the guided tasks, by following the hand. */
  private async doTasks(): Promise<void> {
    const tried = new Set<string>();
    for (let n = 0; n < MOST_TASKS && !this.isTired; n++) {
      await this.home();
      const task = this.text(HUD, 'g_task2');
      if (!task || tried.has(task)) break;
      const before = this.diary.changes;
      await this.tap(HUD, 'g_task2');
      await this.player.wait(800);
      // News may have come between him and the task.
      if (this.front && !this.pointed()) {
        await this.home();
        await this.tap(HUD, 'g_task2');
      }
      let isLed = false;
      for (let step = 0; step < TAPS_A_TASK; step++) {
        await this.player.wait(800);
        const spot = this.pointed();
        if (!spot) break;
        isLed = true;
        await this.press(spot);
        await this.settle('tasks');
      }
      if (this.diary.changes > before) continue;
      tried.add(task);
      // Without a hand it is a goal for later, such as a level.
      if (isLed) this.complain(`task: ${task}`);
    }
  }

  /** Fights on the road until he has lost twice. */
  private async fightOn(): Promise<void> {
    const power = () => this.player.record.attributes[Attr.battlePower] ?? 0;
    if (power() <= this.powerAtDefeat * STRONGER) return;
    const [lost, { fights }] = [this.lostAt('road'), this.diary.today];
    for (let n = 0; n < MOST_MAPS && !this.isTired && this.lostAt('road') < lost + DEFEATS; n++) {
      await this.home();
      const fought = String(fights.road);
      await this.tap('WndBarrageTalkBattle', 'btnTask');
      await this.player.wait(500);
      await this.settle('road');
      if (String(fights.road) !== fought || this.front === NEW_CHAPTER) continue;
      this.complain(`no fight on the road: ${this.front} ${this.player.tips().at(-1)}`);
      break;
    }
    if (this.lostAt('road') >= lost + DEFEATS) this.powerAtDefeat = power();
  }
}
