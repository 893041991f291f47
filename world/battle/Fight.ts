import { type Attributes, blowOf, careOf, PLAIN } from './attributes';
import { Combatant, ENEMY_PLACES, FULL_MP, type Worn } from './Combatant';
import type { Dice } from './Dice';
import { EudemonTeam } from './EudemonTeam';
import type { BuffRule, Echo, GodKings, Health, LineUp, SkillKind, SkillRule } from './rules';
import { BuffEvent, Change, Result, Story } from './Story';
import { changed, ruleOf, skillRules, stunned } from './skillRules';

interface Skill {
  readonly id: number;
  readonly rule: SkillRule;
  /** The factor for the attack value. It increases by a tenth with each level. */
  readonly power: number;
}

const skillOf = (id: number, rule: SkillRule): Skill => ({ id, rule, power: 1 + (id % 1000) / 10 });

const ACTIVE: readonly SkillKind[] = ['strike', 'heal', 'bless', 'curse', 'summon'];
const ECHOES: Record<Echo, Change> = { hurt: Change.hurt, wave: Change.wave, 'double critical': Change.doubleCritical };
const PHANTOM_BLOWS = 3;
/** The number of rounds for permanent buffs in reports. */
const WHOLE_FIGHT = 99;
/** The position of attacking god kings in reports, behind all fighters. */
const GOD_KINGS_PLACE = 10;

/** By how much blows grow in each round of a berserk fight. */
const FURY_A_ROUND = 0.25;

/** The chances of random events, in percent. Those of a blow are in `blowOf`. */
const CHANCE = { counter: 40, protect: 60, echo: 30 };

/**
 * A fight between two line-ups. `story` records all events in an order that a client can play: a skill before its effects, and a
 * counterattack after all of them.
 */
export class Fight {
  readonly story = new Story();
  readonly units: readonly Combatant[];

  /** The factor for all blows. It grows with each round in which the fighters are berserk. */
  private fury = 1;
  private readonly called: Combatant[] = [];
  private readonly eudemons: readonly EudemonTeam[];

  constructor(
    private readonly left: LineUp,
    private readonly right: LineUp,
    private readonly dice: Dice,
    /** The attacker loses if the fight is still open after the last round. */
    readonly rounds: number,
    /** The round from which all fighters are berserk; 0 for never. */
    private readonly berserkFrom = 0,
  ) {
    const side = (lineUp: LineUp, before: number) =>
      Object.entries(lineUp.fighters).map(([place, fighter]) => new Combatant(fighter, before + Number(place)));
    this.units = [...side(left, 0), ...side(right, ENEMY_PLACES)];
    this.eudemons = [new EudemonTeam(left.eudemons ?? [], 0), new EudemonTeam(right.eudemons ?? [], ENEMY_PLACES)];
  }

  /** Whether the left side has won. */
  get won(): boolean {
    return !this.units.some((unit) => unit.isEnemy && unit.stands);
  }

  /** The HP that the right side has lost. Boss rankings use this. */
  get dealt(): number {
    return this.lostBy(true);
  }

  /** The HP that the left side has lost. */
  get taken(): number {
    return this.lostBy(false);
  }

  /** The remaining HP of both sides. `wounded` applies them to the next fight. */
  get health(): { left: Health; right: Health } {
    const of = (isEnemy: boolean): Health =>
      Object.fromEntries(
        this.units
          .filter((unit) => unit.isEnemy === isEnemy)
          // Whoever still stands without HP, by his phantom or in another shape, goes on with 1 HP.
          .map(({ fighter: { id, maxHp }, pos, hp, stands }) => [id ?? pos % ENEMY_PLACES, Math.min(hp || Number(stands), maxHp)]),
      );
    return { left: { ...this.left.fallen, ...of(false) }, right: { ...this.right.fallen, ...of(true) } };
  }

  /** All fighters, including summoned ones. */
  get all(): readonly Combatant[] {
    return [...this.units, ...this.called];
  }

