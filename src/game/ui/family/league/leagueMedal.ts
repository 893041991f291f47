import { visible } from '#core/ui/visible';
import { s_league_job } from '#game/data/tables/s_league_job';
import { s_league_job_buff } from '#game/data/tables/s_league_job_buff';
import type { BitmapLabel } from '#platform/ui/BitmapLabel';
import type { Image } from '#platform/ui/Image';
import type { UIComponent } from '#platform/ui/UIComponent';

/** Shows the medal of a level, or hides its group for somebody who has none. */
export function SetLeagueMedalIcon(level: number, image: Image | undefined, group: UIComponent | undefined): void {
  const icon = level > 0 ? s_league_job_buff.Ins.QueryIcon(level) : '';
  if (image) image.source = icon;
  visible(group, !!icon);
}

/** The title of a rung, in its own letters on its own plate. */
export function showRungTitle(rung: number, plate: Image, title: BitmapLabel): void {
  const job = s_league_job.Ins.Query(rung);
  visible(plate, !!job);
  title.text = job?.sk_name ?? '';
  if (!job) return;
  plate.source = `ywbg422_${job.sk_pos}_png`;
  title.font = `ywmf07${job.sk_pos}_fnt`;
}
