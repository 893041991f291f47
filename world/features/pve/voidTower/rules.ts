import { GOD_KING_CAMP } from '#game/ui/pve/voyage/crew';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { dropAnyPiece } from '#world/features/rune/wicked/pieces';
import type { Actor } from '#world/game/Actor';
import { deedDone } from '#world/game/deeds';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { amountOf, attributeOf, give, take } from '#world/game/goods';
import { campOf } from '#world/game/heroes';
import { playerPart } from '#world/game/parts';
import { every } from '#world/game/schedule';
import { holdFieldRecords } from '../progress/fieldRecords';
import { rulesOfModes } from '../progress/modes';
import { progressIn, tellModes } from '../progress/progress';
import { STEP_FLOORS } from '../trialTower/floors';
import { climbTo } from '../trialTower/rules';
import { ENERGY_A_FLOOR, FIRST_VOID_SWEEP, MOST_ENERGY } from './content';

const SECONDS_AN_ENERGY = 360;
const LONG_TIME_FLOOR = 2;

/** The time up to which energy has been added. */
const recovery = playerPart('pve/voidEnergy', () => ({ countedAt: 0 }));

/** The void tower. A floor has up to five fields and costs energy when it is won or swept. Energy returns with time. */
export function rules(): Feature {
  const { answers, adds } = rulesOfModes({
    type: MapType.voidTower,
    form: FormType.voidTower1,
    goal: AchieveType.voidTowerRewards,
    keepsTries: true,
    triesToWin: ENERGY_A_FLOOR,
    sweep: { from: FIRST_VOID_SWEEP, tries: ENERGY_A_FLOOR },
    drop(actor, map) {
      if (map.sk_gods_num) dropAnyPiece(actor);
    },
    check(actor, map) {
      recoverEnergy(actor);
      refuseUnless(
        attributeOf(actor.player, Attr.highestMap) >= actor.server.tables.setting('VOID_HOLY_LAND_OPEN_NORMAL_MAP'),
        'the void is sealed',
      );
      refuseUnless(godKingsOf(actor) >= map.sk_gods_num, `map ${map.sk_id} needs more god kings`);
    },
  });
  return {
    answers,
    adds: [
      ...adds,
      deedDone.on((actor, deed, _, itemType) => deed === 'goodsGained' && itemType === Item.voidCharts && loseOverflow(actor)),
    ],
    longTimePlayer(actor) {
      climbTo(actor, MapType.voidTower, LONG_TIME_FLOOR);
      give(actor, [{ itemType: Item.voidCharts, amount: 400 }]);
    },
    populate: (server) => holdFieldRecords(server, MapType.voidTower, STEP_FLOORS),
    atLogin: recoverEnergy,
    schedule: [
      every(60, ({ playing }) => {
        for (const session of playing) recoverEnergy(session);
      }),
    ],
  };
}

function godKingsOf(actor: Actor): number {
  const kings = Object.values(actor.player.heroes).filter((hero) => campOf(actor, hero) === GOD_KING_CAMP);
  return new Set(kings.map(({ idCardType }) => idCardType)).size;
}

function recoverEnergy(actor: Actor): void {
  const own = progressIn(actor, MapType.voidTower);
  const clock = recovery.of(actor.player);
  const gained = Math.min(MOST_ENERGY - own.tries, Math.floor((actor.now - clock.countedAt) / SECONDS_AN_ENERGY));
  own.tries += gained;
  clock.countedAt = own.tries < MOST_ENERGY ? clock.countedAt + gained * SECONDS_AN_ENERGY : actor.now;
  if (gained) tellModes(actor, MapType.voidTower);
}

function loseOverflow(actor: Actor): void {
  const amount = amountOf(actor.player, Item.voidCharts) - actor.server.tables.setting('VOID_INFO_MAX_VAL');
  if (amount > 0) take(actor, [{ itemType: Item.voidCharts, amount }]);
}