  play(): this {
    for (const unit of this.units)
      for (const { id, rule } of this.skills(unit, ['aura'])) if (rule.buff) this.putOn(unit, rule.buff, id % 1000, unit);
    for (const team of this.eudemons) team.enter(this.story);
    for (let round = 1; round <= this.rounds && !this.decided; round++) this.playRound(round);
    return this;
  }

  private lostBy(enemy: boolean): number {
    return this.all.reduce((sum, unit) => sum + (unit.isEnemy === enemy ? unit.lost : 0), 0);
  }

  private get decided(): boolean {
    return this.won || !this.units.some((unit) => !unit.isEnemy && unit.stands);
  }

  private playRound(round: number): void {
    this.story.round(round);
    if (this.berserkFrom && round >= this.berserkFrom) this.fury += FURY_A_ROUND;
    this.playGodKings(this.left, 0, round);
    this.playGodKings(this.right, ENEMY_PLACES, round);
    if (this.decided) return;
    for (const unit of [...this.units].sort((a, b) => b.fighter.speed - a.fighter.speed)) {
      if (unit.stands) this.playTurn(unit);
      if (this.decided) return;
    }
    this.story.roundCloses(round);
    for (const unit of this.all) {
      const mend = unit.hp > 0 && unit.hp < unit.maxHp && unit.worn('mend');
      if (!mend) continue;
      this.story.buff(unit.pos, BuffEvent.triggered, mend);
      const healer = this.all.find(({ pos }) => pos === mend.source);
      this.gain(unit, unit.maxHp / 20, Change.hpLasting, mend.id, healer?.attributes);
    }
  }

  private playGodKings({ godKings = [] }: LineUp, before: number, round: number): void {
    const isReady = ({ first, every }: GodKings) => round >= first && (round - first) % every === 0;
    const pos = before + GOD_KINGS_PLACE;
    for (const { skill, attack } of godKings.filter(isReady)) {
      const foes = this.foes(before > 0);
      if (foes.length) this.story.turn(pos);
      for (const foe of foes) this.strikeFromBehind(pos, skill, foe, attack);
    }
  }

  private playTurn(unit: Combatant): void {
    this.story.turn(unit.pos);
    for (const team of this.eudemons) team.replace(this.story);
    const { falls } = unit;
    const poison = unit.worn('poison');
    if (poison) {
      this.story.buff(unit.pos, BuffEvent.triggered, poison);
      this.lose(unit, ((unit.fighter.poisonedHp ?? unit.maxHp) / 25) * poison.stacks, Change.hpLasting, poison.id);
    }
    // A turn ends when the fighter falls, even if he is revived.
    if (unit.falls !== falls) return;
    const shape = unit.worn('changed');
    if (shape && !shape.left) {
      this.takeOff(unit, shape);
      return;
    }
    const stun = unit.worn('stun');
    if (stun) this.story.buff(unit.pos, BuffEvent.triggered, stun);
    else this.act(unit);
    if (unit.falls === falls) this.countDown(unit);
  }

  // ---- skills

  private skills(unit: Combatant, kinds: readonly SkillKind[]): Skill[] {
    return unit.fighter.skills.flatMap((id) => {
      const rule = ruleOf(id);
      return rule && kinds.includes(rule.kind) ? [skillOf(id, rule)] : [];
    });
  }

