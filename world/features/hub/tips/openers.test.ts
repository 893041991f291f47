import { WndTipBox } from '#game/ui/hub/tips/WndTipBox';
import { WndTipCompose } from '#game/ui/hub/tips/WndTipCompose';
import { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import { WndTipItemInfo } from '#game/ui/hub/tips/WndTipItemInfo';
import { WndTipSkill } from '#game/ui/hub/tips/WndTipSkill';
import { WndTipSkin } from '#game/ui/hub/tips/WndTipSkin';
import { WndTips_HeroInfo } from '#game/ui/hub/tips/WndTips_HeroInfo';
import { WndTipsEudemonsAttrbute } from '#game/ui/hub/tips/WndTipsEudemonsAttrbute';
import { WndTipsHeroAttrbute } from '#game/ui/hub/tips/WndTipsHeroAttrbute';
import { Item } from '#wire/Item';
import { opener } from '#world/game/testing/road';

const PIECES = 2101000;
const HERO = 101000;
const PACKAGE = 6000004;

/** The parts of a eudemon that its tip needs. It is awake, and has been fed. */
const eudemon = {
  nType: 800001,
  GroupType: 11,
  bIsAwake: true,
  GetVal: () => 840,
  GetAllVal: () => 1130,
  GetCalcPercent: () => 70,
  GetSwallowAddUp: () => 12,
  GetHeartAddUp: () => 8,
};

opener('WndTipBox', () => WndTipBox.Ins.Open(PACKAGE));
opener('WndTipCompose', () => WndTipCompose.Ins.Open(PIECES, 2));
opener('WndTipItemGetway', () => WndTipItemGetway.Ins.Open(PIECES));
opener('WndTipItemInfo', () => WndTipItemInfo.Ins.OpenFor(PIECES, true));
opener('WndTipSkill', () => WndTipSkill.Ins.OpenCardSkill(HERO, 60, 1));
opener('WndTipSkin', () => WndTipSkin.Ins.OpenWindow(Item.knightOfTheDawn));
opener('WndTips_HeroInfo', () => WndTips_HeroInfo.Ins.OpenCardType(HERO, 60, 6));
opener('WndTipsEudemonsAttrbute', () => WndTipsEudemonsAttrbute.Ins.Open(1, eudemon as never));
opener('WndTipsHeroAttrbute', () => WndTipsHeroAttrbute.Ins.Open(1, { x: 360, y: 600 }));
