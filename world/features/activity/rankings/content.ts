import { ActRanking } from '#game/ui/activity/rankings/ActRanking';
import { Item } from '#wire/Item';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, idsOf } from '#world/content/kit';
import { prizeContent } from './prizes';
import { templates } from './templates';

const ids = idsOf('activity', 80);

const rankPage = (mood: string, more = '', inside = '') => `<s:Skin><t:RankPage mood="${mood}"${more}>${inside}</t:RankPage></s:Skin>`;
const rewardWindow = '<s:Skin><t:RankRewards/></s:Skin>';

export const content: FeatureContent = {
  ...prizeContent(ids.gift(0), [
    { rankType: ActRanking.today, needs: 1, special: Item.twoHoursOfGold },
    { rankType: ActRanking.thisPeriod, needs: 1, special: Item.breakthroughStone },
    { rankType: ActRanking.loop1, needs: 5 },
    { rankType: ActRanking.loop2, needs: 3 },
    { rankType: ActRanking.loop3, needs: 5 },
    { rankType: ActRanking.loop4, needs: 2 },
    { rankType: ActRanking.eudemonKind, needs: 0, special: Item.frostEgg },
    { rankType: ActRanking.spending, needs: 500 },
    { rankType: ActRanking.recharge, needs: 6 },
    { rankType: ActRanking.dice, needs: 10 },
    { rankType: ActRanking.power, needs: 500 },
    { rankType: ActRanking.champions, needs: 1 },
    { rankType: Ranking.magicCall, needs: 3, special: Item.callingStone, lastPlace: 50 },
    { rankType: Ranking.godKingTemple, needs: 0 },
  ]),
  templates,
  skins: {
    Activity_LoopRank_tblSkin: '<s:Skin height="92"><t:PlaceLine/></s:Skin>',
    Activity_LoopRank_ownSkin: '<s:Skin height="92"><t:PlaceLine look="on"/></s:Skin>',
    Act_BattlePowerRankSkin: rankPage('ember'),
    Act_MagicCallRankSkin: rankPage('night'),
    ActEudemonRankSkin: rankPage(
      'frost',
      ' counted="" gets="The first place gets"',
      `<t:Text id="need_desc2" tone="gold" size="22" left="480" width="170" textAlign="center" top="8"/>
       <s:Button id="btnInfo" skinName="entrySkin" icon="sign_magnifying_glass_png" width="64" height="64" left="382" top="76"/>`,
    ),
    Act_LoopRewardSkin: '<s:Skin><t:RankRewards heading="1"/></s:Skin>',
    Act_BattlePowerRankRewardSkin: rewardWindow,
    Act_MagicCallRewardOrderMgrSkin: '<s:Skin><t:RankRewards close="btnReturn"/></s:Skin>',
    ActEudemonRankRewardSkin: rewardWindow,
  },
};