  private act(unit: Combatant): void {
    const [ordinary, ...special] = this.skills(unit, ACTIVE);
    const { rage = 0 } = unit.fighter;
    const raging = rage > 0 && unit.rage >= rage;
    const own = special.filter(({ rule }) => rule.kind !== 'summon' || this.freePlace(unit));
    const ready = ordinary ? [...own, ...this.combinations(unit, ordinary.id % 1000)] : [];
    const skill = ready.length && (raging || unit.mp >= FULL_MP) ? this.dice.pick(ready) : ordinary;
    if (!skill) return;
    const { falls, callee } = unit;
    const struck = this.use(unit, skill);
    if (unit.falls !== falls) return;
    const mp = skill === ordinary ? Math.min(FULL_MP, unit.mp + 50) : 0;
    if (mp !== unit.mp) this.story.change(Change.mp, unit.pos, mp, mp - unit.mp, skill.id);
    unit.mp = mp;
    if (raging) this.story.change(Change.rage, unit.pos, (unit.rage = 0), -rage, skill.id);
    if (skill.rule.kind === 'strike') this.answer(unit, struck, skill.id);
    const [along] = callee?.stands && unit.falls === falls ? this.skills(callee, ['strike']) : [];
    if (callee && along && !this.decided) this.strike(callee, along);
  }

  /** The combined skills that the fighter can cast with others of his side. */
  private combinations(unit: Combatant, lev: number): Skill[] {
    const standing = this.units.filter((other) => other.isEnemy === unit.isEnemy && other.stands).map(({ fighter }) => fighter.cardType);
    return skillRules.flatMap((rule) =>
      rule.together?.[0] === unit.fighter.cardType && rule.together.every((card) => standing.includes(card))
        ? [skillOf(rule.type * 1000 + lev, rule)]
        : [],
    );
  }

  /** Uses a skill. Returns the target that may counterattack, if there is one. */
  private use(unit: Combatant, skill: Skill): Combatant | undefined {
    const { rule, id } = skill;
    const friends = this.friends(unit.isEnemy);
    switch (rule.kind) {
      case 'heal':
        this.heal(unit.pos, id, friends, rule.targets, unit.fighter.attack * skill.power, unit.attributes);
        return undefined;
      case 'bless':
      case 'curse':
        for (const other of (rule.kind === 'bless' ? friends : this.foes(unit.isEnemy)).slice(0, rule.targets)) {
          this.story.skill(unit.pos, id, other.pos, Result.hit);
          if (rule.buff) this.putOn(other, rule.buff, id % 1000, unit);
        }
        return undefined;
      case 'summon':
        this.summon(unit, skill);
        return undefined;
      default:
        return this.strike(unit, skill, true);
    }
  }

  /** Heals the friends with the smallest share of HP first. */
  private heal(pos: number, skill: number, friends: Combatant[], most: number, amount: number, by = PLAIN): void {
    for (const friend of friends.sort((a, b) => a.hp / a.maxHp - b.hp / b.maxHp).slice(0, most)) {
      this.story.skill(pos, skill, friend.pos, Result.hit);
      this.gain(friend, amount, Change.hp, skill, by);
    }
  }

  private friends(ofEnemy: boolean): Combatant[] {
    return this.all.filter((other) => other.isEnemy === ofEnemy && other.hp > 0);
  }

  private foes(ofEnemy: boolean): Combatant[] {
    return this.all.filter((other) => other.isEnemy !== ofEnemy && other.stands).sort((a, b) => a.pos - b.pos);
  }

  /** Attacks enemies. Returns the target if it was the only one and has survived, because it can counterattack then. */
  private strike(unit: Combatant, skill: Skill, mayProtect = false): Combatant | undefined {
    const { id, rule } = skill;
    const targets = this.foes(unit.isEnemy).slice(0, rule.targets);
    const protector = mayProtect && targets.length === 1 ? this.protectorOf(targets[0]) : undefined;
    if (protector) this.story.protect(protector.pos, targets[0].pos);
    const { falls } = unit;
    let struck: Combatant | undefined;
    for (let cast = 0; cast < rule.hits; cast++) {
      const standing = targets.filter((target) => target.stands);
      if (cast && standing.length) this.story.again(unit.pos, id);
      for (const target of standing) {
        // A client credits damage to the fighter who has used a skill on this position, so the protector must be the target.
        const victim = (cast === 0 && protector) || target;
        const result = this.throwResult(unit, victim);
        this.story.skill(unit.pos, id, victim.pos, result);
        if (result !== Result.hit && result !== Result.critical) continue;
        const fell = this.blow(unit, victim, skill, result);
        struck = fell || victim !== target ? undefined : target;
        if (unit.falls !== falls) return undefined;
      }
    }
    return targets.length === 1 ? struck : undefined;
  }

