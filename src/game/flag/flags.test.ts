import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { UIBase } from '#core/window/UIBase';
import { WND_INFO } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_card } from '#game/data/tables/s_card';
import { s_config } from '#game/data/tables/s_config';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_eudemon_skill_up } from '#game/data/tables/s_eudemon_skill_up';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_type } from '#game/data/tables/s_item_type';
import { REUSE_UNLOCK_TYPE, s_reuse_item } from '#game/data/tables/s_reuse_item';
import { s_team } from '#game/data/tables/s_team';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FormInfo } from '#game/model/FormInfo';
import { setClockTo } from '#game/model/testing/serverClock';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { WndLotteryGetSR } from '#game/ui/hero/recruit/WndLotteryGetSR';
import { ZxGodAreaMgr } from '#game/ui/hero/saints/ZxGodAreaMgr';
import { WndTipCompose } from '#game/ui/hub/tips/WndTipCompose';
import { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { CSChatLimitMgr } from '#game/ui/social/chat/CSChatLimitMgr';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import * as wireAchieve from '#wire/MsgAchieve2';
import { ParseReuseInfo } from '#wire/MsgCommon';
import * as wireRole from '#wire/MsgRoleAttr';
import { DailyFirstLoginTimeFlag } from './DailyFirstLoginTimeFlag';
import { EudemonFlag } from './eudemon/EudemonFlag';
import { Raise } from './eudemon/eudemonDots';
import { GetCardTypeFirstTimeFlag } from './hero/GetCardTypeFirstTimeFlag';
import { HeroSaintFlag } from './hero/HeroSaintFlag';
import { AchieveFlag } from './hub/AchieveFlag';
import { BagFlag } from './hub/BagFlag';
import { OpenNewFlag } from './OpenNewFlag';
import { ShopFlag } from './shop/ShopFlag';
import { ZXFlagMgr } from './ZXFlagMgr';

const set = (id: number, value: number) => ZXComAttrMgr.Ins.QueryDataSet(1).set(id, value);
const add = (TypeID: number, amount: number, ID = TypeID) => receive(wireRole.parseItemAdd, { ID, TypeID, amount, gainTime: 5 });

beforeEach(() => {
  TestLink.open();
});

it('marks a function from its opening to the first visit', () => {
  const places: [number, number, number][] = [
    [Func.heroList, 70, 1 << 1],
    [Func.serverPk, 70, 1 << 29],
    [Func.voidTower, 71, 1 << 1],
  ];
  fillTable(
    s_getway_detail.Ins,
    [...places.map(([func]) => func), Func.guildBoss, Func.mine].map((sk_id) => ({ sk_id, sk_open_type1: 1, sk_open_param1: 5 })),
  );
  // The mine has no window here.
  for (const window of [WND.WndHeroList, WND.WndServerPKMain, WND.WndVoidTower]) WND_INFO[window] = { cls: UIBase, skin: '' };
  ZXFlagMgr.Ins.Init();
  const flag = OpenNewFlag.Ins;
  const marks = () => places.map(([func]) => flag.GetFlag(func));
  expect(marks()).toEqual([false, false, false]);
  ZXComAttrMgr.Ins.Update(Attr.teamLevel, 5, 1);
  testHost.advance(1000);
  expect([marks(), flag.GetFlagArr([Func.guildBoss, Func.mine])]).toEqual([[true, true, true], false]);
  for (const [func, key, bits] of places) {
    UserDataMgr.Ins.SetData(key, 0);
    flag.SetFlag(func);
    expect([flag.GetFlag(func), UserDataMgr.Ins.GetData(key)]).toEqual([false, bits]);
  }
});

it('clears what is done once a day when a new day has begun, but for what was done since the login', () => {
  const flag = DailyFirstLoginTimeFlag.Ins;
  setClockTo(2030, 1, 1, 23, 59);
  UserDataMgr.Ins.SetData(91, 1 << DailyFlag.heroShopSeen);
  flag.Init();
  expect([flag.FlagAll, flag.GetFirstLoginBit(DailyFlag.heroShopSeen)]).toEqual([true, false]);
  for (const type of [DailyFlag.growthVipGiftOpened, DailyFlag.ancientTempleOpened, 14, -1]) flag.SetFirstLoginBit(type, true);
  CSChatLimitMgr.Ins.OnCSChatRet();
  const done = () => [DailyFlag.growthVipGiftOpened, DailyFlag.ancientTempleOpened, 14, -1].map((type) => flag.GetFirstLoginBit(type));
  flag.Init();
  expect([done(), CSChatLimitMgr.Ins.sentToday]).toEqual([[true, true, false, false], 1]);
  setClockTo(2030, 1, 2, 0, 1);
  flag.Init();
  expect([done(), CSChatLimitMgr.Ins.sentToday]).toEqual([[false, true, false, false], 0]);
});

it('shows rewards that wait, and looks only where something has changed', () => {
  const [DAILY, OTHER] = [110001, 110002];
  const rows = [DAILY, OTHER].map((type, i) => ({ sk_id: i + 1, sk_achieveType: type, sk_typeID: 1 + 4 * i, sk_goalVal: 5 }));
  fillTable(s_achieve.Ins, rows, 'sk_id');
  const progress = (achieveType: number, curVal: number) => receive(wireAchieve.parseAcieveUserVal, { achieveType, getVal: 0, curVal });
  const flag = AchieveFlag.Ins;
  flag.Init();
  flag.UpdateDone();
  progress(OTHER, 5);
  expect(flag.IsNeedUpdate()).toBe(false);
  progress(DAILY, 5);
  expect(flag.IsNeedUpdate()).toBe(true);
  flag.DoUpdate();
  expect([flag.FlagDailyTab, flag.FlagAchiTab, flag.FlagWndAchi]).toEqual([true, false, true]);
});

it('marks pages of the bag with things to use, and those to put together', () => {
  const [CHIP, GIFT, CHOICE, SIGN_IN_GIFT] = [30, 40, 41, 851];
  fillTable(s_item_type.Ins, [
    { sk_id: CHIP, sk_package_type: 2 },
    { sk_id: GIFT, sk_package_type: 4 },
    { sk_id: CHOICE, sk_package_type: 4, sk_multi_choice_package_id: 7 },
  ]);
  fillTable(s_item_compose.Ins, [{ sk_id: 1, sk_item_type: CHIP, sk_item_num: 10 }]);
  fillTable(s_reuse_item.Ins, [{ sk_id: 1, sk_unlock_type: REUSE_UNLOCK_TYPE.SGIN, sk_item_type: SIGN_IN_GIFT, sk_value: 1 }]);
  const flag = BagFlag.Ins;
  ZXFlagMgr.Ins.Init();
  const dots = () => {
    testHost.advance(1000);
    return [flag.AllFlag(), flag.GetFlag(2), flag.GetFlag(4)];
  };
  add(CHIP, 9);
  add(CHOICE, 1);
  expect(dots()).toEqual([false, false, true]);
  // The package of the day waits, and is taken.
  for (const mCurValue of [0, 1]) {
    receive(ParseReuseInfo, { mItemType: SIGN_IN_GIFT, mCurValue, mTotalValue: 1 });
    expect(dots()).toEqual([!mCurValue, false, true]);
  }
  add(CHIP, 1, 31);
  expect(dots()).toEqual([false, false, true]);
  add(CHIP, 10, 32);
  expect(dots()).toEqual([true, true, true]);
});

it('shows the rewards at once when a new hero has no picture to reveal', () => {
  const [spirit] = ZX_GLOBAL.NO_CARD_IMG_SHOW;
  const HERO = 100110;
  fillTable(
    s_card.Ins,
    [spirit, HERO].map((sk_id) => ({ sk_id, sk_star: 5 })),
  );
  const [reveal, rewards] = [WndLotteryGetSR.Ins, vi.spyOn(WndTipCompose.Ins, 'ShowArrDelay')];
  const flag = GetCardTypeFirstTimeFlag.Ins;
  flag.SetLoginEnd(true);
  const gain = (cardType: number) => {
    flag.CheckCardType(cardType);
    flag.DoUpdate();
    return [reveal.IsRevealing(), rewards.mock.calls.length];
  };
  expect([gain(spirit), gain(HERO)]).toEqual([
    [false, 1],
    [true, 1],
  ]);
});

it('takes the dot of the guild shop away when the player leaves the guild', () => {
  fillTable(s_config.Ins, [{ sk_id: 'GUILD_SHOP_BUY_NUM', sk_val: 5 }]);
  const goods = Object.assign(new S_SHOP_ITEM(), { SN: 7, PriceNum1: 10 });
  vi.spyOn(ZXShopMgr.Ins, 'goodsOf').mockImplementation((shop) => (shop === ShopType.guild ? [goods] : []));
  const guild = vi.spyOn(ZXGuildMgr.Ins, 'GetMyGuildInfo').mockReturnValue({ idGuild: 1 } as never);
  set(107, 10);
  const flag = ShopFlag.Ins;
  ZXFlagMgr.Ins.Init();
  expect(flag.GetFlag(ShopType.guild)).toBe(true);
  testHost.advance(1000);
  guild.mockReturnValue(undefined);
  Observer.dispatchEvent(Evt.guildLeft);
  testHost.advance(1000);
  expect(flag.GetFlag(ShopType.guild)).toBe(false);
});

it('reminds of the saints only once their function is open', () => {
  fillTable(s_getway_detail.Ins, [{ sk_id: Func.saints, sk_open_type1: 1, sk_open_param1: 14 }]);
  vi.spyOn(ZxGodAreaMgr.Ins, 'isCanOpen').mockReturnValue(true);
  const isRemindedAt = (level: number) => {
    ZXComAttrMgr.Ins.Update(Attr.teamLevel, level, 1);
    HeroSaintFlag.Ins.DoUpdate();
    return HeroSaintFlag.Ins.GetAllFlag();
  };
  expect([13, 14].map(isRemindedAt)).toEqual([false, true]);
});

describe('eudemons', () => {
  const KIND = 500;
  const EGG = 600;
  const eudemon = (idEudemon: number, more: Partial<EudemonInfo> = {}) =>
    Object.assign(new EudemonInfo(), { idEudemon, nType: KIND, u8PowerLev: 1, u32ActiveSkill: 9, GetVal: () => 5, ...more });
  const flag = () => EudemonFlag.Ins;

  const own = (...all: EudemonInfo[]) => {
    vi.spyOn(ZxEudemonMgr.Ins, 'GetEudemonObj').mockReturnValue(new Map(all.map((one) => [one.idEudemon, one])));
    vi.spyOn(ZxEudemonMgr.Ins, 'GetEudemonInBattle').mockReturnValue(all.slice(0, 1));
    const form = Object.assign(new FormInfo(0), { posEudemon: [0, all[0].idEudemon, 0, 0, 0, 0] });
    vi.spyOn(ZxFormMgr.Ins, 'GetFInfo').mockImplementation((type) => (type ? undefined : form));
    vi.spyOn(ZxFormMgr.Ins, 'CheckEudemonInForm').mockImplementation((id) => id === all[0].idEudemon);
  };

  it('hatch without a word from the server', () => {
    fillTable(s_vip2.Ins, [
      { sk_id: 82, sk_vip0: 2 },
      { sk_id: 519, sk_vip0: 3 },
    ]);
    fillTable(s_item_type.Ins, [{ sk_id: EGG, sk_package_type: 7 }]);
    const end = TimeSeviceGet.Ins.NowRelSec + 5;
    vi.spyOn(ZxEudemonMgr.Ins, 'GetHatchByPos').mockImplementation((slot) =>
      slot === 1 ? { nEudemonType: 0, nEndTime: end, u8Idx: 1 } : undefined,
    );
    const slots = () => [1, 2, 3, 4].map((slot) => flag().GetHatchPos(slot));
    flag().Init();
    flag().UpdateDone();
    add(EGG, 1);
    expect(flag().IsNeedUpdate()).toBe(true);
    flag().DoUpdate();
    const changed = vi.fn();
    flag().RegToListnen(changed, flag());
    expect(slots()).toEqual([false, true, true, false]);
    testHost.advance(7000);
    expect([slots(), changed.mock.calls.length]).toEqual([[true, true, true, false], 1]);
  });

  it('have places in a formation while one is left to stand there', () => {
    fillTable(s_team.Ins, [{ sk_lev: 1, sk_eudemon_num: 2 }]);
    set(Attr.teamLevel, 1);
    own(eudemon(1));
    expect(flag().SetFormFlag(0)).toBe(false);
    own(eudemon(1), eudemon(2));
    expect([flag().SetFormFlag(0), flag().SetFormFlag(1)]).toEqual([true, false]);

    const { contest1 } = FormType;
    const hasRoomWith = (...inFields: number[]) => {
      const fieldOf = (form: number) => Object.assign(new FormInfo(form), { posEudemon: [0, inFields[form - contest1] ?? 0, 0, 0, 0, 0] });
      vi.spyOn(ZxFormMgr.Ins, 'GetFInfo').mockImplementation(fieldOf);
      return flag().SetFormFlag(contest1);
    };
    expect([hasRoomWith(1), hasRoomWith(1, 2)]).toEqual([true, false]);
  });

  it('are raised with others that nobody needs', () => {
    fillTable(s_eudemon.Ins, [{ sk_id: KIND, sk_group: 1, sk_power_skill: 7, sk_grow_cost_type: 101, sk_grow_cost_num: 1 }]);
    fillTable(
      s_eudemon_skill_up.Ins,
      [
        { sk_skill: 7, sk_lev: 1, sk_eudemon_type: 2, sk_eudemon_num: 2, sk_item_type: 101, sk_item_num: 0, sk_suc_rate: 100 },
        { sk_skill: 7, sk_lev: 2, sk_eudemon_type: 1, sk_eudemon_num: 0, sk_suc_rate: 0 },
      ],
      'sk_skill',
      'sk_lev',
    );
    const dots = () => {
      flag().UpdFlags();
      return [Raise.growth, Raise.powerSkill].map((type) => flag().GetFlagByIdType(1, type));
    };
    own(eudemon(1), eudemon(2), eudemon(3, { GetVal: (n) => n + 1 }));
    expect(dots()).toEqual([false, true]);
    set(Attr.gold, 1);
    expect(dots()).toEqual([true, true]);
    own(eudemon(1, { u8PowerLev: 2 }), eudemon(2), eudemon(3));
    expect(dots()).toEqual([false, false]);
  });
});
