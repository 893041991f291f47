import type { Numbered } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import type { UIBase } from '#core/window/UIBase';
import type { ToggleButton } from '#platform/ui/controls/ToggleButton';

/** Profession, position, quality and camp. 0 stands for all. */
export type FilterValues = Record<'occ' | 'pos' | 'qua' | 'attr', number>;

type FilterButtons = readonly (readonly [keyof FilterValues, Numbered<ToggleButton>])[];

const ALL: Readonly<FilterValues> = { occ: 0, pos: 0, qua: 0, attr: 0 };

/** The filters of the market and of the warehouse, with their buttons. A second tap on a button removes its filter. */
export class MarketFilter {
  readonly values = { ...ALL };
  private buttons: FilterButtons = [];
  private clearers: readonly ToggleButton[] = [];

  constructor(private readonly onChange: () => void) {}

  bind(window: Pick<UIBase, 'tap'>, buttons: FilterButtons, clearers: readonly ToggleButton[]): void {
    this.buttons = buttons;
    this.clearers = clearers;
    for (const [name, group] of buttons) window.tap(group, (value) => this.OnBtnLimit(value, name));
    for (const button of clearers)
      window.tap(button, () => {
        this.clear();
        this.onChange();
      });
  }

  clear(): void {
    Object.assign(this.values, ALL);
    this.draw();
  }

  /** Whether a thing passes all filters. One that lacks a value passes only if there is no filter for it. */
  passes(thing: Partial<FilterValues>): boolean {
    return (Object.keys(ALL) as (keyof FilterValues)[]).every((name) => !this.values[name] || this.values[name] === thing[name]);
  }

  private OnBtnLimit(value: number, name: keyof FilterValues): void {
    this.values[name] = this.values[name] === value ? 0 : value;
    this.draw();
    this.onChange();
  }

  private draw(): void {
    for (const [name, group] of this.buttons) selectOnly(group, this.values[name]);
    for (const button of this.clearers) button.selected = this.passes({});
  }
}
