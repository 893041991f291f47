import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { RapidFightData } from '#game/ui/pve/quickFight/quickFights';
import { countQuickFights, hasFreeFight, hasQuickFight } from '#game/ui/pve/quickFight/quickFights';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { CreateSacrifice, OnSacrificeRet } from '#wire/MsgCard2';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import type { Feature } from '#world/game/Feature';
import { answerCase, refuseUnless } from '#world/game/Feature';
import { addToAttribute, attributeOf, clearAttributes, give, take } from '#world/game/goods';
import { dropsOf, incomeOf } from '#world/game/income';
import type { Session } from '#world/game/Session';
import { nextPrice } from '../progress/prices';

const VIP_LEVELS = Array.from({ length: ZX_GLOBAL.MAX_VIP_LEV + 1 }, (_, level) => level);

/** Quick fights. They bring the income of some hours at once. */
export const rules = (): Feature => ({
  newDay: (actor) => clearAttributes(actor, Attr.quickFights, Attr.quickFightsBought),
  answers: [answerCase(CreateSacrifice, 'buyType', BuyType.quickFight, fightQuickly)],
});

function quickFightsOf({ player, server: { tables }, now }: Actor): RapidFightData {
  return countQuickFights({
    now,
    attribute: (id) => attributeOf(player, id),
    setting: (name) => tables.setting(name),
    privilege: (id) => {
      const level = VIP_LEVELS.find((vip) => tables.privilege(id, vip)) ?? 0;
      return { level, value: tables.privilege(id, level) };
    },
  });
}

function fightQuickly(session: Session): void {
  const fights = quickFightsOf(session);
  refuseUnless(hasQuickFight(fights), 'no quick fight is left today');
  if (hasFreeFight(fights)) addToAttribute(session, Attr.quickFights);
  else {
    take(session, [{ itemType: Item.diamonds, amount: nextPrice(session.server, BuyType.quickFight, fights.buyNum) }]);
    addToAttribute(session, Attr.quickFightsBought);
  }
  const { RAPID_FIGHT_TIME: minutes } = ZX_GLOBAL;
  const income = incomeOf(session, minutes, [Item.teamExperience, Item.gold, Item.heroExperience, Item.information]);
  give(session, [...income, ...dropsOf(session, minutes)], GainGroup.offlineIncome);
  countDeed(session, 'quickFight');
  session.send(OnSacrificeRet, { eType: BuyType.quickFight, rate: 1, suc: 1 });
}
