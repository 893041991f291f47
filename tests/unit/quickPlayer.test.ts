import { expect, it } from 'vitest';
import { FriendStatus } from '#game/ui/social/friends/FriendInfo';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { openActivity } from '#world/features/activity/frame/testing';
import { openInGuild } from '#world/features/guild/home/testing';
import { enterBuilding } from '#world/features/hero/recruit/testing';
import { relate, relatedTo } from '#world/features/social/friends/relations';
import { openMailbox } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { sendMail } from '#world/game/mail';
import { residentsOf } from '#world/game/residents';
import { aimAt, endsAt, type Spot } from '#world/game/testing/aim';
import type { Gamer } from '#world/game/testing/Gamer';
import { follow, type Path } from '#world/game/testing/paths';
import { stage } from '#world/game/testing/screen';
import { walk } from '#world/game/testing/walk';

/** A player who knows what comes taps as fast as this, and does not look whether it is there. */
const TAPS_EVERY_MS = 350;
const ANSWER_MS = 60;

const spotOf = (...path: Path): Spot => aimAt(follow(path));

async function tap(player: Gamer, { x, y }: Spot, everyMs = TAPS_EVERY_MS): Promise<void> {
  player.world.gameLine.delay = ANSWER_MS / 2;
  stage().touch.begin(x, y);
  stage().touch.end(x, y);
  await player.wait(everyMs);
}

it('a quick player refuses ten applicants with ten taps on one spot', async () => {
  const prepare = (actor: Actor) => {
    for (const other of residentsOf(actor.server).slice(0, 12)) relate(actor, other, { status: FriendStatus.applicant });
  };
  const steps = async (player: Gamer) => {
    await player.tap('WndBattle', 'btnMap');
    await player.tap('WndMapEntrance', 'btnFriend');
    await player.tap('WndFriend', 'btnApply');
    await player.sees('WndFriend', 'DataList', 0, 'Refuse');
    const left = () => relatedTo(player.session, FriendStatus.applicant).length;
    const [before, spot] = [left(), spotOf('WndFriend', 'DataList', 0, 'Refuse')];
    for (let taps = 0; taps < 10; taps++) await tap(player, spot);
    expect(before - left()).toBe(10);
  };
  await walk({ title: 'applicants', start: { level: 20, prepare }, steps });
});

it('a quick player claims ten mails and closes their rewards with three taps each', async () => {
  const prepare = (actor: Actor) => {
    for (let n = 0; n < 10; n++) sendMail(actor, { title: `Gift ${n}`, text: '', goods: [{ itemType: Item.diamonds, amount: 1 }] });
  };
  const steps = async (player: Gamer) => {
    await openMailbox(player);
    for (let n = 0; n < 10; n++) {
      // Four are in view. When the mailbox is opened again, the others come first.
      if (n && n % 4 === 0) {
        await player.close('WndMail');
        await openMailbox(player);
      }
      await tap(player, spotOf('WndMail', 'DataList', new RegExp(`Gift ${n}`)));
      const claim = spotOf('WndMailRead', 'BtnGet');
      for (const _claimThenClose of [1, 2]) await tap(player, claim);
    }
    expect(player.gains()).toEqual({ [Item.diamonds]: 10 });
  };
  await walk({ title: 'mails', start: { level: 20, prepare }, steps });
});

const touchGold = (player: Gamer) => openActivity(player, LocalAct.goldTouch);
const touchButton: Path = ['WndAct_AddMoney', 'btnBuy'];

const oneThumb = (spot: Spot): Spot[] => [spot];

it.each<[string, (player: Gamer) => Promise<void>, Path, (spot: Spot) => Spot[], number, Record<number, number>]>([
  ['touches gold free and for three tickets', touchGold, touchButton, oneThumb, 12, { [Item.touchTicket]: -3 }],
  ['touches gold with two thumbs', touchGold, touchButton, endsAt, 12, { [Item.touchTicket]: -3 }],
  [
    'gives three free helps',
    (player) => openInGuild(player, 'btnGuildHelp'),
    ['WndGuildHelp', 'list_help', 0, 'btnHelp'],
    oneThumb,
    6,
    { [Item.contribution]: 45 },
  ],
])(
  'who taps as fast as he can %s, but pays no diamonds before he can have read the price',
  async (title, open, path, thumbs, taps, expected) => {
    const steps = async (player: Gamer) => {
      await open(player);
      await player.sees(...path);
      const spots = thumbs(spotOf(...path));
      for (let n = 0; n < taps; n++) await tap(player, spots[n % spots.length], 150);
      const { [Item.gold]: _byChance, ...gains } = player.gains();
      expect(gains).toEqual(expected);
    };
    await walk({ title, start: { veteran: true, items: { [Item.touchTicket]: 3, [Item.boundDiamonds]: 1000 } }, steps });
  },
);

it('two thumbs that touch gold together pay nothing after the free touch', async () => {
  const steps = async (player: Gamer) => {
    await touchGold(player);
    await player.sees(...touchButton);
    // By then the tap that has led here is no part of it.
    await player.wait(1000);
    const [{ touch }, thumbs] = [stage(), [...endsAt(spotOf(...touchButton)).entries()]];
    for (const [id, { x, y }] of thumbs) touch.begin(x, y, id);
    for (const [id, { x, y }] of thumbs) {
      touch.end(x, y, id);
      await player.wait(150);
    }
    expect(Object.keys(player.gains())).toEqual([String(Item.gold)]);
  };
  await walk({ title: 'together', start: { veteran: true, items: { [Item.touchTicket]: 0, [Item.boundDiamonds]: 1000 } }, steps });
});

it('a thumb that rests on a button pays nothing when it is lifted, if the other one has tapped meanwhile', async () => {
  const steps = async (player: Gamer) => {
    await enterBuilding(player, 'btnCampTemple');
    const [{ touch }, draw] = [stage(), spotOf('WndCampTemple', 'btnLottery1')];
    touch.begin(draw.x, draw.y, 1);
    await player.wait(100);
    await tap(player, spotOf('WndCampTemple', 'btnLotteryNext'));
    touch.end(draw.x, draw.y, 1);
    await player.wait(1000);
    expect(player.gains()).toEqual({});
    await player.tap('WndCampTemple', 'btnLottery1');
    expect(player.gains()).toMatchObject({ [Item.templeOrb]: -1 });
  };
  await walk({ title: 'rests', start: { level: 30, items: { [Item.templeOrb]: 5 } }, steps });
});

it('who closes his reward by a double tap buys nothing by that, but who is only quick buys again', async () => {
  const steps = async (player: Gamer) => {
    await openActivity(player, LocalAct.stoneShop);
    const buy: Path = ['WndStoneLotteryBuy', 'btnbuy'];
    await player.tap(...buy);
    await player.confirm();
    await player.closeRewards();
    const spot = spotOf(...buy);
    const bought: number[] = [];
    // On a slow device no frame is drawn between the two taps.
    for (const pause of [0, 150, 300]) {
      await tap(player, spot, 2000);
      player.gains();
      await tap(player, spot, pause);
      await tap(player, spot, 2000);
      bought.push(player.gains()[Item.diamonds] ?? 0);
    }
    expect(bought).toEqual([0, 0, -100]);
  };
  await walk({ title: 'rewards', start: { level: 30, items: { [Item.diamonds]: 4000 } }, steps });
});