  private throwResult(unit: Combatant, victim: Combatant): Result {
    const { miss, avoid, resist, critical } = blowOf(unit.attributes, victim.attributes);
    const thrown = this.dice.throw() * 100;
    if (thrown < miss) return Result.miss;
    if (thrown < miss + avoid) return Result.avoided;
    if (thrown < miss + avoid + resist) return Result.resisted;
    return thrown < miss + avoid + resist + critical ? Result.critical : Result.hit;
  }

  private protectorOf(target: Combatant): Combatant | undefined {
    if (target.hp > target.maxHp / 2 || target.worn('changed') || !this.dice.hits(CHANCE.protect)) return undefined;
    return this.units.find(
      (unit) =>
        unit !== target &&
        unit.isEnemy === target.isEnemy &&
        unit.hp > target.hp &&
        !unit.worn('stun') &&
        this.skills(unit, ['protect']).length,
    );
  }

  /** Applies a hit. Returns whether it was deadly. */
  private blow(unit: Combatant, victim: Combatant, { id, rule, power }: Skill, result: Result): boolean {
    const blow = blowOf(unit.attributes, victim.attributes, rule.isSpell);
    const isCritical = result === Result.critical;
    const force = (this.dice.between(90, 110) / 100 / rule.hits) * this.fury * (isCritical ? blow.criticalStrength : 1) * blow.strength;
    const rest = this.happens(blow.block) ? 0.5 : 1;
    const amount = this.absorb(victim, Math.ceil(unit.fighter.attack * power * force * rest), unit.pos);
    const hurts = (part: number, type: Change) => this.lose(victim, amount * part, type, id, unit.pos);
    if (amount && hurts(1, Change.hp)) return true;
    if (!rule.together) {
      // A client spreads the losses over the companions' blows, and could not place a return from death between them.
      const { echo = rule.isSpell ? 'wave' : 'hurt' } = rule;
      if (this.happens(blow.follow + (rule.echo ? CHANCE.echo : 0)) && hurts(blow.followStrength, ECHOES[echo])) return true;
      if (isCritical && this.happens(blow.doubleCritical) && hurts(1, Change.doubleCritical)) return true;
    }
    if (rule.drains === 'mp' && victim.mp) {
      this.story.change(Change.mpDrained, victim.pos, 0, -victim.mp, id);
      victim.mp = 0;
    }
    const stolen = (rule.drains === 'hp' ? 25 : 0) + unit.attributes.lifeTheft;
    if (stolen && !victim.worn('changed')) this.gain(unit, (amount * stolen) / 100, Change.hpDrained, id);
    if (rule.buff && this.happens(blow.harm)) this.putOn(victim, rule.buff, id % 1000, unit);
    if (this.happens(blow.stun)) this.putOn(victim, stunned, id % 1000, unit);
    if (victim.fighter.rage && victim.rage < victim.fighter.rage) this.story.change(Change.rage, victim.pos, ++victim.rage, 1, id);
    const thorns = amount > 0 && victim.worn('thorns');
    if (thorns) {
      this.story.buff(victim.pos, BuffEvent.triggered, thorns, unit.pos);
      // The event is repeated for the attacker's position, because a client looks there for the buff that has caused the damage.
      this.story.buff(unit.pos, BuffEvent.triggered, thorns, victim.pos);
      this.lose(unit, amount / 5, Change.hp, thorns.id, victim.pos);
    }
    return false;
  }

