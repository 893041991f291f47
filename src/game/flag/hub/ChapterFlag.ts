import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { AchiState, GetAchiState } from '../achi';
import { ZXFlagBase } from '../ZXFlagBase';

/** The dots for the rewards of main line maps. The goal of each reward is its map. */
export class ChapterFlag extends ZXFlagBase {
  static get Ins(): ChapterFlag {
    return singleton(this);
  }

  /** The special rewards that the map announces, in the order of their maps. */
  private mArrSpeChapter: readonly s_achieve_item[] = [];
  private _flag_chapter = false;
  private flagFChapter = false;

  override Init(): boolean {
    for (const event of [Evt.achievementClaimed, Evt.achievementsClaimedAll, Evt.mainMapChanged])
      Observer.addEventListener(event, this.Notify, this);
    this.Init_ArrSpeChapter();
    this.UpdateOp();
    return super.Init();
  }

  /** Reads the special rewards in the order of their maps, up to the first map without a reward. */
  Init_ArrSpeChapter(): void {
    const maps = s_config.Ins.QueryComment('CHAPTERREWARD_SPECIAL')
      .map(Number)
      .sort((a, b) => a - b);
    const rewards: s_achieve_item[] = [];
    for (const reward of allRewards()) if (reward.sk_goalVal === maps[rewards.length]) rewards.push(reward);
    this.mArrSpeChapter = rewards;
  }

  override DoUpdate(): void {
    this.UpdateOp();
  }

  UpdateOp(): void {
    this._flag_chapter = !!s_achieve.Ins.QueryCanGet(AchieveType.chapterRewards);
    this.flagFChapter = !!s_achieve.Ins.QueryNextRewarded(ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND)?.CanGet();
  }

  GetFlag(): boolean {
    return this._flag_chapter;
  }

  GetFlagF(): boolean {
    return this.flagFChapter;
  }

  GetArrSpeChapter(): readonly s_achieve_item[] {
    return this.mArrSpeChapter;
  }

  /** The reward that the map shows next: a special one or, after the last of them, one at regular distances. */
  GetShowAchi(): s_achieve_item | undefined {
    const last = this.mArrSpeChapter.at(-1);
    if (!last) return undefined;
    const current = s_achieve.Ins.QueryCurAchieve(AchieveType.chapterRewards);
    if (current?.sk_goalVal === s_sgmap.Ins.GetEndMapId(MapType.mainLine) && isClaimed(current)) return undefined;
    if (current && current.sk_goalVal <= last.sk_goalVal) return this.mArrSpeChapter.find((reward) => !isClaimed(reward));
    const step = s_config.Ins.QueryVal('CHAPTERREWARD_CIRCULATION');
    let map = last.sk_goalVal + step;
    for (const reward of allRewards()) {
      if (reward.sk_goalVal !== map) continue;
      if (!isClaimed(reward)) return reward;
      map += step;
    }
    return undefined;
  }
}

const isClaimed = ({ sk_id }: s_achieve_item): boolean => GetAchiState(sk_id) === AchiState.claimed;
const allRewards = () => s_achieve.Ins.QueryAllAchiData(AchieveType.chapterRewards);
