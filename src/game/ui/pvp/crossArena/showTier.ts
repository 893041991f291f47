import type { Ui } from '#core/ui/parts';
import { s_cs_arena_rank } from '#game/data/tables/s_cs_arena_rank';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

export const tierParts = { rank_icon: Image, rank_name: Label };

/** Shows the badge and the name of a tier. If the table lacks it, both are empty. */
export function showTier(ui: Ui<typeof tierParts>, tier: number): void {
  const row = s_cs_arena_rank.Ins.Query(tier);
  ui.rank_icon.source = row?.sk_rank_png;
  ui.rank_name.text = row?.sk_rank_name ?? '';
}
