import type { s_card_talent_item } from '#game/data/tables/s_card_talent';
import { VowOperation } from '#game/ui/hero/talents/UserTalentVowInfo';
import { coinsBack, MORE_VOWS } from '#game/ui/rune/vows/vowRules';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { diceOf } from '#world/game/dice';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, give, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';

export const vowOf = playerPart('rune/vow', () => ({ vowType: 0, vowVal: 0, vowNum: 0, receiveIdx: 0 }));

/** The percentage of vows that count twice. */
const LUCKY_PERCENT = 20;

type Request = RequestOf<typeof wire.CreateUserOperateVowReq>;

/** The shrine: a player chooses a wish and makes a few vows a day. The points bring three rewards, which are claimed in order. */
export const rules = (): Feature => ({
  atLogin: tell,
  newDay(actor) {
    vowOf.of(actor.player).vowNum = 0;
    tell(actor);
  },
  answers: [
    answer(wire.CreateUserOperateVowReq, operate, (session, { operation }) =>
      session.send(wire.parseUserOperateVowRet, { operation, result: 0 }),
    ),
  ],
});

const tell = (actor: Actor) => actor.send(wire.parseUserTalentVowInfo, vowOf.of(actor.player));

function operate(actor: Actor, request: Request): void {
  const { operation } = request;
  const run = { [VowOperation.choose]: choose, [VowOperation.vow]: makeVow, [VowOperation.receive]: claim }[operation];
  refuseUnless(run, `no operation ${operation}`);
  run(actor, request);
  tell(actor);
  actor.send(wire.parseUserOperateVowRet, { operation, result: 1 });
}

/** The talents in the group of this talent, the best last. */
function stepsFor({ server }: Actor, talentType: number): s_card_talent_item[] {
  const all = server.tables.rows<s_card_talent_item>('s_card_talent');
  const group = all.find(({ sk_id }) => sk_id === talentType)?.sk_talent_group;
  return all.filter(({ sk_talent_group }) => sk_talent_group === group);
}

/** Chooses a new wish. The points of the old one are lost, but the player gets some coins for them. */
function choose(actor: Actor, { talentType }: Request): void {
  const own = vowOf.of(actor.player);
  const waiting = stepsFor(actor, own.vowType)[own.receiveIdx];
  refuseUnless(stepsFor(actor, talentType).at(-1)?.sk_id === talentType && talentType !== own.vowType, `${talentType} is no new wish`);
  refuseUnless(!waiting || own.vowVal < waiting.sk_vow_val, 'a step waits to be claimed');
  const amount = coinsBack(own.vowVal, actor.server.tables.setting('TALENT_VOW_BASE'));
  if (amount) give(actor, [{ itemType: Item.wishingCoin, amount }], GainGroup.itemUse);
  Object.assign(own, { vowType: talentType, vowVal: 0, receiveIdx: 0 });
}

function makeVow(actor: Actor): void {
  const { tables } = actor.server;
  const own = vowOf.of(actor.player);
  const aDay = tables.setting('TALENT_VOW_DAILY_COUNT') + tables.privilege(MORE_VOWS, attributeOf(actor.player, Attr.vipLevel));
  refuseUnless(own.vowVal < (stepsFor(actor, own.vowType).at(-1)?.sk_vow_val ?? 0), 'no wish, or it has come true');
  refuseUnless(own.vowNum < aDay, 'no vow left today');
  take(actor, [{ itemType: Item.wishingCoin, amount: tables.setting('TALENT_VOW_CONSUME') }]);
  own.vowNum++;
  own.vowVal += tables.setting('TALENT_VOW_BASE') * (diceOf(actor, 'vows').hits(LUCKY_PERCENT) ? 2 : 1);
}

/** Gives the next reward. After the last one the same wish starts again. */
function claim(actor: Actor, { talentType, index }: Request): void {
  const own = vowOf.of(actor.player);
  const steps = stepsFor(actor, own.vowType);
  const step = steps[own.receiveIdx];
  refuseUnless(index === own.receiveIdx && step?.sk_id === talentType && own.vowVal >= step.sk_vow_val, `step ${index} cannot be claimed`);
  give(actor, [{ itemType: step.sk_wish_item, amount: 1 }]);
  if (++own.receiveIdx === steps.length) Object.assign(own, { vowVal: 0, receiveIdx: 0 });
}