  /**
   * Lets the target counterattack, or the eudemon follow its side's attack. Both together are not possible, because they would attack at
   * the same time.
   */
  private answer(unit: Combatant, struck: Combatant | undefined, cause: number): void {
    const [back] = struck && this.dice.hits(CHANCE.counter) ? this.skills(struck, ['counter']) : [];
    const team = this.eudemons[unit.isEnemy ? 1 : 0];
    if (struck && back) {
      this.story.skill(struck.pos, back.id, unit.pos, Result.hit);
      this.blow(struck, unit, back, Result.hit);
    } else if (team.gather(this.story, cause)) this.playEudemon(team, unit.isEnemy);
  }

  private playEudemon(team: EudemonTeam, isEnemy: boolean): void {
    const { pos, eudemon } = team;
    const foes = this.foes(isEnemy);
    if (!eudemon || !foes.length) return;
    const { skill, attack } = eudemon;
    const { kind, targets } = ruleOf(skill) ?? { kind: 'strike', targets: 1 };
    if (kind === 'heal') this.heal(pos, skill, this.friends(isEnemy), targets, attack);
    else for (const foe of foes.slice(0, targets)) this.strikeFromBehind(pos, skill, foe, attack);
    team.spend(this.story);
  }

  /** Attacks for a eudemon or god kings, who cannot be attacked themselves. Shields do not absorb this damage. */
  private strikeFromBehind(pos: number, skill: number, target: Combatant, attack: number): void {
    this.story.skill(pos, skill, target.pos, Result.hit);
    this.lose(target, attack * this.fury * blowOf(PLAIN, target.attributes, true).strength, Change.hp, skill, pos);
  }

  /** Like `dice.hits`, but what is certain or impossible takes no throw. */
  private happens(percent: number): boolean {
    return percent >= 100 || (percent > 0 && this.dice.hits(percent));
  }

  // ---- summons

  private freePlace(unit: Combatant): number | undefined {
    if (unit.callee) return undefined;
    const before = unit.isEnemy ? ENEMY_PLACES : 0;
    return [1, 2, 3, 4, 5, 6, 7, 8, 9].map((place) => before + place).find((pos) => !this.all.some((other) => other.pos === pos));
  }

  private summon(unit: Combatant, { id, rule }: Skill): void {
    const pos = this.freePlace(unit);
    if (!pos) return;
    this.story.skill(unit.pos, id, unit.pos, Result.hit);
    const callee = new Combatant({ ...unit.fighter, maxHp: Math.ceil(unit.maxHp / 3), hp: undefined, rage: 0 }, pos);
    this.story.summoned(pos, unit.pos, callee.maxHp);
    this.called.push(callee);
    unit.callee = callee;
    if (rule.buff) this.putOn(unit, rule.buff, id % 1000, unit);
  }

  // ---- HP

  private gain(unit: Combatant, amount: number, type: Change, cause: number, by: Attributes = PLAIN): void {
    if (unit.hp <= 0 || unit.hp >= unit.maxHp) return;
    const change = Math.min(Math.ceil(amount * careOf(by, unit.attributes)), unit.maxHp - unit.hp);
    this.story.change(type, unit.pos, (unit.hp += change), change, cause);
  }

  /** Reduces the HP. Returns whether this was deadly, even if the fighter is revived at once. */
  private lose(unit: Combatant, amount: number, type: Change, cause: number, by = 0): boolean {
    if (unit.phantom) {
      this.story.change(Change.phantom, unit.pos, --unit.phantom, -1, cause);
      if (!unit.phantom) unit.falls++;
      return !unit.phantom;
    }
    // In another shape he has nothing left to lose.
    if (!unit.hp) return false;
    const change = Math.min(Math.ceil(amount), unit.hp);
    const phantom = change === unit.hp ? unit.worn('phantom') : undefined;
    if (phantom) {
      this.story.buff(unit.pos, BuffEvent.triggered, phantom, by);
      this.story.change(Change.phantom, unit.pos, (unit.phantom = PHANTOM_BLOWS), PHANTOM_BLOWS, phantom.id);
    }
    const shape = change === unit.hp ? unit.worn('change') : undefined;
    if (shape) {
      this.story.buff(unit.pos, BuffEvent.triggered, shape, by);
      this.takeOff(unit, shape, by);
      this.putOn(unit, changed, shape.id % 1000, unit);
    }
    unit.hp -= change;
    unit.lost += change;
    this.story.change(type, unit.pos, unit.hp, -change, cause);
    if (unit.stands) return false;
    unit.falls++;
    const reborn = unit.worn('reborn');
    if (reborn) {
      this.story.buff(unit.pos, BuffEvent.triggered, reborn, by);
      unit.hp = Math.min(unit.maxHp, Math.ceil((unit.maxHp / 2) * careOf(PLAIN, unit.attributes)));
      this.story.change(Change.revived, unit.pos, unit.hp, unit.hp, reborn.id);
      this.takeOff(unit, reborn, by);
      this.story.returned(unit.fighter.cardType, unit.pos, unit.hp, unit.maxHp);
    }
    return true;
  }

