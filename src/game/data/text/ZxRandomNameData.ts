import { RandGet } from '#core/base/random';
import { singleton } from '#core/host/singleton';

/** The first and the second words of names. They are not in a table because roles are created before the tables are loaded. */
const WORDS = [
  `Bright Silent Golden Swift Brave Lucky Silver Wild Merry Stormy Gentle Iron Starlit Hidden Noble Frosty
  Amber Quiet Proud Dusty Sly Royal Misty Bold Sunny Crimson Early Nimble Humble Ashen Rusty Mossy`,
  `Falcon Wolf Rose Fox Blade Raven Lantern Comet Badger Harp Oak Sparrow Anchor Lynx Ember Quill
  Heron Thistle Otter Bell Marten Willow Drum Stag Kettle Finch Arrow Beetle Crown Pike Hazel Owl`,
].map((words) => words.split(/\s+/));

/** Names for players who have not chosen one, and for robots. */
export class ZxRandomNameData {
  static get Ins(): ZxRandomNameData {
    return singleton(this);
  }

  GetRandomName(): string {
    return WORDS.map((words) => words[RandGet(words.length)]).join('');
  }
}
