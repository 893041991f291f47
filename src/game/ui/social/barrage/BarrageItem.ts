/** A line that flies across the screen. */
export class BarrageItem {
  userid = 0;
  name = '';
  content = '';
  talkType = 0;
  /** How often it is to be shown. */
  times = 1;
}