  /** Lets a shield absorb damage. Returns the rest. */
  private absorb(unit: Combatant, amount: number, by: number): number {
    const shield = unit.worn('shield') ?? unit.worn('cure shield');
    if (!shield) return amount;
    const taken = Math.min(shield.holds, amount);
    shield.holds -= taken;
    this.story.shield(shield.rule.does === 'cure shield', unit.pos, shield.id, -taken, by);
    this.story.buff(unit.pos, BuffEvent.triggered, shield, by);
    if (!shield.holds) this.takeOff(unit, shield, by);
    return amount - taken;
  }

  // ---- buffs

  /** Adds a buff. Only poison can have several stacks. */
  private putOn(unit: Combatant, rule: BuffRule, lev: number, by: Combatant): void {
    const old = unit.buffs.get(rule.type);
    if (old && rule.does !== 'poison') return;
    const id = rule.type * 1000 + lev;
    const buff: Worn = old ?? { rule, id, source: by.pos, left: 0, stacks: 0, holds: 0 };
    // One more at first, because the next end of a turn may be that of the turn in which the buff was added.
    buff.left = rule.rounds && Math.max(buff.left, rule.rounds + Number(!old));
    buff.stacks++;
    unit.buffs.set(rule.type, buff);
    if (rule.does === 'shield' || rule.does === 'cure shield') {
      buff.holds = Math.ceil(by.fighter.attack * 2 * careOf(by.attributes, unit.attributes));
      this.story.shield(rule.does === 'cure shield', unit.pos, id, buff.holds, by.pos);
    }
    this.story.buff(unit.pos, BuffEvent.added, { ...buff, left: buff.left || WHOLE_FIGHT }, by.pos);
    if (rule.does === 'mark') this.story.change(Change.mark, unit.pos, 1, 1, id);
    if (rule.does === 'growth') {
      const more = Math.ceil(unit.maxHp / 10);
      this.story.change(Change.maxHp, unit.pos, (unit.maxHp += more), more, id);
    }
  }

  private takeOff(unit: Combatant, buff: Worn, by = 0): void {
    unit.buffs.delete(buff.rule.type);
    for (; buff.stacks; buff.stacks--) this.story.buff(unit.pos, BuffEvent.removed, buff, by);
  }

  /** Counts down the buffs at the end of the fighter's turn. */
  private countDown(unit: Combatant): void {
    // Another shape ends when his next turn begins. A client ends a fight with the last fighter, and would miss the rest of this turn.
    for (const buff of [...unit.buffs.values()]) if (buff.left && !--buff.left && buff.rule.does !== 'changed') this.takeOff(unit, buff);
    const { callee } = unit;
    const summons = this.skills(unit, ['summon']).map(({ rule }) => rule.buff?.type);
    if (!callee || summons.some((type) => !type || unit.buffs.has(type))) return;
    unit.callee = undefined;
    if (!callee.stands) return;
    callee.hp = 0;
    this.story.dismissed(callee.pos);
  }
}
